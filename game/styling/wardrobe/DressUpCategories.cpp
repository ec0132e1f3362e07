/*
 * Fills the panels of the wardrobe with buttons and keeps highlights, worn clothes and unlocked
 * items in step. `Initialize` calls the panel's own `MakeButtons`, which picks catalogue entries
 * for the target and creates buttons with `AddButton`. Their events lead to the virtual methods
 * `OnItemSelected` and `OnItemUnlocked`. The item panels and the panel of sets reach each other
 * through the controller: a change of one item can start or end the highlight of a set, and
 * choosing a set moves the highlights in the item panels.
 */
#include "game/styling/wardrobe/DressUpCategories.h"

#include "engine/system/Log.h"
#include "game/styling/DressUpDatabase.h"
#include "game/styling/wardrobe/DressUpCategoriesController.h"

// Returns false if the panel has no buttons, for example because there is no catalogue or the
// target is of another kind.
bool DressUpCategoryBase::Initialize(DressUpTargetBase& target, DressUpCategoriesController& categoriesController) {
    controller = &categoriesController;
    if (const DressUpDatabase* catalogue = DressUpDatabase::Instance()) MakeButtons(*catalogue, target);
    // Must follow `MakeButtons`, since it depends on whether one of the new buttons is
    // highlighted. With no buttons at all, the value is true.
    removeItemButton->Initialize(target, category, std::ranges::none_of(clothesButtons, &ClothesItemButton::IsActive));
    // Taking an item off is handled as the selection of null, so it follows the same path as a
    // choice.
    removeItemButton->OnItemRemoved.Add(this, [this] { OnItemSelected(nullptr); });
    return !clothesButtons.empty();
}

// Copies the template, connects the copy's events and adds it to the list. The caller must
// initialize the returned button before `ButtonOf` is used, because the button has no item until
// then.
template <class Button>
Button& DressUpCategoryBase::AddButton() {
    auto* button = buttonTemplate->Copy(clothesButtonsParent)->Get<Button>();
    if (!button)
        throw ContentError(Object()->Path() + ": \"buttonTemplate\" needs the component " +
                           std::string(NameOfClass<Button>()));
    button->OnItemSelected.Add(this, [this](ClothesItemButton& selected) { OnItemSelected(&selected); });
    button->OnItemUnlocked.Add(this, &DressUpCategoryBase::OnItemUnlocked);
    clothesButtons.push_back(button);
    return *button;
}

ClothesItemButton* DressUpCategoryBase::ButtonOf(std::string_view itemName) const {
    for (ClothesItemButton* button : clothesButtons)
        if (button->Item().ItemName() == itemName) return button;
    return nullptr;
}

void DressUpCategoryBase::ActivateCategory(bool activate) {
    Object()->SetShown(activate);
    // `std::exchange` stores the new state and returns the old one. A call that changes nothing
    // therefore leaves the scroll position alone and raises no event.
    if (activate == std::exchange(active, activate)) return;
    panelScroll->ResetScroll();
    panelScroll->ScrollAllowed(active);
    if (active) OnCategoryActivated(*this);
}

// Changes only the display: nothing is put on or taken off. With null, all items lose their
// highlight and the remove button gets it.
void DressUpCategoryBase::Highlight(const ClothesItemButton* selected) {
    for (ClothesItemButton* button : clothesButtons) button->Activate(button == selected);
    removeItemButton->Activate(!selected);
}

void DressUpCategoryBase::SetAsRemoved() {
    removeItemButton->RemoveItemsFromTarget();
    Highlight(nullptr);
}

void DressUpCategoryBase::OnItemSelected(ClothesItemButton* selectedButton) {
    // Old items must go before the new one is applied, or the new one would be removed with them.
    if (removeBeforeApplying) removeItemButton->RemoveItemsFromTarget();
    Highlight(selectedButton);
    if (!selectedButton) return;
    selectedButton->ApplyOnTarget(category);
    // Only the open panel clears the other categories.
    if (!active) return;
    for (const DressUpCategoryType other : catsToRemove) controller->RemoveCategory(other);
}

