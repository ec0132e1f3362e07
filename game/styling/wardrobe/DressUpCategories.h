// The panels of the wardrobe, one for each category. A panel makes a button for everything that the catalogue has in
// its category, keeps the highlights in step with what is worn, and records what is bought.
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
    bool removeBeforeApplying = false;              // what the panel has given comes off first
    std::vector<DressUpCategoryType> catsToRemove;  // what doesn't go with its things
    AUTHORED(Component, category, panelScroll, clothesButtonsParent, buttonTemplate, removeItemButton,
             removeBeforeApplying, catsToRemove)

    // False if it has nothing for her.
    bool Initialize(DressUpTargetBase& target, DressUpCategoriesController& categoriesController);
    const std::vector<Ref<ClothesItemButton>>& GetClothesButtons() const { return clothesButtons; }
    ClothesItemButton* ButtonOf(std::string_view itemName) const;  // or none

    // --- Open
    void ActivateCategory(bool activate);
    Event<DressUpCategoryBase&> OnCategoryActivated;

    // --- What is worn
    // Only this button; for none, the remove button. Nobody's clothes change by it.
    void Highlight(const ClothesItemButton* selected);
    virtual void SetAsRemoved();
    Event<ClothesItemButton&> OnNewItemUnlocked;

protected:
    virtual void MakeButtons(const DressUpDatabase& catalogue, DressUpTargetBase& target) = 0;
    template <class Button>
    Button& AddButton();
    // None: the remove button was used.
    virtual void OnItemSelected(ClothesItemButton* selectedButton);
    virtual void OnItemUnlocked(ClothesItemButton& unlockedButton);

    Ref<DressUpCategoriesController> controller;

private:
    std::vector<Ref<ClothesItemButton>> clothesButtons;
    bool active = false;
};

// Single things for pets.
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

    // After a single thing was put on; none: after something was taken off.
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
