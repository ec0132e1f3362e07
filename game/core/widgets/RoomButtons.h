// Buttons in the room itself instead of on a canvas.
#pragma once

#include "engine/ui/Button.h"
#include "game/core/touch/InputManager.h"

enum class ButtonState { Neutral, Clicked, Canceled };

// A button in the room, pressed by the game's own touches.
class MachineButton : public Component, public ITouchable, public IScrollsRoom {
public:
    AUTHORED(Component)

    void OnTouch(const TouchRef& touch) override;
    virtual void SetClicked();
    // True once for each click.
    bool clicked();

protected:
    void OnUpdate() override;

    ButtonState state = ButtonState::Neutral;

private:
    TouchRef touch;
    Vector2 clickPos{0};
};

// What the start button asks of its machine.
class IMatchingMachine {
public:
    // Does nothing while it is busy or not ready.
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

// Scrolls the room for as long as it is held.
class NavBtn : public Component, public ITouchable {
public:
    float speed = 0;  // units a second; below 0 to the left
    AUTHORED(Component, speed)

    void OnTouch(const TouchRef& touch) override { this->touch = touch; }

protected:
    void OnUpdate() override;

private:
    TouchRef touch;
};
