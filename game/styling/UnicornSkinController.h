// The appearance of a pet in a room, an activity or a portrait: the skin of its type, and on top of it the hairstyle,
// pattern and clothes of its saved outfit. All changes of a pet's clothes go through this component, which saves them.
//
// All figures of a pet type share one look, so a new item appears on all of them immediately. An item that is taken off
// stays on the other figures until they are dressed again.
#pragma once

#include "game/pets/figures/UnicornAnimations.h"
#include "game/styling/Clothes.h"
#include "game/styling/ClothesSaves.h"

class Tailor;

struct UnicornClothesCache {
    std::shared_ptr<Skin> skin;
    SkinSaveClothes skinSave;
    std::vector<ClothesItem> clothes;
};

class UnicornSkinController : public Component {
public:
    Ref<UnicornAnimations> skeletonAnimation;  // if null, the component on this object is used
    bool autoloadSkin = false;                 // shows `autoloadUnicornType` in `OnStart`
    bool autoloadClothes = false;              // with `autoloadSkin`, `OnStart` also puts on the pet's saved clothes
    UnicornTypes autoloadUnicornType = UnicornTypes::None;
    AUTHORED(Component, skeletonAnimation, autoloadSkin, autoloadClothes, autoloadUnicornType)

    // --- The pet's type. The figure must have the body of this type.
    void Initialize();  // called by `OnStart`; only the first call has an effect
    void SetSkinWithClothes(UnicornTypes unicornType, bool applyBodyPattern = true);
    void SetSkin(UnicornTypes unicornType);  // shows the pet without clothes, body paint and hairstyle
    UnicornTypes CurrentUnicornType() const { return currentUnicornType; }
    UnicornAnimations* Animations();

    // --- Dressing. With `overrideSave`, the change is saved.
    void AddClothesToCurrentSkin(const DressUpData& data, bool overrideSave);
    // Puts on single images: despite its name, a `ClothesItem` is one image of an item. Only whole items are saved, so
    // even with `overrideSave`, the images disappear at the next start of the game.
    void AddNewClothesItems(const std::vector<ClothesItem>& addClothesItems, bool overrideSave);
    void AddHairstyleToCurrentSkin(Hairstyle hairstyle, bool overrideSave);
    // The pattern `Default` keeps the current pattern and only changes its colour.
    void SetBodyPattern(UnicornTypes unicornType, BodyPatterns pattern, Color color, bool overrideSave);
    // Takes off the item of this kind and saves the change. Pass `AttachmentsOf(type)`, else some images of the item
    // stay visible.
    void RemoveCategoryClothesFromCurrentSkin(DressUpItemType type,
                                              const std::vector<ClothesAttachment>& attachmentsToRemove);
    void ResetSkin(bool keepHair, bool keepBodyPaint, bool keepClothes, bool overrideSave);

    // --- What the pet wears
    const std::vector<ClothesItem>& GetClothesItems() const { return look->clothes; }
    std::vector<UnicornDressUpItem> GetDressUpItems() const { return look->skinSave.GetItems(); }
    bool HasSelectedCategoryItem(DressUpCategoryType category) const {
        return look->skinSave.HasCategoryItems(category);
    }
    Hairstyle GetHairstyle() const { return look->skinSave.hairstyle; }
    BodyPatterns GetBodyPattern() const { return look->skinSave.patternInfo.pattern; }
    Color GetBodyPatternColor() const { return look->skinSave.patternInfo.color; }

protected:
    void OnStart() override { Initialize(); }
    virtual void TryPlayHairstyleAnimation(Hairstyle hairstyle);
    virtual void ResetClothesAnimations(DressUpCategoryType category);

private:
    bool TrySetType(UnicornTypes unicornType);
    void LoadLook(bool applyBodyPattern);
    void Rebuild(bool applyBodyPattern = true);
    bool BeginChange(bool overrideSave);
    void EndChange(bool overrideSave);
    void Share();
    Tailor TheTailor();

    bool initializationDone = false;
    UnicornTypes currentUnicornType = UnicornTypes::None;
    std::shared_ptr<UnicornClothesCache> look = std::make_shared<UnicornClothesCache>();
    bool wearsOutfit = false;  // true if `look` includes the whole saved outfit, so that saving it loses no items
};

// For pets on a canvas, whose hair isn't animated.
class UnicornSkinControllerUI : public UnicornSkinController {
public:
    AUTHORED(UnicornSkinController)

protected:
    void TryPlayHairstyleAnimation(Hairstyle) override {}
    void ResetClothesAnimations(DressUpCategoryType) override {}
};

// Shows a pet that never wears clothes, such as a dancer.
class NoClothesSkinController : public Component {
public:
    Ref<Figure> skeleton;  // if null, the figure on this object is used
    bool autoloadSkin = false;
    UnicornTypes currentUnicornType = UnicornTypes::None;
    AUTHORED(Component, skeleton, autoloadSkin, currentUnicornType)

    void SetSkin(UnicornTypes unicornType);

protected:
    void OnStart() override;
};
