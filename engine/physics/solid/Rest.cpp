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

// Whether something pushes the body or has made it faster since the last step. Braking doesn't count: a ball that a
// script holds on a slope is braked in every step and must be able to fall asleep.
bool Rest::IsDriven(const MovingBody& body) const {
    return body.IsPushed() || glm::length(body.Velocity()) > speed || glm::length(body.AngularVelocity()) > spin;
}

// A falling body must stay awake, even if a script moves it back after each step: nothing would wake the body when the
// script stops.
bool Rest::IsFalling() const {
    // Compare with half the speed that one step of free fall adds, so that sliding down a slope steeper than 30° also
    // counts as falling.
    return speed > -Physics::GRAVITY.y * Clock::FIXED_STEP / 2;
}

// Whether the body rests. It may tremble by up to half a pixel and rotate slightly, because the physics library's
// friction never completely stops a ball that is held on a slope.
bool Rest::IsStill(const MovingBody& body) const {
    constexpr float SLOW = 0.05f, SLOW_SPIN = 0.1f, NOWHERE = 0.005f;
    const bool isSlow = glm::length(body.Velocity()) < SLOW && glm::length(body.AngularVelocity()) < SLOW_SPIN;
    return isSlow && body.Place().IsNear(place, NOWHERE, SLOW_SPIN * SECONDS_TO_SLEEP / 2);
}

}  // namespace Solid
