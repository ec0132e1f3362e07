// Buttons on a canvas that show as a whole that they are locked, or are not meant for this device.
#pragma once

#include "engine/ui/Button.h"

// Tints all pictures below it, not just one.
class MultipleImageButton : public Button {
public:
    AUTHORED(Button)

protected:
    void OnStateChanged(ControlState state, bool atOnce) override;
};

// Says no when somebody taps a locked panel: one whose CanvasGroup forbids its use.
class UIClickDisabled : public Component, public IPointerClickHandler {
public:
    AUTHORED(Component)
    void OnPointerClick(const PointerEvent&) override;
};

// The game was made for Android: these are always hidden, and those always there.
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
