// A menu at the side of the dance floor: a list of buttons, and another button that slides the list open or closed.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "game/core/motion/DanceUIParticle.h"

namespace Disco {

// How a hint marks a button in the menu: `Default` only plays particles, `DanceFloorMoves` also shakes the button.
enum class ScrollerType { Default, DanceFloorMoves };

class ScrollViewButton : public Component {
public:
    Needed<Button> button;
    ScrollerType scrollerType = ScrollerType::Default;
    // The list of buttons. Its parent object must be the visible area, and the list must be anchored to the upper edge
    // of that area.
    Needed<Rectangle> scrollTransform;
    Needed<ScrollView> scrollRect;
    Needed<VerticalLayout> verticalLayoutGroup;
    Needed<DanceUIParticle> notifyParticles;
    AUTHORED(Component, button, scrollerType, scrollTransform, scrollRect, verticalLayoutGroup, notifyParticles)

    // --- Filling the list
    SceneObject* ScrollViewContainer() const { return verticalLayoutGroup->Object(); }
    void DestroyChildren();
    void SetHeight(int childCount, float childHeight);

    void Open(bool instant);
    void Close(bool instant);
    void Click();
    void Disable() { isEnabled = false; }

    // Shakes a random button that is completely visible and not selected, and calls back when it has stopped. Returns
    // false if there is no such button.
    bool TryShakeRandomButton(std::function<void()> callback);

protected:
    void OnCreate() override { button->OnClick.Add(this, &ScrollViewButton::Click); }

private:
    void SlideTo(float offset, bool instant);
    void Scroll(float offset);
    std::vector<SceneObject*> VisibleButtons() const;

    bool isEnabled = true, isOpened = true;
    float height = 0;
};

}  // namespace Disco
