// The solid world: carries bodies and solid shapes over into the physics library before each step, and what came of it
// back to their objects.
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

    // Once in a life; whether they are there is looked at in every step.
    void Add(BodyShape& shape);
    void Add(Body& body);
    // A shape came up since the last step: questions must look around anew first.
    void ExpectNews();

    void Step(float seconds, PairBook& pairs);
    bool SphereTouches(Vector3 center, float radius, uint32_t layers);
    std::vector<RayHit> Ray(Vector3 from, Vector3 to, uint32_t layers);

private:
    struct Details;
    std::unique_ptr<Details> details;
};
