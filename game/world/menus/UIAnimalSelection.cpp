/*
 * Opens an overlay of pet buttons, puts the grown pets on them and reports one choice. `OnCreate`
 * collects the buttons of the carousel once; each opening refills them from the player's data,
 * sets the number of boards and then runs the `Opening` sequence. A tap leads to `SelectAnimal`,
 * which stores the pet before it calls the callback, so that the callback can already rely on the
 * selection. `Close` stops the sequence and drops the callback.
 */
#include "game/world/menus/UIAnimalSelection.h"

#include "engine/system/Clock.h"
#include "engine/system/Random.h"
#include "engine/ui/Touches.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/core/sound/SoundController.h"
#include "game/pets/AnimalData.h"

// --- The button of one pet

void UIAnimalSelectionBtn::SetupButton(UnicornTypes pet, std::shared_ptr<SkeletonData> body) {
    type = pet;
    isInteractive = true;
    buttonImg->SetPicture(enabledButton);
    // Remembered only at the first setup. Reading the position each time would add up the shift
    // below: a button reused for a second small pet would end at (-14, 40) instead of (-7, 20)
    // from its original place.
    if (!figurePlace) figurePlace = figure->Object()->LocalPosition();
    const bool isTall = AnimalData::GetUnicornCategoryFromUnicornType(pet) == UnicornCategory::Tall;
    figure->Object()->SetLocalPosition(*figurePlace + (isTall ? Vector3(0) : Vector3(-7, 20, 0)));
    figure->SetSkeleton(std::move(body), AnimalData::GetUnicornSkinNameByType(pet));
    figure->Object()->Show();
    // The animation must be started before the pause, so that the figure has a pose to hold until
    // the button is pressed.
    PlayIdle();
    figure->SetPause(true);
}

void UIAnimalSelectionBtn::ResetButton() {
    type = UnicornTypes::None;
    isInteractive = false;
    buttonImg->SetPicture(disabledButton);
    figure->Object()->Hide();
}

void UIAnimalSelectionBtn::PlayIdle() {
    constexpr float IDLE_TIMEOUT_MIN = 2, IDLE_TIMEOUT_MAX = 5;
    untilNextIdle = Random::Shared().Float(IDLE_TIMEOUT_MIN, IDLE_TIMEOUT_MAX);
    figure->PlayAnimation(Animations::SelectScreen, true);
    figure->PlayAnimation(Animations::SelectScreenFace, true);
}

void UIAnimalSelectionBtn::OnUpdate() {
    // The countdown stands still while the figure is paused, because `&&` then stops before the
    // subtraction. `PlayIdle` sets the next delay of 2 to 5 seconds.
    if (IsSet() && !figure->Pause() && (untilNextIdle -= Clock::DeltaTime()) <= 0) PlayIdle();
}

void UIAnimalSelectionBtn::OnPointerDown(const PointerEvent& event) {
    AnimatableButton::OnPointerDown(event);
    figure->SetPause(false);
}

void UIAnimalSelectionBtn::OnPointerUp(const PointerEvent& event) {
    AnimatableButton::OnPointerUp(event);
    figure->SetPause(true);
}

// --- Opening and closing

void UIAnimalSelection::OnCreate() {
    Singleton::OnCreate();
    backBtn->OnClick.Add(this, &UIAnimalSelection::Close);
    for (auto* button : boardCarousel->Object()->GetAllInChildren<UIAnimalSelectionBtn>(true)) {
        // The size is the index of this button, because the button is added only below. With three
        // colors, the fourth button gets color 3 % 3 = 0 again.
        if (!colors.empty()) button->enabledButton = colors[buttons.size() % colors.size()];
        // Reads the type at the moment of the click, because the pet on a button is assigned later
        // and can change.
        button->OnClick.Add(this, [this, button] { SelectAnimal(button->Type()); });
        buttons.emplace_back(button);
    }
}

