// The sequence that is being tapped. It judges each tap, keeps board and buttons in step with it, and tells the phase.
// A wrong tap sends the player back to the first move, and costs nothing but time.
#pragma once

#include "game/core/sound/SoundController.h"
#include "game/dance/battle/hud/MovesPanel.h"
#include "game/dance/battle/hud/Tutorial.h"

namespace DancingMinigameV2 {

class MovesSequence : public Component {
public:
    Needed<MovesPanelsController> movesPanelsController;
    Needed<MovesButtonsController> movesButtonsController;
    Needed<Tutorial> tutorial;
    SoundClips sequenceCompletedSound;  // any one of them
    std::shared_ptr<SoundClip> correctClickSound, wrongClickSound;
    Moves allMoves;  // for GenerateMovesSequence
    AUTHORED(Component, movesPanelsController, movesButtonsController, tutorial, sequenceCompletedSound,
             correctClickSound, wrongClickSound, allMoves)

    bool tutorialLevel = false;

    Event<const Moves&> NewSequenceStart, OnSequenceCompleted;
    Event<const MoveRef&> OnNewMove;         // it is due now; not told again after a wrong tap
    Event<const MoveRef&> CorrectMoveClick;  // not for the last one, which completes the sequence
    Event<const MoveRef&> WrongMoveClick;    // with the one that was due

    // A board that slides down can be answered once it has arrived; one that pops up, at once.
    void NextMovesSequence(const Moves& nextSequence, bool usePanelTopDownAnim);
    // Clears board and buttons away, and refuses further sequences until `ResetScript`.
    void ForceStop(bool usePanelTopDownAnim);
    void ResetScript() { SetGameOver(false); }

    // Moves by chance from the first of `allMoves`, never one and the same throughout if there is a choice.
    Moves GenerateMovesSequence(int iconsCount, int buttonsCount) const;

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void MoveButtonClickDetected(int id);
    void CorrectClick();
    void WrongClick();
    void SequenceOver();
    void PointAtDueMove();
    void SetGameOver(bool over);

    Moves sequence;
    size_t sequenceIndex = 0;  // the move that is due
    bool sequenceWorking = false, gameOver = false;
    bool slidesDown = false;
};

// Shows a sequence by chance with its buttons, and judges nothing. No level uses it.
class InfinityMoveSequence : public Component {
public:
    Needed<MovesPanelsController> movesPanelsController;
    Needed<MovesButtonsController> movesButtonsController;
    AUTHORED(Component, movesPanelsController, movesButtonsController)

    void StartWorking(int movesCount, const Moves& allowedMoves);
};

}  // namespace DancingMinigameV2
