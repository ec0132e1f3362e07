// The animation clips of the wardrobes and of the machines with seats for pets.
#pragma once

#include "game/pets/figures/FigureAnimator.h"

enum class WardrobeAnimation { Idle, Open, Close };

class WardrobeAnimations : public NamedAnimator<WardrobeAnimation> {
public:
    // `idleAnims` also answers for each name other than `Open` and `Close`, so it is the fallback
    // list.
    WeightedAnimations idleAnims, openAnims, closeAnims;
    AUTHORED(NamedAnimator, idleAnims, openAnims, closeAnims)

    TrackClip GetAnimation(WardrobeAnimation name, int index = -1) override;

protected:
    bool CallbackOutlastsPlays() const override { return true; }
};

enum class MachineAnimation { Idle, IdleQuestionMark, Correct, Wrong, Processing };

class MatchingMachineAnimations : public NamedAnimator<MachineAnimation> {
public:
    // One clip name per state, not a weighted list. `idle` is also what an unexpected
    // `MachineAnimation` value gets, through the `default` branch of `GetAnimation`.
    std::string idle, idleQuestionMark, correct, wrong, processing;
    AUTHORED(NamedAnimator, idle, idleQuestionMark, correct, wrong, processing)

    TrackClip GetAnimation(MachineAnimation name, int = -1) override;

protected:
    bool CallbackOutlastsPlays() const override { return true; }
};

// Has no enum of names: the caller chooses by calling `Idle` or `Active`, and each call builds a
// new clip from the stored string.
class DemaskingMachineAnimationsList : public FigureAnimator {
public:
    std::string IdleRef, ActiveRef;
    AUTHORED(FigureAnimator, IdleRef, ActiveRef)

    TrackClip Idle() const { return {IdleRef}; }
    TrackClip Active() const { return {ActiveRef}; }
};