void UIAnimalSelection::OpenOverlay(std::function<void()> onSelectComplete) {
    if (Instance()) Instance()->Open(std::move(onSelectComplete));
}

bool UIAnimalSelection::CloseOverlay() {
    if (!Instance() || !Instance()->parentObj->IsShownItself()) return false;
    SoundController::PlaySound(Sounds::ButtonClick);
    Instance()->Close();
    return true;
}

void UIAnimalSelection::Open(std::function<void()> onSelectComplete) {
    Touches::IgnoreSecondTap();
    parentObj->Show();
    SetupButtons();
    OnSelectComplete = std::move(onSelectComplete);
    // Ends an `Opening` that may still be running, so that two of them don't animate the same
    // boards.
    StopSequences();
    Start(Opening());
}

Sequence UIAnimalSelection::Opening() {
    constexpr float STEP = 0.2f;
    backBtn->Disable();
    backBtn->Hide(0);
    // A scale tween left over from an earlier opening would overwrite the 0 set below.
    Tween::Cancel(boardCarousel->Object());
    boardCarousel->Object()->SetLocalScale(0);
    SoundController::PlaySound(Sounds::PopupAppear);
    Tween::Scale(boardCarousel->Object(), 1, STEP, {.ease = Ease::OutBack});
    co_await STEP;
    backBtn->Show(STEP);
    backBtn->Enable();
}

void UIAnimalSelection::Close() {
    StopSequences();
    backBtn->Disable();
    Touches::IgnoreSecondTap();
    parentObj->Hide();
    OnSelectComplete = {};
}

// --- Filling the boards

// A pet stays on the same button until the scene is left. New pets get the first free buttons.
void UIAnimalSelection::SetupButtons() {
    const std::vector<UnicornTypes> pets = PlayerDataManager::GetAdultUnicorns(true);
    // Frees the buttons of pets that are no longer in the list before new pets look for a place.
    // Empty buttons are reset too, which gives them their disabled picture.
    for (const auto& button : buttons)
        if (std::ranges::count(pets, button->Type()) == 0) button->ResetButton();
    const auto buttonOf = [this](UnicornTypes type) {
        const auto found = std::ranges::find(buttons, type, [](const auto& button) { return button->Type(); });
        return found == buttons.end() ? nullptr : found->Get();
    };
    // The free button is looked up again for each pet, because the previous pet may have taken it.
    // Pets that already have a button are skipped, and pets left over when all buttons are taken
    // aren't shown.
    for (const UnicornTypes pet : pets)
        if (auto* free = buttonOf(UnicornTypes::None); free && !buttonOf(pet)) free->SetupButton(pet, BodyOf(pet));

    int boards = 0;
    for (int i = 0; i < std::ssize(buttons); i++) {
        if (!buttons[i]->IsSet()) continue;
        buttons[i]->RefreshClothes();  // a machine in the room may have changed the pet's clothes
        // Ends as the board of the last used button, so gaps before it don't matter: index 11
        // gives 11 / 12 + 1 = 1 board, index 12 gives 2.
        boards = i / BUTTONS_PER_BOARD + 1;
    }
    boardCarousel->SetBoardCount(boards);
}

std::shared_ptr<SkeletonData> UIAnimalSelection::BodyOf(UnicornTypes type) const {
    const UnicornCategory category = AnimalData::GetUnicornCategoryFromUnicornType(type);
    return category == UnicornCategory::Tall     ? tallUnicorn
           : category == UnicornCategory::Flying ? pegasieUnicorn
                                                 : smallUnicorn;
}

// Only the first choice counts, even if the player taps another pet while the screen fades out.
void UIAnimalSelection::SelectAnimal(UnicornTypes type) {
    if (type == UnicornTypes::None || !OnSelectComplete) return;
    AnimalSelection::SetSelectedAnimal({type, AnimalData::GetUnicornCategoryFromUnicornType(type)});
    // The member is emptied before the call, so a `Close` from within the callback doesn't destroy
    // the function that is running.
    std::exchange(OnSelectComplete, {})();
}
