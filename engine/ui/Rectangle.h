// The rectangle of an interface element, positioned by anchors relative to its parent's rectangle. Lengths are in
// canvas units.
//
// In a scene file, "at" is the pivot's position relative to the anchors.
#pragma once

#include <array>
#include <cstdint>
#include <optional>

#include "engine/draw/Measured.h"
#include "engine/scene/SceneObject.h"

// Remembers the parent and the parent's rectangle, to detect when they change. Copying a component copies only the
// fields that AUTHORED lists, so `Rectangle` lists its `Hanging` there, although scene files can't set it.
struct Hanging {
    bool placed = false;
    int64_t parent = 0;
    Rect space;

    bool operator==(const Hanging&) const = default;
};
template <>
struct FieldTraits<Hanging> {
    static void Read(Hanging&, const Json&, FieldReader& reader) { reader.Fault("this can't be set"); }
    static void Write(const Hanging&, Json&) {}
};

class Rectangle : public Component, public IArea {
public:
    // --- Size and corners
    Vector2 Size() { return Area().Size(); }
    float Width() { return Size().x; }
    float Height() { return Size().y; }
    // The rectangle in local coordinates, in which its pivot is at (0, 0).
    Rect Area() override;
    // The corners in world coordinates, which are pixels on a canvas: lower left, upper left, upper right, lower right.
    std::array<Vector3, 4> Corners();
    Rect Bounds();
    // Converts a pixel to local coordinates. Empty if the rectangle's scale is 0.
    std::optional<Vector2> FromScreen(Vector2 pixel);
    bool Covers(Vector2 pixel);

    // --- Anchors and pivot, as shares from 0 to 1: anchors of the parent's rectangle, the pivot of its own.
    Vector2 AnchoredPosition();
    void SetAnchoredPosition(Vector2 position);
    Vector2 AnchorMin() const { return anchorMin; }
    Vector2 AnchorMax() const { return anchorMax; }
    void SetAnchors(Vector2 min, Vector2 max);
    Vector2 Pivot() const { return pivot; }
    void SetPivot(Vector2 pivot);

    // Changes the size without moving the pivot.
    void SetSize(Vector2 size);
    void SetWidth(float width) { SetSize({width, Height()}); }
    void SetHeight(float height) { SetSize({Width(), height}); }

    // The position of the lower left corner, relative to the lower left anchor.
    Vector2 OffsetMin();
    // The position of the upper right corner, relative to the upper right anchor.
    Vector2 OffsetMax();
    void SetOffsetMin(Vector2 offset);
    void SetOffsetMax(Vector2 offset);

    // `size` is added to the distance between the anchors. If the anchors are equal, it is simply the rectangle's size.
    AUTHORED(Component, anchorMin, anchorMax, pivot, size, hanging)

    // Adapts this rectangle to the current size of its parent, then does the same for its children. The functions above
    // call it automatically.
    void Settle();

protected:
    void OnPlaced() override { Settle(); }
    // Follows a change of the parent's rectangle. A canvas follows the window instead.
    virtual void Hang();

    Vector2 anchorMin{0.5f}, anchorMax{0.5f}, pivot{0.5f}, size{0};
    Hanging hanging;

private:
    Vector2 Hook() const;
    Rect OwnArea() const;
    void SetPlace(Vector2 place);

    std::optional<Rect> knownToChildren;
};
