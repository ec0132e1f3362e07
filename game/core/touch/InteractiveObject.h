// Things in the room that are tapped or dragged. Either the pointer events on the object tell them, or the touches of
// the room's input manager; for those who derive from them both are the same: begin, end and click, at a point of the
// room.
#pragma once

#include "engine/physics/TouchShape.h"
#include "engine/scene/Event.h"
#include "engine/system/PerRun.h"
#include "engine/ui/PointerEvents.h"
#include "game/core/touch/VemraTouch.h"

enum class InteractionDetectType { PointerEvent, VemraTouch };

class InteractiveObject : public Component,
                          public ITouchable,
                          public IPointerDownHandler,
                          public IPointerUpHandler,
                          public IPointerClickHandler {
public:
    InteractionDetectType detectType = InteractionDetectType::PointerEvent;
    AUTHORED(Component, detectType)

    // Whether anything may be dragged, in this scene and those that follow. (InputManager has another switch, for all
    // fingers.)
    static void DisableInput() { canTouch = false; }
    static void EnableInput() { canTouch = true; }

    bool ContainsPoint(Vector2 screenPoint) const;
    // The widest one.
    TouchShape* GetBiggestCollider() const;
    Rect GetBiggestCollBounds() const { return GetBiggestCollider()->Bounds(); }

    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;
    void OnPointerClick(const PointerEvent& event) override;
    void OnTouch(const TouchRef& touch) override;

protected:
    virtual void OnClick(Vector3 point) = 0;
    virtual void OnTouchBegin(Vector3 point) = 0;
    virtual void OnTouchEnd(Vector3 point) = 0;

    static inline PerRun<bool> canTouch{true};
    TouchRef vemraTouch;
};

// Follows the first finger on the screen while it is dragged, and flies home when it is let go.
class DraggableObject : public InteractiveObject {
public:
    float returnSpeed = 25;       // units a second; 0 or less: it stays where it was dropped
    bool draggingEnabled = true;  // off: no finger takes or moves it, but it still flies home
    AUTHORED(InteractiveObject, returnSpeed, draggingEnabled)

    Event<> OnItemReturned;

    bool IsDragging() const { return isDragging; }
    bool IsReturned() const { return isReturned; }

    void OnTouch(const TouchRef& touch) override;

protected:
    void OnCreate() override;
    void OnUpdate() override;
    void OnPause(bool paused) override;
    void OnFocus(bool focused) override;
    void OnClick(Vector3) override {}
    void OnTouchBegin(Vector3 point) override;
    void OnTouchEnd(Vector3 point) override;

    virtual void BeginDragging(Vector3 point);
    virtual void HandleDragging(Vector3 screenPoint);
    virtual void EndDragging();
    virtual void HandleReturnBack();

    bool returnOnRelease = true, isDragging = false, isReturned = true;
    Vector3 initPos{0}, offset{0};
};

// A drag begins after the same way of the finger on every display.
class DragThreshold : public Component {
public:
    int referenceDPI = 100;
    float referencePixelDrag = 8;
    AUTHORED(Component, referenceDPI, referencePixelDrag)

    void UpdatePixelDrag(float screenDpi);

protected:
    void OnCreate() override;
};

// Pulls a solid body behind the finger, as if by a rubber band.
class Dragging : public Component {
public:
    float z = 0;  // the depth in which the finger's end of the band moves
    AUTHORED(Component, z)

    void dragObject(MovingBody* body, const TouchRef& touch);
    void stopDragging();

protected:
    void OnUpdate() override;

private:
    TouchRef touch;
    bool isDragging = false;
};
