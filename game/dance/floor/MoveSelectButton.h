// A move or formation in a menu of the dance floor. A tap selects it, the next tap unselects it.
#pragma once

#include "engine/ui/Button.h"

namespace Disco {

class MoveSelectButton : public Component {
public:
    Needed<Button> button;
    Needed<Image> imgBorder, imgMove;
    std::shared_ptr<Artwork> unselectedBorder, selectedBorder;
    Color unselectedMove, selectedMove, notifyColor;
    AUTHORED(Component, button, imgBorder, imgMove, unselectedBorder, selectedBorder, unselectedMove, selectedMove,
             notifyColor)

    // `callback` is called on each tap, after the button has changed its appearance.
    void Init(std::shared_ptr<Artwork> moveSprite, std::function<void()> callback);
    void Click();
    void Select() { SetSelected(true); }
    void Unselect() { SetSelected(false); }
    bool IsSelected() const { return isSelected; }
    // Shakes the button as a hint, then calls back. If the player taps the button before that, the shaking ends and
    // `callback` is never called.
    void Notify(std::function<void()> callback);

protected:
    void OnCreate() override { button->OnClick.Add(this, &MoveSelectButton::Click); }

private:
    void SetSelected(bool selected);
    void CancelTween();
    Sequence Shaking(std::function<void()> callback);

    std::function<void()> onClick;
    bool isSelected = false;
};

}  // namespace Disco
