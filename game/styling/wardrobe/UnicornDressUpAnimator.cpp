/*
 * Chooses and plays a pet's clips on separate tracks, so that wings and eyelids move independently
 * of the body. A body clip is drawn at random from a list, and PlayAnimation records its type and
 * start. When a clip ends, OnClipEnded passes this on through OnAnimationCompleted, and the
 * listener decides what to play next.
 */
#include "game/styling/wardrobe/UnicornDressUpAnimator.h"

#include "engine/scene/SceneObject.h"
#include "engine/system/Clock.h"
#include "engine/system/Log.h"
#include "game/core/utility/RandomHelper.h"

void UnicornDressUpAnimator::OnCreate() {
    if (!animations) animations = Get<UnicornAnimations>();
    if (!animations) throw ContentError(Object()->Path() + " needs the component UnicornAnimations");
    animations->Skeleton()->OnEnded.Add(this, &UnicornDressUpAnimator::OnClipEnded);
}

void UnicornDressUpAnimator::Init(UnicornTypes unicornType) {
    animations->TryPlayCustomAnimation(unicornType);
    animations->InitParticles(unicornType);
}

void UnicornDressUpAnimator::PlayIdle() {
    if (unicornIdleAnimations.empty()) return Log::Error("Unicorn idle animations not found");
    PlayAnimation(RandomHelper::GetRandom(unicornIdleAnimations), AnimationType::Idle);
}

void UnicornDressUpAnimator::PlayClick() {
    if (unicornClickAnimations.empty()) return Log::Error("Unicorn click animations not found");
    PlayAnimation(RandomHelper::GetRandom(unicornClickAnimations), AnimationType::Click);
}

void UnicornDressUpAnimator::PlayDressUp(DressUpCategoryType category) {
    // The first entry that lists the category wins, so a category that is listed twice uses only
    // the earlier entry's clips.
    for (const auto& [categories, anims] : dressUpAnimations) {
        if (std::ranges::count(categories, category) == 0) continue;
        if (anims.empty()) Log::Error("Animations not found");
        return PlayAnimation(anims.empty() ? ZumbleAnimation::None : RandomHelper::GetRandom(anims),
                             AnimationType::DressUp);
    }
    Log::Error("Dress up animation not found for " + std::string(NameOf(category)) + " dress up category");
}

void UnicornDressUpAnimator::PlayFlying() {
    if (isPegasie) animations->PlayAnimation(flyingAnimation, true, int(AnimationTrack::Wings));
}

void UnicornDressUpAnimator::PlayBlink() {
    // Blinking bypasses PlayAnimation, so Current() and the earliest accepted end of the body clip
    // stay as they are.
    animations->PlayAnimation(unicornEyesClosed, false, int(AnimationTrack::Face));
}

void UnicornDressUpAnimator::PlayAnimation(ZumbleAnimation animation, AnimationType type) {
    currentUnicornAnimation = type;
    // Ends on the body track count only after this time. With an interval of 0.5, a clip started
    // at 10 s can be reported as completed only after 10.5 s.
    animationEndAllowedTime = Clock::Time() + animationOverInterval;
    // Clear the face track, else the last blink would hide the facial expression of the new clip.
    if (type != AnimationType::Idle) animations->SetEmptyAnimation(int(AnimationTrack::Face), 0);
    // Only idle clips loop; a click or dress-up clip plays once.
    animations->PlayAnimation(animation, type == AnimationType::Idle, int(AnimationTrack::Body));
}

void UnicornDressUpAnimator::OnClipEnded(TrackEntry& entry) {
    using enum DressupUnicornAnimationCompletedType;
    // The value DressUp stands for the end of any body clip, so a click clip reports it, too.
    if (entry.Track() == int(AnimationTrack::Face)) OnAnimationCompleted(Blink);
    if (entry.Track() == int(AnimationTrack::Body) && Clock::Time() > animationEndAllowedTime)
        OnAnimationCompleted(DressUp);
}
