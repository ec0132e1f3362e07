/*
 * Drives the buttons of the games menu. `Init` looks up the unlock condition, and `Refresh`
 * derives the button's look and its exclamation mark from it, so `Init` has to come first. A tap
 * gives feedback on a locked button; on an unlocked one it clears the mark and calls
 * `OnButtonClick` of the subclass, which either announces a game through `OnPlayGame` or moves the
 * camera to an object.
 */
#include "game/world/menus/GamesContainerButton.h"

#include "engine/system/Log.h"
#include "game/core/popups/PopupsManager.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/core/save/TempDataManager.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/core/sound/SoundController.h"
#include "game/world/CameraMovement.h"
#include "game/world/fairy/FairyGirlBehaviour.h"
#include "game/world/menus/UIAnimalSelection.h"

// The name of the button's object is part of the key, so buttons need different names, and
// renaming one can bring its mark back.
static constexpr SavedKey<bool> NOTIFIED{"notif_*"};  // `*` is the button's name

void GamesContainerButton::Init() {
    condition = UnlockConditionsManager::TryGetCondition(unlockCondition);
    // Such a button gets no click handler, and `Refresh` skips it because `condition` stays null.
    if (!condition) return Log::Error("Cannot initialise game button because unlock conditon is not defined!");
    animatableButton->OnClick.Add(this, &GamesContainerButton::OnClick);
    if (condition->defaultLock == UnlockConditionLockType::Animal) {
        notificationSprite = condition->unicornData->GrownUp();
        animalImg->SetPicture(notificationSprite);
        eggImg->SetPicture(condition->unicornData->Egg());
    }
    Refresh();
}

void GamesContainerButton::Refresh() {
    if (!condition) return;
    SetState(condition->IsMetNow());
    TrySetNotification(isEnabled);
}

void GamesContainerButton::SetState(bool enabled) {
    isEnabled = enabled;
    canvasGroup->alpha = enabled ? 1 : 0.5f;
    if (playLabel) playLabel->SetShown(enabled);
    if (padlock) padlock->SetShown(!enabled);

    const bool hasKeyPet = condition->defaultLock == UnlockConditionLockType::Animal;
    animalImg->Object()->SetShown(hasKeyPet && enabled);
    eggImg->Object()->SetShown(hasKeyPet && !enabled);

    // Stays 0 for the other kinds of lock, which hides all the eggs below.
    const int needed = condition->defaultLock == UnlockConditionLockType::AnimalCount ? condition->unicornCount : 0;
    const int grown = PlayerDataManager::GetAnimalsCount(AnimalLifeTypes::Adult);
    // The first `grown` eggs disappear. With 5 pets needed and 2 grown up, the eggs with index 2,
    // 3 and 4 are shown; once 5 have grown up, none is.
    for (int i = 0; i < std::ssize(eggs); i++) eggs[i]->SetShown(i >= grown && i < needed);
}

void GamesContainerButton::TrySetNotification(bool isUnlocked) {
    // Locking hides the mark without saving, so it can appear again after the next unlocking.
    if (!isUnlocked) return TryRemoveNotification(false);
    if (!NOTIFIED[Object()->Name()]()) exclamationMark->Appear();
}

void GamesContainerButton::TryRemoveNotification(bool saveAsNotified) {
    // A mark that isn't showing is never saved as seen, so the key is written only after a tap on
    // a button that had one.
    if (!exclamationMark->IsShowing()) return;
    exclamationMark->Hide();
    if (saveAsNotified) NOTIFIED[Object()->Name()].Set(true);
}

std::shared_ptr<Artwork> GamesContainerButton::TryGetNotification() const {
    return exclamationMark->IsShowing() ? notificationSprite : nullptr;
}

void GamesContainerButton::OnClick() {
    if (!isEnabled) return OnClickInactive();
    TryRemoveNotification(true);
    OnButtonClick();
}

void GamesContainerButton::OnClickInactive() {
    SoundController::PlaySound(Sounds::NotEnough);
    if (inactiveScaleFeedback) inactiveScaleFeedback->StartLerp();
    if (inactiveColorFeedback) inactiveColorFeedback->StartLerp();
}

// --- GameButton

Scenes GameButton::SceneOf(GamesList game) {
    switch (game) {
        case GamesList::Jumper:
            return Scenes::Jumper;
        case GamesList::Drawing:
            return Scenes::Drawing;
        case GamesList::Basketball:
            return Scenes::Basketball;
        case GamesList::Dancing:
            return Scenes::Dancing;
        case GamesList::JumperPortal:
            return Scenes::Portal;
        case GamesList::DanceFloor:
            return Scenes::DanceFloor;
        case GamesList::DressUp:
            return Scenes::DressUp;
        case GamesList::HairColoring:
            return Scenes::HairColoring;
        case GamesList::Naming:
            return Scenes::Naming;
        case GamesList::BodyPainting:
            return Scenes::BodyPaint;
    }
    return Scenes::Room;  // reached only with an invalid number
}

void GameButton::TrySetNotification(bool isUnlocked) {
    // A game that was already played gets no new mark, even if its button's key was never saved. A
    // locked game still goes to the base class, which hides the mark.
    if (isUnlocked && PlayerDataManager::IsGamePlayed(game)) return;
    GamesContainerButton::TrySetNotification(isUnlocked);
    // Reached at each refresh while the mark is showing, so the call has to be one that counts a
    // game once.
    if (exclamationMark->IsShowing()) AnalyticsTracker::TrackGameUnlockOnce(NameOf(game));
}

void GameButton::OnButtonClick() {
    if (!openAnimalSelect) return PlayGame();
    // The overlay calls back later, when this button may be gone, hence the `Ref` and its test.
    UIAnimalSelection::OpenOverlay([self = Ref(this)] {
        if (self) self->PlayGame();
    });
}

void GameButton::PlayGame() {
    // Set before `OnPlayGame`, because its listener in `GamesPopup` leaves the scene.
    if (tune && tune->IsShownItself()) TempDataManager::Data().CollectingTunesInMinigame = true;
    OnPlayGame(game);
}

// --- GameButtonShowObject

std::optional<Vector3> GameButtonShowObject::TryGetObjectPosition() {
    // The fairy is searched by tag only when needed, and kept in `targetObject`, which
    // `OnButtonClick` uses afterwards.
    if (!targetObject && targetObjectType == TargetObjectType::FairyGirl) targetObject = Scene::FindByTag("Fairy");
    return targetObject ? std::optional(targetObject->Position()) : std::nullopt;
}

void GameButtonShowObject::OnButtonClick() {
    PopupsManager::CloseActivePopup();
    const auto position = TryGetObjectPosition();
    // Without an object, the tap has merely closed the menu.
    if (!position) return;
    CameraMovement::SetPosition(position->x, true);
    // `targetObject` can't be null here, as a position was found for it.
    if (auto* fairy = targetObject->Get<FairyGirlBehaviour>()) fairy->ShowWhereSheIs();
}
