// Buttons and panels that can be locked, and objects that are only visible on certain devices.
#pragma once

#include "engine/ui/Button.h"

// A button that tints all its images when it is pressed or disabled. An ordinary button tints only one image.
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

// The game is made for Android, so `HideIfAndroid` always hides its object, and `HideIfIOS` always shows it.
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
