/*
 * Repeats a cycle until no sequence is left: start a sequence, mirror the taps, wait for the last
 * move's animation. `ForcedStop` breaks the cycle, and `Continue` resumes it at the same sequence,
 * once per stop.
 */
#include "game/dance/battle/FreestylePhase.h"

#include "engine/system/Log.h"

namespace DancingMinigameV2 {

void FreestylePhase::StartPhase(const LevelSettings& levelSettings, Callback onComplete) {
    Begin(levelSettings.FreestyleSequences, levelSettings.FreestyleTimerSpeed, std::move(onComplete));
    phaseStopped = false;
    charactersController->SetOpponentShowNextMove();
    StartSequence(false);
}

void FreestylePhase::OnSequenceCompleted(const MoveRef& lastMove) {
    SoundController::PlaySound(lastMove->soundEffect);
    charactersController->PlayerShowAnimation(lastMove);
    // The epic moment starts without waiting for the animation of the last move.
    if (SequencesLeft() == 0) return Finish();
    charactersController->DetectPlayerAnimationCompleted([this] {
        charactersController->PlayerIdleAnimation();
        StartSequence(false);
    });
}

void FreestylePhase::ForcedStop() {
    working = false;
    phaseStopped = true;
    // Otherwise the end of the animation would start a sequence in a stopped phase.
    charactersController->StopDetecting();
    movesSequence->ForceStop(false);
}

void FreestylePhase::Continue() {
    if (!std::exchange(phaseStopped, false)) return Log::Error("Phase freestyle not stopped");
    working = true;
    movesSequence->ResetScript();
    StartSequence(false);
}

}  // namespace DancingMinigameV2
