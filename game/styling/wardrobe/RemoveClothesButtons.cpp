/*
 * Takes clothes off the pet or the fairy girl and keeps the buttons for this in step with what is
 * worn. A panel's button raises OnItemRemoved after each removal. The button for everything
 * listens to that event and to the selection of items, so it learns of changes without checking
 * the character every frame. Both buttons need Initialize first, which gives them their character.
 */
#include "game/styling/wardrobe/RemoveClothesButtons.h"

#include "engine/scene/Tween.h"
#include "engine/system/Log.h"
#include "game/core/sound/SoundController.h"
#include "game/styling/wardrobe/DressUpCategories.h"

void RemoveClothesButton::Initialize(DressUpTargetBase& character, DressUpCategoryType category, bool activeOnInit) {
    target = &character;
    categoryType = category;
    Activate(activeOnInit);
}

void RemoveClothesButton::OnPointerClick(const PointerEvent& event) {
    DressUpAnimatedButton::OnPointerClick(event);
    if (!target) return Log::Error("No skin controller found");
    // Take the items off before raising the event, because its listener asks ContainsClothesCheck
    // whether anything is still worn.
    RemoveItemsFromTarget();
    Activate(true);
    OnItemRemoved();
}

// --- The button that takes everything off

void RemoveAllClothesButton::Initialize(DressUpTargetBase& character, std::vector<Ref<DressUpCategoryBase>> all) {
    target = &character;
    panels = std::move(all);
    for (DressUpCategoryBase* panel : panels) {
        for (ClothesItemButton* button : panel->GetClothesButtons())
            button->OnItemSelected.Add(this, [this](ClothesItemButton&) {
                if (!onScreen) ShowButton(true);
            });
        panel->removeItemButton->OnItemRemoved.Add(this, [this] {
            if (onScreen && !target->ContainsClothesCheck()) ShowButton(false);
        });
    }
    onScreen = target->ContainsClothesCheck();
    // Set the scale at once, without a tween, so that the player doesn't see the button shrink
    // when the wardrobe opens.
    if (!onScreen) Object()->SetLocalScale(0);
}

void RemoveAllClothesButton::OnClick() {
    SoundController::PlaySound(Sounds::ButtonClick);
    target->TakeOffEverything();
    for (DressUpCategoryBase* panel : panels) panel->Highlight(nullptr);
    ShowButton(false);
}

void RemoveAllClothesButton::ShowButton(bool command) {
    if (command == onScreen)
        return Log::Info(std::string("Button already on the screen ") + (command ? "True" : "False"));
    onScreen = command;
    // An item put on within half a second of the tap starts a second tween; without the cancel,
    // both would change the scale.
    Tween::Cancel(scaleTweenId);
    scaleTweenId = Tween::Scale(Object(), command ? 1 : 0, 0.5f, {.ease = command ? Ease::OutBounce : Ease::InBounce});
}
