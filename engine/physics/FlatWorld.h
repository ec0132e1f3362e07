// The flat world in motion: flat bodies, what they bump into, and which touch shapes of theirs touch others. Scenes
// without a flat body, as most are, pay nothing for it.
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
