/*
 * Keeps one wardrobe panel open at a time and highlights its tab. `Initialize` first collects the
 * panels that have items for the character, and opening, rolling out and removing go through that
 * list or the open panel. A tab calls its panel, and the controller answers the panel's
 * `OnCategoryActivated` event. A panel opened by the player for the first time rolls down; later
 * its buttons pop up in turn.
 */
#include "game/styling/wardrobe/DressUpCategoriesController.h"

#include "engine/draw/Screen.h"
#include "engine/scene/Tween.h"
#include "engine/system/Log.h"
#include "engine/ui/Canvas.h"
#include "game/core/save/PlayerDataManager.h"

// Distance of the panels from the centre of the screen: MIN_POS at 4:3, MAX_POS on the widest screens.
static constexpr float MIN_POS = 465, MAX_POS = 1100;

// `OnPointerClick` uses `categoryToActivate` without a check, so a tab without a panel is hidden
// here.
void ChangeCategoryButton::OnStart() {
    if (categoryToActivate) return;
    Log::Error("Category to activate not found");
    Object()->Hide();
}

void ChangeCategoryButton::ShowAsSelected(bool selected) {
    icons.iconRenderer->SetPicture(selected ? icons.selected : icons.notSelected);
}

void ChangeCategoryButton::OnPointerClick(const PointerEvent& event) {
    DressUpAnimatedButton::OnPointerClick(event);
    categoryToActivate->ActivateCategory(true);
}

// --- Showing a panel's buttons one after the other

void ClothesButtonsAnim::ShowAnimation(const DressUpCategoryBase& category) {
    // Ends the previous chain first. Otherwise its next step would go on with an old index in the
    // new list.
    StopAnimation();
    clothesButtons = category.GetClothesButtons();
    for (ClothesItemButton* button : clothesButtons) button->Object()->SetLocalScale(0);
    ShowButton(0);
}

// Each tween starts the next one when it ends, so `animID` is the only tween to cancel. An empty
// list ends at once.
void ClothesButtonsAnim::ShowButton(size_t buttonIndex) {
    if (buttonIndex == clothesButtons.size()) return;
    animID = Tween::Scale(clothesButtons[buttonIndex]->Object(), 1, 0.2f,
                          {.ease = Ease::OutBack, .then = [this, buttonIndex] { ShowButton(buttonIndex + 1); }});
}

void ClothesButtonsAnim::StopAnimation() {
    Tween::Cancel(animID);
}

// --- The panels

void DressUpCategoriesController::OnCreate() {
    UpdatePanelPosition();
    Canvas::OnResized->Add(this, &DressUpCategoriesController::UpdatePanelPosition);
}

void DressUpCategoriesController::UpdatePanelPosition() {
    const float aspect = Screen::Aspect();
    // At 4:3 this gives 465. The factor changes at 2.34, where x goes from about 816 to about 953;
    // at 2.7 it is 1100.
    const float x = aspect <= 2.34f ? aspect * MIN_POS / 1.333f : aspect * MAX_POS / 2.7f;
    // The canvas has a fixed width, so WIDTH / aspect is its height. The aspect cancels out in `x
    // * scale`, so the position only differs between the two cases above.
    const float scale = Canvas::WIDTH / aspect / HEIGHT;
    auto& column = *Get<Rectangle>();
    column.SetAnchoredPosition({x * scale, column.AnchoredPosition().y});
    Object()->SetLocalScale(scale);
}

void DressUpCategoriesController::Initialize(DressUpTargetBase& target) {
    if (categories.empty()) return Log::Error("Categories not found");
    // The loop uses one index for both lists, so there must be a tab for each panel.
    if (changeCategoryButtons.size() < categories.size()) return Log::Error("Change category button not found");
    for (size_t i = 0; i < categories.size(); i++) {
        DressUpCategoryBase& panel = *categories[i];
        if (!panel.Initialize(target, *this)) {
            panel.Object()->Hide();
            changeCategoryButtons[i]->Object()->Hide();
            continue;
        }
        panel.OnCategoryActivated.Add(this, [this](DressUpCategoryBase& opened) { ActivateCategory(opened, true); });
        usableCategories.push_back(&panel);
    }
    // Opens without animation because `RollOut` animates this panel once the scene is visible.
    if (!usableCategories.empty()) ActivateCategory(*usableCategories.front(), false);
}

void DressUpCategoriesController::ActivateCategory(DressUpCategoryBase& category, bool animate) {
    if (activeCategory == &category) return;
    // Set before the panels are called: if one raises `OnCategoryActivated` meanwhile, the nested
    // call stops at the check above.
    activeCategory = &category;
    for (DressUpCategoryBase* panel : usableCategories) panel->ActivateCategory(panel == &category);
    for (ChangeCategoryButton* tab : changeCategoryButtons) tab->ShowAsSelected(tab->categoryToActivate == &category);
    if (!animate) return;
    if (PlayerDataManager::IsDressUpCategoryRolledOut(category.category)) return buttonsAnim.ShowAnimation(category);
    category.panelScroll->PrepareRollOut();
    RollOutActiveCategory();
}

void DressUpCategoriesController::RemoveCategory(DressUpCategoryType categoryType) {
    for (DressUpCategoryBase* panel : usableCategories)
        if (panel->category == categoryType) return panel->SetAsRemoved();
}

void DressUpCategoriesController::PrepareRollOut() {
    panelScroll->PrepareRollOut();
    if (activeCategory) activeCategory->panelScroll->PrepareRollOut();
}

void DressUpCategoriesController::RollOut() {
    panelScroll->RollOut();
    if (activeCategory) RollOutActiveCategory();
}

// Needs an open panel; both callers make sure of that. Saving the category here makes later
// openings use the button animation instead.
void DressUpCategoriesController::RollOutActiveCategory() {
    activeCategory->panelScroll->RollOut();
    PlayerDataManager::RolledOutDressUpCategory(activeCategory->category);
}
