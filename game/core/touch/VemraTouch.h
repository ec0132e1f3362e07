// One touch, as the game's objects see it. The touched object may keep it and read each frame where the finger is,
// whether it has been lifted, and whether it swiped.
#pragma once

#include <memory>

#include "engine/draw/Camera.h"
#include "engine/ui/Touches.h"

enum class TouchGesture { None, Swipe };

// Whether a finger that was pressed and lifted at these pixels has tapped. If it has moved farther, it scrolls or
// drags.
inline bool IsTap(Vector2 pressed, Vector2 lifted) {
    constexpr float RADIUS = 50;
    return glm::distance(pressed, lifted) < RADIUS;
}

class VemraTouch {
public:
    VemraTouch(const Touch& touch, Camera* camera);
    // A touch that is controlled by code, which changes `touch` and calls `UpdatePos`.
    VemraTouch(Vector2 screenPosition, Camera* camera);

    Touch touch;  // its state in the last update
    Ref<Camera> camSpace;
    Vector3 pos{0};  // in the room, at the camera's own depth
    Vector3 screenPos{0};
    Vector3 startPos{0};
    bool active = true;
    TouchGesture gesture = TouchGesture::None;
    float startTime = 0;  // in game time

    void UpdatePos();
    bool HasEnded() const { return !active || touch.phase == TouchPhase::Ended; }
    // Ended by lifting the finger, not cancelled by the system. Only such a touch can be a tap.
    bool WasLifted() const { return HasEnded() && !touch.cancelled; }

private:
    void ComputePosition();
    void TestSwipe();

    bool swipeTested = false;
};

using TouchRef = std::shared_ptr<VemraTouch>;

// An object that reacts to touches. It is called once, in the frame of the press.
class ITouchable {
public:
    virtual void OnTouch(const TouchRef& touch) = 0;

protected:
    ~ITouchable() = default;
};

// Something that the player must tap next, such as an egg. While it waits, it receives a touch before everything else
// in the room.
class IAwaitsTap : public ITouchable {
public:
    virtual bool AwaitsTap() const = 0;

protected:
    ~IAwaitsTap() = default;
};

// Objects that can be picked up: litter, coins, boxes, tunes. They receive a touch before objects in front of them.
class ICollectable : public ITouchable {
protected:
    ~ICollectable() = default;
};
