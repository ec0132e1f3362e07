// Makes its object tremble about the place where it stood when the shake began.
#pragma once

#include "engine/scene/Component.h"

class ObjectShake : public Component {
public:
    float shakeMagnitude = 0.1f, shakeSpeed = 1;
    float shakeTime = 1;  // seconds at a speed of 1; 0: for ever
    bool startsAtOnce = false;
    AUTHORED(Component, shakeMagnitude, shakeSpeed, shakeTime, startsAtOnce)

    void StartShake();
    void StopShake();
    // Magnitude and speed glide to these.
    void UpdateShakeParameters(float magnitude, float speed, float time);
    // Stops, and is as it was authored.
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
    std::optional<Vector3> startLocalPosition;  // while it shakes
};
