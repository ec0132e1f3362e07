// One picture on the selection screen. All of them open; a lock only means that a tune may hide behind this one.
#pragma once

#include "game/core/widgets/AnimatableButton.h"

namespace Coloring {

class DrawingSelectButton : public Component {
public:
    Needed<AnimatableButton> button;
    Ref<SceneObject> adLock;  // never seen
    Ref<SceneObject> tune;    // the badge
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
