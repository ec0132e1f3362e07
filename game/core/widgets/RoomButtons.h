// Buttons that are objects in the room, not on a canvas.
#pragma once

#include "engine/ui/Button.h"
#include "game/core/touch/ITappable.h"

enum class ButtonState { Neutral, Clicked, Canceled };

class MachineButton : public Component, public ITappable {
public:
    AUTHORED(Component)

    virtual void SetClicked() { state = ButtonState::Clicked; }
    // Returns true once for each click.
    bool clicked();

protected:
    void OnTap() override { SetClicked(); }
    // Forgets a click that came in the same frame, else it would take effect when the button is switched on again.
    void OnDisable() override { state = ButtonState::Neutral; }

    ButtonState state = ButtonState::Neutral;
};

// A machine that makes an egg from two matching pets. `ButtonMachineStart` starts it.
class IMatchingMachine {
public:
    // Starts to make an egg from the two pets in the machine, if they match.
    virtual void TryBeginMatching() = 0;

protected:
    ~IMatchingMachine() = default;
};

class ButtonMachineStart : public MachineButton {
public:
    Ref<IMatchingMachine> machine;
    AUTHORED(MachineButton, machine)

protected:
    void OnUpdate() override;
};

// A button that scrolls the room while the player holds it.
class NavBtn : public Component, public ITouchable {
public:
    float speed = 0;  // units per second; negative: to the left
    AUTHORED(Component, speed)

    void OnTouch(const TouchRef& touch) override { this->touch = touch; }

protected:
    void OnUpdate() override;

private:
    TouchRef touch;
};
