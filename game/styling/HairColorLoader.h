// Dyed hair is no part of a skin: it is a short clip on a track of its own, which keeps its last pose over whatever
// hairstyle is worn. This plays the one for the saved colour.
#pragma once

#include "game/pets/figures/UnicornAnimations.h"

struct HairColorLoader {
    static constexpr int FAIRY_GIRL_TRACK = 9;

    // In the world or on a canvas.
    static void LoadHairColor(UnicornTypes type, UnicornAnimations& animations);
    static void LoadHairColorFairyGirl(FigureAnimator& animations);
    // A colour whatever is saved.
    static void ShowHairColor(HairColor color, UnicornAnimations& animations);
    static void ShowHairColorFairyGirl(HairColor color, FigureAnimator& animations);
    // Any other one, Default included.
    static HairColor GetRandomHairColor(HairColor exception);
};
