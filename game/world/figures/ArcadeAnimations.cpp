/*
 * Holds the arcade clips' special cases: freezing a hammer toy clip near its end and choosing a
 * mannequin's pose.
 */
#include "game/world/figures/ArcadeAnimations.h"

#include "game/core/utility/RandomHelper.h"

void HammerToyAnimations::SetAnimationStateComplete(HammerToyAnimation name, int track) {
    const EntryRef entry = PlayAnimation(name, false, track);
    // Stops just short of the end: a clip of 2 seconds is set to 1.998.
    entry->SetTime(0.999f * entry->Length());
}

TrackClip MannequinAnimations::GetAnimation(MannequinAnimation, int) {
    return {poses.empty() ? "" : RandomHelper::GetRandom(poses)};
}
