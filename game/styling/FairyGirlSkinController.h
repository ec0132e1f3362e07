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
    Ref<FigureAnimator> skeletonAnimation;  // if null, the animator on this object is used
    AUTHORED(Component, autoloadClothes, skeletonAnimation)

    void Initialize();  // called by `OnStart`; only the first call has an effect
    void SetSkinWithClothes();
    void SetSkin();  // shows the fairy girl in her default dress
    void LoadHairColor();

    // --- Dressing
    void AddClothesToCurrentSkin(const DressUpDataFairyGirl& data, bool overrideSave);
    // Takes off the fairy girl's item of this kind and saves the change.
    void RemoveCategoryClothesFromCurrentSkin(DressUpItemType type,
                                              const std::vector<ClothesAttachmentFairyGirl>& attachmentsToRemove);
    void ResetSkin();  // puts on the fairy girl's default dress and saves this change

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
