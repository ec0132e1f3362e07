// Pulls a body towards the object that has this component, like a rubber band.
#pragma once

#include "engine/physics/Body.h"

class Spring : public Component {
public:
    Ref<MovingBody> body;
    float strength = 50;  // pulling force at a distance of one unit
    float damping = 5;    // braking force at a speed of one unit per second
    AUTHORED(Component, body, strength, damping)

protected:
    void OnFixedUpdate() override {
        if (!body) return;
        const Vector3 stretch = Object()->Position() - body->Object()->Position();
        body->AddForce(stretch * strength - body->Velocity() * damping);
    }
};
