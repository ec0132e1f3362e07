// The first phase of a dance battle level: the opponent shows each move, and the player's dancer repeats the move when
// the player taps the right button.
#pragma once

#include "game/dance/battle/BattlePhase.h"

namespace DancingMinigameV2 {

class FreestylePhase : public BattlePhase {
public:
    AUTHORED(BattlePhase)

    void StartPhase(const LevelSettings& levelSettings, Callback onComplete);
    void ForcedStop() override;
    void Continue() override;

protected:
    void OnNewMove(const MoveRef& move) override { charactersController->OpponentShowAnimation(move); }
    void OnCorrectClick(const MoveRef& move) override { charactersController->PlayerShowAnimation(move); }
    void OnWrongClick() override { charactersController->PlayerWrongClick(); }
    void OnSequenceCompleted(const MoveRef& lastMove) override;

private:
    bool phaseStopped = false;
};

}  // namespace DancingMinigameV2
