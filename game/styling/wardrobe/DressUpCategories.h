// The panels of the wardrobe, one for each category. A panel creates a button for each item of its category, highlights
// the items that are worn, and saves purchases.
#pragma once

#include "game/styling/wardrobe/DressUpPanelScroll.h"
#include "game/styling/wardrobe/RemoveClothesButtons.h"

class DressUpCategoriesController;
class DressUpDatabase;

class DressUpCategoryBase : public Component {
public:
    DressUpCategoryType category = DressUpCategoryType::None;
    Needed<DressUpPanelScroll> panelScroll;
    Needed<SceneObject> clothesButtonsParent, buttonTemplate;
    Needed<RemoveClothesButton> removeItemButton;
    bool removeBeforeApplying = false;              // takes off this category's items before putting on a new one
    std::vector<DressUpCategoryType> catsToRemove;  // categories that can't be worn together with this one
    AUTHORED(Component, category, panelScroll, clothesButtonsParent, buttonTemplate, removeItemButton,
             removeBeforeApplying, catsToRemove)

    // Creates the buttons for the items that `target` can wear. Returns false if there are none.
    bool Initialize(DressUpTargetBase& target, DressUpCategoriesController& categoriesController);
    const std::vector<Ref<ClothesItemButton>>& GetClothesButtons() const { return clothesButtons; }
    ClothesItemButton* ButtonOf(std::string_view itemName) const;  // null if there is none

    // --- Opening the panel
    void ActivateCategory(bool activate);
    Event<DressUpCategoryBase&> OnCategoryActivated;

    // --- Showing what is worn
    // Highlights only this button, or the remove button if `selected` is null. Doesn't change the clothes.
    void Highlight(const ClothesItemButton* selected);
    virtual void SetAsRemoved();
    Event<ClothesItemButton&> OnNewItemUnlocked;

protected:
    virtual void MakeButtons(const DressUpDatabase& catalogue, DressUpTargetBase& target) = 0;
    template <class Button>
    Button& AddButton();
    // Called when the player taps an item's button, or with null for the remove button.
    virtual void OnItemSelected(ClothesItemButton* selectedButton);
    virtual void OnItemUnlocked(ClothesItemButton& unlockedButton);

    Ref<DressUpCategoriesController> controller;

private:
    std::vector<Ref<ClothesItemButton>> clothesButtons;
    bool active = false;
};

// A panel for one sort of clothes, such as hats. Sets and hairstyles have panels of their own.
class DressUpCategory : public DressUpCategoryBase {
public:
    AUTHORED(DressUpCategoryBase)

    void SetAsRemoved() override;

protected:
    void MakeButtons(const DressUpDatabase& catalogue, DressUpTargetBase& target) override;
    void OnItemSelected(ClothesItemButton* selectedButton) override;

private:
    void TrySelectSet(const DressUpData* data);
};

class DressUpCategorySets : public DressUpCategoryBase {
public:
    AUTHORED(DressUpCategoryBase)

    // Updates which set is highlighted, after the pet has put on the item `data`. Null means that it has taken
    // something off.
    void TrySelectSet(const DressUpData* data);

protected:
    void MakeButtons(const DressUpDatabase& catalogue, DressUpTargetBase& target) override;
    void OnItemSelected(ClothesItemButton* selectedButton) override;
    void OnItemUnlocked(ClothesItemButton& unlockedButton) override;

private:
    void OnSetSelected(const DressUpSetData& set);

    std::vector<Ref<ClothesSetButton>> setButtons;
};

class DressUpCategoryHairstyles : public DressUpCategoryBase {
public:
    AUTHORED(DressUpCategoryBase)

protected:
    void MakeButtons(const DressUpDatabase& catalogue, DressUpTargetBase& target) override;
};

class DressUpCategoryFairyGirl : public DressUpCategoryBase {
public:
    AUTHORED(DressUpCategoryBase)

protected:
    void MakeButtons(const DressUpDatabase& catalogue, DressUpTargetBase& target) override;
};
