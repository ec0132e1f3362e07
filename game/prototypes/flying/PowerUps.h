// The power-ups of the flying game: a crown that attracts coins, a diamond that slows the game down, a laser, a heart,
// and a star that smashes obstacles. A power-up is destroyed when the pet collects it. Its effect is continued by a
// TemporaryEffect.
#pragma once

#include "engine/scene/Curve.h"
#include "engine/scene/SceneObject.h"

namespace Flying {

class TemporaryEffect : public Component {
public:
    AUTHORED(Component)

    using Callback = std::function<void()>;
    // Calls `onStart` immediately, and `onUpdate` in each frame, with the seconds since the start.
    void Init(float duration, const Callback& onStart, std::function<void(float)> onUpdate, Callback onEnd);
    // Calls `ensure` immediately and in each frame for `duration` seconds, then `onEnd`. If two equal effects overlap,
    // the second one thus restores what the end of the first one has undone.
    void Keep(float duration, const Callback& ensure, Callback onEnd);

protected:
    void OnUpdate() override;

private:
    float duration = 0, timer = 0;
    std::function<void(float)> onUpdate;
    Callback onEnd;
};

class BasePowerUp : public Component {
public:
    Curve movementCurve;
    float movementSpeed = 1, curveMultiplier = 1;
    float powerUpDuration = 0;  // seconds
    AUTHORED(Component, movementCurve, movementSpeed, curveMultiplier, powerUpDuration)

    virtual void MovementUpdate();
    virtual void ApplyPowerUp() {}

protected:
    void OnUpdate() override { MovementUpdate(); }

private:
    float timer = 0;
};

}  // namespace Flying
