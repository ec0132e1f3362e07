/*
 * Alternates between sequences and short waits, and ends with the explosion of the star. After
 * each completed sequence, a wait leads to `NextSequence` or, when none is left, to
 * `EpicMomentOver`. Only one wait is pending at a time, held in `wait`, so that stopping or
 * finishing early can cancel it.
 */
#include "game/dance/battle/EpicMoment.h"

#include "game/dance/battle/stage/DanceGameMusic.h"

namespace DancingMinigameV2 {

void EpicMoment::StartEpicMoment(const LevelSettings& levelSettings, Callback onCompleted) {
    Begin(levelSettings.EpicMomentSequences, levelSettings.EpicMomentTimerSpeed, std::move(onCompleted));
    coinsCount = levelSettings.CoinsCount;
    DanceGameMusic::EpicMoment(true);
    for (const auto& clip : startSoundEffects) SoundController::PlaySound(clip);
    effects->EpicMomentStart();
    cameraController->SetCameraPosition(CameraPosition::EpicMoment);
    wait = CallLater(EPIC_MOMENT_START_TIME, [this] {
        DanceTogether();
        StartSequence(true);
    });
}

void EpicMoment::DanceTogether() {
    charactersController->SetCharactersMoveTogether();
    charactersController->PlayerIdleAnimation();
}

// --- Taps

void EpicMoment::OnCorrectClick(const MoveRef& move) {
    charactersController->PlayerShowAnimation(move);
    effects->CorrectClick();
}

void EpicMoment::OnWrongClick() {
    charactersController->PlayerWrongClick();
    effects->DecreaseStar();
}

void EpicMoment::OnSequenceCompleted(const MoveRef& lastMove) {
    charactersController->PlayerShowAnimation(lastMove);
    // With the timer paused, the time can't run out between the last tap and the end of the phase.
    timer->Pause(true);
    wait = CallLater(TIME_BEFORE_NEXT_SEQUENCE, [this] { SequencesLeft() > 0 ? NextSequence() : EpicMomentOver(); });
    if (SequencesLeft() > 0) return;
    effects->explosionController->SaveAsUnderWay(coinsCount);
    // Raised at the tap itself, while `working` is still true and the wait is pending. That
    // combination is what `FinishIfDanced` recognizes.
    OnDanced();
}

void EpicMoment::NextSequence() {
    StartSequence(true);
    // The count includes the sequence just started: when the second of three starts, it is 2.
    effects->SequenceCompleted(SequencesLeft());
    timer->Pause(false);
}

// --- The end of the phase

void EpicMoment::EpicMomentOver() {
    DanceGameMusic::EpicMoment(false);
    movesSequence->ForceStop(true);
    effects->EpicMomentOver(coinsCount);
    cameraController->SetCameraPosition(CameraPosition::Idle);
    // Comes last, because its callback moves the controller on to the next step.
    Finish();
}

void EpicMoment::FinishIfDanced() {
    if (!working || SequencesLeft() > 0) return;
    // Otherwise the pending wait would call `EpicMomentOver` a second time.
    wait.Stop();
    EpicMomentOver();
}

void EpicMoment::ForcedStop() {
    working = false;
    wait.Stop();
    movesSequence->ForceStop(false);
    DanceGameMusic::EpicMoment(false);
}

void EpicMoment::Continue() {
    working = true;
    // Lifts the block that `ForceStop` has set; `NextSequence` couldn't show anything otherwise.
    movesSequence->ResetScript();
    DanceGameMusic::EpicMoment(true);
    DanceTogether();  // needed if the time ran out before the first sequence
    NextSequence();
}

void EpicMoment::PhaseRestart() {
    effects->ForcedStop();
    cameraController->SetCameraPosition(CameraPosition::Idle);
}

}  // namespace DancingMinigameV2
