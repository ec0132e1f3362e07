// What the fairy girl wears, wherever she is shown. As with pets her look is put together once in a run and shared.
// What she can't wear stays in her saved outfit, and where she wears nothing, her own flower dress shows.
#pragma once

#include "game/pets/figures/FigureAnimator.h"
#include "game/styling/Clothes.h"
#include "game/styling/ClothesSaves.h"

struct FairyGirlClothesCache {
    std::shared_ptr<Skin> skin;
    SkinSaveClothesFairy skinSave;
    std::vector<ClothesItemFairyGirl> clothes;
};

class FairyGirlSkinController : public Component {
public:
    bool autoloadClothes = true;
    Ref<FigureAnimator> skeletonAnimation;  // none: the one on this object
    AUTHORED(Component, autoloadClothes, skeletonAnimation)

    void Initialize();  // once; at the start if nobody has called it before
    void SetSkinWithClothes();
    void SetSkin();  // plain
    void LoadHairColor();

    // --- Dressing
    void AddClothesToCurrentSkin(const DressUpDataFairyGirl& data, bool overrideSave);
    // These two are always saved.
    void RemoveCategoryClothesFromCurrentSkin(DressUpItemType type,
                                              const std::vector<ClothesAttachmentFairyGirl>& attachmentsToRemove);
    void ResetSkin();

    // --- What she wears
    const std::vector<ClothesItemFairyGirl>& GetClothesItems() const { return look.clothes; }
    std::vector<FairyDressUpItem> GetDressUpItems() const { return look.skinSave.GetItems(); }
    bool HasSelectedCategoryItem(DressUpCategoryType category) const {
        return look.skinSave.HasCategoryItems(category);
    }

protected:
    void OnStart() override { Initialize(); }

private:
    FigureAnimator& Animations();
    void LoadSave();
    void Rebuild();
    void Show();
    void Share();
    void Save();

    bool initializationDone = false;
    FairyGirlClothesCache look;
};
