// A random number generator. Most code uses the shared one, which `--seed` makes reproducible. Create another one for a
// sequence that must not depend on other calls.
#pragma once

#include <cstdint>
#include <random>

#include "engine/system/Values.h"

class Random {
public:
    explicit Random(uint64_t seed = 1) : generator(seed) {}

    // From `low` (inclusive) to `high` (exclusive). Returns `low` if the range is empty.
    int Int(int low, int high);
    // From `low` to `high`, both inclusive.
    float Float(float low, float high);
    // Always draws a number, so that the ones after it don't depend on the probability.
    bool Chance(float probability) { return Float(0, 1) < probability || probability >= 1; }
    Vector2 InCircle(float radius = 1);
    Vector3 InSphere(float radius = 1);

    // The generator that all code shares.
    static Random& Shared();

private:
    std::mt19937_64 generator;
};
