/*
 * Shakes an object by adding a swinging offset to its remembered local position. That position
 * also serves as the running flag: starting fills it, and stopping restores the object and empties
 * it. Strength and speed glide towards their targets in each frame, even at rest.
 */
#include "game/styling/salon/paint/ObjectShake.h"

#include "engine/scene/Maths.h"
#include "engine/scene/SceneObject.h"
#include "engine/system/Clock.h"

void ObjectShake::OnCreate() {
    initial = target = {shakeMagnitude, shakeSpeed};
    initialTime = shakeTime;
    if (startsAtOnce) StartShake();
}

void ObjectShake::StartShake() {
    // A second call during a shake keeps the first position. Taking the current one would store a
    // displaced point, and the object would drift.
    if (!startLocalPosition) startLocalPosition = Object()->LocalPosition();
}

void ObjectShake::StopShake() {
    if (const auto position = std::exchange(startLocalPosition, std::nullopt)) Object()->SetLocalPosition(*position);
    shakeTimer = 0;
}

void ObjectShake::UpdateShakeParameters(float magnitude, float speed, float time) {
    target = {magnitude, speed};
    shakeTime = time;
}

void ObjectShake::Reset() {
    shakeMagnitude = initial.magnitude;
    shakeSpeed = initial.speed;
    shakeTime = initialTime;
    target = initial;
    // Clears the smoothing's momentum, which would otherwise push the restored values away again.
    velocity = {};
    StopShake();
}

void ObjectShake::OnUpdate() {
    constexpr float SMOOTH_TIME = 0.1f;
    const float seconds = Clock::DeltaTime();
    shakeMagnitude = Maths::SmoothDamp(shakeMagnitude, target.magnitude, velocity.magnitude, SMOOTH_TIME, seconds);
    shakeSpeed = Maths::SmoothDamp(shakeSpeed, target.speed, velocity.speed, SMOOTH_TIME, seconds);
    if (!startLocalPosition || shakeMagnitude == 0) return;

    shakeTimer += seconds * shakeSpeed;
    // Subtracting the magnitude centres the swing: at 0.1, a range of 0 to 0.2 becomes -0.1 to
    // 0.1. The factor 1.2 for y keeps the path from being a plain diagonal.
    const auto swing = [this](float time) { return Maths::PingPong(time, 2 * shakeMagnitude) - shakeMagnitude; };
    Object()->SetLocalPosition(*startLocalPosition + Vector3(swing(shakeTimer), swing(1.2f * shakeTimer), 0));
    if (shakeTime != 0 && shakeTimer >= shakeTime) StopShake();
}
