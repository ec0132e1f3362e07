/*
 * Plays a figure's entrance as a chain in which the end of each step starts the next: the jump,
 * the walk, then idling. The base class moves the figure, while `PlayClipOf` lets the pet and the
 * fairy girl use their own clips. The cupboard's fading is separate from this chain.
 */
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
    PlayClipOf(Step::InTheAir, false);
}

void SceneStartAnimBase::StartWalkAnimation() {
    Tween::Scale(target, targetScale, WALK_TIME);
    Tween::Move(target, walkTarget->Position(), WALK_TIME, {.then = [this] { WalkAnimationOver(); }});
    PlayClipOf(Step::Walk, true);
}

void SceneStartAnimBase::WalkAnimationOver() {
    // Called before the idle clip starts, so the walk clip hasn't been replaced yet.
    if (onCompleted) onCompleted();
    PlayClipOf(Step::Idle, true);
}

void SceneStartUnicornAnim::PlayClipOf(Step step, bool loop) {
    // `step` is the index, so the order must match that of `Step`.
    const ZumbleAnimation clips[] = {inTheAirAnimation, walkAnimation, idleAnimation};
    animations->PlayAnimation(clips[int(step)], loop, BODY_TRACK);
}

void SceneStartAnimFairyGirl::PlayClipOf(Step step, bool loop) {
    const FairyGirlAnimName clips[] = {inTheAirAnimation, walkAnimation, idleAnimation};
    animations->PlayAnimation(clips[int(step)], loop, BODY_TRACK);
}

// --- The cupboard

Sequence DressUpSceneToyController::Fading() {
    // The fades, effect and sound start together after this wait, and the sequence ends without
    // waiting for them.
    co_await 1;
    Tween::Alpha(skeletonAnimation, 0, startAnimationTime);
    for (Renderer* image : inObjectImages) Tween::Alpha(image, 0, startAnimationTime);
    if (effect) effect->Play();
    if (soundEffect) SoundController::PlaySound(soundEffect);
}
