// Components that move with another object, or stay upright on a tilted one.
#pragma once

#include "engine/draw/particles/Particles.h"
#include "engine/scene/Curve.h"
#include "engine/scene/SceneEvent.h"
#include "engine/scene/SceneObject.h"

class LockEulerAngles : public Component {
public:
    AUTHORED(Component)

protected:
    void OnUpdate() override { Object()->SetRotation({1, 0, 0, 0}); }
};

// Moves its object whenever `target` moves, by the same distance multiplied by `weight`.
class MirrorTargetMovement : public Component {
public:
    float weight = 1;
    Ref<SceneObject> target;
    AUTHORED(Component, weight, target)

protected:
    void OnStart() override;
    void OnLateUpdate() override;

private:
    Vector3 lastTargetPosition{0};
};

// Keeps new particles upright, even if their object is tilted.
class AutoRotateParticles : public Component {
public:
    Ref<Particles> target;
    AUTHORED(Component, target)

protected:
    void OnUpdate() override;
};

// Moves `objectToUse` to `target` in an arc.
class CurveAnimation : public Component {
public:
    Ref<SceneObject> objectToUse, target;
    Curve curve;  // height of the arc above the straight line to the target
    float speed = 1;
    AUTHORED(Component, objectToUse, target, curve, speed)

    // Pass null for `object` or `target` to keep the one that is already set.
    void PlayAnimation(SceneObject* object, SceneObject* target, std::function<void()> onCompleted);

protected:
    void OnUpdate() override;

private:
    std::function<void()> onCompleted;
    Vector3 start{0};
    float time = 0;
    bool working = false;
};

enum class GoToType { SMOOTH_DAMP, LERP };

class GoToTarget : public Component {
public:
    GoToType goToType = GoToType::SMOOTH_DAMP;
    Ref<SceneObject> target;
    float smoothTime = 0.3f;
    float delay = 0;
    float distanceThreshold = 0.01f;  // the object has arrived when its squared distance to the target is smaller
    bool snapToPosOnComplete = true;
    SceneEvent action;                 // raised when the object has arrived
    bool targetToScreenSpace = false;  // true: the target is in the room and this object is on a canvas
    AUTHORED(Component, goToType, target, smoothTime, delay, distanceThreshold, snapToPosOnComplete, action,
             targetToScreenSpace)

    void Init(SceneObject* target, float delay, bool targetToScreenSpace);
    void Enable() { SetOn(true); }
    void Disable() { SetOn(false); }
    void SetTarget(SceneObject* newTarget) { target = newTarget; }
    void Clear();
    void DestroyGO() { Object()->Destroy(); }
    OPERATIONS(Enable, Disable, Clear, DestroyGO)

protected:
    void OnLateUpdate() override;

private:
    Vector3 Goal() const;

    bool completed = false;
    Vector3 velocity{0};
};
