/*
 * Hands out outfits as copies, so a changed outfit lasts only once it is passed to the matching
 * save method. A pet's outfit is repaired while loading, the fairy girl's is returned as stored.
 */
#include "game/styling/ClothesSaves.h"

#include "sdk/core/save/SavedKey.h"

// Key in the saved game, in which the type of pet replaces the `*`.
static constexpr SavedKey<SkinSaveClothes> OUTFITS{"*_clothes_save", {}, Saving::Soon};
static constexpr SavedKey<SkinSaveClothesFairy> FAIRY_OUTFIT{"fairy_clothes_save", {}, Saving::Soon};

SkinSaveClothes UnicornClothesSave::LoadSkinItems(UnicornTypes unicornType) {
    SkinSaveClothes outfit = OUTFITS[unicornType]();
    auto& [pattern, color] = outfit.patternInfo;
    // A value that has no name in the enum counts as no pattern.
    if (NameOf(pattern).empty()) pattern = BodyPatterns::Default;
    // Keeps each channel in range: 1.5 becomes 1, and -0.2 becomes 0.
    for (float* channel : {&color.r, &color.g, &color.b, &color.a}) *channel = std::clamp(*channel, 0.f, 1.f);
    return outfit;
}

void UnicornClothesSave::SaveSkinItems(UnicornTypes unicornType, const SkinSaveClothes& saveItems) {
    OUTFITS[unicornType].Set(saveItems);
}

SkinSaveClothesFairy FairyGirlClothesSave::LoadSkinItems() {
    return FAIRY_OUTFIT();
}

void FairyGirlClothesSave::SaveSkinItems(const SkinSaveClothesFairy& saveItems) {
    FAIRY_OUTFIT.Set(saveItems);
}
