/*
 * Creates a new skin for each change, so nothing of the previous item remains, and strikes the
 * pose once the item is on.
 */
#include "game/styling/Mannequin.h"

#include "game/styling/Tailor.h"

void MannequinSkinController::Initialize() {
    if (!initializationDone) ResetSkin();
}

void MannequinSkinController::SetMannequinSkin(const DressUpData& data) {
    Wear(data.clothesItems);
    mannequinAnims->PlayAnimation(MannequinAnimation::RandomPose, false, 0);
}

void MannequinSkinController::Wear(const std::vector<ClothesItem>& pieces) {
    // Set here so that `OnStart` doesn't undress a mannequin that was dressed earlier.
    initializationDone = true;
    const Tailor tailor(*mannequinAnims->Skeleton(), UnicornCategory::Tall);
    const auto skin = tailor.NewSkin(MANNEQUIN_SKIN);
    tailor.Add(*skin, pieces);
    tailor.ApplySkin(skin);
}
