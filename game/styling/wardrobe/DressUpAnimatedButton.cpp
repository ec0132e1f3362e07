#include "game/styling/wardrobe/DressUpAnimatedButton.h"

#include "game/core/sound/SoundController.h"

void DressUpAnimatedButton::OnPointerClick(const PointerEvent&) {
    SoundController::PlaySound(sfx);
}

void HoldButton::OnUpdate() {
    if (clicked) WhilePointerDown();
}
