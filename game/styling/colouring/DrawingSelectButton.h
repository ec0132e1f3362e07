// The button for a picture on the selection screen.
#pragma once

#include "game/core/widgets/AnimatableButton.h"

namespace Coloring {

class DrawingSelectButton : public Component {
public:
    Needed<AnimatableButton> button;
    Ref<SceneObject> adLock;  // despite its name, an invisible mark: a note of music can appear on this button
    Ref<SceneObject> tune;    // a note of music that the player can collect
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
