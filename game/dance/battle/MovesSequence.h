// The sequence that the player has to tap. Checks each tap, updates the panel and the buttons, and notifies the phase.
// After a wrong tap the player starts again at the first move, which costs only time.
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
    SoundClips sequenceCompletedSound;  // one of them is chosen at random
    std::shared_ptr<SoundClip> correctClickSound, wrongClickSound;
    Moves allMoves;  // for GenerateMovesSequence
    AUTHORED(Component, movesPanelsController, movesButtonsController, tutorial, sequenceCompletedSound,
             correctClickSound, wrongClickSound, allMoves)

    bool tutorialLevel = false;

    Event<const Moves&> NewSequenceStart, OnSequenceCompleted;
    Event<const MoveRef&> OnNewMove;         // the move that must be tapped now; not raised again after a wrong tap
    Event<const MoveRef&> CorrectMoveClick;  // not raised for the last move, which completes the sequence
    Event<const MoveRef&> WrongMoveClick;    // with the move that should have been tapped

    // A panel that slides down (`usePanelTopDownAnim`) accepts taps when it has arrived, one that pops up immediately.
    void NextMovesSequence(const Moves& nextSequence, bool usePanelTopDownAnim);
    // Hides the panel and the buttons. No sequence can start until `ResetScript` is called.
    void ForceStop(bool usePanelTopDownAnim);
    void ResetScript() { SetGameOver(false); }

    // Random moves from the first `buttonsCount` of `allMoves`. They are never all the same if there is a choice.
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
    size_t sequenceIndex = 0;  // the move that must be tapped next
    bool sequenceWorking = false, gameOver = false;
    bool slidesDown = false;
};

// Shows a random sequence with its buttons, but doesn't check taps. No level uses it.
class InfinityMoveSequence : public Component {
public:
    Needed<MovesPanelsController> movesPanelsController;
    Needed<MovesButtonsController> movesButtonsController;
    AUTHORED(Component, movesPanelsController, movesButtonsController)

    void StartWorking(int movesCount, const Moves& allowedMoves);
};

}  // namespace DancingMinigameV2
