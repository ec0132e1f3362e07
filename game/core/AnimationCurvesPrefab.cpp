/*
 * Scales an object along a curve while it is pressed and back after release, smoothing the result
 * over a few frames.
 */
#include "game/core/AnimationCurvesPrefab.h"

#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"

void CurveScale::Step(SceneObject& object, const Curve& curve, bool pressed, float speed, float amplitude) {
    constexpr float SMOOTH_SECONDS = 0.02f, NEAR_ENOUGH = 1e-5f;
    const float way = Clock::DeltaTime() * speed;
    time = std::clamp(time + (pressed ? way : -way), 0.f, 1.f);
    // After release the curve is mirrored: at `time` 0.25 the goal uses 1 - curve.At(0.75).
    const float goal = amplitude * (pressed ? curve.At(time) : 1 - curve.At(1 - time));

    const float before = scale;
    scale = Maths::SmoothDamp(scale, goal, velocity, SMOOTH_SECONDS, Clock::DeltaTime());
    if (std::abs(scale - goal) < NEAR_ENOUGH) scale = goal;
    // Replaces only this class's own share, so the rest of the object's scale is kept.
    if (scale != before) object.SetLocalScale(object.LocalScale() - Vector3(before) + Vector3(scale));
}