// Saves the purchase before anything else, so that it isn't lost if a later step fails.
void DressUpCategoryBase::OnItemUnlocked(ClothesItemButton& unlockedButton) {
    if (!active) Log::Warning("Category not active");
    const std::string_view name = unlockedButton.Item().ItemName();
    // An item that was already unlocked stops here, so `OnNewItemUnlocked` isn't raised for it.
    if (!DressUpDatabase::Unlock(category, name))
        return Log::Error("Button item name already unlocked: " + std::string(name));
    OnNewItemUnlocked(unlockedButton);
}

// --- Single items

void DressUpCategory::MakeButtons(const DressUpDatabase& catalogue, DressUpTargetBase& target) {
    auto* unicorn = dynamic_cast<DressUpUnicorn*>(&target);
    if (!unicorn) return;
    // Seasonal items come first, so that they are visible without scrolling.
    for (const auto* list : {&catalogue.christmasDressUps, &catalogue.defaultDressUps})
        for (const DressUpData& data : *list) {
            // Compares addresses: if several entries share one `dressUpItem`, only the one that
            // `Find` returns gets a button. The loop must therefore use references, since a copy
            // would have another address.
            const bool isOffered = DressUpDatabase::Find(data.dressUpItem) == &data;
            if (!isOffered || GetCategoryFromItemType(data.category) != category) continue;
            auto& button = AddButton<ClothesSingleItemButton>();
            button.InitializeUnicorn(data, DressUpDatabase::IsUnlocked(category, data), *unicorn);
            // By the time this runs, the pet wears the item, so the sets are compared with its new
            // clothes.
            button.OnSelected.Add(this, [this](const DressUpData& chosen) { TrySelectSet(&chosen); });
        }
}

void DressUpCategory::OnItemSelected(ClothesItemButton* selectedButton) {
    DressUpCategoryBase::OnItemSelected(selectedButton);
    // Only removal is reported here. A chosen item reaches the sets through the button's
    // `OnSelected`.
    if (!selectedButton) TrySelectSet(nullptr);
}

void DressUpCategory::SetAsRemoved() {
    DressUpCategoryBase::SetAsRemoved();
    TrySelectSet(nullptr);
}

void DressUpCategory::TrySelectSet(const DressUpData* data) {
    // Uses the first panel of sets, and does nothing if there is none.
    if (const auto sets = controller->Panels<DressUpCategorySets>(); !sets.empty()) sets.front()->TrySelectSet(data);
}

// --- Sets

void DressUpCategorySets::MakeButtons(const DressUpDatabase& catalogue, DressUpTargetBase& target) {
    auto* unicorn = dynamic_cast<DressUpUnicorn*>(&target);
    if (!unicorn) return;
    for (const DressUpSetData& set : catalogue.sets) {
        auto& button = AddButton<ClothesSetButton>();
        button.Initialize(set, DressUpDatabase::IsUnlocked(category, set), *unicorn);
        button.OnSetSelected.Add(this, &DressUpCategorySets::OnSetSelected);
        setButtons.push_back(&button);
    }
}

// Highlights in each item panel the first piece of the set that has a button there. If a panel has
// none, its remove button is highlighted instead.
void DressUpCategorySets::OnSetSelected(const DressUpSetData& set) {
    for (DressUpCategory* panel : controller->Panels<DressUpCategory>()) {
        const ClothesItemButton* ofSet = nullptr;
        for (const DressUpData& item : set.dressUpItems)
            if (!ofSet) ofSet = panel->ButtonOf(item.ItemName());
        panel->Highlight(ofSet);
    }
}

