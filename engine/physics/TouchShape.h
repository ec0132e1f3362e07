// The flat shapes that fingers and dragged pets find, and what one can ask of them. They lie in the picture's plane, so
// only x, y, the turn about z and the scale of their object count; its z says who lies in front.
//
// Questions are answered by how things stand at the moment of the call: a shape may be moved or switched off, asked
// around, and switched on again within one function, and contacts never know.
#pragma once

#include "engine/physics/Collider.h"
#include "engine/physics/Outline.h"

class TouchShape;

// The answer to a question, the front-most first. It is borrowed: use it on the spot.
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

    // --- Asking around: triggers count too, whatever is hidden, off or dying does not.
    static FoundShapes FindAt(Vector2 point, TouchSearch search = {});
    static FoundShapes FindInBox(Vector2 center, Vector2 size, TouchSearch search = {});
    static FoundShapes FindInCircle(Vector2 center, float radius, TouchSearch search = {});
    // In the order in which the way from one point to the other meets them.
    static FoundShapes FindAlong(Vector2 from, Vector2 to, TouchSearch search = {});

    // --- Asking this one, whether it is there or not
    bool Contains(Vector2 point) const { return OutlineNow().Contains(point); }
    Vector2 Closest(Vector2 point) const { return OutlineNow().Closest(point); }
    Rect Bounds() const { return OutlineNow().Bounds(); }

    MovingBody* Holder() const override;
    const Outline& OutlineNow() const;
    // All that are shown and on, in no order.
    static const std::vector<TouchShape*>& Running();

protected:
    void OnEnable() override;
    void OnDisable() override;
    // In the object's own measure.
    virtual void Draw(Outline& outline) const = 0;
    Vector2 ToPlane(Vector2 local) const;

private:
    template <class Matches>
    static FoundShapes Find(TouchSearch search, Matches matches);

    static FoundShapes FindTouching(TouchSearch search);

    mutable Outline outline;
    size_t place = 0;  // in the list of all that run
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

// Any number of corners; what the hollows enclose does not belong to it.
class TouchPolygon : public TouchShape {
public:
    std::vector<Vector2> corners;
    std::vector<std::vector<Vector2>> hollows;
    AUTHORED(TouchShape, corners, hollows)

    ShapeKind Kind() const override { return ShapeKind::Polygon; }

protected:
    void Draw(Outline& outline) const override;
};

// A ground without thickness. It carries what comes from above when its points run from left to right; all of them may
// be replaced while something rolls on it.
class TouchLine : public TouchShape {
public:
    std::vector<Vector2> points;
    AUTHORED(TouchShape, points)

    ShapeKind Kind() const override { return ShapeKind::Line; }

protected:
    void Draw(Outline& outline) const override;
};
