// The area of an interface element, hung between four anchors in the area of its parent. Lengths are canvas units.
//
// The object's own place stays the only one that is kept; anchored position, offsets and corners are views of it, right
// whenever they are asked for. In a scene file the object's "position" is the anchored one: its pivot, seen from where
// its anchors hold it.
#pragma once

#include <array>
#include <cstdint>
#include <optional>

#include "engine/draw/Measured.h"
#include "engine/scene/SceneObject.h"

// Where a rectangle hung when it was placed last. Only copies take it over; nobody sets it.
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
    // --- What it covers
    Vector2 Size() { return Area().Size(); }
    float Width() { return Size().x; }
    float Height() { return Size().y; }
    // In its own units, around its pivot.
    Rect Area() override;
    // In the world, which below a canvas means pixels: lower left, upper left, upper right, lower right.
    std::array<Vector3, 4> Corners();
    Rect Bounds();
    // A point of the screen in its own units, seen from the pivot; none where it is scaled to nothing.
    std::optional<Vector2> FromScreen(Vector2 pixel);
    bool Covers(Vector2 pixel);

    // --- Where it hangs. Anchors are shares of the parent's area, the pivot is a share of its own.
    Vector2 AnchoredPosition();
    void SetAnchoredPosition(Vector2 position);
    Vector2 AnchorMin() const { return anchorMin; }
    Vector2 AnchorMax() const { return anchorMax; }
    void SetAnchors(Vector2 min, Vector2 max);
    Vector2 Pivot() const { return pivot; }
    void SetPivot(Vector2 pivot);

    // It grows around its pivot.
    void SetSize(Vector2 size);
    void SetWidth(float width) { SetSize({width, Height()}); }
    void SetHeight(float height) { SetSize({Width(), height}); }

    // The lower left corner seen from the lower left anchor, and the upper right one from the upper right anchor.
    Vector2 OffsetMin();
    Vector2 OffsetMax();
    void SetOffsetMin(Vector2 offset);
    void SetOffsetMax(Vector2 offset);

    // `size` is the size, or where anchors differ, how much larger it is than the space between them.
    AUTHORED(Component, anchorMin, anchorMax, pivot, size, hanging)

    // Follows the parent's area, and its children follow. All questions above do this by themselves.
    void Settle();

protected:
    void OnPlaced() override { Settle(); }
    // Finds its place in what it hangs in. A canvas hangs in the window.
    virtual void Hang();

    Vector2 anchorMin{0.5f}, anchorMax{0.5f}, pivot{0.5f}, size{0};
    Hanging hanging;

private:
    Vector2 Hook() const;
    Rect OwnArea() const;
    void SetPlace(Vector2 place);

    std::optional<Rect> knownToChildren;
};
