#include "engine/physics/solid/Rest.h"

namespace Solid {

void Rest::Watch(const MovingBody& body, float seconds) {
    const Settings now{body.drag, body.angularDrag, body.gravity, body.frozenPlace, body.frozenTurn};
    if (std::exchange(settings, now) != now || IsDriven(body) || !IsStill(body)) Disturb();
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

// What lies may tremble, but must get nowhere: half a pixel, or half a degree.
bool Rest::IsStill(const MovingBody& body) const {
    constexpr float TREMBLING_SPEED = 0.05f, TREMBLING_SPIN = 0.1f, NOWHERE = 0.005f;
    return glm::length(body.Velocity()) < TREMBLING_SPEED && glm::length(body.AngularVelocity()) < TREMBLING_SPIN && body.Place().IsNear(place, NOWHERE, NOWHERE);
}

}  // namespace Solid
