/*
 * Drives each level as a chain of callbacks: preparation, a tap or the next-level call, the
 * entrance, the freestyle phase, the epic moment, a wait and the win popup. `PrepareNextLevel`
 * fills `levelSettings`, which the later steps read, so it must run before `StartGame`. `state`
 * tells which phase the timer's end, a paid continue or a restart applies to. Callbacks can arrive
 * after the player has left, so several steps return at once when the state is `End`.
 */
#include "game/dance/battle/DanceGameController.h"

#include "engine/system/Log.h"
#include "game/core/flow/FadeController.h"
#include "game/core/popups/PopupsManager.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/core/sound/MusicController.h"
#include "game/dance/battle/rewards/PopupDancingWin.h"

namespace DancingMinigameV2 {

// Cancels the tweens of the object and of everything below it, except for popups: their endless tweens wouldn't be
// started again.
static void ClearTweens(const SceneObject& object) {
    if (object.Get<PopupsManager>()) return;
    Tween::Cancel(&object);
    for (const SceneObject* child : object.Children()) ClearTweens(*child);
}

void DanceGameController::OnEnable() {
    timer->OnTimerOver.Add(this, &DanceGameController::TimerOver);
    movesSequence->OnSequenceCompleted.Add(this, [this](const Moves&) { praise->OnSequenceCompleted(); });
    // `OnDanced` is raised before the phase reports its completion, so `lastReward` and `isWon`
    // are already set when the win popup is built.
    epicMoment->OnDanced.Add(this, &DanceGameController::SaveWin);
}

void DanceGameController::OnDisable() {
    if (timer) timer->OnTimerOver.Remove(this);
    if (movesSequence) movesSequence->OnSequenceCompleted.Remove(this);
    if (epicMoment) epicMoment->OnDanced.Remove(this);
}

// --- Before a level

void DanceGameController::BeginGame() {
    AnalyticsTracker::TrackSceneVisit("Dancing");
    // stops the usual music; `DanceGameMusic` plays the music of the battle
    MusicController::PlaySoundtrack(Track::None);
    tapToStart->Show();
    levelName->SetLevelBarText(LEVEL_TEXT);
    // On failure, `ExitGame` has already started the fade to the room, so the scene must not be
    // faded in here.
    if (!PrepareNextLevel()) return;
    FadeController::FadeOut([self = Ref(this)] {
        // The player may start the game before the fade ends. Setting `Idle` regardless would then
        // hide the running phase from `CurrentPhase`, and the end of the time would be ignored.
        if (self && self->state == GameState::Start) self->state = GameState::Idle;
    });
}

// Returns false and leaves the game if there is no playable level.
bool DanceGameController::PrepareNextLevel() {
    std::optional<LevelSettings> next = levelSelection->GetNextLevelSettings();
    if (!next) {
        ExitGame();
        return false;
    }
    // Must come before the lines below, since `GetLevel` reads the number from here, too.
    levelSettings = std::move(*next);
    isWon = false;
    playerZumble = levelSettings.PlayerSkinType;
    movesSequence->tutorialLevel = levelSettings.TutorialLevel;
    timer->SetTime(levelSettings.Time);
    movesButtonsController->UpdateButtons(levelSettings.MoveUsedInLevel, false);
    charactersController->SpawnCharacters(levelSettings);
    AnalyticsTracker::TrackMinigameLevelStarted(NameOf(scene), GetLevel());
    return true;
}

void DanceGameController::StartGame() {
    if (state == GameState::End) return;
    state = GameState::Idle;
    tapToStart->Hide();
    homeButtonObj->Show();
    levelName->SetLevelBarText(LEVEL_TEXT);
    levelName->ShowLevelName(levelSettings.LevelName);
    if (useSceneEnterCharacterAnim)
        charactersController->OpponentSceneEnterAnimation([this] { StartFreestylePhase(); });
    else
        StartFreestylePhase();
}

void DanceGameController::NextLevel() {
    if (state == GameState::End) return;
    ClearTweens(*Object());
    timer->ResetTimer();
    PopupsManager::CloseActivePopup();
    charactersController->SetOpponentShowNextMove();
    if (PrepareNextLevel()) StartGame();
}

// --- The phases

void DanceGameController::StartFreestylePhase() {
    // The entrance animation may end after the player has left. Without this check, it would start
    // the timer and a phase in a closed level.
    if (state == GameState::End) return;
    state = GameState::FreestylePhase;
    // The speed of 1 holds only until `StartPhase` sets the level's own speed. In the reverse
    // order, the level's speed would be lost.
    timer->StartTimer(1);
    // The previous epic moment ended with `ForceStop`, which blocks new sequences. Without this
    // call, the first sequence of the next level wouldn't start.
    movesSequence->ResetScript();
    freestylePhase->StartPhase(levelSettings, [this] { StartEpicMoment(); });
}

void DanceGameController::StartEpicMoment() {
    // The timer isn't started again here: the epic moment uses the time that the freestyle phase
    // has left, but at its own speed.
    state = GameState::EpicMoment;
    epicMoment->StartEpicMoment(levelSettings, [this] { EpicMomentCompleted(); });
}

// Returns null in `Start`, `Idle` and `End`, so callers must check the result.
BattlePhase* DanceGameController::CurrentPhase() const {
    if (state == GameState::FreestylePhase) return freestylePhase;
    return state == GameState::EpicMoment ? epicMoment.Get() : nullptr;
}

// --- Winning a level

// Called when the player taps the last move. Saves the win and its reward now, since the player may leave before the
// win popup appears.
void DanceGameController::SaveWin() {
    isWon = levelSuccess = true;
    levelSelection->LevelCompleted(levelSettings);
    lastReward = reward->TryGiveNextReward(GetLevel());
    coinsCollected = levelSettings.CoinsCount;
    Log::Info("completed level " + std::to_string(GetLevel()));
    AnalyticsTracker::TrackMinigameLevelCompleted(NameOf(scene), GetLevel());
    AnalyticsTracker::TrackCoinsEarned("Dance", coinsCollected);
}

void DanceGameController::EpicMomentCompleted() {
    state = GameState::Idle;
    timer->Pause(true);
    CallLater(TIME_AFTER_EPIC_MOMENT, [this] { LevelCompleted(); });
}

void DanceGameController::LevelCompleted() {
    // `ExitGame` can complete the epic moment itself, which also schedules this call. The check
    // keeps the win popup from opening while the game is being left.
    if (state == GameState::End) return;
    homeButtonObj->Hide();
    charactersController->PlayerIdleAnimation();
    if (lastReward) reward->PlaySounds();
    WinEndGame(GetLevel());
}

void DanceGameController::WinEndGame(int level) {
    BaseMinigameController::WinEndGame(level);
    SoundController::PlaySoundCustomPitch(Sounds::DanceWin, {.pitch = 1});
}

void DanceGameController::ShowGameWinPopUp() {
    BaseMinigameController::ShowGameWinPopUp();
    auto* popup = PopupsManager::TryGetPopupOfType<PopupDancingWin>(Popups::Win);
    if (popup) lastReward ? popup->InitWithReward(GetLevelText(), *lastReward) : popup->InitNoReward(GetLevelText());
}

// Returns the reward that the win popup displays. The player gets the coins from the exploding star, not from here.
RewardData DanceGameController::GenerateRewardData() {
    return {.coinsCollected = isWon ? levelSettings.CoinsCount : 0, .skinName = playerZumble};
}

// --- Out of time

void DanceGameController::TimerOver() {
    // Time that runs out outside a phase has no effect. Inside one, `state` is kept, so that
    // `PartialRestart` can find the phase to continue.
    if (!CurrentPhase()) return;
    homeButtonObj->Hide();
    GameOver();
    ShowWatchAdPopUp();
}

void DanceGameController::GameOver() {
    // The phase may already be stopped, for example when the player leaves after the time has run
    // out. `IsWorking` prevents a second stop.
    if (BattlePhase* phase = CurrentPhase(); phase && phase->IsWorking()) phase->ForcedStop();
    charactersController->PlayerIdleAnimation();
    charactersController->OpponentIdleAnimation();
}

void DanceGameController::PartialRestart() {
    homeButtonObj->Show();
    BaseMinigameController::PartialRestart();
    // The phase continues while the timer's bar is still filling, so the player gets the sequence
    // before the time runs again.
    if (BattlePhase* phase = CurrentPhase()) phase->Continue();
    timer->Restart();
}

void DanceGameController::Restart() {
    BaseMinigameController::Restart();
    PopupsManager::CloseActivePopup();
    // Must come before `StartGame`, which overwrites the state. The level is replayed with the
    // same `levelSettings` and characters, since `PrepareNextLevel` isn't called.
    if (state == GameState::EpicMoment) epicMoment->PhaseRestart();
    timer->ResetTimer();
    StartGame();
}

// --- Leaving

void DanceGameController::ExitGame() {
    if (state == GameState::End) return;
    // Must come before `GameOver`, whose `ForcedStop` clears `working`, so that a danced phase
    // could no longer be finished. If the phase is finished here, the state becomes `Idle`, and
    // `GameOver` finds no phase to stop.
    epicMoment->FinishIfDanced();
    GameOver();
    // Set only after `GameOver`, which needs the old state to find the phase.
    state = GameState::End;
    ClearTweens(*Object());
    BaseMinigameController::ExitGame();
    FadeToRoom();
}

void DanceGameController::OnDestroy() {
    RegisterStay();
    BaseMinigameController::OnDestroy();
}

}  // namespace DancingMinigameV2
