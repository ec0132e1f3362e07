// The buttons for items, sets and hairstyles. A button is highlighted while its item is worn, and shows a price until
// the item is bought.
#pragma once

#include "engine/ui/Graphic.h"
#include "engine/ui/Rectangle.h"
#include "game/styling/wardrobe/DressUpAnimatedButton.h"
#include "game/styling/wardrobe/DressUpLock.h"
#include "game/styling/wardrobe/DressUpTargets.h"

class ClothesItemButton : public DressUpAnimatedButton {
public:
    Needed<DressUpLock> dressUpLock;
    Needed<Rectangle> iconArea;  // the icon fills the largest square inside this area
    Needed<Image> buttonIcon;
    Ref<SceneObject> buttonActiveOverlay;
    AUTHORED(DressUpAnimatedButton, dressUpLock, iconArea, buttonIcon, buttonActiveOverlay)

    const ILockableDressUp& Item() const { return *item; }
    virtual void ApplyOnTarget(DressUpCategoryType category) = 0;
    virtual bool IsAppliedOnTarget() const = 0;

    // --- Highlight
    bool IsActive() const { return activeItem; }
    virtual void Activate(bool active);
    virtual void ItemSelected();  // does nothing if the item is already selected
    Event<ClothesItemButton&> OnItemSelected;

    // --- Price tag
    bool IsLocked() const { return locked; }
    void UpdateCoinsLock();
    void Open();  // removes the price tag of an item that was bought as part of a set
    Event<ClothesItemButton&> OnItemUnlocked;

    void OnPointerClick(const PointerEvent&) override;

protected:
    void SetUp(const ILockableDressUp& data, bool unlocked);

private:
    void OnItemUnlock();

    const ILockableDressUp* item = nullptr;  // part of the catalogue, which exists longer than any scene
    bool activeItem = false, locked = false;
};

class ClothesSingleItemButton : public ClothesItemButton {
public:
    AUTHORED(ClothesItemButton)

    void InitializeUnicorn(const DressUpData& data, bool unlocked, DressUpUnicorn& unicorn);
    void InitializeFairyGirl(const DressUpDataFairyGirl& data, DressUpFairyGirl& fairy);
    void ApplyOnTarget(DressUpCategoryType category) override;
    bool IsAppliedOnTarget() const override;
    void ItemSelected() override;

    Event<const DressUpData&> OnSelected;  // raised after a pet has put on the item

private:
    void SetIconOffsets(Vector2 min, Vector2 max);

    const DressUpData* unicornClothesData = nullptr;
    const DressUpDataFairyGirl* fairyGirlClothesData = nullptr;
    Ref<DressUpUnicorn> unicorn;
    Ref<DressUpFairyGirl> fairyGirl;
};

class ClothesSetButton : public ClothesItemButton {
public:
    Needed<Image> buttonOverlay;
    std::shared_ptr<Artwork> deselected, selected;
    AUTHORED(ClothesItemButton, buttonOverlay, deselected, selected)

    void Initialize(const DressUpSetData& data, bool unlocked, DressUpUnicorn& unicorn);
    const DressUpSetData& Data() const { return *data; }
    void ApplyOnTarget(DressUpCategoryType category) override { unicorn->ApplyClothes(category, *data); }
    bool IsAppliedOnTarget() const override;
    void Activate(bool active) override;
    void ItemSelected() override;

    Event<const DressUpSetData&> OnSetSelected;  // raised before the set is put on

private:
    const DressUpSetData* data = nullptr;
    Ref<DressUpUnicorn> unicorn;
};

class HairstyleButton : public ClothesItemButton {
public:
    AUTHORED(ClothesItemButton)

    void Initialize(const DressUpHairstyleData& data, bool unlocked, DressUpUnicorn& unicorn);
    void ApplyOnTarget(DressUpCategoryType) override { unicorn->ApplyHairstyle(*data); }
    bool IsAppliedOnTarget() const override { return unicorn->unicornSkin->GetHairstyle() == data->hairstyle; }

private:
    const DressUpHairstyleData* data = nullptr;
    Ref<DressUpUnicorn> unicorn;
};
