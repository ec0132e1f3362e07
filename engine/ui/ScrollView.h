// A view of larger content that can be scrolled by finger and mouse wheel. After a swipe it glides on until it is
// touched or moved by code. The view needs a `Clip` on its object, and a child with a `Rectangle` as its content.
#pragma once

#include "engine/scene/Event.h"
#include "engine/ui/Layout.h"
#include "engine/ui/PointerEvents.h"

// Shows which part of the content is visible. Its handle can be dragged.
class Scrollbar : public Component, public IDragHandler {
public:
    // The position of the handle: 0 at the bottom or left, 1 at the top or right.
    float Value() const { return value; }
    // The visible share of the content, which is also the length of the handle.
    float Size() const { return size; }
    void Show(float value, float size);

    Event<float> OnDragged;

    AUTHORED(Component, value, size, handle, vertical)

    void OnDrag(const PointerEvent& event) override;

protected:
    void OnCreate() override { Show(value, size); }

private:
    float value = 1, size = 1;
    Ref<Rectangle> handle;
    bool vertical = true;
};

class ScrollView : public LayoutPart, public IDragHandler, public IWheelHandler {
public:
    Ref<Rectangle> content;
    bool horizontal = false, vertical = true;
    Ref<Scrollbar> horizontalBar, verticalBar;
    AUTHORED(LayoutPart, content, horizontal, vertical, horizontalBar, verticalBar)

    // x goes from 0 (left) to 1 (right), y from 0 (bottom) to 1 (top). A view that shows its whole content is at the
    // upper left: (0, 1).
    Vector2 Position() const;
    void SetPosition(Vector2 position);
    // Raised once in each frame in which the content has moved, for whatever reason.
    Event<Vector2> OnMoved;

    // The speed at which the list glides, in units per second.
    Vector2 Velocity() const { return velocity; }
    void Stop() { velocity = Vector2(0); }

    void OnMayDrag(const PointerEvent&) override { Stop(); }
    void OnBeginDrag(const PointerEvent&) override;
    void OnDrag(const PointerEvent& event) override;
    void OnEndDrag(const PointerEvent&) override { isDragged = false; }
    void OnWheel(const PointerEvent& event) override;

    void Arrange(int axis) override;

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnUpdate() override;

private:
    // `size`: how much larger the content is than the view. `before`: how much of it is hidden on the left and below.
    struct Overhang {
        Vector2 size, before;
    };
    Overhang Measure() const;
    void Push(Vector2 by);

    Vector2 velocity{0}, pushed{0};
    bool isDragged = false;
    Vector2 lastPlace{0}, lastPosition{-1};
    Vector2 lastSize{-1};
};
