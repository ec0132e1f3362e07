/*
 * Turns taps and held touches on room objects into actions during the next update.
 */
#include "game/core/widgets/RoomButtons.h"

#include "engine/system/Clock.h"
#include "engine/ui/Canvas.h"
#include "game/core/sound/SoundController.h"

bool MachineButton::clicked() {
    if (state != ButtonState::Clicked) return false;
    // Resetting the state here makes one tap start the machine only once.
    state = ButtonState::Neutral;
    return true;
}

void ButtonMachineStart::OnUpdate() {
    if (!clicked()) return;
    SoundController::PlaySound(Sounds::ButtonClick);
    machine->TryBeginMatching();
}

void NavBtn::OnUpdate() {
    if (!touch) return;
    if (InputManager* input = InputManager::Instance())
        if (ICameraMover* camera = input->CameraMover()) camera->MovePosition(speed * Clock::DeltaTime());
    // Checked after moving, so the frame in which the touch ends still scrolls.
    if (touch->HasEnded()) touch = nullptr;
}
