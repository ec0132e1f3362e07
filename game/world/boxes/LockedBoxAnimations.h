// The animation clips of a locked box. The box and each of its locks are animated separately, so that one lock can fall
// while the others rattle.
#pragma once

#include "game/pets/figures/FigureAnimator.h"

enum class BoxTrack { Main, FirstLock, SecondLock, ThirdLock };

// clang-format off
enum class BoxAnimation {
    Idle, Unchained, Unlock,
    Lock1Idle, Lock1Empty, Lock1Unlock,
    Lock2Idle, Lock2Empty, Lock2Unlock,
    Lock3Idle, Lock3Empty, Lock3Unlock,
};
// clang-format on

// The clips of one animation track of a box: with the chain, without it, and while the chain falls.
struct BoxAnimationList {
    BoxTrack track = BoxTrack::Main;
    BoxAnimation idleAnim = BoxAnimation::Idle;
    BoxAnimation unchainedAnim = BoxAnimation::Unchained;
    BoxAnimation unlockAnim = BoxAnimation::Unlock;
    RECORD(track, idleAnim, unchainedAnim, unlockAnim)
};

class LockedBoxAnimations : public NamedAnimator<BoxAnimation> {
public:
    std::string idle, unchained, unlock;
    std::string lockIdle, lockEmpty, lockUnlock;
    AUTHORED(NamedAnimator, idle, unchained, unlock, lockIdle, lockEmpty, lockUnlock)

    // Animations must also end outside the camera's view, because the box ignores taps until then.
    LockedBoxAnimations() { updateWhenInvisible = true; }

    // `index` is the track on which the clip plays. The base class passes -1 for track 0.
    TrackClip GetAnimation(BoxAnimation name, int index = 0) override { return {ClipOf(name), std::max(index, 0)}; }
    float GetAnimationDuration(BoxAnimation name);

    using NamedAnimator::AddToPlaySequence;
    using NamedAnimator::PlayAnimation;
    // If `endTime` is above 0, the clip ends after that many seconds.
    EntryRef PlayAnimation(BoxAnimation name, BoxTrack track, bool loop, float endTime = 0);
    EntryRef AddToPlaySequence(BoxAnimation name, BoxTrack track, bool loop);

protected:
    bool CallbackOutlastsPlays() const override { return true; }
    // Returns the name of the skeleton's clip. Logs an error if this box has no such clip.
    virtual std::string ClipOf(BoxAnimation name) const;
};

class DoubleLockedBoxAnimations : public LockedBoxAnimations {
public:
    std::string lockIdle2, lockEmpty2, lockUnlock2;
    AUTHORED(LockedBoxAnimations, lockIdle2, lockEmpty2, lockUnlock2)

protected:
    std::string ClipOf(BoxAnimation name) const override;
};

class TripleLockedBoxAnimations : public DoubleLockedBoxAnimations {
public:
    std::string lockIdle3, lockEmpty3, lockUnlock3;
    AUTHORED(DoubleLockedBoxAnimations, lockIdle3, lockEmpty3, lockUnlock3)

protected:
    std::string ClipOf(BoxAnimation name) const override;
};
