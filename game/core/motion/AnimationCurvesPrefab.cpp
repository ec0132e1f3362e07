/*
 * Keeps account of how much scale it has added to an object, so that Undo removes just that part
 * and changes by others survive.
 */
#include "game/core/motion/AnimationCurvesPrefab.h"

#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"

void CurveScale::Add(SceneObject& object, float difference) {
    if (difference == 0) return;
    object.SetLocalScale(object.LocalScale() + difference);
    added += difference;
}
void CurveScale::Undo(SceneObject& object) {
    Add(object, -added);
}

void CurveScale::Step(SceneObject& object, const Curve& curve, bool pressed, float speed, float amplitude) {
    constexpr float SMOOTH_SECONDS = 0.02f, NEAR_ENOUGH = 1e-5f;
    const float step = Clock::DeltaTime() * speed;
    time = std::clamp(time + (pressed ? step : -step), 0.f, 1.f);
    // The way back is the curve turned around: time 1 gives 1 - At(0) = 1, and time 0 gives 1 -
    // At(1) = 0.
    const float goal = amplitude * (pressed ? curve.At(time) : 1 - curve.At(1 - time));

    scale = Maths::SmoothDamp(scale, goal, velocity, SMOOTH_SECONDS, Clock::DeltaTime());
    isStill = std::abs(scale - goal) < NEAR_ENOUGH;
    if (isStill) scale = goal;
    Add(object, scale - added);
}
