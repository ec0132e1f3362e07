#include "game/core/widgets/RoomButtons.h"

#include "engine/system/Clock.h"
#include "engine/ui/Canvas.h"
#include "game/core/sound/SoundController.h"

void MachineButton::OnTouch(const TouchRef& newTouch) {
    if (!newTouch) return;
    touch = newTouch;
    clickPos = Vector2(touch->screenPos);
}
void MachineButton::SetClicked() {
    state = ButtonState::Clicked;
    touch = nullptr;
}
bool MachineButton::clicked() {
    if (state != ButtonState::Clicked) return false;
    state = ButtonState::Neutral;
    return true;
}
void MachineButton::OnUpdate() {
    if (touch && touch->WasLifted() && IsTap(clickPos, Vector2(touch->screenPos))) SetClicked();
}

void ButtonMachineStart::OnUpdate() {
    MachineButton::OnUpdate();
    if (!clicked()) return;
    SoundController::PlaySound(Sounds::ButtonClick);
    machine->TryBeginMatching();
}

void NavBtn::OnUpdate() {
    if (!touch) return;
    if (InputManager* input = InputManager::Instance())
        if (ICameraMover* camera = input->CameraMover()) camera->MovePosition(speed * Clock::DeltaTime());
    if (touch->HasEnded()) touch = nullptr;
}
