#include "engine/physics/solid/Rest.h"

#include "engine/physics/Physics.h"
#include "engine/system/Clock.h"

namespace Solid {

void Rest::Watch(const MovingBody& body, float seconds) {
    const Settings now{body.drag, body.angularDrag, body.gravity, body.frozenPlace, body.frozenTurn};
    if (std::exchange(settings, now) != now || IsDriven(body) || IsFalling() || !IsStill(body)) Disturb();
    if (stillFor == 0) place = body.Place();
    if (!IsDue()) stillFor += seconds;
}

void Rest::CompareTouches() {
    if (touches != touchesBefore) Disturb();
    touchesBefore = std::exchange(touches, 0);
}

void Rest::Remember(const MovingBody& body) {
    speed = glm::length(body.Velocity());
    spin = glm::length(body.AngularVelocity());
}

// Any acceleration counts as a push, but braking doesn't, so that a ball that a script holds on a slope can fall
// asleep.
bool Rest::IsDriven(const MovingBody& body) const {
    return body.IsPushed() || glm::length(body.Velocity()) > speed || glm::length(body.AngularVelocity()) > spin;
}

// A script may also hold a body in the air, and nothing would wake the body when the script stops. So a body counts as
// falling if the last step gave it more than half the speed of a free fall, as on a slope of 30°.
bool Rest::IsFalling() const {
    return speed > -Physics::GRAVITY.y * Clock::FIXED_STEP / 2;
}

// A resting body may tremble by up to half a pixel and rotate slightly, because Bullet's friction never completely
// stops a ball that is held on a slope.
bool Rest::IsStill(const MovingBody& body) const {
    constexpr float SLOW = 0.05f, SLOW_SPIN = 0.1f, NOWHERE = 0.005f;
    const bool isSlow = glm::length(body.Velocity()) < SLOW && glm::length(body.AngularVelocity()) < SLOW_SPIN;
    return isSlow && body.Place().IsNear(place, NOWHERE, SLOW_SPIN * SECONDS_TO_SLEEP / 2);
}

}  // namespace Solid
