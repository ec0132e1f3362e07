/*
 * Provides interpolation, steps towards a target, wrapping of values and angles, noise and damped
 * springs. Versions for numbers and vectors share a template where the calculation is the same.
 * The angle functions build on `Repeat`, and `AngleBetween` picks the shorter way round for those
 * that move. The springs keep no state of their own: the caller passes the same `velocity` again
 * at each step.
 */
#include "engine/scene/Maths.h"

#include <cmath>
#include <glm/gtc/noise.hpp>

namespace Maths {

Color Lerp(Color from, Color to, float share) {
    return {Lerp(from.r, to.r, share), Lerp(from.g, to.g, share), Lerp(from.b, to.b, share), Lerp(from.a, to.a, share)};
}

float InverseLerp(float from, float to, float value) {
    // Also works for a descending range: from 10 to 0, the value 4 gives -6 / -10 = 0.6. An empty
    // range gives 0 instead of dividing by zero.
    return from == to ? 0 : std::clamp((value - from) / (to - from), 0.f, 1.f);
}

template <class V>
static V MoveVector(V current, V target, float step) {
    const V difference = target - current;
    const float distance = glm::length(difference);
    // The second check matters for a negative step, where a distance of 0 would otherwise be
    // divided by.
    return distance <= step || distance == 0 ? target : current + difference / distance * step;
}

float MoveTowards(float current, float target, float step) {
    return std::abs(target - current) <= step ? target : current + std::copysign(step, target - current);
}
Vector2 MoveTowards(Vector2 current, Vector2 target, float step) {
    return MoveVector(current, target, step);
}
Vector3 MoveTowards(Vector3 current, Vector3 target, float step) {
    return MoveVector(current, target, step);
}

float Repeat(float value, float length) {
    // Because of rounding, `rest` may be slightly negative or equal to `length`.
    const float rest = value - std::floor(value / length) * length;
    return rest < length ? std::max(rest, 0.f) : 0;
}

float PingPong(float value, float length) {
    // With a length of 2, the value 2.5 is 0.5 past the turning point and gives 2 - 0.5 = 1.5.
    return length - std::abs(Repeat(value, length * 2) - length);
}
float NormalAngle(float degrees) {
    return Repeat(degrees, 360);
}

float AngleBetween(float from, float to) {
    const float angle = Repeat(to - from, 360);
    // The result is above -180 and at most 180: from 350 to 10 is 20, and from 10 to 350 is -20.
    return angle > 180 ? angle - 360 : angle;
}

float MoveTowardsAngle(float current, float target, float step) {
    const float difference = AngleBetween(current, target);
    // The angle isn't wrapped on the way: from 359 towards 10 in steps of 5, it becomes 364.
    return std::abs(difference) <= step ? target : current + std::copysign(step, difference);
}

float RoundHalfToEven(float value) {
    // Relies on the default rounding mode, in which 2.5 becomes 2 and 3.5 becomes 4.
    return std::nearbyint(value);
}
float Noise(float x, float y) {
    return std::clamp(0.5f + glm::perlin(Vector2(x, y)) * 0.7f, 0.f, 1.f);
}

// A critically damped spring. e^-x is approximated by a short series, which stays stable for steps of any size.
template <class V>
static V Damp(V current, V target, V& velocity, float smoothTime, float deltaTime, float topSpeed, auto length) {
    if (deltaTime <= 0) return current;
    smoothTime = std::max(0.0001f, smoothTime);
    const float omega = 2 / smoothTime, x = omega * deltaTime;
    const float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
    V change = current - target;
    const float longest = topSpeed * smoothTime, distance = length(change);
    // Limits the speed by pulling the target closer: with a top speed of 10 and a smooth time of
    // 0.5, the spring aims at most 5 units ahead.
    if (distance > longest) change = change * (longest / distance);
    const V reachable = current - change;
    const V push = (velocity + omega * change) * deltaTime;
    const V next = reachable + (change + push) * decay;
    velocity = (velocity - omega * push) * decay;
    // Stop at the target instead of overshooting it.
    const V before = target - current, after = next - target;
    // A positive product means that `next` lies beyond the target: from 8 to 10 with `next` at 11,
    // it is 2 * 1.
    if (glm::dot(before, after) <= 0) return next;
    velocity = V(0);
    return target;
}

float SmoothDamp(float current, float target, float& velocity, float smoothTime, float deltaTime, float topSpeed) {
    return Damp(current, target, velocity, smoothTime, deltaTime, topSpeed, [](float x) { return std::abs(x); });
}
Vector2 SmoothDamp(Vector2 current, Vector2 target, Vector2& velocity, float smoothTime, float deltaTime,
                   float topSpeed) {
    return Damp(current, target, velocity, smoothTime, deltaTime, topSpeed, [](Vector2 x) { return glm::length(x); });
}
Vector3 SmoothDamp(Vector3 current, Vector3 target, Vector3& velocity, float smoothTime, float deltaTime,
                   float topSpeed) {
    return Damp(current, target, velocity, smoothTime, deltaTime, topSpeed, [](Vector3 x) { return glm::length(x); });
}
float SmoothDampAngle(float current, float target, float& velocity, float smoothTime, float deltaTime, float topSpeed) {
    // Replaces the target by its nearest equivalent, such as 370 instead of 10 when coming from
    // 350, so the result may leave the range from 0 to 360.
    return SmoothDamp(current, current + AngleBetween(current, target), velocity, smoothTime, deltaTime, topSpeed);
}

}  // namespace Maths
