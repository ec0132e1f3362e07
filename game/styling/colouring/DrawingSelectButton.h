// The button for a picture on the selection screen. All pictures can be opened. `adLock` only marks the pictures behind
// which a tune may be hidden.
#pragma once

#include "game/core/widgets/AnimatableButton.h"

namespace Coloring {

class DrawingSelectButton : public Component {
public:
    Needed<AnimatableButton> button;
    Ref<SceneObject> adLock;  // always hidden
    Ref<SceneObject> tune;    // the badge for a hidden tune
    AUTHORED(Component, button, adLock, tune)

    Event<int> OnDrawingOpen;

    void Init(int index, bool hasTune);
    bool IsLockedByDefault() const { return bool(adLock); }

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    int index = 0;
};

}  // namespace Coloring
