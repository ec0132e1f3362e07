// Lets the player select a grown pet for an activity. The pets are shown on boards of twelve, with their clothes and in
// the order in which the player got them. The choice is stored in `AnimalSelection`; the caller then changes the scene.
#pragma once

#include "game/core/flow/Singleton.h"
#include "game/pets/AnimalSelection.h"
#include "game/pets/figures/UnicornFigureUI.h"
#include "game/styling/UnicornSkinController.h"
#include "game/world/menus/UIBoardCarousel.h"

// The button of one pet. The pet is animated only while the button is pressed.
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
    std::optional<Vector3> figurePlace;  // the figure's original position, which fits tall pets; other pets are shifted
    float untilNextIdle = 0;
};

class UIAnimalSelection : public Singleton<UIAnimalSelection> {
public:
    static constexpr int BUTTONS_PER_BOARD = 12;

    Needed<SceneObject> parentObj;  // parent of the whole selection; hidden while it is closed
    Needed<UIBoardCarousel> boardCarousel;
    std::vector<std::shared_ptr<Artwork>> colors;  // images of the buttons, used in turn
    std::shared_ptr<SkeletonData> smallUnicorn, tallUnicorn, pegasieUnicorn;
    Needed<AnimatableButton> backBtn;
    AUTHORED(Singleton, parentObj, boardCarousel, colors, smallUnicorn, tallUnicorn, pegasieUnicorn, backBtn)

    // `onSelectComplete` is called once, when the player selects a pet; it isn't called if the player goes back. After
    // a choice the selection stays open, because the caller changes the scene.
    static void OpenOverlay(std::function<void()> onSelectComplete);
    // Closes the selection, like the back arrow. Returns false if the selection wasn't open.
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

    std::vector<Ref<UIAnimalSelectionBtn>> buttons;  // the buttons on all pages of the selection
    std::function<void()> OnSelectComplete;
};
