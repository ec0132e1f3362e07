// What a pet looks like, in a room, an activity or a portrait: the skin of its type, and over it the hairstyle, pattern
// and clothes of its saved outfit. Whoever dresses a pet does it here, and this saves it.
//
// A type's look is put together once in a run, and all its figures share it: what is put on shows on all of them at
// once. Taking something off makes a new skin, which the others get when they are dressed next.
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
    Ref<UnicornAnimations> skeletonAnimation;  // none: the one on this object
    bool autoloadSkin = false;                 // shows this type by itself,
    bool autoloadClothes = false;              // and dressed:
    UnicornTypes autoloadUnicornType = UnicornTypes::None;
    AUTHORED(Component, skeletonAnimation, autoloadSkin, autoloadClothes, autoloadUnicornType)

    // --- Who it is. The figure must have the body of the type.
    void Initialize();  // once; at the start if nobody has called it before
    void SetSkinWithClothes(UnicornTypes unicornType, bool applyBodyPattern = true);
    void SetSkin(UnicornTypes unicornType);  // plain, with its own eyes and hair
    UnicornTypes CurrentUnicornType() const { return currentUnicornType; }
    UnicornAnimations* Animations();

    // --- Dressing. Without `overrideSave` the saved outfit stays as it is.
    void AddClothesToCurrentSkin(const DressUpData& data, bool overrideSave);
    // Pieces that belong to no item. They stay until the outfit is loaded anew.
    void AddNewClothesItems(const std::vector<ClothesItem>& addClothesItems, bool overrideSave);
    void AddHairstyleToCurrentSkin(Hairstyle hairstyle, bool overrideSave);
    // The pattern Default keeps the one it has, and gives it the colour.
    void SetBodyPattern(UnicornTypes unicornType, BodyPatterns pattern, Color color, bool overrideSave);
    // Always saved. `AttachmentsOf(type)` are all there are.
    void RemoveCategoryClothesFromCurrentSkin(DressUpItemType type,
                                              const std::vector<ClothesAttachment>& attachmentsToRemove);
    void ResetSkin(bool keepHair, bool keepBodyPaint, bool keepClothes, bool overrideSave);

    // --- What it wears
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
    bool Become(UnicornTypes unicornType);
    void LoadLook(bool applyBodyPattern);
    void Rebuild(bool applyBodyPattern = true);
    bool BeginChange(bool overrideSave);
    void EndChange(bool overrideSave);
    void Share();
    Tailor TheTailor();

    bool initializationDone = false;
    UnicornTypes currentUnicornType = UnicornTypes::None;
    std::shared_ptr<UnicornClothesCache> look = std::make_shared<UnicornClothesCache>();
    bool wearsOutfit = false;  // the look has begun as the whole saved outfit, so it may be saved in its place
};

// On a canvas, hair keeps still.
class UnicornSkinControllerUI : public UnicornSkinController {
public:
    AUTHORED(UnicornSkinController)

protected:
    void TryPlayHairstyleAnimation(Hairstyle) override {}
    void ResetClothesAnimations(DressUpCategoryType) override {}
};

// For dancers who never wear anything.
class NoClothesSkinController : public Component {
public:
    Ref<Figure> skeleton;  // none: the one on this object
    bool autoloadSkin = false;
    UnicornTypes currentUnicornType = UnicornTypes::None;
    AUTHORED(Component, skeleton, autoloadSkin, currentUnicornType)

    void SetSkin(UnicornTypes unicornType);

protected:
    void OnStart() override;
};
