// The buttons that take clothes off: one in each panel, and one for everything.
#pragma once

#include "game/styling/wardrobe/ClothesItemButtons.h"

class DressUpCategoryBase;

class RemoveClothesButton : public DressUpAnimatedButton {
public:
    Needed<SceneObject> buttonActiveOverlay;  // shown while the character wears no item of this panel
    AUTHORED(DressUpAnimatedButton, buttonActiveOverlay)

    void Initialize(DressUpTargetBase& target, DressUpCategoryType categoryType, bool activeOnInit);
    bool IsActive() const { return buttonActiveOverlay->IsShownItself(); }
    void Activate(bool active) { buttonActiveOverlay->SetShown(active); }
    void RemoveItemsFromTarget() { target->TakeOff(categoryType); }
    Event<> OnItemRemoved;

    void OnPointerClick(const PointerEvent& event) override;

private:
    Ref<DressUpTargetBase> target;
    DressUpCategoryType categoryType = DressUpCategoryType::None;
};

// The button that takes everything off. It disappears after a tap, and returns when the next item is put on.
class RemoveAllClothesButton : public Component {
public:
    AUTHORED(Component)

    void Initialize(DressUpTargetBase& target, std::vector<Ref<DressUpCategoryBase>> panels);
    void ShowButton(bool command);
    bool IsOnScreen() const { return onScreen; }
    void OnClick();
    OPERATIONS(OnClick)

private:
    Ref<DressUpTargetBase> target;
    std::vector<Ref<DressUpCategoryBase>> panels;
    bool onScreen = true;
    int scaleTweenId = -1;
};
