// The arrow that swings over a dial until the player stops it. The closer the arrow is to the middle of the dial, the
// better the shot. The parent object contains the dial.
#pragma once

#include "engine/scene/SceneObject.h"

namespace Fight {

enum class IndicatorStates { Hidden, Appearing, Rotating, Stopped, Hiding };
enum class IndicatorColor { Green, Yellow, Red };

class S_Indicator : public Component {
public:
    Needed<SceneObject> arrow;
    float amplitude = 25;                 // largest angle of the arrow to each side, in degrees
    Vector2 greenZone{0}, yellowZone{0};  // smallest and largest angle of each zone, in degrees
    Vector3 initEuler{0, 0, -25};
    AUTHORED(Component, arrow, amplitude, greenZone, yellowZone, initEuler)

    void Appear() { ChangeState(IndicatorStates::Appearing); }
    void Begin(float rotationTime);  // the arrow swings from one side to the other in `rotationTime` seconds
    void Stop() { ChangeState(IndicatorStates::Stopped); }
    void ChangeState(IndicatorStates state);

    IndicatorStates CurrentState() const { return currentState; }
    float Angle() const;
    IndicatorColor GetIndicatorColor() const;
    float GetHitAccuracy() const { return std::max((amplitude - std::abs(Angle())) / amplitude, 0.1f); }

protected:
    void OnCreate() override { initScale = arrow->LocalScale(); }

private:
    IndicatorStates currentState = IndicatorStates::Hidden;
    Vector3 initScale{1};
    float rotationTime = 1;
};

}  // namespace Fight
