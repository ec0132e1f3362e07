// The animation clips of a toy: one list for the empty toy, and one for rides. Each time, a random clip of the list is
// played.
//
//     "ToyAnimations": {"idleAnims": {"anims": ["idle"]}, "activeAnims": {"anims": ["play 1", "play 2"]}}
#pragma once

#include "game/pets/figures/FigureAnimator.h"

enum class ToyAnimation { Idle, Active, IdleEnd, ActiveEnd };

class ToyAnimations : public NamedAnimator<ToyAnimation> {
public:
    WeightedAnimations idleAnims, activeAnims;
    AUTHORED(NamedAnimator, idleAnims, activeAnims)

    TrackClip GetAnimation(ToyAnimation name, int index = -1) override;

protected:
    bool CallbackOutlastsPlays() const override { return true; }
};

// A jump rope also needs clips for the beginning and the end of its swinging.
class JumpRopeAnimations : public ToyAnimations {
public:
    WeightedAnimations idleEndAnims, activeEndAnims;
    AUTHORED(ToyAnimations, idleEndAnims, activeEndAnims)

    TrackClip GetAnimation(ToyAnimation name, int index = -1) override;
};
