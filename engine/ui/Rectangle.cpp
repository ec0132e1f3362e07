/*
 * Works out where an element lies inside its parent's rectangle. Area and position are read
 * through `Settle`, which uses `Hang` to fetch the parent's area, so that the parent is settled
 * first, and then passes a changed area on to renderers and children. The position itself is kept
 * only in the object's local position; `hanging` holds the parent's rectangle to which that
 * position was last fitted.
 */
#include "engine/ui/Rectangle.h"

#include <limits>

#include "engine/draw/Renderer.h"

void Rectangle::Settle() {
    if (Object()->IsTemplate()) return;
    Hang();
    const Rect area = OwnArea();
    if (area == knownToChildren) return;
    // Stored before the loops, because a child's `Settle` asks for this `Area`, which calls
    // `Settle` here again. That inner call must find nothing changed, or the two would call each
    // other forever.
    knownToChildren = area;
    for (Component* component : Object()->Components())
        if (Renderer* renderer = ComponentAs<Renderer>(component)) renderer->Reshaped();
    for (SceneObject* child : Object()->Children())
        if (Rectangle* rectangle = child->Get<Rectangle>()) rectangle->Settle();
}

void Rectangle::Hang() {
    SceneObject* parent = Object()->Parent();
    Rectangle* around = parent ? parent->Get<Rectangle>() : nullptr;
    const Hanging now{true, parent ? parent->Number() : 0, around ? around->Area() : Rect()};
    if (now == hanging) return;

    // Anchors move the rectangle when its parent's size changes, but not when it gets a new parent.
    const bool pulled = !hanging.placed || hanging.parent == now.parent;
    const Vector2 hookBefore = Hook();
    // The new space has to be stored between the two `Hook` calls. With both anchors at 1, a
    // parent that grows from 0..100 to 0..200 moves the hook from 100 to 200, and the element goes
    // 100 along.
    hanging = now;
    if (pulled) SetPlace(Vector2(Object()->LocalPosition()) + Hook() - hookBefore);
}

// The point in the parent from which `AnchoredPosition` is measured.
Vector2 Rectangle::Hook() const {
    return hanging.space.Min() + hanging.space.Size() * (anchorMin + (anchorMax - anchorMin) * pivot);
}

Rect Rectangle::OwnArea() const {
    // A `size` of -20 between anchors that are 300 apart gives a length of 280. A `size` below
    // -300 gives 0, not a negative length.
    const Vector2 whole = glm::max(hanging.space.Size() * (anchorMax - anchorMin) + size, Vector2(0));
    const Vector2 corner = -pivot * whole;
    return {corner.x, corner.y, whole.x, whole.y};
}

void Rectangle::SetPlace(Vector2 place) {
    Object()->SetLocalPosition({place, Object()->LocalPosition().z});
}

Rect Rectangle::Area() {
    Settle();
    return OwnArea();
}

std::array<Vector3, 4> Rectangle::Corners() {
    const Rect area = Area();
    const Vector2 min = area.Min(), max = area.Max();
    return {Object()->ToWorld({min, 0}), Object()->ToWorld({min.x, max.y, 0}), Object()->ToWorld({max, 0}),
            Object()->ToWorld({max.x, min.y, 0})};
}

Rect Rectangle::Bounds() {
    Vector2 min(std::numeric_limits<float>::max()), max(std::numeric_limits<float>::lowest());
    for (Vector3 corner : Corners()) {
        min = glm::min(min, Vector2(corner));
        max = glm::max(max, Vector2(corner));
    }
    return Rect::Between(min, max);
}

std::optional<Vector2> Rectangle::FromScreen(Vector2 pixel) {
    Settle();
    const glm::mat2 turn(Object()->WorldMatrix());
    if (std::abs(glm::determinant(turn)) < 1e-9f) return {};
    return glm::inverse(turn) * (pixel - Vector2(Object()->Position()));
}

bool Rectangle::Covers(Vector2 pixel) {
    const auto point = FromScreen(pixel);
    return point && OwnArea().Contains(*point);
}

Vector2 Rectangle::AnchoredPosition() {
    Settle();
    return Vector2(Object()->LocalPosition()) - Hook();
}

void Rectangle::SetAnchoredPosition(Vector2 position) {
    Settle();
    SetPlace(Hook() + position);
}

void Rectangle::SetAnchors(Vector2 min, Vector2 max) {
    if (min == anchorMin && max == anchorMax) return;
    // Read with the old anchors and written with the new ones, so the anchored position stays and
    // the element moves with the hook.
    const Vector2 position = AnchoredPosition();
    anchorMin = min;
    anchorMax = max;
    SetAnchoredPosition(position);
}

void Rectangle::SetPivot(Vector2 pivot) {
    if (pivot == this->pivot) return;
    const Vector2 position = AnchoredPosition();
    this->pivot = pivot;
    SetAnchoredPosition(position);
}

void Rectangle::SetSize(Vector2 size) {
    Settle();
    const Vector2 beyond = size - hanging.space.Size() * (anchorMax - anchorMin);
    if (beyond == this->size) return;
    this->size = beyond;
    Settle();
}

Vector2 Rectangle::OffsetMin() {
    return AnchoredPosition() - size * pivot;
}
Vector2 Rectangle::OffsetMax() {
    return AnchoredPosition() + size * (1.f - pivot);
}

void Rectangle::SetOffsetMin(Vector2 offset) {
    // The upper right corner stays in place. With size 100, pivot 0.5 and position 0, changing the
    // offset from -50 to -70 gives a growth of 20, position -10 and size 120, so the right edge is
    // still at -10 + 60 = 50.
    const Vector2 growth = OffsetMin() - offset;
    const Vector2 position = AnchoredPosition() - growth * (1.f - pivot);
    size += growth;
    SetAnchoredPosition(position);
}

void Rectangle::SetOffsetMax(Vector2 offset) {
    const Vector2 growth = offset - OffsetMax();
    const Vector2 position = AnchoredPosition() + growth * pivot;
    size += growth;
    SetAnchoredPosition(position);
}
