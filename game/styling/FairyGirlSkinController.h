// The fairy girl's clothes in all scenes. As with pets, her skin is created once and shared by all her figures. Items
// that can't be shown stay in her saved outfit, and without any clothes she wears her flower dress.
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
    Ref<FigureAnimator> skeletonAnimation;  // null: the one on this object
    AUTHORED(Component, autoloadClothes, skeletonAnimation)

    void Initialize();  // called by `OnStart`; only the first call has an effect
    void SetSkinWithClothes();
    void SetSkin();  // without clothes
    void LoadHairColor();

    // --- Dressing
    void AddClothesToCurrentSkin(const DressUpDataFairyGirl& data, bool overrideSave);
    // These two functions always save.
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
