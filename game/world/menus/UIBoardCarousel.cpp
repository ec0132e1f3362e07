/*
 * Slides a row of boards so that the current one comes to rest at x = 0. Arrow clicks and long
 * drags go through `Rotate`, which changes `currentIndex` and starts the tweens; `OnUpdate`
 * notices when they have ended, hides the other boards and raises `OnRotateEnd`. A short drag only
 * lets the row slide back. `finger` is set while a drag lasts, and `wasRotating` while a turn
 * still has to be finished.
 */
#include "game/world/menus/UIBoardCarousel.h"

#include "game/core/sound/SoundController.h"

static constexpr float DRAG_TO_TURN = 100, ARROW_TIME = 0.2f;

void UIBoard::PlaceAt(float x) {
    // A tween that is still running would pull the board away from its new place.
    Tween::Cancel(tween);
    rectTransform->SetAnchoredPosition({x, 0});
}

void UIBoard::MoveTo(float x, float time) {
    TargetX = x;
    Tween::Cancel(tween);
    const auto move = [this](float position) { rectTransform->SetAnchoredPosition({position, 0}); };
    tween = Tween::Value(this, X(), x, time, move, {.ease = Ease::OutSine});
}

void UIBoardArrow::SetVisible(bool visible, float time) {
    initScale = targetScale;
    visible ? Show(time) : Hide(time);
}

// --- The row

void UIBoardCarousel::OnCreate() {
    // The owner may have set the count before this call; laying out all boards again would undo
    // it.
    if (!isLaidOut) SetBoardCount(int(boards.size()));
    leftArrow->OnClick.Add(this, [this] { ClickArrow(1); });
    rightArrow->OnClick.Add(this, [this] { ClickArrow(-1); });
}

void UIBoardCarousel::SetBoardCount(int count) {
    isLaidOut = true;
    // With a count of 0 the first board still stays visible, because `DisableBoards` goes by
    // `currentIndex` alone.
    enabledBoardsCount = std::clamp(count, 0, int(boards.size()));
    currentIndex = 0;
    for (int i = 0; i < std::ssize(boards); i++) boards[i]->PlaceAt(boards[i]->TargetX = boardWidth * float(i));
    DisableBoards();
    leftArrow->Object()->SetShown(CanScroll());
    rightArrow->Object()->SetShown(CanScroll());
    ShowArrows(0);
}

void UIBoardCarousel::ShowArrows(float time) {
    leftArrow->SetVisible(currentIndex > 0, time);
    rightArrow->SetVisible(currentIndex < enabledBoardsCount - 1, time);
}

void UIBoardCarousel::EnableBoards() {
    for (int i = 0; i < enabledBoardsCount; i++) boards[i]->Object()->Show();
}

void UIBoardCarousel::DisableBoards() {
    for (int i = 0; i < std::ssize(boards); i++) boards[i]->Object()->SetShown(i == currentIndex);
}

// --- Changing the board

bool UIBoardCarousel::IsRotating() const {
    return std::ranges::any_of(boards, [](const Ref<UIBoard>& board) { return board->IsTweening(); });
}

void UIBoardCarousel::ClickArrow(int direction) {
    // A turn during a drag would change `currentIndex`, from which `OnDrag` calculates the places
    // of the boards.
    if (finger) return;
    SoundController::PlaySound(Sounds::ButtonClick);
    Rotate(direction, DEFAULT_ROTATION_TIME);
}

void UIBoardCarousel::Rotate(int direction, float time) {
    if (!CanScroll()) return;
    // Direction 1 lowers the index and -1 raises it. With three boards, -1 leads from index 1 to
    // 2; at index 2 the clamp keeps 2, and nothing turns.
    const int before = std::exchange(currentIndex, std::clamp(currentIndex - direction, 0, enabledBoardsCount - 1));
    ShowArrows(ARROW_TIME);
    if (currentIndex == before) return;
    wasRotating = true;
    EnableBoards();
    OnRotateStart();
    MoveBoardsToRest(time);
}

void UIBoardCarousel::MoveBoardsToRest(float time) {
    // With a width of 2048 and index 1, the first three boards go to -2048, 0 and 2048.
    for (int i = 0; i < enabledBoardsCount; i++) boards[i]->MoveTo(boardWidth * float(i - currentIndex), time);
}

void UIBoardCarousel::OnUpdate() {
    // The end of a turn is found by polling the tweens. The slide back after a short drag isn't
    // reported here, because `OnEndDrag` has already raised `OnRotateEnd`.
    if (!wasRotating || IsRotating()) return;
    wasRotating = false;
    DisableBoards();
    OnRotateEnd();
}

// --- Dragging

// The finger's x in the units of the boards, so that a board stays under the finger in windows of any size.
float UIBoardCarousel::PointerX(const PointerEvent& event) const {
    return Get<Rectangle>()->FromScreen(event.position).value_or(Vector2(0)).x;
}

void UIBoardCarousel::OnBeginDrag(const PointerEvent& event) {
    if (!CanScroll() || finger) return;
    finger = event.finger;
    wasRotating = false;  // otherwise `OnUpdate` would hide the neighbouring boards during the drag
    // Measured from where the board is now, so a row caught in the middle of a turn doesn't jump
    // to the finger.
    touchOffset = PointerX(event) - boards[currentIndex]->X();
    // Stops running tweens and places the neighbours before they become visible.
    OnDrag(event);
    EnableBoards();
    OnRotateStart();
}

void UIBoardCarousel::OnDrag(const PointerEvent& event) {
    if (finger != event.finger) return;
    const float x = PointerX(event) - touchOffset;
    for (int i = 0; i < enabledBoardsCount; i++) boards[i]->PlaceAt(x + boardWidth * float(i - currentIndex));
}

void UIBoardCarousel::OnEndDrag(const PointerEvent& event) {
    if (finger != event.finger) return;
    finger.reset();
    // With a width of 2048, a drag of 512 leaves (1024 - 512) / 1024 * 0.7 + 0.1 = 0.45 seconds
    // for the turn; from 1024 on it takes 0.1 seconds.
    const float x = boards[currentIndex]->X(), distance = std::abs(x), half = boardWidth / 2;
    const int direction = x > 0 ? 1 : -1, neighbour = currentIndex - direction;
    // Turn to the neighbouring board if the player has dragged far enough. The farther the drag, the less time the rest
    // of the turn takes.
    if (distance >= DRAG_TO_TURN && neighbour >= 0 && neighbour < enabledBoardsCount)
        return Rotate(direction, std::max(half - distance, 0.f) / half * DEFAULT_ROTATION_TIME + 0.1f);
    // The drag was too short or went past the end of the row. The neighbours disappear at once,
    // and the current board slides back.
    OnRotateEnd();
    DisableBoards();
    if (distance > 0) MoveBoardsToRest(DEFAULT_ROTATION_TIME);
}
