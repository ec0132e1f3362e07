#include "game/dance/battle/BattlePhase.h"

namespace DancingMinigameV2 {

void BattlePhase::OnCreate() {
    movesSequence->OnNewMove.Add(this, [this](const MoveRef& move) {
        if (working) OnNewMove(move);
    });
    movesSequence->CorrectMoveClick.Add(this, [this](const MoveRef& move) {
        if (working) OnCorrectClick(move);
    });
    movesSequence->WrongMoveClick.Add(this, [this](const MoveRef&) {
        if (working) OnWrongClick();
    });
    movesSequence->OnSequenceCompleted.Add(this, [this](const Moves& moves) {
        // Ignore the event if this phase hasn't started a sequence: the second phase begins while the first phase's
        // last event is still being raised, and so receives it, too.
        if (!working || !std::exchange(isAsking, false)) return;
        sequenceIndex++;
        OnSequenceCompleted(moves.back());
    });
}

void BattlePhase::Begin(const std::vector<Moves>& levelSequences, float timerSpeed, Callback then) {
    sequences = levelSequences;
    sequenceIndex = 0;
    onCompleted = std::move(then);
    working = true;
    isAsking = false;
    timer->ChangeTimeScale(timerSpeed);
}

void BattlePhase::StartSequence(bool usePanelTopDownAnim) {
    isAsking = true;
    movesSequence->NextMovesSequence(sequences.at(sequenceIndex), usePanelTopDownAnim);
}

void BattlePhase::Finish() {
    working = false;
    if (const Callback callback = std::exchange(onCompleted, {})) callback();
}

}  // namespace DancingMinigameV2
