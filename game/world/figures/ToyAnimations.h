// The clips of a toy that is a figure: some for waiting, some for being ridden, of which chance picks one.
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

// A rope has to be set going, and to come to rest.
class JumpRopeAnimations : public ToyAnimations {
public:
    WeightedAnimations idleEndAnims, activeEndAnims;
    AUTHORED(ToyAnimations, idleEndAnims, activeEndAnims)

    TrackClip GetAnimation(ToyAnimation name, int index = -1) override;
};
