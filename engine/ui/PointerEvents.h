// Touch and mouse events for components. A component receives them by implementing one of the interfaces below.
//
// A touch goes to the topmost graphic that catches touches, even a transparent one; if there is none, to the frontmost
// touch shape of the room. From there, each kind of event goes to the nearest object upwards whose components handle
// this kind, and no further. Each finger is handled independently.
#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/system/Values.h"

class Canvas;
class SceneObject;

// Code may also call the handlers with an empty event: `trigger->OnPointerUp({})`.
struct PointerEvent {
    int64_t finger = 0;
    Vector2 position{0};  // in pixels, like `startPosition`, `farthest` and `delta`
    Vector2 startPosition{0};
    Vector2 farthest{0};  // the finger's farthest position from its start
    Vector2 delta{0};
    Vector3 worldPosition{0};  // `position` as a point in the room, as seen by the main camera
};

#define POINTER_INTERFACE(Name, method)               \
    class Name {                                      \
    public:                                           \
        virtual void method(const PointerEvent&) = 0; \
                                                      \
    protected:                                        \
        ~Name() = default;                            \
    };
// A finger moves onto the object or leaves it, or the mouse does so without a pressed button.
POINTER_INTERFACE(IPointerEnterHandler, OnPointerEnter)
POINTER_INTERFACE(IPointerExitHandler, OnPointerExit)
POINTER_INTERFACE(IPointerDownHandler, OnPointerDown)
// Sent to the pressed object wherever the finger is lifted, and also when the touch is cancelled.
POINTER_INTERFACE(IPointerUpHandler, OnPointerUp)
// The object was pressed, and the finger lifted over it, without a drag of another object in between.
POINTER_INTERFACE(IPointerClickHandler, OnPointerClick)
// The mouse wheel was turned over the object by `delta` notches.
POINTER_INTERFACE(IWheelHandler, OnWheel)

// A finger has pressed something in this object and moved beyond the drag threshold. If another object was pressed,
// that one gets `OnPointerUp` first, and no click.
class IDragHandler {
public:
    // A finger was pressed where it may begin to drag this object.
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
