/*
 * Moves objects after a target whose position is read anew in each frame, so the target may itself
 * be moving. CurveAnimation and GoToTarget also detect the arrival, stop, and then report it
 * through a callback or an event. A missing target makes these components wait without an error.
 */
#include "game/core/motion/Followers.h"

#include "engine/draw/Camera.h"
#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"
#include "engine/ui/Canvas.h"

void MirrorTargetMovement::OnStart() {
    if (target) lastTargetPosition = target->Position();
}

void MirrorTargetMovement::OnLateUpdate() {
    if (!target || target->Position() == lastTargetPosition) return;
    Object()->SetPosition(Object()->Position() + weight * (target->Position() - lastTargetPosition));
    lastTargetPosition = target->Position();
}

void AutoRotateParticles::OnUpdate() {
    // Turning by the opposite of the parent's z angle cancels the tilt: a parent at 30 degrees
    // gives -30.
    if (target && Object()->Parent()) target->startTurn = Range(-Object()->Parent()->LocalAngles().z);
}

void CurveAnimation::PlayAnimation(SceneObject* object, SceneObject* newTarget, std::function<void()> callback) {
    if (object) objectToUse = object;
    if (newTarget) target = newTarget;
    onCompleted = std::move(callback);
    start = Object()->Position();
    time = 0;
    working = true;
}

void CurveAnimation::OnUpdate() {
    // The object isn't snapped to the target at the end, so it can stop up to this distance away.
    constexpr float CLOSE = 0.1f;
    if (!working || !objectToUse || !target) return;
    time += Clock::DeltaTime() * speed;
    const Vector3 goal = target->Position();
    const Vector3 position = Maths::Lerp(start, goal, time) + Vector3(0, curve.At(time), 0);
    objectToUse->SetPosition(position);
    // Keep moving until the object is close to the target, or until the time of the movement is over.
    if (glm::distance(position, goal) >= CLOSE && (time <= 1 || time <= curve.LastTime())) return;
    working = false;
    if (onCompleted) onCompleted();
}

void GoToTarget::Init(SceneObject* newTarget, float newDelay, bool toScreenSpace) {
    target = newTarget;
    delay = newDelay;
    targetToScreenSpace = toScreenSpace;
    completed = false;
    // The component stays off after Init, and Enable starts the movement.
    SetOn(false);
}

void GoToTarget::Clear() {
    target = nullptr;
    completed = false;
    SetOn(false);
}

Vector3 GoToTarget::Goal() const {
    const Camera* camera = targetToScreenSpace ? Camera::Main() : nullptr;
    return camera ? Vector3(Vector2(camera->ToScreen(target->Position())), 0) : target->Position();
}

void GoToTarget::OnLateUpdate() {
    if (!target || completed) return;
    // The field itself is used up by counting down, so a second run needs a new delay from Init.
    if (delay > 0) return void(delay -= Clock::DeltaTime());
    const Vector3 goal = Goal(), position = Object()->Position();
    // `smoothTime` has two meanings. For LERP it is the share of the remaining distance covered
    // per frame: 0.3 leaves 7 of 10 units, then 4.9. For SMOOTH_DAMP it is a time.
    const Vector3 next = goToType == GoToType::LERP
                             ? Maths::Lerp(position, goal, smoothTime)
                             : Maths::SmoothDamp(position, goal, velocity, smoothTime, Clock::DeltaTime());
    Object()->SetPosition(next);
    if (glm::dot(goal - next, goal - next) >= distanceThreshold) return;
    // Set before the event is raised, otherwise an Init called by a listener would be overwritten.
    // SetTarget alone doesn't reset it, but Init and Clear do.
    completed = true;
    if (snapToPosOnComplete) Object()->SetPosition(goal);
    action();
}
