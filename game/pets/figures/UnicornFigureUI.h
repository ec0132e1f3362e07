// How a pet moves on a canvas: in portraits and on the buttons that choose one. It knows less than a pet in a room (no
// toys, machines or doors) and has two wishes of its own, SelectScreen and SelectScreenFace.
//
// templates/Pets/FigureUI is one such pet, ready to be dressed: `SetSkeleton` makes it a small, tall or winged one.
#pragma once

#include "game/pets/figures/UnicornAnimations.h"

class UnicornFigureUI : public UnicornAnimations {
public:
    AUTHORED(UnicornAnimations)

    TrackClip GetAnimation(ZumbleAnimation name, int index = -1) override;

protected:
    Choice Choose(Animations anim, Direction dir, bool loopsInToy) override;
};
