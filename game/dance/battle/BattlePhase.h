// What the two phases of a level have in common: each leads the player through a list of sequences, may be stopped when
// the time is up, and goes on with the interrupted sequence when she has paid. It hears of taps only while it works.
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
    // The next one is the present one by now.
    virtual void OnSequenceCompleted(const MoveRef& lastMove) = 0;

    void Begin(const std::vector<Moves>& sequences, float timerSpeed, Callback onCompleted);
    void Finish();
    int SequencesLeft() const { return int(sequences.size() - sequenceIndex); }  // with the present one
    void StartSequence(bool usePanelTopDownAnim);

    bool working = false;

private:
    std::vector<Moves> sequences;
    size_t sequenceIndex = 0;
    bool isAsking = false;  // the sequence that is being tapped is its own
    Callback onCompleted;
};

}  // namespace DancingMinigameV2