void DressUpCategorySets::OnItemSelected(ClothesItemButton* selectedButton) {
    // Without a set, no item stays highlighted in the other panels either.
    if (!selectedButton)
        for (DressUpCategory* panel : controller->Panels<DressUpCategory>()) panel->Highlight(nullptr);
    DressUpCategoryBase::OnItemSelected(selectedButton);
}

// Buying a set also buys its items. Otherwise the pet would lose them at the next start of the game.
void DressUpCategorySets::OnItemUnlocked(ClothesItemButton& unlockedButton) {
    // The cast is valid because `MakeButtons` gives this panel only buttons of this class.
    for (const DressUpData& item : static_cast<ClothesSetButton&>(unlockedButton).Data().dressUpItems) {
        // The result is ignored, since the player may already own single pieces of the set.
        DressUpDatabase::Unlock(GetCategoryFromItemType(item.category), item.ItemName());
        for (DressUpCategory* panel : controller->Panels<DressUpCategory>())
            if (ClothesItemButton* button = panel->ButtonOf(item.ItemName())) button->Open();
    }
    DressUpCategoryBase::OnItemUnlocked(unlockedButton);
}

// Updates the highlight of the button for a set of clothes. `chosen` is the item that the pet has just put on, or null
// if the pet has taken something off. Returns true if this set is highlighted and the caller must remove the highlight
// from all following sets.
static bool UpdateSetButton(ClothesSetButton& button, const DressUpData* chosen) {
    if (!chosen) {
        // Taking something off can end a highlight but never start one.
        button.Activate(button.IsActive() && button.IsAppliedOnTarget());
        return button.IsActive();
    }
    const std::vector<DressUpData>& items = button.Data().dressUpItems;
    const auto ofSameKind = std::ranges::find(items, chosen->category, &DressUpData::category);
    // An item of a kind that the set lacks changes nothing: shoes leave a set of shirt and skirt
    // as it was.
    if (ofSameKind == items.end()) return button.IsActive();
    if (button.IsActive() && ofSameKind->dressUpItem == chosen->dressUpItem) return false;
    // A set that is still locked isn't highlighted, even if the pet wears all its pieces.
    button.Activate(!button.IsLocked() && button.IsAppliedOnTarget());
    return button.IsActive();
}

// Goes through the sets in catalogue order. After the first one for which `UpdateSetButton`
// returns true, the rest lose their highlight without being tested.
void DressUpCategorySets::TrySelectSet(const DressUpData* data) {
    bool isSetHighlighted = false;
    for (ClothesSetButton* button : setButtons) {
        if (isSetHighlighted)
            button->Activate(false);
        else
            isSetHighlighted = UpdateSetButton(*button, data);
    }
    // Comes after the loop, because it depends on the final state of all set buttons.
    removeItemButton->Activate(std::ranges::none_of(setButtons, &ClothesSetButton::IsActive));
}

// --- Hairstyles, and the fairy girl's clothes

void DressUpCategoryHairstyles::MakeButtons(const DressUpDatabase& catalogue, DressUpTargetBase& target) {
    auto* unicorn = dynamic_cast<DressUpUnicorn*>(&target);
    if (!unicorn) return;
    // The pet's own hair needs no button, since the remove button restores it.
    for (const DressUpHairstyleData& data : catalogue.hairstyles)
        if (data.hairstyle != Hairstyle::Default)
            AddButton<HairstyleButton>().Initialize(data, DressUpDatabase::IsUnlocked(category, data), *unicorn);
}

// Adds no listener for `OnSelected`, so these items have no effect on the highlights of sets.
void DressUpCategoryFairyGirl::MakeButtons(const DressUpDatabase& catalogue, DressUpTargetBase& target) {
    auto* fairy = dynamic_cast<DressUpFairyGirl*>(&target);
    if (!fairy) return;
    for (const DressUpDataFairyGirl& data : catalogue.defaultDressUpFairy)
        if (GetCategoryFromItemType(data.category) == category)
            AddButton<ClothesSingleItemButton>().InitializeFairyGirl(data, *fairy);
}
