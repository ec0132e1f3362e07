/*
 * Turns the clip names of a box into the names of skeleton clips and plays them on the track of
 * the box or of one lock. Each derived `ClipOf` answers for the lock that it adds and passes the
 * other names to its base class. A name that no level knows therefore ends in the error and the
 * empty string of `LockedBoxAnimations::ClipOf`.
 */
#include "game/world/boxes/LockedBoxAnimations.h"

#include "engine/system/Log.h"

std::string LockedBoxAnimations::ClipOf(BoxAnimation name) const {
    if (name == BoxAnimation::Idle) return idle;
    if (name == BoxAnimation::Unchained) return unchained;
    if (name == BoxAnimation::Unlock) return unlock;
    if (name == BoxAnimation::Lock1Idle) return lockIdle;
    if (name == BoxAnimation::Lock1Empty) return lockEmpty;
    if (name == BoxAnimation::Lock1Unlock) return lockUnlock;
    Log::Error("Animation " + std::string(NameOf(name)) + " not found.");
    return "";
}

std::string DoubleLockedBoxAnimations::ClipOf(BoxAnimation name) const {
    if (name == BoxAnimation::Lock2Idle) return lockIdle2;
    if (name == BoxAnimation::Lock2Empty) return lockEmpty2;
    if (name == BoxAnimation::Lock2Unlock) return lockUnlock2;
    return LockedBoxAnimations::ClipOf(name);
}

std::string TripleLockedBoxAnimations::ClipOf(BoxAnimation name) const {
    if (name == BoxAnimation::Lock3Idle) return lockIdle3;
    if (name == BoxAnimation::Lock3Empty) return lockEmpty3;
    if (name == BoxAnimation::Lock3Unlock) return lockUnlock3;
    return DoubleLockedBoxAnimations::ClipOf(name);
}

// Returns 0 if there is no skeleton or no such clip, so a result of 0 doesn't prove that the clip
// exists.
float LockedBoxAnimations::GetAnimationDuration(BoxAnimation name) {
    const SkeletonClip* clip = Skeleton() ? Skeleton()->Data().FindClip(ClipOf(name)) : nullptr;
    return clip ? clip->length : 0;
}

EntryRef LockedBoxAnimations::PlayAnimation(BoxAnimation name, BoxTrack track, bool loop, float endTime) {
    // `GetAnimation` returns a `TrackClip`, so this calls the inherited overload and not this
    // method again.
    const EntryRef entry = PlayAnimation(GetAnimation(name, int(track)), loop);
    if (endTime > 0) entry->SetEndTime(endTime);
    return entry;
}

EntryRef LockedBoxAnimations::AddToPlaySequence(BoxAnimation name, BoxTrack track, bool loop) {
    return AddToPlaySequence(GetAnimation(name, int(track)), loop);
}
