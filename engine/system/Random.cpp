/*
 * Turns the generator's raw 64-bit numbers into ranged integers, floats and points, all advancing
 * one sequence.
 */
#include "engine/system/Random.h"

#include "engine/system/PerRun.h"

static PerRun<Random> shared;

Random& Random::Shared() {
    return shared;
}

// The standard library's distributions return different numbers on different platforms, so the calculation is written
// out here.
int Random::Int(int low, int high) {
    if (high <= low) return low;
    // Widening to 64 bits keeps the difference from overflowing. From -2 to 3 the divisor is 5, so
    // a draw of 7 gives 0.
    return int(low + int64_t(generator() % (uint64_t(int64_t(high) - low))));
}

float Random::Float(float low, float high) {
    // 53 bits fit a double exactly, and dividing by their largest value lets `share` reach 1.
    const double share = double(generator() >> 11) / double((uint64_t(1) << 53) - 1);
    return float(low + (double(high) - low) * share);
}

Vector2 Random::InCircle(float radius) {
    Vector2 point;
    // Points outside the circle are drawn again, so the count of numbers used varies.
    do point = {Float(-1, 1), Float(-1, 1)};
    while (glm::dot(point, point) > 1);
    return point * radius;
}

Vector3 Random::InSphere(float radius) {
    Vector3 point;
    do point = {Float(-1, 1), Float(-1, 1), Float(-1, 1)};
    while (glm::dot(point, point) > 1);
    return point * radius;
}
