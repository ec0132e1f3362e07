// One touch, from the press until the finger is lifted. The touched object may keep it and read in each frame where the
// finger is, whether it has been lifted, and whether it swiped.
#pragma once

#include <memory>

#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Touches.h"

enum class TouchGesture { None, Swipe };

// Returns whether a finger has tapped. If the two positions, in pixels, are too far apart, the finger has scrolled or
// dragged.
inline bool IsTap(Vector2 pressed, Vector2 lifted) {
    return glm::distance(pressed, lifted) < Touches::TapRadius();
}

// The nearest position in the window. The mouse can leave the window while it drags something, and a window that
// shrinks can leave a resting finger outside.
inline Vector2 InsideWindow(Vector2 pixel) {
    return glm::clamp(pixel, Vector2(0), Screen::Size());
}

class VemraTouch {
public:
    VemraTouch(const Touch& touch, Camera* camera);
    // Creates a touch without a finger. The caller moves it by changing `touch` and calling `UpdatePos`.
    VemraTouch(Vector2 screenPosition, Camera* camera);

    Touch touch;  // the finger's state in the last update
    Ref<Camera> camSpace;
    Vector3 pos{0};        // the finger's position in world coordinates; z is that of the camera
    Vector3 screenPos{0};  // the finger's position in the window, in pixels
    Vector3 startPos{0};
    bool active = true;
    TouchGesture gesture = TouchGesture::None;
    float startTime = 0;  // game time of the press, in seconds

    void UpdatePos();
    bool HasEnded() const { return !active || touch.phase == TouchPhase::Ended; }
    // Returns whether the player has lifted the finger. A touch that the system has cancelled must not count as a tap.
    bool WasLifted() const { return HasEnded() && !touch.cancelled; }

private:
    void ComputePosition();
    void TestSwipe();

    bool swipeTested = false;
};

using TouchRef = std::shared_ptr<VemraTouch>;

// Implemented by objects that react to touches. `OnTouch` is called once, in the frame of the press.
class ITouchable {
public:
    virtual void OnTouch(const TouchRef& touch) = 0;

protected:
    ~ITouchable() = default;
};

// Implemented by objects that the player must tap next, such as an egg. While `AwaitsTap` returns true, the object
// receives a touch before everything else in the room.
class IAwaitsTap : public ITouchable {
public:
    virtual bool AwaitsTap() const = 0;

protected:
    ~IAwaitsTap() = default;
};

// Objects that can be picked up: litter, coins, boxes, music notes. They receive a touch even if other objects are in
// front of them.
class ICollectable : public ITouchable {
protected:
    ~ICollectable() = default;
};
