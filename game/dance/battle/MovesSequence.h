// The sequence of dance moves that the player has to tap. Checks each tap, updates the panel and the buttons, and
// notifies the current phase. After a wrong tap, the player must start the sequence again, but loses nothing except
// time.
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
    SoundClips sequenceCompletedSound;  // a random clip of these is played
    std::shared_ptr<SoundClip> correctClickSound, wrongClickSound;
    Moves allMoves;  // `GenerateMovesSequence` chooses from these moves
    AUTHORED(Component, movesPanelsController, movesButtonsController, tutorial, sequenceCompletedSound,
             correctClickSound, wrongClickSound, allMoves)

    bool tutorialLevel = false;

    Event<const Moves&> NewSequenceStart, OnSequenceCompleted;
    Event<const MoveRef&> OnNewMove;         // passes the move to tap next; not raised after a wrong tap
    Event<const MoveRef&> CorrectMoveClick;  // raised for each correct tap, except for the last one of a sequence
    Event<const MoveRef&> WrongMoveClick;    // passes the move that the player should have tapped

    // Shows the sequence on the panel. With `usePanelTopDownAnim`, the panel slides down, and taps are accepted when it
    // has arrived. Without it, the panel pops up, and taps are accepted immediately.
    void NextMovesSequence(const Moves& nextSequence, bool usePanelTopDownAnim);
    // Hides the panel and the buttons. No sequence can start until `ResetScript` is called.
    void ForceStop(bool usePanelTopDownAnim);
    void ResetScript() { SetGameOver(false); }

    // Returns `iconsCount` random moves from the first `buttonsCount` of `allMoves`. At least two of the moves differ
    // if that is possible.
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
