// Base class of a level's two phases. A phase asks the player to tap a list of sequences. It stops when the time is up,
// and repeats the interrupted sequence if the player pays to continue. Taps are ignored while it isn't working.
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
    int SequencesLeft() const { return int(sequences.size() - sequenceIndex); }  // including the current one
    void StartSequence(bool usePanelTopDownAnim);

    bool working = false;

private:
    std::vector<Moves> sequences;
    size_t sequenceIndex = 0;
    bool isAsking = false;  // the player is tapping a sequence that this phase has started
    Callback onCompleted;
};

}  // namespace DancingMinigameV2
