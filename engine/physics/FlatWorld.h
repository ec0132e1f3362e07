// Simulates flat bodies with Box2D and reports the contacts of touch shapes. In a scene without flat bodies, as most
// are, it does nothing.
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
