// Buttons that change completely when they are locked, and buttons for other devices.
#pragma once

#include "engine/ui/Button.h"

// Tints all images below it, not just one.
class MultipleImageButton : public Button {
public:
    AUTHORED(Button)

protected:
    void OnStateChanged(ControlState state, bool atOnce) override;
};

// Shows that a locked panel, one whose CanvasGroup is disabled, can't be used when it is tapped.
class UIClickDisabled : public Component, public IPointerClickHandler {
public:
    AUTHORED(Component)
    void OnPointerClick(const PointerEvent&) override;
};

// The game was made for Android: these objects are always hidden, the ones of the next class always shown.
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
