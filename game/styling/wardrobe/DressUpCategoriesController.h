// The column beside the mirror: one panel at a time, and a tab for each. Panels that have nothing for the character are
// left out with their tabs: hers for a pet, and the hats outside their season.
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

// The buttons of a panel pop in, one after the other.
class ClothesButtonsAnim {
public:
    void ShowAnimation(const DressUpCategoryBase& category);
    void StopAnimation();  // the rest stay as they are

private:
    void ShowButton(size_t buttonIndex);

    std::vector<Ref<ClothesItemButton>> clothesButtons;
    int animID = -1;
};

class DressUpCategoriesController : public Component {
public:
    std::vector<Ref<DressUpCategoryBase>> categories;
    std::vector<Ref<ChangeCategoryButton>> changeCategoryButtons;  // in the same order
    Needed<DressUpPanelScroll> panelScroll;                        // of the tabs
    AUTHORED(Component, categories, changeCategoryButtons, panelScroll)

    // The column is laid out for a screen of this height, and scaled to the real one.
    static constexpr float HEIGHT = 1536;

    void Initialize(DressUpTargetBase& target);
    // Those that the character has; and of them, those of one class.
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
    // The character takes off what that panel has given her.
    void RemoveCategory(DressUpCategoryType categoryType);

    // At the start of the scene: behind the curtain, and when that is open.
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
