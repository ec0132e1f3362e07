// A menu at the side of the dance floor: a list of pictures, and the button that slides it up out of its window and
// down again.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "game/core/motion/DanceUIParticle.h"

namespace Disco {

// A hint of the second kind shakes its button; one of the first only sparkles.
enum class ScrollerType { Default, DanceFloorMoves };

class ScrollViewButton : public Component {
public:
    Needed<Button> button;
    ScrollerType scrollerType = ScrollerType::Default;
    Needed<Rectangle> scrollTransform;  // hangs by its upper edge in its parent, the window
    Needed<ScrollView> scrollRect;
    Needed<VerticalLayout> verticalLayoutGroup;
    Needed<DanceUIParticle> notifyParticles;
    AUTHORED(Component, button, scrollerType, scrollTransform, scrollRect, verticalLayoutGroup, notifyParticles)

    // --- Filling it
    SceneObject* ScrollViewContainer() const { return verticalLayoutGroup->Object(); }
    void DestroyChildren();
    void SetHeight(int childCount, float childHeight);

    void Open(bool instant);
    void Close(bool instant);
    void Click();
    void Disable() { isEnabled = false; }

    // One of those that are seen whole, but not the one that is picked. The callback comes when it is still again.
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
