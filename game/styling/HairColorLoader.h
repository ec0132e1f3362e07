// Shows the hair colour of a pet or the fairy girl, by playing a clip that tints the hair.
#pragma once

#include "game/pets/figures/UnicornAnimations.h"

struct HairColorLoader {
    static constexpr int FAIRY_GIRL_TRACK = 9;

    // Shows the saved hair colour of this type of pet.
    static void LoadHairColor(UnicornTypes type, UnicornAnimations& animations);
    static void LoadHairColorFairyGirl(FigureAnimator& animations);
    // Shows this colour instead of the saved one, without saving it.
    static void ShowHairColor(HairColor color, UnicornAnimations& animations);
    static void ShowHairColorFairyGirl(HairColor color, FigureAnimator& animations);
    // Returns a random hair colour other than `exception`, possibly `Default`.
    static HairColor GetRandomHairColor(HairColor exception);
};
