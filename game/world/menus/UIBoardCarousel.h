// A row of boards of which one is visible. The player goes to the neighbouring boards with two arrows or by dragging
// the row.
#pragma once

#include "engine/ui/Rectangle.h"
#include "game/core/widgets/AnimatableButton.h"

class UIBoard : public Component {
public:
    Needed<Rectangle> rectTransform;
    AUTHORED(Component, rectTransform)

    float TargetX = 0;  // x to which the board is moving

    float X() const { return rectTransform->AnchoredPosition().x; }
    // Puts the board at this x without an animation.
    void PlaceAt(float x);
    void MoveTo(float x, float time);
    bool IsTweening() const { return Tween::IsRunning(tween); }

private:
    int tween = -1;
};

class UIBoardArrow : public AnimatableButton {
public:
    Vector3 targetScale{1};  // scale while the arrow is visible
    AUTHORED(AnimatableButton, targetScale)

    // Shows or hides the arrow within `time` seconds, or immediately if `time` is 0.
    void SetVisible(bool visible, float time);

protected:
    void OnCreate() override { initScale = targetScale; }
};

class UIBoardCarousel : public Component, public IDragHandler {
public:
    static constexpr float DEFAULT_ROTATION_TIME = 0.7f;

    std::vector<Ref<UIBoard>> boards;  // from left to right
    float boardWidth = 2048;           // distance between two boards
    Needed<UIBoardArrow> leftArrow, rightArrow;
    AUTHORED(Component, boards, boardWidth, leftArrow, rightArrow)

    Event<> OnRotateStart, OnRotateEnd;

    // Uses only the first `count` boards, and shows the first one.
    void SetBoardCount(int count);
    int CurrentIndex() const { return currentIndex; }
    bool IsRotating() const;
    // 1 moves the row to the right and shows the previous board; -1 shows the next one.
    void Rotate(int direction, float time);

    void OnBeginDrag(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnEndDrag(const PointerEvent& event) override;

protected:
    void OnCreate() override;
    void OnUpdate() override;
    void OnDisable() override { finger.reset(); }

private:
    bool CanScroll() const { return enabledBoardsCount > 1; }
    void ClickArrow(int direction);
    void ShowArrows(float time);
    void EnableBoards();
    void DisableBoards();
    void MoveBoardsToRest(float time);
    float PointerX(const PointerEvent& event) const;

    bool isLaidOut = false, wasRotating = false;
    int enabledBoardsCount = 0, currentIndex = 0;
    std::optional<int64_t> finger;  // the finger that drags the row
    float touchOffset = 0;          // distance of the finger from the current board
};
