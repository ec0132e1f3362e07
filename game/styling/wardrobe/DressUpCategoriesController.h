// The panels with clothes next to the pet. Each panel has a tab, and only one panel is visible at a time. Panels
// without items are hidden together with their tabs, for example the fairy girl's dresses while a pet is shown.
#pragma once

#include "game/styling/wardrobe/DressUpCategories.h"

class ChangeCategoryButton : public DressUpAnimatedButton {
public:
    struct Icons {
        Needed<Image> iconRenderer;
        std::shared_ptr<Artwork> notSelected, selected;
        RECORD(iconRenderer, notSelected, selected)
    };
    Ref<DressUpCategoryBase> categoryToActivate;
    Icons icons;
    AUTHORED(DressUpAnimatedButton, categoryToActivate, icons)

    void ShowAsSelected(bool selected);
    void OnPointerClick(const PointerEvent& event) override;

protected:
    void OnStart() override;
};

// Lets the buttons of a panel appear one after the other.
class ClothesButtonsAnim {
public:
    void ShowAnimation(const DressUpCategoryBase& category);
    void StopAnimation();  // buttons that haven't appeared yet stay hidden

private:
    void ShowButton(size_t buttonIndex);

    std::vector<Ref<ClothesItemButton>> clothesButtons;
    int animID = -1;
};

class DressUpCategoriesController : public Component {
public:
    std::vector<Ref<DressUpCategoryBase>> categories;
    std::vector<Ref<ChangeCategoryButton>> changeCategoryButtons;  // the tabs, in the same order as `categories`
    Needed<DressUpPanelScroll> panelScroll;                        // scrolls the tabs
    AUTHORED(Component, categories, changeCategoryButtons, panelScroll)

    // The panels are laid out for a canvas of this height and scaled to the real one.
    static constexpr float HEIGHT = 1536;

    void Initialize(DressUpTargetBase& target);
    // The panels that contain clothes for the character in the wardrobe.
    const std::vector<Ref<DressUpCategoryBase>>& GetCategories() const { return usableCategories; }
    template <class Panel>
    std::vector<Panel*> Panels() const {
        std::vector<Panel*> found;
        for (DressUpCategoryBase* panel : usableCategories)
            if (auto* ofClass = dynamic_cast<Panel*>(panel)) found.push_back(ofClass);
        return found;
    }

    DressUpCategoryBase* GetActiveCategory() const { return activeCategory; }
    void ActivateCategory(DressUpCategoryBase& category, bool animate);
    // Takes off all items of this category.
    void RemoveCategory(DressUpCategoryType categoryType);

    // These two functions roll the tabs and the open panel into view. Call `PrepareRollOut` while the screen is still
    // black at the start of the scene, and `RollOut` afterwards.
    void PrepareRollOut();
    void RollOut();

protected:
    void OnCreate() override;

private:
    void UpdatePanelPosition();
    void RollOutActiveCategory();

    std::vector<Ref<DressUpCategoryBase>> usableCategories;
    Ref<DressUpCategoryBase> activeCategory;
    ClothesButtonsAnim buttonsAnim;
};
