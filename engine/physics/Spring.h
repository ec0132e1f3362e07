// Pulls a body towards the object that has this component, like a rubber band.
#pragma once

#include "engine/physics/Body.h"

class Spring : public Component {
public:
    Ref<MovingBody> body;
    float strength = 50;  // force per unit of distance
    float damping = 5;    // force against the movement, per unit per second of the body's velocity
    AUTHORED(Component, body, strength, damping)

protected:
    void OnFixedUpdate() override {
        if (!body) return;
        const Vector3 stretch = Object()->Position() - body->Object()->Position();
        body->AddForce(stretch * strength - body->Velocity() * damping);
    }
};
