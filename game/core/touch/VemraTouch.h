// One finger as the game sees it. Whoever is touched may keep it and read it each frame: where the finger is, whether
// it has been lifted, and whether it swiped.
#pragma once

#include <memory>

#include "engine/draw/Camera.h"
#include "engine/ui/Touches.h"

enum class TouchGesture { None, Swipe };

// Whether a finger that came down and was lifted at these pixels has tapped. One that went farther scrolls or drags.
inline bool IsTap(Vector2 pressed, Vector2 lifted) {
    constexpr float RADIUS = 50;
    return glm::distance(pressed, lifted) < RADIUS;
}

class VemraTouch {
public:
    VemraTouch(const Touch& touch, Camera* camera);
    // A touch that somebody else drives, by writing `touch` and asking for an update.
    VemraTouch(Vector2 screenPosition, Camera* camera);

    Touch touch;  // as it was last seen
    Ref<Camera> camSpace;
    Vector3 pos{0};  // in the room, at the camera's own depth
    Vector3 screenPos{0};
    Vector3 startPos{0};
    bool active = true;
    TouchGesture gesture = TouchGesture::None;
    float startTime = 0;  // game time

    void UpdatePos();
    bool HasEnded() const { return !active || touch.phase == TouchPhase::Ended; }
    // Ended by the player, not taken away by the system: only that can be a tap.
    bool WasLifted() const { return HasEnded() && !touch.cancelled; }

private:
    void Place();
    void TestSwipe();

    bool swipeTested = false;
};

using TouchRef = std::shared_ptr<VemraTouch>;

// Anything that reacts to a finger. It is told once, in the frame in which the finger came down.
class ITouchable {
public:
    virtual void OnTouch(const TouchRef& touch) = 0;

protected:
    ~ITouchable() = default;
};

// What the player must tap next, such as an egg. While it waits, it takes a finger before everything else in the room.
class IAwaitsTap : public ITouchable {
public:
    virtual bool AwaitsTap() const = 0;

protected:
    ~IAwaitsTap() = default;
};

// What lies about to be picked up: trash, coins, boxes, tunes. It takes a finger before whatever stands in front of it.
class ICollectable : public ITouchable {
protected:
    ~ICollectable() = default;
};
