// Simulates 2D bodies with Box2D and reports the contacts of 2D shapes (`TouchShape`). Does nothing in a scene without
// 2D bodies.
#pragma once

#include <memory>

#include "engine/physics/Pairs.h"

class FlatWorld {
public:
    static FlatWorld& Current();
    FlatWorld();
    ~FlatWorld();

    void Step(float seconds, PairBook& pairs);

private:
    struct Details;
    std::unique_ptr<Details> details;
};
