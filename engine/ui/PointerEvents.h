// Touch and mouse events for components. A component receives them by implementing one of the interfaces below.
//
// A touch hits the topmost graphic that catches touches, even a transparent one. If there is no such graphic, it hits
// the frontmost touch shape of the room. An event that the hit object doesn't handle goes to the nearest ancestor with
// a handler for it. Each finger is handled independently.
#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/system/Values.h"

class Canvas;
class SceneObject;

// Describes a touch to handlers such as `OnPointerDown`. Code that calls a handler itself may pass an empty event.
struct PointerEvent {
    int64_t finger = 0;
    Vector2 position{0};  // in pixels, like `startPosition`, `farthest` and `delta`
    Vector2 startPosition{0};
    Vector2 farthest{0};  // the finger's farthest position from its start
    Vector2 delta{0};
    Vector3 worldPosition{0};  // the point in the room that the main camera shows at `position`
};

#define POINTER_INTERFACE(Name, method)               \
    class Name {                                      \
    public:                                           \
        virtual void method(const PointerEvent&) = 0; \
                                                      \
    protected:                                        \
        ~Name() = default;                            \
    };
// Enter and exit events are sent for each finger, and for the mouse while no button is pressed.
POINTER_INTERFACE(IPointerEnterHandler, OnPointerEnter)
POINTER_INTERFACE(IPointerExitHandler, OnPointerExit)
POINTER_INTERFACE(IPointerDownHandler, OnPointerDown)
// Sent to the pressed object wherever the finger is lifted, and also when the touch is cancelled.
POINTER_INTERFACE(IPointerUpHandler, OnPointerUp)
// The finger was lifted over the object that it had pressed. After dragging a list, the buttons in it get no click.
POINTER_INTERFACE(IPointerClickHandler, OnPointerClick)
// The mouse wheel was turned by `delta` notches while the pointer was over the object.
POINTER_INTERFACE(IWheelHandler, OnWheel)

// For objects that can be dragged. A drag begins when a finger has pressed the object or one of its descendants and
// moved beyond the drag threshold. A pressed descendant, such as a button in a list, then gets `OnPointerUp` and no
// click.
class IDragHandler {
public:
    // A finger has pressed this object or one of its descendants. A drag may follow.
    virtual void OnMayDrag(const PointerEvent&) {}
    virtual void OnBeginDrag(const PointerEvent&) {}
    virtual void OnDrag(const PointerEvent&) = 0;
    virtual void OnEndDrag(const PointerEvent&) {}

protected:
    ~IDragHandler() = default;
};

class Pointers {
public:
    // The objects whose graphics catch touches at this pixel, topmost first. Without `canvases`, searches all canvases.
    static std::vector<SceneObject*> ObjectsAt(Vector2 pixel, std::span<Canvas* const> canvases = {});
    // The object that receives a touch at this pixel: a graphic or a touch shape. Null if there is none.
    static SceneObject* Under(Vector2 pixel);

    // Makes sure that this press sends no click, because something else has already reacted to it.
    static void DropClick(int64_t press);

    // The distance in pixels at which a movement becomes a drag.
    static float DragThreshold();
    static void SetDragThreshold(float pixels);

    // Called by the frame loop: sends the events for the touches of this frame.
    static void Dispatch();
};
