// Shakes its object around the position that it had when the shaking began.
#pragma once

#include "engine/scene/Component.h"

class ObjectShake : public Component {
public:
    float shakeMagnitude = 0.1f, shakeSpeed = 1;
    float shakeTime = 1;  // duration in seconds at a speed of 1, shorter at a higher speed; 0: endless
    bool startsAtOnce = false;
    AUTHORED(Component, shakeMagnitude, shakeSpeed, shakeTime, startsAtOnce)

    void StartShake();
    void StopShake();
    // Changes the shaking smoothly to this strength and speed.
    void UpdateShakeParameters(float magnitude, float speed, float time);
    // Stops shaking, and restores the settings from the scene file.
    void Reset();

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    struct Strength {
        float magnitude = 0, speed = 0;
    };
    Strength initial, target, velocity;
    float initialTime = 0, shakeTimer = 0;
    std::optional<Vector3> startLocalPosition;  // position before the shaking; empty while the object isn't shaking
};
