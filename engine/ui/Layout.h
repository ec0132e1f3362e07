// Lists, grids and sizes that follow what is in them. Everything is laid out once a frame, between the updates and the
// picture: sizes from the inside out, then places from the outside in. Whoever finds the same children, sizes and
// settings as last time does nothing, so code may still move a single child.
#pragma once

#include <vector>

#include "engine/draw/Measured.h"
#include "engine/ui/Rectangle.h"

class Layout {
public:
    // For the frame loop, and for code that needs the sizes within the same call.
    static void Run();
};

// Something that the layout asks, first along x and then along y (0 and 1).
class LayoutPart : public Component {
public:
    AUTHORED(Component)

    virtual void Fit(int) {}
    virtual void Arrange(int) {}
};

// Becomes as large as the text, list or grid on the same object.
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

// Gives the shown children of its object their places. Hidden ones and those that are being destroyed take no room.
class LayoutGroup : public LayoutPart, public IMeasured {
public:
    Padding padding;
    AUTHORED(LayoutPart, padding)

    void Arrange(int axis) override;

protected:
    using Children = std::vector<Rectangle*>;
    Children ShownChildren() const;

    // All that decides about the places along this axis.
    virtual std::vector<float> Inputs(const Children& children, int axis) const = 0;
    virtual void Arrange(const Children& children, int axis) = 0;
    // From the upper left corner of its own area, to the right and down.
    void Place(Rectangle& child, int axis, float start, float length);

    void OnEnable() override { lastInputs[0] = lastInputs[1] = {}; }

private:
    std::vector<float> lastInputs[2];
};

enum class ListAlign { Left, Center, Right, Stretch };

// One below the other, each with its own height.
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

// Row by row from the upper left, all of one size.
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
