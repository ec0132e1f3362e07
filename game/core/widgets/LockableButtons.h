// Buttons whose images are all tinted when they are locked, and objects for certain devices.
#pragma once

#include "engine/ui/Button.h"

// Tints all images below the button, not just one.
class MultipleImageButton : public Button {
public:
    AUTHORED(Button)

protected:
    void OnStateChanged(ControlState state, bool atOnce) override;
};

// Plays a sound when the player taps a locked panel, that is, one whose CanvasGroup isn't interactive.
class UIClickDisabled : public Component, public IPointerClickHandler {
public:
    AUTHORED(Component)
    void OnPointerClick(const PointerEvent&) override;
};

// The game was made for Android: `HideIfAndroid` always hides its object, and `HideIfIOS` always shows it.
class HideIfAndroid : public Component {
public:
    AUTHORED(Component)

protected:
    void OnCreate() override { Object()->Hide(); }
};

class HideIfIOS : public Component {
public:
    AUTHORED(Component)

protected:
    void OnCreate() override { Object()->Show(); }
};
