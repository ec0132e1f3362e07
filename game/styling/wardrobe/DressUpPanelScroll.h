// A vertical list of buttons that rolls down into view. If it is longer than its rectangle, it can be scrolled by two
// arrow buttons or a finger.
#pragma once

#include "engine/ui/Layout.h"
#include "game/styling/wardrobe/DressUpAnimatedButton.h"

class DressUpPanelScroll : public Component, public IDragHandler {
public:
    Needed<LayoutGroup> content;
    Ref<HoldButton> next, previous;  // arrows; an arrow with a CanvasGroup turns pale at the end of the list
    float scrollSpeed = 1;           // in thousands of units per second
    AUTHORED(Component, content, next, previous, scrollSpeed)

    void PrepareRollOut();
    void RollOut();
    void ResetScroll();
    void ScrollAllowed(bool allowed) { scrollAllowed = allowed; }
    // How far the list has been scrolled from its start.
    float Offset() const { return offset; }

    void OnMayDrag(const PointerEvent&) override { EndRollOut(); }
    void OnDrag(const PointerEvent& event) override { ScrollBy(event.delta.y / Object()->Scale().y); }

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    float ContentHeight() const;
    float Overhang() const;
    void EndRollOut();
    void ScrollBy(float distance);
    void UpdateAnchoredPos(float offset);

    Vector2 startAnchoredPos{0};
    float offset = 0;
    bool scrollAllowed = false;
    int rollOut = -1;
};
