/*
 * Animates colour, scale and position between a start and an end value. The components are state
 * machines: a Start method sets the state, OnUpdate advances it, and a delay state passes on to
 * the real movement. LerpSwings does the timing for repeated movements, by counting swings and
 * turning its timer into a share between 0 and 1. The curve states of LerpScale work differently:
 * they go through CurveScale, which needs both OnUpdate and OnLateUpdate.
 */
#include "game/core/motion/LerpAnimations.h"

#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"
#include "engine/system/Random.h"

bool LerpSwings::Advance(float step) {
    constexpr float THERE_AND_BACK = 2;
    timer += step;
    if (timer <= THERE_AND_BACK) return false;
    timer = BEGIN;
    counter++;
    return true;
}
float LerpSwings::Share() const {
    // Rises and falls within a swing: a timer of 0.5 and one of 1.5 both give 0.5.
    return Maths::PingPong(timer, 1);
}

// --- Colour

void LerpColor::StartLerp() {
    lerpState = LerpState::Lerp;
    swings.Restart();
}
void LerpColor::StartLerp(float delay) {
    lerpState = LerpState::Delay;
    delayTime = delay;
    delayTimer = 0;
    swings.Restart();
}
// The swings aren't restarted here, so a running movement goes on from its current point with the
// new speed and count.
void LerpColor::StartCustomLerp(LerpState lerpState, float lerpSpeed, int lerpCount) {
    this->lerpState = lerpState;
    this->lerpSpeed = lerpSpeed;
    this->lerpCount = lerpCount;
}
void LerpColor::EndLerp() {
    lerpState = LerpState::Neutral;
    swings.Clear();
    ApplyColor(startColor);
}
void LerpColor::ApplyColor(Color color) {
    if (image) image->SetColor(color);
    if (sprite) sprite->SetColor(color);
}

void LerpColor::OnUpdate() {
    if (lerpState == LerpState::Lerp) {
        swings.Advance(Clock::DeltaTime() * lerpSpeed);
        // Tested before the colour is applied, so the last frame shows exactly startColor, which
        // EndLerp sets, and no mixture.
        if (!swings.AreFewerThan(lerpCount)) return EndLerp();
        ApplyColor(Maths::Lerp(startColor, endColor, swings.Share()));
    } else if (lerpState == LerpState::Delay) {
        delayTimer += Clock::DeltaTime();
        if (delayTimer >= delayTime) StartLerp();
    }
}

// --- Size

void LerpScale::StartLerp() {
    lerpState = LerpState::Lerp;
    swings.Restart();
}
void LerpScale::StartLerp(float delay) {
    // Keeps the object invisible during the delay. The first Pulse afterwards gives it a size
    // again.
    Object()->SetLocalScale(0);
    lerpState = LerpState::Delay;
    delayTime = delay;
    delayTimer = 0;
    swings.Restart();
}
void LerpScale::StartRandomScaleLerp() {
    lerpState = LerpState::RandomScale;
    swings.Restart();
}
void LerpScale::StartCustomlerp(Vector3 start, Vector3 end, float delay) {
    startScale = start;
    endScale = end;
    delayTime = delay;
    delayTimer = 0;
    glideVelocity = Vector3(customSpeed);
    lerpState = LerpState::CustomScale;
}
void LerpScale::StartCustomLerp(LerpState lerpState, float pulsateSpeed, int pulsateCount, float scaleIncrease,
                                float delay) {
    this->lerpState = lerpState;
    this->pulsateSpeed = pulsateSpeed;
    this->scaleIncrease = scaleIncrease;
    lerpCount = pulsateCount;
    // A start scale of 1 and an increase of 0.2 pulse between 1 and 1.2.
    endScale = startScale + scaleIncrease;
    delayTime = delay;
    delayTimer = 0;
    glideVelocity = Vector3(customSpeed);
}
// Doesn't touch the scale, unlike the colour's EndLerp, because a finished glide must stay at its
// end scale.
void LerpScale::EndLerp() {
    lerpState = LerpState::Neutral;
    swings.Clear();
}

void LerpScale::OnCreate() {
    // The pulses start from the size that the object has here, unless OnEnable or StartCustomlerp
    // replaces it.
    startScale = Object()->LocalScale();
    endScale = startScale + scaleIncrease;
}
void LerpScale::OnEnable() {
    switch (lerpState) {
        case LerpState::CustomScale:
            startScale = customStartScale;
            endScale = customEndScale;
            glideVelocity = Vector3(customSpeed);
            Object()->SetLocalScale(startScale);
            break;
        case LerpState::ScaleToCurve:
            isComplete = false;
            // With a scale of 0, the part that CurveScale adds is the object's whole size, so it
            // grows from nothing up to `amplitude`.
            startScale = Vector3(0);
            Object()->SetLocalScale(startScale);
            [[fallthrough]];
        case LerpState::LoopToCurve:
            curveScale = {};
            delayTimer = 0;
            break;
        default:
            break;
    }
}

