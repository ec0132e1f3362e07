// Simulates solid bodies with the Bullet physics library: copies bodies and shapes to the library before each step, and
// the results back to the objects.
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

    // Called only once for each shape or body, even if it is switched off and on again: each step checks whether it is
    // on.
    void Add(BodyShape& shape);
    void Add(Body& body);
    // Called when a shape is switched on, so that searches find it even before the next physics step.
    void ExpectNews();

    void Step(float seconds, PairBook& pairs);
    bool SphereTouches(Vector3 center, float radius, uint32_t layers);
    std::vector<RayHit> Ray(Vector3 from, Vector3 to, uint32_t layers);

private:
    struct Details;
    std::unique_ptr<Details> details;
};
