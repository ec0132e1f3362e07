/*
 * Keeps interface elements in place by computing their size, position or order from other objects.
 * Most of the work happens in per-frame updates, several of which compare first and write only on
 * a difference. The scrollable background instead reacts to the scroll view's OnMoved event, and
 * the container measures its children once at the start.
 */
#include "game/core/widgets/LayoutKeepers.h"

#include <array>

#include "engine/system/Clock.h"
#include "engine/system/Culture.h"
#include "engine/system/Log.h"

void CanvasContainerResize::OnStart() {
    const auto text = [](float number) { return Culture::Invariant().Write(number); };
    // Both limits start at 0, so the range includes 0: children at -100 and -300 give a height of
    // 300, not 200.
    float yMin = 0, yMax = 0;
    for (const SceneObject* child : contentTransform->Children()) {
        const float y = child->Get<Rectangle>()->AnchoredPosition().y;
        Log::Info("child.anchoredPosition.y " + text(y));
        yMin = std::min(yMin, y);
        yMax = std::max(yMax, y);
    }
    Log::Info("finalSize " + text(yMax - yMin) + " yMin " + text(yMin) + " yMax " + text(yMax));
    Get<Rectangle>()->SetHeight(yMax - yMin);
}

void ScalerUI::OnUpdate() {
    const float whole = canvasTransform->Width();
    // On a canvas 1000 wide, a rectangle 900 wide gives 1 + 100 / 1000 = 1.1.
    Object()->SetLocalScale(1 + (whole - rectTransform->Width()) / whole);
}

void BackgroundUI::OnUpdate() {
    if (!img->Picture()) return;
    const Vector2 canvas = canvasTransform->Size(), picture = img->Picture()->Size();
    // A 500 x 800 picture on a 1000 x 2000 canvas becomes 1250 x 2000.
    rectTransform->SetSize({std::max(canvas.x, canvas.y * picture.x / picture.y), canvas.y});
}

Sequence RefreshContentSizeFitter::Refreshing() {
    contentSizeFitter->SetOn(false);
    co_await NextFrame();
    contentSizeFitter->SetOn(true);
}

void UIScrollableBackground::OnCreate() {
    scrollRect->OnMoved.Add(this, &UIScrollableBackground::UpdateBackground);
}
void UIScrollableBackground::OnEnable() {
    height = contentRect->Height();
    UpdateBackground({0, std::clamp(scrollRect->Position().y, 0.f, 1.f)});
}
void UIScrollableBackground::UpdateBackground(Vector2 value) {
    // The offsets differ by `height` at each scroll position: 1 gives -height and 0, 0 gives 0 and
    // height.
    offsetMin.y = -value.y * height;
    offsetMax.y = (1 - value.y) * height;
    rectTransform->SetOffsetMin(offsetMin);
    rectTransform->SetOffsetMax(offsetMax);
}

void UIFollowXPosition::OnUpdate() {
    const float x = rectTransformToFollow->Position().x;
    if (x == currentX) return;
    currentX = x;
    rectTransform->SetX(x);
}

void VerticalParallax::OnLateUpdate() {
    Vector3 position = Object()->LocalPosition();
    // With a rate of 0.5 and an own y of 10, a target at 100 puts the object at 60.
    position.y = target->LocalPosition().y * rate + ownY;
    Object()->SetLocalPosition(position);
}

void StayInCurrentSiblingIndex::OnUpdate() {
    if (Object()->SiblingIndex() != index) Object()->SetSiblingIndex(index);
}

void StayInPositionOnEnable::OnUpdate() {
    // The flag is cleared as it is read, so the position is set once per enabling and the object
    // can move freely afterwards.
    if (std::exchange(isEnabled, false)) Get<Rectangle>()->SetAnchoredPosition(pos);
}

void AttachRope::OnUpdate() {
    auto* rope = Get<Line>();
    const std::array ends{point1->Position(), point2->Position()};
    if (!std::ranges::equal(rope->Points(), ends)) rope->SetPoints(ends);
}

void ArrowScroll::OnUpdate() {
    const float step = scaleSpeed * Clock::DeltaTime();
    if (scroll) {
        const Vector2 position = scrollRect->Position() + scrollSpeed * Clock::DeltaTime();
        scrollRect->SetPosition(glm::clamp(position, 0.f, 1.f));
    }
    // With the default values, the button shrinks from 1 to 0.75 in a quarter of a second, and
    // grows back as fast.
    Object()->SetLocalScale(std::clamp(Object()->LocalScale().x + (scroll ? -step : step), minScale, maxScale));
}

void UIScrollbarFix::OnUpdate() {
    const Vector2 position(0, scrollbar->Value() - scrollbar->Size() * 0.5f);
    if (scrollRect->Position() != position) scrollRect->SetPosition(position);
}
