// Small behaviours that scenes give to things without any code of their own: floating, pulsing, flying to a place,
// staying upright.
#pragma once

#include "engine/draw/Animator.h"
#include "engine/draw/Mesh.h"
#include "engine/draw/particles/Particles.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/SceneEvent.h"
#include "engine/scene/Tween.h"
#include "engine/ui/PointerEvents.h"

struct FloatingMinMax {
    float minAmplitude = 1, maxAmplitude = 1, minSpeed = 1, maxSpeed = 1;
    RECORD(minAmplitude, maxAmplitude, minSpeed, maxSpeed)

    float GenerateAmplitude() const;
    float GenerateSpeed() const;
};

// Up and down, all in time with the game's clock.
class FloatingObject : public Component {
public:
    bool floatOnIdle = true;
    FloatingMinMax floatingSettings;
    float initDelay = 0;
    AUTHORED(Component, floatOnIdle, floatingSettings, initDelay)

    bool isFloating = false;

protected:
    void OnCreate() override;
    void OnStart() override { isFloating = floatOnIdle; }
    void OnUpdate() override;

private:
    float currentDelay = 0, initY = 0, amplitude = 1, speed = 1;
};

class ScaleAnimation : public Component {
public:
    Vector3 targetScale{1};
    float time = 1;
    Ease easing = Ease::InOutSine;
    AUTHORED(Component, targetScale, time, easing)

protected:
    void OnStart() override;
};

class LockEulerAngles : public Component {
public:
    AUTHORED(Component)

protected:
    void OnUpdate() override { Object()->SetRotation({1, 0, 0, 0}); }
};

// Moves along with another thing, by a share of its way.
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

// New particles stand upright, however the thing is tilted that they come from.
class AutoRotateParticles : public Component {
public:
    Ref<Particles> target;
    AUTHORED(Component, target)

protected:
    void OnUpdate() override;
};

// Throws an object to a place in an arc.
class CurveAnimation : public Component {
public:
    Ref<SceneObject> objectToUse, target;
    Curve curve;  // the height above the straight way
    float speed = 1;
    AUTHORED(Component, objectToUse, target, curve, speed)

    // None: what the scene says.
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
    float distanceThreshold = 0.01f;  // squared
    bool snapToPosOnComplete = true;
    SceneEvent action;                 // on arrival
    bool targetToScreenSpace = false;  // the target stands in the room, this one on a canvas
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

enum class BounceAnimType { BottomPivot, BottomPivotSmall, TopPivot };

// Springs when it is clicked.
class ObjectBounce : public Component, public IPointerClickHandler {
public:
    Ref<Animator> animator;
    BounceAnimType bounceType = BounceAnimType::BottomPivot;
    Ref<SceneObject> shadow;
    bool useShadow = false;
    SceneEvent bounceStartEvent, bounceFinishEvent;
    AUTHORED(Component, animator, bounceType, shadow, useShadow, bounceStartEvent, bounceFinishEvent)

    void OnPointerClick(const PointerEvent&) override;

protected:
    void OnCreate() override;

private:
    Sequence Finish(float length);
    void ShowShadow(bool shown);

    float animLength = 0;
    bool isPlaying = false;
};

// --- How long something stays

class DestroySelf : public Component {
public:
    float timer = 1;
    AUTHORED(Component, timer)

protected:
    void OnUpdate() override;
};

class DestroyTimer : public Component {
public:
    AUTHORED(Component)
    void DestroyIn(float seconds);

protected:
    void OnUpdate() override;

private:
    float time = 0, timer = 0;
    bool begin = false;
};

class DestroyIfInvisible : public Component, public ISeen {
public:
    AUTHORED(Component)
    void OnBecameInvisible() override { Object()->Destroy(); }
};

// --- Others

class ParticlesController : public Component {
public:
    std::vector<Ref<Particles>> particles;
    AUTHORED(Component, particles)

    void Play();
    void SetScale(Vector3 scale);
    OPERATIONS(Play)

private:
    bool HasParticles() const;
};

// A surface of four points.
class CustomMeshFilter : public Component {
public:
    Ref<Mesh> meshFilter;
    std::vector<Vector2> verts, uvs;
    std::vector<int> tris;
    AUTHORED(Component, meshFilter, verts, uvs, tris)

protected:
    void OnStart() override;
};

// As large as the screen, whatever its shape.
class FullScreenSprite : public Component {
public:
    bool expandHorizontally = false;   // stretched, instead of reaching beyond one edge
    float targetOrthographicSize = 0;  // 0: the main camera's
    AUTHORED(Component, expandHorizontally, targetOrthographicSize)

    void FitScreen();

protected:
    void OnEnable() override;
    void OnDisable() override;
};
