/*
 * Manages the buttons of the games menu as a group. They are set up once, by whichever comes
 * first: the opening of the menu, a changed unlock condition or the question for a new game.
 * Opening refreshes them all and selects the tab of the first new one. A tap on a game arrives
 * through `OnPlayGame` and ends in a change of scene.
 */
#include "game/world/menus/GamesPopup.h"

#include "game/core/popups/PopupsManager.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/core/sound/SoundController.h"
#include "game/world/BaseRoomController.h"

GamesPopup* GamesPopup::OfScene() {
    return PopupsManager::TryGetPopupOfType<GamesPopup>(Popups::Games);
}

void GamesPopup::TryInit() {
    // A second pass would add the click handlers again, so later calls return here.
    if (std::exchange(isInitialized, true)) return;
    for (const auto& button : games) button->Init();
    for (GameButton* button : GameButtons()) button->OnPlayGame.Add(this, &GamesPopup::OnGameClick);
}

void GamesPopup::OnEnable() {
    PopupController::OnEnable();
    TryInit();
    // The button of a locked game shows an egg for each missing pet, so update the buttons whenever the menu opens.
    for (const auto& button : games) button->Refresh();
    // Without a new game this passes null, which selects the games tab.
    SwitchToTabOf(FirstNotified());
}

// Leaves out the buttons that only show an object, since they have neither a `GamesList` value nor
// `OnPlayGame`.
std::vector<GameButton*> GamesPopup::GameButtons() const {
    std::vector<GameButton*> found;
    for (const auto& button : games)
        if (auto* gameButton = dynamic_cast<GameButton*>(button.Get())) found.push_back(gameButton);
    return found;
}

// --- The two tabs

void GamesPopup::SwitchTab(bool toActivities) {
    gamesTab->SetShown(!toActivities);
    activitiesTab->SetShown(toActivities);
}

void GamesPopup::SwitchToTabOf(const GamesContainerButton* button) {
    const bool isActivity = button && button->Object()->IsUnder(activitiesTab);
    // Both toggles are set along with the tab, so that they match it even when no finger has
    // tapped them.
    gamesButton->SetToggleState(!isActivity);
    activitiesButton->SetToggleState(isActivity);
    SwitchTab(isActivity);
}

// --- Games

void GamesPopup::OnGameClick(GamesList game) {
    // Only the first tap counts: a second finger can still tap a game while the screen fades out.
    if (std::exchange(isLeaving, true)) return;
    for (const auto& button : games) button->animatableButton->Disable();
    AnalyticsTracker::TrackEventFirstTime("PlayedGame", "Played Game",
                                          game == GamesList::Drawing ? "Coloring" : NameOf(game));
    SoundController::PlaySound(Sounds::ButtonClick);
    BaseRoomController::ChangeScene(GameButton::SceneOf(game));
}

void GamesPopup::ShowLockedGame(GamesList game) {
    const std::vector<GameButton*> buttons = GameButtons();
    const auto button = std::ranges::find(buttons, game, &GameButton::game);
    // A game without a button in this menu is ignored.
    if (button == buttons.end()) return;
    // The tab comes first, so that the feedback plays on a visible button.
    SwitchToTabOf(*button);
    (*button)->OnClickInactive();
}

void GamesPopup::SetTuneOnMinigame(GamesList game) {
    // Hides the tune on the buttons of all other games, so at most one game shows it.
    // `GameButton::PlayGame` reads this visibility.
    for (GameButton* button : GameButtons())
        if (button->tune) button->tune->SetShown(button->game == game);
}

// --- New games

void GamesPopup::UnlockConditionChanged(UnlockCondition condition) {
    // The change may come before the menu was ever opened, and `Refresh` does nothing on a button
    // that isn't initialized.
    TryInit();
    for (const auto& button : games)
        if (button->unlockCondition == condition) button->Refresh();
}

GamesContainerButton* GamesPopup::FirstNotified() const {
    for (const auto& button : games)
        if (button->TryGetNotification()) return button;
    return nullptr;
}

std::shared_ptr<Artwork> GamesPopup::TryGetNotifiedGame() {
    TryInit();
    const GamesContainerButton* button = FirstNotified();
    return button ? button->TryGetNotification() : nullptr;
}
