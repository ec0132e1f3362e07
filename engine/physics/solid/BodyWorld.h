// Simulates solid bodies with Bullet: copies bodies and shapes to Bullet before each step, and the results back to the
// objects.
#pragma once

#include <memory>
#include <vector>

#include "engine/physics/Pairs.h"
#include "engine/physics/Physics.h"

class BodyWorld {
public:
    static BodyWorld& Current();
    BodyWorld();
    ~BodyWorld();

    // Called once per component. Whether it is switched on is checked in every step.
    void Add(BodyShape& shape);
    void Add(Body& body);
    // Call it when a shape has become visible since the last step: the next search then updates the Bullet world first.
    void ExpectNews();

    void Step(float seconds, PairBook& pairs);
    bool SphereTouches(Vector3 center, float radius, uint32_t layers);
    std::vector<RayHit> Ray(Vector3 from, Vector3 to, uint32_t layers);

private:
    struct Details;
    std::unique_ptr<Details> details;
};
