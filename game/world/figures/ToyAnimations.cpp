/*
 * Chooses the clip list for the state of a toy. The jump rope answers for its two end states
 * itself and leaves the others to `ToyAnimations`.
 */
#include "game/world/figures/ToyAnimations.h"

TrackClip ToyAnimations::GetAnimation(ToyAnimation name, int index) {
    return (name == ToyAnimation::Active ? activeAnims : idleAnims).Get(index);
}

TrackClip JumpRopeAnimations::GetAnimation(ToyAnimation name, int index) {
    if (name == ToyAnimation::IdleEnd) return idleEndAnims.Get(index);
    if (name == ToyAnimation::ActiveEnd) return activeEndAnims.Get(index);
    return ToyAnimations::GetAnimation(name, index);
}
