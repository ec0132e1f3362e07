// Base classes of objects in the room that the player taps or drags. `detectType` chooses whether they receive pointer
// events or touches from InputManager. Derived classes override `OnTouchBegin`, `OnTouchEnd` and `OnClick`, which get a
// position in the room.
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

    // Switches dragging off until `EnableInput` is called, even in later scenes. `InputManager::DisableInput` blocks
    // all touches instead.
    static void DisableInput() { canTouch = false; }
    static void EnableInput() { canTouch = true; }

    bool ContainsPoint(Vector2 screenPoint) const;
    // Returns the object's widest touch shape. The object must have at least one touch shape.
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

// An object that the player can drag. It follows the first finger on the screen. When it is released, it flies back to
// its original position.
class DraggableObject : public InteractiveObject {
public:
    float returnSpeed = 25;       // units per second; 0 or less: the object stays where it was dropped
    bool draggingEnabled = true;  // false: ignores fingers, but an object that was dropped before still flies back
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

// Sets how many pixels a finger must move to begin a drag, so that the distance in millimetres is the same on every
// display.
class DragThreshold : public Component {
public:
    int referenceDPI = 100;
    float referencePixelDrag = 8;
    AUTHORED(Component, referenceDPI, referencePixelDrag)

    void UpdatePixelDrag(float screenDpi);

protected:
    void OnCreate() override;
};

// Pulls a solid body towards the finger with a spring.
class Dragging : public Component {
public:
    float z = 0;  // z coordinate at which the body is dragged
    AUTHORED(Component, z)

    void dragObject(MovingBody* body, const TouchRef& touch);
    void stopDragging();

protected:
    void OnUpdate() override;

private:
    TouchRef touch;
    bool isDragging = false;
};
