// Small mathematical functions. Parameters from 0 to 1 are clamped unless the function's name says otherwise.
#pragma once

#include "engine/system/Values.h"

namespace Maths {

inline constexpr float PI = 3.14159265f;

template <class T>
T Lerp(T from, T to, float share) {
    return from + (to - from) * std::clamp(share, 0.f, 1.f);
}
template <class T>
T LerpUnclamped(T from, T to, float share) {
    return from + (to - from) * share;
}
Color Lerp(Color from, Color to, float share);
// The position of the value between `from` and `to`, from 0 to 1. Returns 0 if `from` equals `to`.
float InverseLerp(float from, float to, float value);

float MoveTowards(float current, float target, float step);
Vector2 MoveTowards(Vector2 current, Vector2 target, float step);
Vector3 MoveTowards(Vector3 current, Vector3 target, float step);

// Angles are in degrees. Differences go the shorter way round.
float AngleBetween(float from, float to);  // signed, from -180 to 180
float MoveTowardsAngle(float current, float target, float step);
float NormalAngle(float degrees);  // in [0, 360)

float Repeat(float value, float length);    // in [0, length)
float PingPong(float value, float length);  // rises and falls between 0 and length
float RoundHalfToEven(float value);
float Noise(float x, float y);  // smooth, from 0 to 1

// Moves towards the target like a critically damped spring, without overshooting. The caller keeps `velocity` between
// calls.
float SmoothDamp(float current, float target, float& velocity, float smoothTime, float deltaTime,
                 float topSpeed = INFINITY);
Vector2 SmoothDamp(Vector2 current, Vector2 target, Vector2& velocity, float smoothTime, float deltaTime,
                   float topSpeed = INFINITY);
Vector3 SmoothDamp(Vector3 current, Vector3 target, Vector3& velocity, float smoothTime, float deltaTime,
                   float topSpeed = INFINITY);
float SmoothDampAngle(float current, float target, float& velocity, float smoothTime, float deltaTime,
                      float topSpeed = INFINITY);

}  // namespace Maths
