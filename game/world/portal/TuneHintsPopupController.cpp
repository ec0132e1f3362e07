/*
 * Each minigame button is wired once, when the popup is created; `Offer` then opens the popup and
 * decides which buttons are visible. The drawn games are kept in the temporary data, so opening
 * the popup again doesn't draw new ones while `AreTuneGamesSet` holds. A click marks the coming
 * game as one played for a tune and passes it on to the games popup.
 */
#include "game/world/portal/TuneHintsPopupController.h"

#include "game/core/popups/PopupsManager.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/core/save/TempDataManager.h"
#include "game/core/sound/SoundController.h"
#include "game/core/utility/RandomHelper.h"
#include "game/world/menus/GamesPopup.h"

static constexpr GamesList TUNE_GAMES[] = {GamesList::Jumper, GamesList::Basketball, GamesList::Drawing};
static constexpr int FIRST_TUNE_PICTURE = 2, LAST_TUNE_PICTURE = 9;

// Whether the player can still find a tune in a colouring picture. Tunes only appear in pictures whose saved lock is
// set. It always is in new games, but older saved games may have unlocked pictures.
static bool HasLockedPicture() {
    for (int picture = FIRST_TUNE_PICTURE; picture <= LAST_TUNE_PICTURE; picture++)
        if (PlayerDataManager::GetPictureLock(picture)) return true;
    return false;
}

static std::vector<GamesList> AvailableTuneGames() {
    std::vector<GamesList> games(std::begin(TUNE_GAMES), std::end(TUNE_GAMES));
    // Without a locked picture, colouring could not yield a tune, so only Jumper and Basketball
    // remain.
    if (!HasLockedPicture()) std::erase(games, GamesList::Drawing);
    return games;
}

static void PlayForTune(GamesList game) {
    GamesPopup* menu = GamesPopup::OfScene();
    if (!menu) return;
    // Set only once the menu is known to exist; otherwise the mark would stay on although no game
    // was started.
    TempDataManager::Data().CollectingTunesInMinigame = true;
    menu->OnGameClick(game);
}

TuneHintsPopupController* TuneHintsPopupController::OfScene() {
    return PopupsManager::TryGetPopupOfType<TuneHintsPopupController>(Popups::TuneHints);
}

void TuneHintsPopupController::Offer(bool roomHasTunes) {
    SoundController::PlaySound(Sounds::ButtonClick);
    auto* popup = dynamic_cast<TuneHintsPopupController*>(PopupsManager::ShowPopup(Popups::TuneHints));
    if (!popup) return;
    popup->ToggleMapButton(roomHasTunes);
    if (!TempDataManager::Data().AreTuneGamesSet) TempDataManager::SetTuneGames(popup->GetRandomTuneMinigames());
    std::vector<GamesList> games = TempDataManager::Data().TuneGames;
    // `games` is a copy, so the saved list keeps both games. If Drawing and Jumper are saved, only
    // Drawing is shown beside the map button, but both are shown when the room has no tunes.
    if (roomHasTunes && games.size() > 1) games.resize(1);
    popup->SetMinigames(games);
}

void TuneHintsPopupController::OnCreate() {
    for (GamesList game : TUNE_GAMES) ButtonOf(game).OnClick.Add(this, [game] { PlayForTune(game); });
}

// Every value other than Jumper and Basketball ends at the drawing button, so a further entry in
// `TUNE_GAMES` needs its own case here.
AnimatableButton& TuneHintsPopupController::ButtonOf(GamesList game) const {
    if (game == GamesList::Jumper) return *jumperButton;
    return game == GamesList::Basketball ? *basketballButton : *drawingButton;
}

std::vector<GamesList> TuneHintsPopupController::GetRandomTuneMinigames() const {
    return RandomHelper::GetReorderedList(AvailableTuneGames(), 2);
}

GamesList TuneHintsPopupController::GetRandomTuneMinigame() const {
    return GetRandomTuneMinigames().at(0);
}

void TuneHintsPopupController::SetMinigames(const std::vector<GamesList>& games) {
    // Goes through all tune games, not just the given ones, so that buttons left over from an
    // earlier choice are hidden.
    for (GamesList game : TUNE_GAMES) ButtonOf(game).Object()->SetShown(std::ranges::count(games, game) > 0);
}
