/*
 * Turns button clicks into progress through one sequence. `NextMovesSequence` stores a copy and
 * announces its first move. Each correct click advances `sequenceIndex` until `SequenceOver`
 * reports completion, and a wrong one sets it back to 0. Clicks count only while `sequenceWorking`
 * is true, and `gameOver` blocks new sequences from `ForceStop` until `ResetScript`.
 */
#include "game/dance/battle/MovesSequence.h"

#include "engine/system/Log.h"
#include "game/dance/battle/levels/LevelsGenerator.h"

namespace DancingMinigameV2 {

// The pitches of the correct taps of a sequence: a scale of five notes, which fits every chord of the battle's music.
static constexpr float SCALE[] = {1, 1.122f, 1.335f, 1.498f, 1.682f, 2};

void MovesSequence::OnEnable() {
    movesButtonsController->MoveButtonClick.Add(this, &MovesSequence::MoveButtonClickDetected);
}

void MovesSequence::OnDisable() {
    if (movesButtonsController) movesButtonsController->MoveButtonClick.Remove(this);
}

void MovesSequence::NextMovesSequence(const Moves& nextSequence, bool usePanelTopDownAnim) {
    if (gameOver) return Log::Error("Stop moves sequence");
    sequence = nextSequence;
    sequenceIndex = 0;
    sequenceWorking = true;
    slidesDown = usePanelTopDownAnim;

    // Runs at once for a panel that pops up, but as the callback of `ShowPanel` for one that
    // slides down.
    const auto letHerTap = [this] {
        PointAtDueMove();
        movesButtonsController->ActivateButtons(true);
    };
    movesButtonsController->ShowButtons(true, !slidesDown, false);
    movesPanelsController->UpdatePanel(sequence);
    if (slidesDown) {
        movesButtonsController->ActivateButtons(false);
        movesPanelsController->ShowPanel(true, false, letHerTap);
    } else {
        letHerTap();
        movesPanelsController->ShowPanel(false, false);
    }
    NewSequenceStart(sequence);
    OnNewMove(sequence.front());
}

void MovesSequence::PointAtDueMove() {
    const int id = sequence[sequenceIndex]->id;
    movesButtonsController->CorrectButtonAnimation(id);
    if (tutorialLevel) tutorial->SetCorrectButtonEffect(movesButtonsController->GetButtonById(id));
}

// --- Taps

void MovesSequence::MoveButtonClickDetected(int id) {
    if (sequenceWorking) id == sequence[sequenceIndex]->id ? CorrectClick() : WrongClick();
}

void MovesSequence::CorrectClick() {
    // Uses the index before it advances: the first tap sounds at pitch 1, the fourth at 1.498, and
    // the sixth and all later ones at 2.
    SoundController::PlaySound(correctClickSound, {.pitch = SCALE[std::min(sequenceIndex, std::size(SCALE) - 1)]});
    tutorial->HideCorrectButtonEffect();
    if (++sequenceIndex == sequence.size()) return SequenceOver();

    CorrectMoveClick(sequence[sequenceIndex - 1]);
    // Passes only the moves still to tap: after two correct taps of five, the last three.
    movesPanelsController->UpdatePanelIcons({sequence.begin() + ptrdiff_t(sequenceIndex), sequence.end()}, true);
    PointAtDueMove();
    OnNewMove(sequence[sequenceIndex]);
}

void MovesSequence::WrongClick() {
    // Comes before the reset, so that listeners get the move that was due and not the first one.
    WrongMoveClick(sequence[sequenceIndex]);
    SoundController::PlaySound(wrongClickSound);
    // After a wrong first tap, the panel still shows the whole sequence, so there is nothing to
    // restore.
    if (std::exchange(sequenceIndex, 0) == 0) return;

    movesPanelsController->UpdatePanelIcons(sequence, false);
    movesPanelsController->ShowPanel(false, true);
    PointAtDueMove();
}

// --- The end of a sequence

void MovesSequence::SequenceOver() {
    sequenceWorking = false;
    SoundController::PlaySound(sequenceCompletedSound);
    movesPanelsController->HidePanel(slidesDown);
    movesButtonsController->ActivateButtons(false);
    // The exchange empties `sequence` and gives the listeners a separate list, which stays valid
    // even if one of them starts the next sequence.
    OnSequenceCompleted(std::exchange(sequence, {}));
}

void MovesSequence::ForceStop(bool usePanelTopDownAnim) {
    sequenceWorking = false;
    sequence.clear();
    SetGameOver(true);
    tutorial->HideCorrectButtonEffect();
    movesPanelsController->HidePanel(usePanelTopDownAnim);
    movesButtonsController->ShowButtons(false, true, true);
}

void MovesSequence::SetGameOver(bool over) {
    gameOver = over;
    movesPanelsController->ShowAllowed(!over);
    movesButtonsController->ShowAllowed(!over);
}

// --- Random sequences

static bool IsOneMoveThroughout(const Moves& moves) {
    // An empty list counts as a single move, and `front` is then never called.
    return std::ranges::all_of(moves, [&](const MoveRef& move) { return move->id == moves.front()->id; });
}

Moves MovesSequence::GenerateMovesSequence(int iconsCount, int buttonsCount) const {
    // The clamp keeps the range inside `allMoves`: with four moves, a count of 6 takes all four,
    // and a negative count takes none.
    const Moves choice(allMoves.begin(), allMoves.begin() + std::clamp(buttonsCount, 0, int(allMoves.size())));
    // Without this check, the loop would never end for a single icon or a single kind of move,
    // since no draw could contain two different moves.
    const bool canVary = iconsCount > 1 && !IsOneMoveThroughout(choice);
    while (true) {
        Moves moves = LevelsGenerator::GenerateSequence(iconsCount, choice);
        if (!canVary || !IsOneMoveThroughout(moves)) return moves;
    }
}

void InfinityMoveSequence::StartWorking(int movesCount, const Moves& allowedMoves) {
    // The panel and the buttons are built from the same `allowedMoves`, so they fit together.
    movesPanelsController->UpdatePanel(LevelsGenerator::GenerateSequence(movesCount, allowedMoves));
    movesPanelsController->ShowPanel(false, true);
    movesButtonsController->UpdateButtons(allowedMoves, true);
}

}  // namespace DancingMinigameV2
