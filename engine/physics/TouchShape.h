// 2D shapes that are found by touches and by dragged pets. They are in the picture plane: x, y, the rotation about z
// and the scale of their object are used, and z decides which shape is in front.
//
// Searches use the current state of the shapes, not that of the last physics step. So code may switch a shape off,
// search, and switch it on again, without causing any contact events.
#pragma once

#include "engine/physics/Collider.h"
#include "engine/physics/Outline.h"

class TouchShape;

// The result of a search, sorted from front to back. Use it immediately and don't keep it: its pointers don't notice
// when a shape is destroyed.
class FoundShapes {
public:
    FoundShapes();
    FoundShapes(FoundShapes&&) = default;
    ~FoundShapes();

    auto begin() const { return shapes.begin(); }
    auto end() const { return shapes.end(); }
    size_t size() const { return shapes.size(); }
    bool empty() const { return shapes.empty(); }
    TouchShape* operator[](size_t index) const { return shapes[index]; }
    TouchShape* Front() const { return shapes.empty() ? nullptr : shapes.front(); }

private:
    friend class TouchShape;
    std::vector<TouchShape*> shapes;
};

struct TouchSearch {
    uint32_t layers = ALL_LAYERS;
    size_t maximum = SIZE_MAX;
};

class TouchShape : public Collider {
public:
    AUTHORED(Collider)

    // --- Searches: triggers are included, but not shapes that are hidden, switched off or being destroyed.
    static FoundShapes FindAt(Vector2 point, TouchSearch search = {});
    static FoundShapes FindInBox(Vector2 center, Vector2 size, TouchSearch search = {});
    static FoundShapes FindInCircle(Vector2 center, float radius, TouchSearch search = {});
    // Returns the shapes that the line between two points crosses, sorted by their distance from `from`.
    static FoundShapes FindAlong(Vector2 from, Vector2 to, TouchSearch search = {});

    // --- Questions about this shape, which also work while it is hidden or switched off
    bool Contains(Vector2 point) const { return OutlineNow().Contains(point); }
    Vector2 Closest(Vector2 point) const { return OutlineNow().Closest(point); }
    Rect Bounds() const { return OutlineNow().Bounds(); }

    MovingBody* Holder() const override;
    const Outline& OutlineNow() const;
    // All visible shapes that are switched on, unsorted.
    static const std::vector<TouchShape*>& Running();

protected:
    void OnEnable() override;
    void OnDisable() override;
    // Adds the shape's corners in the object's local coordinates.
    virtual void Draw(Outline& outline) const = 0;
    Vector2 ToPlane(Vector2 local) const;

private:
    template <class Matches>
    static FoundShapes Find(TouchSearch search, Matches matches);

    static FoundShapes FindTouching(TouchSearch search);

    mutable Outline outline;
    size_t place = 0;  // index in `Running()`, the list of active shapes
};

class TouchCircle : public TouchShape {
public:
    float radius = 0.5f;
    AUTHORED(TouchShape, radius)

    ShapeKind Kind() const override { return ShapeKind::Circle; }

protected:
    void Draw(Outline& outline) const override;
};

class TouchBox : public TouchShape {
public:
    Vector2 size{1};
    AUTHORED(TouchShape, size)

    ShapeKind Kind() const override { return ShapeKind::FlatBox; }

protected:
    void Draw(Outline& outline) const override;
};

// A polygon with any number of corners. `hollows` are holes in it.
class TouchPolygon : public TouchShape {
public:
    std::vector<Vector2> corners;
    std::vector<std::vector<Vector2>> hollows;
    AUTHORED(TouchShape, corners, hollows)

    ShapeKind Kind() const override { return ShapeKind::Polygon; }

protected:
    void Draw(Outline& outline) const override;
};

// Ground on which bodies can stand and roll. Its points must go from left to right, else bodies fall through. They may
// be replaced at any time.
class TouchLine : public TouchShape {
public:
    std::vector<Vector2> points;
    AUTHORED(TouchShape, points)

    ShapeKind Kind() const override { return ShapeKind::Line; }

protected:
    void Draw(Outline& outline) const override;
};
