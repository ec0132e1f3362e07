// Small signs on buttons and items: something new is here, something was not tried yet.
#pragma once

#include "engine/scene/SceneObject.h"
#include "game/core/touch/Touchable.h"

// Pops up on a button behind which something is new, and pulses until it is hidden.
class ExclamationMark : public Component {
public:
    bool autoShow = false;
    AUTHORED(Component, autoShow)

    void Appear();
    void Hide(float delay = 0);
    bool IsShowing() const { return isShowing; }
    OPERATIONS(Appear, Hide)

protected:
    void OnCreate() override;

private:
    void Pulsate();

    static constexpr float APPEAR_TIME = 0.5f, PULSATE_SPEED = 2, PULSATE_SIZE_MULTIPLIER = 0.8f;
    bool isShowing = false;
};

// Stays until the player has used once what it points at, and never comes back on this device.
class OneTimeHighlight : public Component {
public:
    std::string key;  // 1 in the saved data once it was used
    AUTHORED(Component, key)

    void RemoveHighlight();
    OPERATIONS(RemoveHighlight)

protected:
    void OnEnable() override;
};

// Tells a tap on an item from a swipe that begins on it.
class UnlockableItem : public Touchable {
public:
    Ref<SceneObject> collideable;  // the object with the touch shape
    AUTHORED(Touchable, collideable)

    // For its owner, every frame.
    void CheckForTouchEnd();
    bool HasSwipedOnItem() const;

private:
    static constexpr float SWIPE_DELTA = 30;  // pixels
};

// Marks a panel that others look for.
class PanelSelector : public Component {
public:
    AUTHORED(Component)
};
