/*
 * Animates the arrow and rates the shot by its angle. Each change of state replaces the arrow's
 * tween and sets its scale. The swing turns this component's object rather than `arrow`, and
 * Stopped leaves that turn alone, so the angle can still be read after the stop.
 */
#include "game/prototypes/fight/S_Indicator.h"

#include "engine/scene/Maths.h"
#include "engine/scene/Tween.h"

namespace Fight {

void S_Indicator::Begin(float rotationTime) {
    this->rotationTime = rotationTime;
    ChangeState(IndicatorStates::Rotating);
}

void S_Indicator::ChangeState(IndicatorStates state) {
    using enum IndicatorStates;
    currentState = state;
    Tween::Cancel(arrow.Get());  // ends the previous state's animation, since all tweens below belong to `arrow`
    arrow->SetLocalScale(state == Hidden || state == Appearing ? Vector3(0) : initScale);
    if (state == Appearing) {
        Object()->SetLocalAngles(initEuler);
        Tween::Scale(arrow, initScale, 0.6f, {.ease = Ease::OutBack});
    } else if (state == Rotating) {
        Tween::Value(arrow, -amplitude, amplitude, 2 * rotationTime,
                     [this](float angle) { Object()->SetLocalTurn(angle); },
                     {.ease = Ease::InOutSine, .rounds = -1, .thereAndBack = true});
    } else if (state == Stopped) {
        Tween::Scale(arrow, initScale * 1.1f, 0.5f, {.rounds = -1, .thereAndBack = true});
    } else if (state == Hiding) {
        Tween::Scale(arrow, 0, 0.6f, {.ease = Ease::InBack, .then = [this] { ChangeState(Hidden); }});
    }
}

float S_Indicator::Angle() const {
    // The result must be signed, so that 350 degrees counts as -10, because the zones and
    // GetHitAccuracy are centered on 0.
    return Maths::AngleBetween(0, Object()->LocalAngles().z);
}

IndicatorColor S_Indicator::GetIndicatorColor() const {
    const auto isIn = [angle = Angle()](Vector2 zone) { return zone.x < angle && angle < zone.y; };
    // Green is tested first, so the yellow zone may enclose it. With zones of ±5 and ±12, 3
    // degrees is green, 8 yellow and 12 already red, since the limits are excluded.
    return isIn(greenZone) ? IndicatorColor::Green : isIn(yellowZone) ? IndicatorColor::Yellow : IndicatorColor::Red;
}

}  // namespace Fight
