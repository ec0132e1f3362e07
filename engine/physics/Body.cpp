/*
 * Keeps the motion of a body between physics steps and passes poses to and from its scene object.
 * Forces gather until `ApplyForces` turns them into velocity, and `MoveTo` takes the pose that
 * results from a step. `Write` records what the object was given, which lets `NoticeMove` tell a
 * move by other code from the body's own.
 */
#include "engine/physics/Body.h"

#include <algorithm>

#include "engine/physics/solid/BodyWorld.h"

namespace {

Vector3 Without(Vector3 value, Axes axes) {
    return {axes.x ? 0 : value.x, axes.y ? 0 : value.y, axes.z ? 0 : value.z};
}

}  // namespace

// A quaternion and its negative are the same rotation, so the smaller of the two distances counts.
bool Pose::IsNear(const Pose& other, float distance, float turn) const {
    return glm::distance(position, other.position) < distance &&
           std::min(glm::length(rotation - other.rotation), glm::length(rotation + other.rotation)) < turn;
}

void MovingBody::SetKinematic(bool value) {
    if (kinematic == value) return;
    kinematic = value;
    velocity = spin = force = spinImpulse = Vector3(0);
}

void MovingBody::SetVelocity(Vector3 value) {
    if (!kinematic) velocity = Without(value, frozenPlace);
}

void MovingBody::SetAngularVelocity(Vector3 value) {
    if (!kinematic) spin = Without(value, frozenTurn);
}

void MovingBody::AddForce(Vector3 value) {
    if (!kinematic) force += value;
}

void MovingBody::AddSpinImpulse(Vector3 impulse) {
    if (!kinematic) spinImpulse += impulse;
}

void MovingBody::AddExplosion(float strength, Vector3 from, float radius) {
    const Vector3 away = Object()->Position() - from;
    const float distance = glm::length(away);
    // This also catches a radius of 0, which is a divisor below. Strength 100 and radius 4 give a
    // force of 75 at distance 1.
    if (distance >= radius) return;
    const Vector3 direction = distance > 0 ? away / distance : Vector3(0, 1, 0);
    AddForce(direction * strength * (1 - distance / radius));
}

// Applies the drag after gravity, so that a high drag can stop a falling body completely.
void MovingBody::ApplyForces(float seconds) {
    const Vector3 fall = gravity ? Physics::GRAVITY : Vector3(0);
    velocity += (force / Mass() + fall) * seconds;
    velocity = Without(velocity * std::max(0.f, 1 - drag * seconds), frozenPlace);
    spin = Without(spin * std::max(0.f, 1 - angularDrag * seconds), frozenTurn);
    force = Vector3(0);
}

Vector3 MovingBody::TakeSpinImpulse() {
    return Without(std::exchange(spinImpulse, Vector3(0)), frozenTurn);
}

void MovingBody::NoticeMove() {
    if (placeVersion == Object()->PlaceVersion()) return;
    placeVersion = Object()->PlaceVersion();
    const Pose seen{Object()->Position(), Object()->Rotation()};
    // Apart from rounding errors, the object still has the pose that this body gave it.
    if (seen.IsNear(written, 1e-5f, 1e-6f)) return;
    // Setting both poses keeps `ShowBetweenSteps` from sliding the object from its old place to
    // the new one.
    before = now = written = seen;
    moves++;
}

void MovingBody::MoveTo(const Pose& pose) {
    before = now;
    now = pose;
    Write(now);
}

void MovingBody::Write(const Pose& pose) {
    Object()->SetPosition(pose.position);
    if (frozenTurn != ALL_AXES) Object()->SetRotation(pose.rotation);
    // The pose is read back from the object, because a fully frozen rotation isn't written. The
    // version is taken last, so that this write doesn't look like a move by other code.
    written = {Object()->Position(), Object()->Rotation()};
    placeVersion = Object()->PlaceVersion();
}

void MovingBody::ShowBetweenSteps(float share) {
    // Must come first: `Write` would otherwise overwrite a move by other code before it is
    // noticed.
    NoticeMove();
    Write({glm::mix(before.position, now.position, share), glm::slerp(before.rotation, now.rotation, share)});
}

void MovingBody::ShowAtStep() {
    NoticeMove();
    Write(now);
}

void MovingBody::FallAsleep() {
    asleep = true;
    velocity = spin = Vector3(0);
    before = now;
}

void Body::OnEnable() {
    if (!std::exchange(isKnown, true)) BodyWorld::Current().Add(*this);
}
