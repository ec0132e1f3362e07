// Chance. One shared generator, seeded by `--seed`, so that a run can be repeated; separate ones where a sequence of
// its own is wanted.
#pragma once

#include <cstdint>
#include <random>

#include "engine/system/Values.h"

class Random {
public:
    explicit Random(uint64_t seed = 1) : generator(seed) {}

    // From `low` up to, but without, `high`; an empty range gives its lower end.
    int Int(int low, int high);
    // Both ends may occur.
    float Float(float low, float high);
    bool Chance(float probability) { return Float(0, 1) < probability; }
    Vector2 InCircle(float radius = 1);
    Vector3 InSphere(float radius = 1);

    // The one that everybody shares.
    static Random& Shared();

private:
    std::mt19937_64 generator;
};
