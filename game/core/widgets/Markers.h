// Small marks on buttons and items: for something new, or something that the player hasn't tried yet.
#pragma once

#include "engine/scene/SceneObject.h"
#include "game/core/touch/Touchable.h"

// Appears on a button that leads to something new, and pulses until it is hidden.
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

// Marks a feature until the player has used it for the first time.
class OneTimeHighlight : public Component {
public:
    std::string key;  // key in the saved game, set to true when the player has used the marked feature
    AUTHORED(Component, key)

    void RemoveHighlight();
    OPERATIONS(RemoveHighlight)

protected:
    void OnEnable() override;
};

class UnlockableItem : public Touchable {
public:
    Ref<SceneObject> collideable;  // the object that the player must tap
    AUTHORED(Touchable, collideable)

    // Must be called every frame. Calls `OnTouchEnd` if the player has tapped the item.
    void CheckForTouchEnd();
    bool HasSwipedOnItem() const;

private:
    static constexpr float SWIPE_DELTA = 30;  // in pixels; a touch that moves farther is a swipe, not a tap
};

// An empty component on a panel, so that other components can find the panel.
class PanelSelector : public Component {
public:
    AUTHORED(Component)
};
