// Asks the player which of her grown pets comes along. They stand on boards of twelve, in their own clothes and in the
// order in which she got them. The choice is recorded in AnimalSelection, and who has asked changes the scene.
#pragma once

#include "game/core/flow/Singleton.h"
#include "game/pets/AnimalSelection.h"
#include "game/pets/figures/UnicornFigureUI.h"
#include "game/styling/UnicornSkinController.h"
#include "game/world/menus/UIBoardCarousel.h"

// One place on a board. Its pet stands still, and moves while it is pressed.
class UIAnimalSelectionBtn : public AnimatableButton {
public:
    Needed<UnicornFigureUI> figure;
    Needed<UnicornSkinControllerUI> skinController;
    Needed<Image> buttonImg;
    std::shared_ptr<Artwork> disabledButton, enabledButton;
    AUTHORED(AnimatableButton, figure, skinController, buttonImg, disabledButton, enabledButton)

    UnicornTypes Type() const { return type; }
    bool IsSet() const { return type != UnicornTypes::None; }
    void SetupButton(UnicornTypes pet, std::shared_ptr<SkeletonData> body);
    void ResetButton();
    void RefreshClothes() { skinController->SetSkinWithClothes(type); }

    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;

protected:
    void OnUpdate() override;

private:
    void PlayIdle();

    UnicornTypes type = UnicornTypes::None;
    std::optional<Vector3> figurePlace;  // as authored, for tall pets
    float untilNextIdle = 0;
};

class UIAnimalSelection : public Singleton<UIAnimalSelection> {
public:
    static constexpr int BUTTONS_PER_BOARD = 12;

    Needed<SceneObject> parentObj;  // shown while it is open
    Needed<UIBoardCarousel> boardCarousel;
    std::vector<std::shared_ptr<Artwork>> colors;  // the buttons get them in turn
    std::shared_ptr<SkeletonData> smallUnicorn, tallUnicorn, pegasieUnicorn;
    Needed<AnimatableButton> backBtn;
    AUTHORED(Singleton, parentObj, boardCarousel, colors, smallUnicorn, tallUnicorn, pegasieUnicorn, backBtn)

    // `onSelectComplete` comes once, when a pet was chosen, and never if the player goes back. The overlay stays open.
    static void OpenOverlay(std::function<void()> onSelectComplete);
    // As the player does with the arrow. False if it is not open.
    static bool CloseOverlay();
    void Close();

protected:
    void OnCreate() override;

private:
    void Open(std::function<void()> onSelectComplete);
    Sequence Opening();
    void SetupButtons();
    std::shared_ptr<SkeletonData> BodyOf(UnicornTypes type) const;
    void SelectAnimal(UnicornTypes type);

    std::vector<Ref<UIAnimalSelectionBtn>> buttons;  // of all boards
    std::function<void()> OnSelectComplete;
};