bool LerpScale::IsWaiting() {
    // Asking also advances the delay, so this may be called only once per frame. OnUpdate asks in
    // the delay, pulse and glide states, OnLateUpdate only in the two curve states. After the
    // delay has passed, the answer stays false until `delayTimer` is reset.
    if (delayTimer < delayTime) delayTimer += Clock::DeltaTime();
    return delayTimer < delayTime;
}
void LerpScale::OnUpdate() {
    // Must come before the new part is added in OnLateUpdate, and under the same condition, so
    // that the parts don't pile up.
    if (FollowsCurve()) curveScale.Undo(*Object());
    switch (lerpState) {
        case LerpState::Delay:
            if (!IsWaiting()) StartRandomScaleLerp();
            break;
        case LerpState::Lerp:
            if (!IsWaiting()) Pulse();
            break;
        case LerpState::RandomScale:
            Pulse();
            break;
        case LerpState::CustomScale:
            if (!IsWaiting()) GlideToEnd();
            break;
        default:
            break;
    }
}
void LerpScale::Pulse() {
    const bool isNewSwing = swings.Advance(Clock::DeltaTime() * pulsateSpeed);
    // Chosen only when a swing has ended, since a new end scale in the middle of a swing would
    // make the size jump.
    if (isNewSwing && lerpState == LerpState::RandomScale)
        endScale = (startScale + scaleIncrease) * Random::Shared().Float(-0.2f, 0.2f);
    if (!swings.AreFewerThan(lerpCount)) return EndLerp();
    Object()->SetLocalScale(Maths::Lerp(startScale, endScale, swings.Share()));
}
void LerpScale::GlideToEnd() {
    // Smooth damping only creeps up to its goal, so being this close counts as arrival.
    constexpr float ARRIVED = 1e-5f;
    const Vector3 scale =
        Maths::SmoothDamp(Object()->LocalScale(), endScale, glideVelocity, customSpeed, Clock::DeltaTime());
    Object()->SetLocalScale(scale);
    if (glm::distance(scale, endScale) < ARRIVED) EndLerp();
}

bool LerpScale::FollowsCurve() const {
    // The smoothed scale lags behind the curve, so following goes on after completion until it is
    // still. Then Undo is no longer called either, and the last part remains as the object's final
    // size.
    if (lerpState == LerpState::ScaleToCurve) return !isComplete || !curveScale.IsStill();
    return lerpState == LerpState::LoopToCurve;
}
void LerpScale::OnLateUpdate() {
    // IsWaiting stands last because it counts: the delay passes only while a curve is followed and
    // the prefab is set.
    if (!FollowsCurve() || !animationCurvePrefab || IsWaiting()) return;
    curveScale.Step(*Object(), animationCurvePrefab->GetCurveByType(curve), true, animationSpeed, amplitude);
    // Without Repeat the curve stays at its end, so the code below is reached in each frame until
    // the scale is still. The exchange lets `onComplete` run only in the first of them.
    if (!curveScale.HasArrived()) return;
    if (lerpState == LerpState::LoopToCurve)
        curveScale.Repeat();
    else if (!std::exchange(isComplete, true))
        onComplete();
}

// --- The other components

void LerpColorMultiple::StartLerp() {
    for (const auto& lerp : colorLerps) lerp->StartLerp();
}
void LerpScaleMultiple::StartLerp() {
    for (const auto& lerp : scaleLerps) lerp->StartLerp();
}

void LerpPosition::StartWithDelay(float delay, LerpPositionState nextLerpState) {
    lerpState = LerpPositionState::Delay;
    delayTime = delay;
    delayTimer = 0;
    this->nextLerpState = nextLerpState;
}
void LerpPosition::StartRandomLerp() {
    ChooseEnd();
    lerpState = LerpPositionState::Random;
}
void LerpPosition::StartDelayedLerp() {
    if (nextLerpState == LerpPositionState::Random) StartRandomLerp();
}
void LerpPosition::ChooseEnd() {
    // Positions are relative to the parent's origin: bounds of 200 by 100 give x from -100 to 100
    // and y from -50 to 50.
    const Vector2 half = bounds->Size() / 2.f;
    endPos = {Random::Shared().Float(-half.x, half.x), Random::Shared().Float(-half.y, half.y), 0};
}
void LerpPosition::OnUpdate() {
    if (lerpState == LerpPositionState::Delay) {
        delayTimer += Clock::DeltaTime();
        if (delayTimer >= delayTime) StartDelayedLerp();
    } else if (lerpState == LerpPositionState::Random && swings.AreFewerThan(lerpCount)) {
        if (swings.Advance(Clock::DeltaTime() * lerpSpeed)) ChooseEnd();
        // Asked again because Advance may just have ended the last swing. Otherwise the object
        // would set off towards one more end position.
        if (swings.AreFewerThan(lerpCount))
            obj->Object()->SetLocalPosition(Maths::Lerp(startPos, endPos, swings.Share()));
    }
}

void AnimatedImage::OnStart() {
    Random& random = Random::Shared();
    for (const auto& object : objList) {
        // Each object needs both components. Their delays are drawn separately, so size and colour
        // of the same object usually start at different moments.
        object->Get<LerpScale>()->StartLerp(random.Float(minDelay, maxDelay));
        object->Get<LerpColor>()->StartLerp(random.Float(minDelay, maxDelay));
    }
}
