/*
 * Resolves a requested animation name to the clip to play. A wardrobe picks from one weighted list
 * per name and passes `index` on to it, while a matching machine has one fixed clip per name and
 * ignores the index.
 */
#include "game/world/figures/MachineAnimations.h"

TrackClip WardrobeAnimations::GetAnimation(WardrobeAnimation name, int index) {
    if (name == WardrobeAnimation::Open) return openAnims.Get(index);
    if (name == WardrobeAnimation::Close) return closeAnims.Get(index);
    return idleAnims.Get(index);
}

TrackClip MatchingMachineAnimations::GetAnimation(MachineAnimation name, int) {
    switch (name) {
        case MachineAnimation::IdleQuestionMark:
            return {idleQuestionMark};
        case MachineAnimation::Correct:
            return {correct};
        case MachineAnimation::Wrong:
            return {wrong};
        case MachineAnimation::Processing:
            return {processing};
        default:
            return {idle};
    }
}
