// Dresses a figure of the fairy girl in her saved outfit. Her skin is created once and shared by all her figures. Items
// that can't be shown stay in the saved outfit. With an empty outfit she wears her flower dress.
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
    Ref<FigureAnimator> skeletonAnimation;  // null: the animator on this object
    AUTHORED(Component, autoloadClothes, skeletonAnimation)

    void Initialize();  // called by `OnStart`; only the first call has an effect
    void SetSkinWithClothes();
    void SetSkin();  // shows her without the saved outfit
    void LoadHairColor();

    // --- Dressing
    void AddClothesToCurrentSkin(const DressUpDataFairyGirl& data, bool overrideSave);
    // `RemoveCategoryClothesFromCurrentSkin` and `ResetSkin` always save the change.
    void RemoveCategoryClothesFromCurrentSkin(DressUpItemType type,
                                              const std::vector<ClothesAttachmentFairyGirl>& attachmentsToRemove);
    void ResetSkin();

    // --- What the fairy girl wears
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
