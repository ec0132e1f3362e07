// A window onto something larger that a finger pushes about. It glides on after a swipe, until it is touched or moved
// by others, and answers the mouse wheel. Give its object a Clip, and the content its own rectangle below.
#pragma once

#include "engine/scene/Event.h"
#include "engine/ui/Layout.h"
#include "engine/ui/PointerEvents.h"

// Shows how much of something is seen and where; its handle can be dragged.
class Scrollbar : public Component, public IDragHandler {
public:
    // 0 at the bottom or left.
    float Value() const { return value; }
    // Which share of the whole is seen, and the length of the handle.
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

    // Which part is seen: from 0, the left and the bottom, to 1. Where all is seen: the upper left.
    Vector2 Position() const;
    void SetPosition(Vector2 position);
    // Once in a frame in which it moved, whoever moved it.
    Event<Vector2> OnMoved;

    // Units a second.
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
    // What hides: how much larger the content is, and how far its lower left corner is from the view's.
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
