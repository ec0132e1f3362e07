// Shows a pet's saved hair colour. Dyed hair isn't part of the skin but a short clip on a separate track, which keeps
// its last pose and works with every hairstyle.
#pragma once

#include "game/pets/figures/UnicornAnimations.h"

struct HairColorLoader {
    static constexpr int FAIRY_GIRL_TRACK = 9;

    // For pets in the world and on a canvas.
    static void LoadHairColor(UnicornTypes type, UnicornAnimations& animations);
    static void LoadHairColorFairyGirl(FigureAnimator& animations);
    // Shows this colour instead of the saved one.
    static void ShowHairColor(HairColor color, UnicornAnimations& animations);
    static void ShowHairColorFairyGirl(HairColor color, FigureAnimator& animations);
    // Returns any colour except this one, possibly `Default`.
    static HairColor GetRandomHairColor(HairColor exception);
};
