// Components that animate an object back and forth between two colours, sizes or positions. Most animations are started
// by `lerpState` in the scene file, others by functions such as `StartLerp`.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/scene/SceneEvent.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Rectangle.h"
#include "game/core/motion/AnimationCurvesPrefab.h"

enum class LerpState { Neutral, Lerp, Delay, RandomScale, CustomScale, ScaleToCurve, LoopToCurve };
enum class LerpPositionState { Delay, Random, Fixed };

// The progress of a movement that goes from a start to an end and back, and the number of its repetitions.
class LerpSwings {
public:
    // Returns true whenever a movement to the end and back is complete.
    bool Advance(float step);
    float Share() const;  // the current position between start (0) and end (1)
    void Restart() { timer = BEGIN; }
    void Clear() { *this = {}; }
    // Returns whether fewer than `count` repetitions are complete. Always true if `count` is 0, which means "repeat for
    // ever".
    bool AreFewerThan(int count) const { return counter < count || count == 0; }

private:
    static constexpr float BEGIN = -0.01f;
    float timer = BEGIN;
    int counter = 0;
};

class LerpBase : public Component {
public:
    AUTHORED(Component)
    virtual void StartLerp() = 0;
    OPERATIONS(StartLerp)
};

class LerpColor : public LerpBase {
public:
    Color startColor, endColor{1, 0, 0, 1};
    Ref<Image> image;
    Ref<Sprite> sprite;
    int lerpCount = 1;  // number of repetitions; 0: for ever
    float lerpSpeed = 5;
    LerpState lerpState = LerpState::Neutral;
    AUTHORED(LerpBase, startColor, endColor, image, sprite, lerpCount, lerpSpeed, lerpState)

    void StartLerp() override;
    void StartLerp(float delay);
    void StartCustomLerp(LerpState lerpState = LerpState::Lerp, float lerpSpeed = 5, int lerpCount = 2);
    void EndLerp();
    void ApplyColor(Color color);

protected:
    void OnUpdate() override;

private:
    LerpSwings swings;
    float delayTime = 0, delayTimer = 0;
};

class LerpScale : public LerpBase {
public:
    Vector3 customStartScale{0}, customEndScale{0};
    float scaleIncrease = 0.05f;
    int lerpCount = 1;  // number of repetitions; 0: for ever
    float pulsateSpeed = 5;
    LerpState lerpState = LerpState::Neutral;
    float delayTime = 0;
    float customSpeed = 0;  // despite its name, the approximate duration of `CustomScale` in seconds
    SceneEvent onComplete;  // raised when `ScaleToCurve` has reached the end of its curve
    Ref<AnimationCurvesPrefab> animationCurvePrefab;
    AnimationCurves curve = AnimationCurves::Spring;
    float animationSpeed = 2, amplitude = 1;
    AUTHORED(LerpBase, customStartScale, customEndScale, scaleIncrease, lerpCount, pulsateSpeed, lerpState, delayTime,
             customSpeed, onComplete, animationCurvePrefab, curve, animationSpeed, amplitude)

    void StartLerp() override;
    // Hides the object and, after the delay, lets it pulse to random sizes.
    void StartLerp(float delay);
    void StartRandomScaleLerp();
    // Changes the size smoothly from `start` to `end`, after the delay.
    void StartCustomlerp(Vector3 start, Vector3 end, float delay);
    void StartCustomLerp(LerpState lerpState = LerpState::Lerp, float pulsateSpeed = 5, int pulsateCount = 2,
                         float scaleIncrease = 0.05f, float delay = 0);
    void EndLerp();

protected:
    void OnCreate() override;
    void OnEnable() override;
    void OnUpdate() override;
    void OnLateUpdate() override;
    // Hiding the object interrupts its animation, so reset the scale.
    void OnDisable() override { Object()->SetLocalScale(1); }

private:
    bool IsWaiting();
    void Pulse();
    void GlideToEnd();
    bool FollowsCurve() const;

    Vector3 startScale{1}, endScale{1}, glideVelocity{0};
    LerpSwings swings;
    float delayTimer = 0;
    CurveScale curveScale;
    bool isComplete = false;
};

class LerpColorMultiple : public LerpBase {
public:
    std::vector<Ref<LerpColor>> colorLerps;
    AUTHORED(LerpBase, colorLerps)
    void StartLerp() override;
};

class LerpScaleMultiple : public LerpBase {
public:
    std::vector<Ref<LerpScale>> scaleLerps;
    AUTHORED(LerpBase, scaleLerps)
    void StartLerp() override;
};

// Moves to random positions, returning to `startPos` each time.
class LerpPosition : public Component {
public:
    Vector3 startPos{0}, endPos{0};
    Ref<Rectangle> bounds;  // `endPos` is a random position in an area of this size
    Ref<Rectangle> obj;     // the object that moves
    int lerpCount = 1;      // number of repetitions; 0: for ever
    float lerpSpeed = 5;
    LerpPositionState lerpState = LerpPositionState::Delay;
    AUTHORED(Component, startPos, endPos, bounds, obj, lerpCount, lerpSpeed, lerpState)

    void StartWithDelay(float delay, LerpPositionState nextLerpState);
    void StartRandomLerp();
    void StartDelayedLerp();
    OPERATIONS(StartRandomLerp)

protected:
    void OnUpdate() override;

private:
    void ChooseEnd();

    LerpSwings swings;
    LerpPositionState nextLerpState = LerpPositionState::Delay;
    float delayTime = 0, delayTimer = 0;
};

// Lets several images twinkle, each after its own random delay.
class AnimatedImage : public Component {
public:
    std::vector<Ref<SceneObject>> objList;  // each needs a LerpScale and a LerpColor
    float minDelay = 0, maxDelay = 1;
    AUTHORED(Component, objList, minDelay, maxDelay)

protected:
    void OnStart() override;
};
