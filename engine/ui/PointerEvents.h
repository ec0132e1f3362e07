// What a finger does to the thing under it. A component that wants to know takes one of the interfaces below.
//
// The top-most graphic that catches touches takes the finger, however transparent it is; only where there is none, the
// front-most touch shape of the room does. From there each kind of event goes to the nearest object upwards that
// handles this kind, to all its components, and no further. Fingers are told apart; none disturbs another.
#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/system/Values.h"

class Canvas;
class SceneObject;

// Handlers may also be called by code, with an event that says nothing: `trigger->OnPointerUp({})`.
struct PointerEvent {
    int64_t finger = 0;
    Vector2 position{0};  // in pixels, as below
    Vector2 startPosition{0};
    Vector2 farthest{0};  // where the finger was farthest from its start
    Vector2 delta{0};
    Vector3 worldPosition{0};  // the same point in the room, under the main camera
};

#define POINTER_INTERFACE(Name, method)               \
    class Name {                                      \
    public:                                           \
        virtual void method(const PointerEvent&) = 0; \
                                                      \
    protected:                                        \
        ~Name() = default;                            \
    };
// A finger comes over it or leaves it, or the mouse does without pressing.
POINTER_INTERFACE(IPointerEnterHandler, OnPointerEnter)
POINTER_INTERFACE(IPointerExitHandler, OnPointerExit)
POINTER_INTERFACE(IPointerDownHandler, OnPointerDown)
// Comes to whoever was pressed, wherever the finger is by then; also when the touch is broken off.
POINTER_INTERFACE(IPointerUpHandler, OnPointerUp)
// Pressed and released over it, and no drag of somebody else in between.
POINTER_INTERFACE(IPointerClickHandler, OnPointerClick)
// The mouse wheel turned over it by `delta` notches.
POINTER_INTERFACE(IWheelHandler, OnWheel)

// The finger moved far enough from where it pressed something of this. If something else was pressed, that one is
// released first and not clicked.
class IDragHandler {
public:
    // A finger came down where it may begin to drag this.
    virtual void OnMayDrag(const PointerEvent&) {}
    virtual void OnBeginDrag(const PointerEvent&) {}
    virtual void OnDrag(const PointerEvent&) = 0;
    virtual void OnEndDrag(const PointerEvent&) {}

protected:
    ~IDragHandler() = default;
};

class Pointers {
public:
    // The objects whose graphics catch touches at this pixel, the top-most first; in these canvases or in all.
    static std::vector<SceneObject*> ObjectsAt(Vector2 pixel, std::span<Canvas* const> canvases = {});
    // Who takes a finger here: a graphic, or a touch shape of the room; none if there is nothing.
    static SceneObject* Under(Vector2 pixel);

    // A drag begins beyond so many pixels.
    static float DragThreshold();
    static void SetDragThreshold(float pixels);

    // For the frame loop: makes the events of this frame from the list of touches.
    static void Dispatch();
};
