// Base class of the two phases of a dance battle level. A phase asks the player to tap one sequence of moves after
// another. It stops when the level's time is up, and then ignores taps. If the player pays to continue, it repeats the
// interrupted sequence.
#pragma once

#include "game/dance/battle/MovesSequence.h"
#include "game/dance/battle/hud/LevelTimer.h"
#include "game/dance/battle/stage/CharactersController.h"

namespace DancingMinigameV2 {

class BattlePhase : public Component {
public:
    Needed<MovesSequence> movesSequence;
    Needed<CharactersController> charactersController;
    Needed<Timer> timer;
    AUTHORED(Component, movesSequence, charactersController, timer)

    bool IsWorking() const { return working; }
    virtual void ForcedStop() = 0;
    virtual void Continue() = 0;

protected:
    void OnCreate() override;

    virtual void OnNewMove(const MoveRef&) {}
    virtual void OnCorrectClick(const MoveRef& move) = 0;
    virtual void OnWrongClick() = 0;
    // Called after the phase has moved on to the next sequence, so `SequencesLeft` no longer counts the completed one.
    virtual void OnSequenceCompleted(const MoveRef& lastMove) = 0;

    void Begin(const std::vector<Moves>& sequences, float timerSpeed, Callback onCompleted);
    void Finish();
    int SequencesLeft() const { return int(sequences.size() - sequenceIndex); }  // includes the current sequence
    void StartSequence(bool usePanelTopDownAnim);

    bool working = false;

private:
    std::vector<Moves> sequences;
    size_t sequenceIndex = 0;
    bool isAsking = false;  // true from `StartSequence` until the player has completed the sequence
    Callback onCompleted;
};

}  // namespace DancingMinigameV2
