#include "game/styling/HairColorLoader.h"

#include "game/core/save/PlayerDataManager.h"
#include "game/core/utility/RandomHelper.h"

namespace {
// The animation that colours the hair, for each colour. Yellow has none of its own, and uses that of orange, which
// looks yellow on tall pets.
constexpr struct Dye {
    HairColor color;
    ZumbleAnimation pet;
    std::string_view fairyGirl;
} DYES[] = {
    {HairColor::Red, ZumbleAnimation::HairColorRed, "HairColoring_HairHotPink"},
    {HairColor::Pink, ZumbleAnimation::HairColorPink, "HairColoring_HairPastelPink"},
    {HairColor::Blue, ZumbleAnimation::HairColorBlue, "HairColoring_HairBlue"},
    {HairColor::Green, ZumbleAnimation::HairColorGreen, "HairColoring_HairGreen"},
    {HairColor::Orange, ZumbleAnimation::HairColorOrange, "HairColoring_HairOrange"},
    {HairColor::Yellow, ZumbleAnimation::HairColorOrange, "HairColoring_HairOrange"},
};
}  // namespace

void HairColorLoader::LoadHairColor(UnicornTypes type, UnicornAnimations& animations) {
    ShowHairColor(PlayerDataManager::GetCurrentHairColorUnicorn(type), animations);
}

void HairColorLoader::LoadHairColorFairyGirl(FigureAnimator& animations) {
    ShowHairColorFairyGirl(PlayerDataManager::GetCurrentHairColorFairyGirl(), animations);
}

// Shows the colour immediately instead of blending to it, since a figure that isn't being animated would never finish
// the blend.
void HairColorLoader::ShowHairColor(HairColor color, UnicornAnimations& animations) {
    constexpr int TRACK = int(AnimationTrack::HairColor);
    if (color == HairColor::Default) return animations.SetEmptyAnimation(TRACK, 0);
    for (const Dye& dye : DYES)
        if (dye.color == color) animations.PlayAnimation(dye.pet, false, TRACK)->blend = 0;
}

void HairColorLoader::ShowHairColorFairyGirl(HairColor color, FigureAnimator& animations) {
    if (color == HairColor::Default) return animations.SetEmptyAnimation(FAIRY_GIRL_TRACK, 0);
    for (const Dye& dye : DYES)
        if (dye.color == color) animations.PlayAnimation(dye.fairyGirl, false, FAIRY_GIRL_TRACK)->blend = 0;
}

HairColor HairColorLoader::GetRandomHairColor(HairColor exception) {
    std::vector<HairColor> others{HairColor::Default};
    for (const Dye& dye : DYES) others.push_back(dye.color);
    std::erase(others, exception);
    return RandomHelper::GetRandom(others);
}
