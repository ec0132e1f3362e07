// The animations of a pet on a canvas, for portraits and for the buttons that select a pet. Animations for toys,
// machines and doors are missing, but there are two additional ones: SelectScreen and SelectScreenFace.
//
// Use templates/Pets/FigureUI; `SetSkeleton` turns it into a small, tall or winged pet.
#pragma once

#include "game/pets/figures/UnicornAnimations.h"

class UnicornFigureUI : public UnicornAnimations {
public:
    AUTHORED(UnicornAnimations)

    TrackClip GetAnimation(ZumbleAnimation name, int index = -1) override;

protected:
    Choice Choose(Animations anim, Direction dir, bool loopsInToy) override;
};
