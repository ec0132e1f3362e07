// The first phase of a dance battle level: the opponent shows each move, and the player's dancer performs the moves
// that the player taps. The next sequence starts when the player's dancer has finished its last move.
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
