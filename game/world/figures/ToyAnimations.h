// The clips of an animated toy: a list for waiting and one for rides, from which clips are chosen at random.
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

// The rope also needs clips for the beginning and the end of its movement.
class JumpRopeAnimations : public ToyAnimations {
public:
    WeightedAnimations idleEndAnims, activeEndAnims;
    AUTHORED(ToyAnimations, idleEndAnims, activeEndAnims)

    TrackClip GetAnimation(ToyAnimation name, int index = -1) override;
};
