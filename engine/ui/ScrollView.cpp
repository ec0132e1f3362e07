#include "engine/ui/ScrollView.h"

#include <algorithm>

#include "engine/system/Clock.h"

// `GLIDE` is the share of its speed that a gliding list keeps per second. `STANDSTILL` is the speed in units per second
// at which the list stops.
static constexpr float GLIDE = 0.135f, STANDSTILL = 5;
static constexpr float UNITS_PER_NOTCH = 120;

// The finger's movement in this object's units.
static Vector2 InUnits(const Component& component, const PointerEvent& event) {
    Rectangle* rectangle = component.Get<Rectangle>();
    const auto now = rectangle ? rectangle->FromScreen(event.position) : std::nullopt;
    const auto before = rectangle ? rectangle->FromScreen(event.position - event.delta) : std::nullopt;
    return now && before ? *now - *before : Vector2(0);
}

void Scrollbar::Show(float newValue, float newSize) {
    value = std::clamp(newValue, 0.f, 1.f);
    size = std::clamp(newSize, 0.f, 1.f);
    if (!handle) return;
    Vector2 low(0), high(1);
    low[vertical] = value * (1 - size);
    high[vertical] = low[vertical] + size;
    handle->SetAnchors(low, high);
}

void Scrollbar::OnDrag(const PointerEvent& event) {
    const float room = (Get<Rectangle>()->Size()[vertical]) * (1 - size);
    if (room <= 0) return;
    Show(value + InUnits(*this, event)[vertical] / room, size);
    OnDragged(value);
}

void ScrollView::OnEnable() {
    lastSize = lastPosition = Vector2(-1);
    if (horizontalBar) horizontalBar->OnDragged.Add(this, [this](float x) { SetPosition({x, Position().y}); });
    if (verticalBar) verticalBar->OnDragged.Add(this, [this](float y) { SetPosition({Position().x, y}); });
}

void ScrollView::OnDisable() {
    Stop();
    isDragged = false;
    if (horizontalBar) horizontalBar->OnDragged.Remove(this);
    if (verticalBar) verticalBar->OnDragged.Remove(this);
}

// Measures how far the content extends beyond its parent's rectangle, the visible area.
ScrollView::Overhang ScrollView::Measure() const {
    SceneObject* object = content ? content->Object() : nullptr;
    Rectangle* view = object && object->Parent() ? object->Parent()->Get<Rectangle>() : nullptr;
    if (!view) return {};
    const Rect seen = view->Area(), whole = content->Area();
    const Vector2 scale = object->LocalScale();
    const Vector2 corner = Vector2(object->LocalPosition()) + whole.Min() * scale;
    return {whole.Size() * scale - seen.Size(), seen.Min() - corner};
}

Vector2 ScrollView::Position() const {
    const Overhang hidden = Measure();
    return {hidden.size.x > 0 ? hidden.before.x / hidden.size.x : 0,
            hidden.size.y > 0 ? hidden.before.y / hidden.size.y : 1};
}

void ScrollView::SetPosition(Vector2 position) {
    Stop();
    Layout::Run();  // updates the content's size, since the list may just have been filled
    const Overhang hidden = Measure();
    Push(hidden.before - glm::clamp(position, 0.f, 1.f) * hidden.size);
}

// Moves the content, but not beyond its edges.
void ScrollView::Push(Vector2 by) {
    if (!content) return;
    const Overhang hidden = Measure();
    const Vector2 place = hidden.before;
    Vector2 target = place - by;
    for (int axis : {0, 1}) {
        const bool fits = hidden.size[axis] <= 0;
        target[axis] = fits ? (axis == 0 ? 0 : hidden.size.y) : std::clamp(target[axis], 0.f, hidden.size[axis]);
    }
    const Vector2 allowed(horizontal, vertical);
    SceneObject* object = content->Object();
    object->SetLocalPosition(object->LocalPosition() + Vector3((place - target) * allowed, 0));
    lastPlace = object->LocalPosition();
}

void ScrollView::OnBeginDrag(const PointerEvent&) {
    isDragged = true;
    pushed = Vector2(0);
}

void ScrollView::OnDrag(const PointerEvent& event) {
    const Vector2 movement = InUnits(*this, event);
    Push(movement);
    pushed += movement;
}

void ScrollView::OnWheel(const PointerEvent& event) {
    Stop();
    // If the view doesn't scroll vertically, the vertical wheel scrolls it horizontally.
    const float sideways = vertical ? event.delta.x : event.delta.x - event.delta.y;
    Push(Vector2(-sideways, -event.delta.y) * UNITS_PER_NOTCH);
}

void ScrollView::OnUpdate() {
    const float time = std::min(Clock::UnscaledDeltaTime(), 0.1f);
    if (!content || time <= 0) return;
    if (isDragged) {
        // Average the speed over time, so that a finger that rests before it is lifted doesn't make the list glide.
        velocity = glm::mix(velocity, pushed / time, std::min(1.f, time * 10));
        pushed = Vector2(0);
        return;
    }
    if (velocity == Vector2(0)) return;
    if (Vector2(content->Object()->LocalPosition()) != lastPlace) return Stop();
    velocity *= std::pow(GLIDE, time);
    if (glm::length(velocity) < STANDSTILL) return Stop();
    Push(velocity * time);
}

// The layout arranges widths (axis 0) before heights (axis 1). Wait for axis 1, since the content has its final size
// only then.
void ScrollView::Arrange(int axis) {
    if (axis == 0 || !content) return;
    const Overhang hidden = Measure();
    if (hidden.size != lastSize) {
        lastSize = hidden.size;
        Push(Vector2(0));
    }
    const Vector2 position = Position();
    const Vector2 whole = content->Size() * Vector2(content->Object()->LocalScale());
    const Vector2 seen = glm::min(Vector2(1), (whole - hidden.size) / glm::max(whole, Vector2(1)));
    if (horizontalBar) horizontalBar->Show(position.x, seen.x);
    if (verticalBar) verticalBar->Show(position.y, seen.y);
    if (std::exchange(lastPosition, position) != position) OnMoved(position);
}
