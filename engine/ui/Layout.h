// Arranges lists and grids, and adapts sizes to contents. It runs once per frame, between the updates and drawing:
// first for sizes, from the children to their parents, then for positions, from the parents to their children. It
// arranges a group only if its children, sizes or settings have changed, so code may move a single child.
#pragma once

#include <vector>

#include "engine/draw/Measured.h"
#include "engine/ui/Rectangle.h"

class Layout {
public:
    // Called by the frame loop, and by code that needs the final sizes immediately.
    static void Run();
};

// Base class for components that take part in the layout: `Fit` sets their own size, `Arrange` places their children.
// Axis 0 is x, axis 1 is y.
class LayoutPart : public Component {
public:
    AUTHORED(Component)

    virtual void Fit(int) {}
    virtual void Arrange(int) {}
};

// Resizes the rectangle of its object to fit the label, list or grid on the same object.
class SizeFitter : public LayoutPart {
public:
    bool width = false, height = true;
    AUTHORED(LayoutPart, width, height)

    void Fit(int axis) override;

protected:
    void OnEnable() override { lastSize = Vector2(-1); }

private:
    Vector2 lastSize{-1};
};

struct Padding {
    float left = 0, right = 0, top = 0, bottom = 0;
    RECORD(left, right, top, bottom)

    Vector2 Size() const { return {left + right, top + bottom}; }
};

// Arranges the visible children of its object. Hidden children take up no space.
class LayoutGroup : public LayoutPart, public IMeasured {
public:
    Padding padding;
    AUTHORED(LayoutPart, padding)

    void Arrange(int axis) override;

protected:
    using Children = std::vector<Rectangle*>;
    Children ShownChildren() const;

    // Returns all values on which the children's arrangement depends. They are only arranged again when one of these
    // values changes. `axis` is 0 for horizontal, 1 for vertical.
    virtual std::vector<float> Inputs(const Children& children, int axis) const = 0;
    virtual void Arrange(const Children& children, int axis) = 0;
    // `start` is the distance from the left or upper edge of the group's rectangle.
    void Place(Rectangle& child, int axis, float start, float length);

    void OnEnable() override { lastInputs[0] = lastInputs[1] = {}; }

private:
    std::vector<float> lastInputs[2];
};

enum class ListAlign { Left, Center, Right, Stretch };

// Arranges children below each other, each with its own height.
class VerticalLayout : public LayoutGroup {
public:
    float spacing = 0;
    ListAlign align = ListAlign::Center;
    AUTHORED(LayoutGroup, spacing, align)

    Vector2 MeasuredSize(float width) const override;

protected:
    std::vector<float> Inputs(const Children& children, int axis) const override;
    void Arrange(const Children& children, int axis) override;
    using LayoutGroup::Arrange;
};

// Arranges children of equal size in rows, from the upper left.
class GridLayout : public LayoutGroup {
public:
    int columns = 1;
    Vector2 cellSize{100}, spacing{0};
    AUTHORED(LayoutGroup, columns, cellSize, spacing)

    Vector2 MeasuredSize(float width) const override;

protected:
    std::vector<float> Inputs(const Children& children, int axis) const override;
    void Arrange(const Children& children, int axis) override;
    using LayoutGroup::Arrange;
};
