/*
 * Adds sounds to the wardrobe's buttons, and lets a held button raise an event in each frame.
 */
#include "game/styling/wardrobe/DressUpAnimatedButton.h"

#include "game/core/sound/SoundController.h"

void DressUpAnimatedButton::OnPointerClick(const PointerEvent&) {
    SoundController::PlaySound(sfx);
}

void HoldButton::OnPointerDown(const PointerEvent& finger) {
    DressUpPressable::OnPointerDown(finger);
    SoundController::PlaySound(Sounds::ClickAndScroll);
}

void HoldButton::OnUpdate() {
    if (clicked) WhilePointerDown();
}
