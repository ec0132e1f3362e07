// What helps the flying pet: a crown that draws coins, a diamond that slows the game, a laser, a heart, and a star that
// smashes obstacles. A power-up is gone once it is collected; what it does lives on in a TemporaryEffect.
#pragma once

#include "engine/scene/Curve.h"
#include "engine/scene/SceneObject.h"

namespace Flying {

class TemporaryEffect : public Component {
public:
    AUTHORED(Component)

    using Callback = std::function<void()>;
    // `onStart` runs at once; `onUpdate` hears the seconds since then.
    void Init(float duration, const Callback& onStart, std::function<void(float)> onUpdate, Callback onEnd);
    // `ensure` runs now and in every frame: of two effects of a kind, the later puts back what the earlier took away.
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
