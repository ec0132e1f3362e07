#include "game/styling/ClothesSaves.h"

#include "sdk/core/save/SavedDataHelper.h"

static std::string OutfitKey(UnicornTypes type) {
    return std::string(NameOf(type)) + "_clothes_save";
}

SkinSaveClothes UnicornClothesSave::LoadSkinItems(UnicornTypes unicornType) {
    auto outfit = SavedDataHelper::GetFromJson<SkinSaveClothes>(OutfitKey(unicornType));
    auto& [pattern, color] = outfit.patternInfo;
    if (NameOf(pattern).empty()) pattern = BodyPatterns::Default;
    for (float* channel : {&color.r, &color.g, &color.b, &color.a}) *channel = std::clamp(*channel, 0.f, 1.f);
    return outfit;
}

void UnicornClothesSave::SaveSkinItems(UnicornTypes unicornType, const SkinSaveClothes& saveItems) {
    SavedDataHelper::SetAsJson(OutfitKey(unicornType), saveItems);
    SavedData::SaveSoon();
}

SkinSaveClothesFairy FairyGirlClothesSave::LoadSkinItems() {
    return SavedDataHelper::GetFromJson<SkinSaveClothesFairy>(SAVE_KEY);
}

void FairyGirlClothesSave::SaveSkinItems(const SkinSaveClothesFairy& saveItems) {
    SavedDataHelper::SetAsJson(SAVE_KEY, saveItems);
    SavedData::SaveSoon();
}
