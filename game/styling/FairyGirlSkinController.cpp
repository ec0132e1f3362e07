#include "game/styling/FairyGirlSkinController.h"

#include "engine/scene/SceneObject.h"
#include "game/styling/DressUpDatabase.h"
#include "game/styling/HairColorLoader.h"
#include "game/styling/Tailor.h"
#include "sdk/core/save/PerGame.h"

static PerGame<FairyGirlClothesCache> clothesCache;  // has no skin until the fairy girl is dressed for the first time

FigureAnimator& FairyGirlSkinController::Animations() {
    if (!skeletonAnimation) skeletonAnimation = Get<FigureAnimator>();
    if (!skeletonAnimation || !skeletonAnimation->Skeleton())
        throw ContentError(Object()->Path() + " needs a Figure with a skeleton and a FigureAnimator");
    return *skeletonAnimation;
}

void FairyGirlSkinController::Initialize() {
    if (std::exchange(initializationDone, true)) return;
    if (autoloadClothes)
        SetSkinWithClothes();
    else
        SetSkin();
}

void FairyGirlSkinController::SetSkinWithClothes() {
    LoadHairColor();
    if (clothesCache->skin) {
        look = *clothesCache;
    } else {
        LoadSave();
        Rebuild();
        Share();
    }
    Show();
}

void FairyGirlSkinController::SetSkin() {
    look = {};
    Rebuild();
    Show();
}

void FairyGirlSkinController::LoadHairColor() {
    HairColorLoader::LoadHairColorFairyGirl(Animations());
}

// --- Dressing

void FairyGirlSkinController::AddClothesToCurrentSkin(const DressUpDataFairyGirl& data, bool overrideSave) {
    Initialize();
    if (overrideSave) {
        // Load the complete saved outfit first, else saving would lose the items that this figure doesn't show.
        if (look.skin != clothesCache->skin) SetSkinWithClothes();
        LoadSave();
    }
    ReplacePieces(look.clothes, data.clothesItems, &ClothesItemFairyGirl::slot);
    look.skinSave.AddItem(data.category, data.dressUpItem);
    Tailor(*Animations().Skeleton()).Add(*look.skin, data.clothesItems);
    Show();
    if (overrideSave) Save();
}

void FairyGirlSkinController::RemoveCategoryClothesFromCurrentSkin(
    DressUpItemType type, const std::vector<ClothesAttachmentFairyGirl>& attachmentsToRemove) {
    LoadSave();
    if (!look.skinSave.RemoveItem(type)) return;
    for (const ClothesAttachmentFairyGirl attachment : attachmentsToRemove)
        std::erase_if(look.clothes, [&](const auto& piece) { return piece.attachmentName == attachment; });
    Rebuild();
    Show();
    Save();
}

void FairyGirlSkinController::ResetSkin() {
    SetSkin();
    Save();
}

// --- Loading, showing and saving

void FairyGirlSkinController::LoadSave() {
    look.skinSave = FairyGirlClothesSave::LoadSkinItems();
    look.clothes = DressUpDatabase::GetClothingItemsFairyGirl(look.skinSave.items);
}

void FairyGirlSkinController::Rebuild() {
    const Tailor tailor(*Animations().Skeleton());
    look.skin = tailor.NewSkin("default");
    tailor.Add(*look.skin, look.clothes);
}

void FairyGirlSkinController::Show() {
    Tailor(*Animations().Skeleton()).ApplySkin(look.skin);
}

// Caches the fairy girl's look, so that other scenes needn't create it again. Without the catalogue of clothes the look
// is incomplete, so it isn't cached.
void FairyGirlSkinController::Share() {
    if (DressUpDatabase::Instance()) *clothesCache = look;
}

void FairyGirlSkinController::Save() {
    Share();
    FairyGirlClothesSave::SaveSkinItems(look.skinSave);
}
