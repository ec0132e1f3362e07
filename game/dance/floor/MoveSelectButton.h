// One move or formation in a menu of the dance floor. A tap picks it, the next one lets go of it.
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

    // The callback comes after it has changed its look.
    void Init(std::shared_ptr<Artwork> moveSprite, std::function<void()> callback);
    void Click();
    void Select() { SetSelected(true); }
    void Unselect() { SetSelected(false); }
    bool IsSelected() const { return isSelected; }
    // Shakes, as a hint. A tap ends that, and the callback never comes.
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
