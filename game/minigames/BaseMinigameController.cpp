/*
 * Runs the shared course of a minigame, from `BeginGame` at the start of the scene to a result
 * popup. `EndGame` disables the controls and then branches. A win is stored before its popup
 * opens, while a loss leads to the offer to continue, and declining that offer leads to the lose
 * popup. By default, both result popups get their data through `ShowResult`.
 */
#include "game/minigames/BaseMinigameController.h"

#include "engine/system/Clock.h"
#include "game/core/flow/FadeController.h"
#include "game/core/popups/PopupsManager.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/core/sound/SoundController.h"
#include "game/minigames/PersistentMinigameRewardData.h"
#include "game/minigames/ResultPopups.h"

void BaseMinigameController::OnStart() {
    BaseActivityController::OnStart();
    BeginGame();
}

void BaseMinigameController::LoadScene(Scenes target, bool reload) {
    // While `adCount` is 0, leaving or reloading the scene is only reported if a level was won in
    // it.
    if (levelSuccess || adCount > 0)
        AnalyticsTracker::TrackAvarageAdCountPerMinigameLevel(NameOf(minigameType), GetLevel(), adCount);
    BaseActivityController::LoadScene(target, reload);
}

void BaseMinigameController::FadeToRoom() {
    FadeController::FadeIn([self = Ref(this)] {
        // The callback runs later, when the controller may already be destroyed. `self` is then
        // null and nothing happens.
        if (self) self->GoToRoom();
    });
}

void BaseMinigameController::FadeToRestart() {
    FadeController::FadeIn([self = Ref(this)] {
        if (self) self->ReloadScene();
    });
}

void BaseMinigameController::RegisterStay() const {
    AnalyticsTracker::RegisterCPM(scene, coinsCollected);
    AnalyticsTracker::RegisterTimeSpentInScene(scene, int(Clock::Time() - startTime));
}

void BaseMinigameController::EndGame(bool win, int currentLevel) {
    DisableControls();
    win ? WinEndGame(currentLevel) : LooseEndGame();
}

void BaseMinigameController::WinEndGame(int level) {
    RecordWin(level);
    ShowGameWinPopUp();
}

void BaseMinigameController::RecordWin(int level) {
    levelSuccess = true;
    PersistentMinigameRewardData::SetLevelCompleted(level);
}

void BaseMinigameController::LooseEndGame() {
    SoundController::PlaySound(Sounds::MachineNegative);
    ShowWatchAdPopUp();
}

void BaseMinigameController::ShowWatchAdPopUp() {
    auto* offer = dynamic_cast<PopupWatchAdToContinue*>(PopupsManager::ShowPopup(Popups::NoAdsToContinue));
    if (!offer) return;
    offer->InitLevelText(GetLevelText());
    offer->InitPopupData({.skinName = playerZumble});
}

void BaseMinigameController::UserHideWatchAdPopUp() {
    SoundController::PlaySound(Sounds::ButtonClick);
    ShowGameLostPopUp();
}

void BaseMinigameController::ShowResult(Popups type) {
    // The data is generated before the popup is requested, so an override of `GenerateRewardData`
    // runs even if no popup opens.
    const RewardData result = GenerateRewardData();
    if (PopupController* popup = PopupsManager::ShowPopup(type)) popup->InitPopupData(result);
}

void BaseMinigameController::PartialRestart() {
    PopupsManager::CloseActivePopup();
}

void BaseMinigameController::Restart() {
    SoundController::PlaySound(Sounds::ButtonClick);
}
