// The balls of the pits, and the wind that whirls them about. They are bodies on a layer of their own, kept together by
// walls that nobody else meets.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/physics/Body.h"
#include "engine/physics/Contact.h"

class BallPitBall : public Component, public IContactHandler {
public:
    static constexpr int LAYER = 3, WALL_LAYER = 4;

    Needed<Body> rb;
    Needed<Sprite> mr;
    std::vector<std::shared_ptr<Artwork>> mats;  // chance picks one
    Needed<SceneObject> shadow;
    AUTHORED(Component, rb, mr, mats, shadow)

    // --- Told by its pit
    Ref<SceneObject> pit;
    int index = 0;
    bool returnAutomatically = false;                             // when it has been far away for a while
    void SetArea(SceneObject* turbulence) { area = turbulence; }  // it returns when it leaves that
    // Asleep it stays where it is, and costs nothing.
    void SetAwake(bool awake);
    // In a heap it never stops trembling.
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
