// Pulls a body towards its own object, like a rubber band.
#pragma once

#include "engine/physics/Body.h"

class Spring : public Component {
public:
    Ref<MovingBody> body;
    float strength = 50;  // force per unit of distance
    float damping = 5;    // counterforce per unit per second
    AUTHORED(Component, body, strength, damping)

protected:
    void OnFixedUpdate() override {
        if (!body) return;
        const Vector3 stretch = Object()->Position() - body->Object()->Position();
        body->AddForce(stretch * strength - body->Velocity() * damping);
    }
};
