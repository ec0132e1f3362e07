// Shakes its object around the position that it had when the shaking began.
#pragma once

#include "engine/scene/Component.h"

class ObjectShake : public Component {
public:
    float shakeMagnitude = 0.1f, shakeSpeed = 1;
    float shakeTime = 1;  // in seconds at a speed of 1, less at a higher speed; 0: for ever
    bool startsAtOnce = false;
    AUTHORED(Component, shakeMagnitude, shakeSpeed, shakeTime, startsAtOnce)

    void StartShake();
    void StopShake();
    // Changes strength and speed smoothly to these values.
    void UpdateShakeParameters(float magnitude, float speed, float time);
    // Stops and restores the authored values.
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
    std::optional<Vector3> startLocalPosition;  // set while it is shaking
};
