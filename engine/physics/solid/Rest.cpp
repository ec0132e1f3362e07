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

// The gentlest push counts, but braking does not: a script may hold a ball on a slope, step after step.
bool Rest::IsDriven(const MovingBody& body) const {
    return body.IsPushed() || glm::length(body.Velocity()) > speed || glm::length(body.AngularVelocity()) > spin;
}

// A script may just as well hold a body in the air, and nothing would tell when it stops. So what counts is the speed
// that the step gave it: half of what falling gives, as on a slope of 30°, is too much.
bool Rest::IsFalling() const {
    return speed > -Physics::GRAVITY.y * Clock::FIXED_STEP / 2;
}

// What lies may tremble, but must not get further than half a pixel. It may turn a little on its spot: the library's
// friction never lets a ball that is held on a slope stop altogether.
bool Rest::IsStill(const MovingBody& body) const {
    constexpr float SLOW = 0.05f, SLOW_SPIN = 0.1f, NOWHERE = 0.005f;
    const bool isSlow = glm::length(body.Velocity()) < SLOW && glm::length(body.AngularVelocity()) < SLOW_SPIN;
    return isSlow && body.Place().IsNear(place, NOWHERE, SLOW_SPIN * SECONDS_TO_SLEEP / 2);
}

}  // namespace Solid
