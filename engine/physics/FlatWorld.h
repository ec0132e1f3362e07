// Simulates flat (2D) bodies with Box2D and reports the contacts of touch shapes. Does nothing in a scene without flat
// bodies, and most scenes have none.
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
