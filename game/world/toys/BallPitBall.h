// The balls of the ball pit and of the slide's pool, and the wind that moves them. The balls collide with invisible
// walls that nothing else touches.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/physics/Body.h"
#include "engine/physics/Contact.h"

class BallPitBall : public Component, public IContactHandler {
public:
    static constexpr int LAYER = 3, WALL_LAYER = 4;

    Needed<Body> rb;
    Needed<Sprite> mr;
    std::vector<std::shared_ptr<Artwork>> mats;  // images of balls; a random one is used
    Needed<SceneObject> shadow;
    AUTHORED(Component, rb, mr, mats, shadow)

    // --- Set by the pit
    Ref<SceneObject> pit;
    int index = 0;
    bool returnAutomatically = false;  // the ball returns to the pit after some seconds outside
    void SetArea(SceneObject* turbulence) { area = turbulence; }  // a ball that leaves this shape returns to the pit
    // A sleeping ball doesn't move and needs no computation.
    void SetAwake(bool awake);
    // Balls in a heap always tremble slightly, so some speed is allowed.
    bool IsAtRest() const { return glm::length(rb->Velocity()) < 0.7f && !IsAstray(); }

    void OnTriggerLeave(const Contact& contact) override;

protected:
    void OnCreate() override;
    void OnFixedUpdate() override;

private:
    bool IsAstray() const { return glm::distance(Object()->Position(), pit->Position()) > 3; }
    void ReturnToPit();

    Ref<SceneObject> area;
    float returnTimer = 3, timeOffset = 0;
};

class TurbulenceArea : public Component, public IContactHandler {
public:
    Vector2 force{0};
    float minYForce = 0, xForceCof = 0.5f, yForceCof = 1;
    AUTHORED(Component, force, minYForce, xForceCof, yForceCof)

    bool isActive = false;

    void OnTriggerStay(const Contact& contact) override;
};
