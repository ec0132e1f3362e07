#include "game/styling/SceneStartAnim.h"

#include "engine/scene/Tween.h"
#include "game/core/sound/SoundController.h"

static constexpr float WALK_TIME = 1;
static constexpr int BODY_TRACK = int(AnimationTrack::Body);

void SceneStartAnimBase::StartAnimations(std::function<void()> callback) {
    target->SetPosition(startPosition->Position());
    target->SetLocalScale(startScale);
    onCompleted = std::move(callback);
    JumpAnimation();
}

void SceneStartAnimBase::JumpAnimation() {
    curveAnimation->PlayAnimation(target, jumpTarget, [this] {
        if (groundedEffect) groundedEffect->Play();
        StartWalkAnimation();
    });
}

void SceneStartAnimBase::StartWalkAnimation() {
    Tween::Scale(target, targetScale, WALK_TIME);
    Tween::Move(target, walkTarget->Position(), WALK_TIME, {.then = [this] { WalkAnimationOver(); }});
}

void SceneStartAnimBase::WalkAnimationOver() {
    if (onCompleted) onCompleted();
}

// --- Pets

void SceneStartUnicornAnim::JumpAnimation() {
    SceneStartAnimBase::JumpAnimation();
    animations->PlayAnimation(inTheAirAnimation, false, BODY_TRACK);
}

void SceneStartUnicornAnim::StartWalkAnimation() {
    SceneStartAnimBase::StartWalkAnimation();
    animations->PlayAnimation(walkAnimation, true, BODY_TRACK);
}

void SceneStartUnicornAnim::WalkAnimationOver() {
    SceneStartAnimBase::WalkAnimationOver();
    animations->PlayAnimation(idleAnimation, true, BODY_TRACK);
}

// --- The fairy girl

void SceneStartAnimFairyGirl::JumpAnimation() {
    SceneStartAnimBase::JumpAnimation();
    animations->PlayAnimation(inTheAirAnimation, false, BODY_TRACK);
}

void SceneStartAnimFairyGirl::StartWalkAnimation() {
    SceneStartAnimBase::StartWalkAnimation();
    animations->PlayAnimation(walkAnimation, true, BODY_TRACK);
}

void SceneStartAnimFairyGirl::WalkAnimationOver() {
    SceneStartAnimBase::WalkAnimationOver();
    animations->PlayAnimation(idleAnimation, true, BODY_TRACK);
}

// --- The cupboard

Sequence DressUpSceneToyController::Fading() {
    co_await 1;
    Tween::Alpha(skeletonAnimation, 0, startAnimationTime);
    for (Renderer* image : inObjectImages) Tween::Alpha(image, 0, startAnimationTime);
    if (effect) effect->Play();
    if (soundEffect) SoundController::PlaySound(soundEffect);
}
