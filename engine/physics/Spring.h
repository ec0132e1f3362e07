// Draws a body towards its own object, as if by a rubber band.
#pragma once

#include "engine/physics/Body.h"

class Spring : public Component {
public:
    Ref<MovingBody> body;
    float strength = 50;  // force for each unit of distance
    float damping = 5;    // force against each unit a second
    AUTHORED(Component, body, strength, damping)

protected:
    void OnFixedUpdate() override {
        if (!body) return;
        const Vector3 way = Object()->Position() - body->Object()->Position();
        body->AddForce(way * strength - body->Velocity() * damping);
    }
};
