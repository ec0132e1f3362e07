// Base classes for components that have an area or a preferred size in the user interface.
#pragma once

#include <limits>

#include "engine/system/Values.h"

// Implemented by the component that gives an object a rectangle. A label on the same object is laid out within the
// rectangle, an image fills it.
class IArea {
public:
    // In the object's local units, relative to its origin.
    virtual Rect Area() = 0;

protected:
    ~IArea() = default;
};

// Implemented by components that have a preferred size. A label's size depends on the width at which its text is
// wrapped, an image's size doesn't.
class IMeasured {
public:
    virtual Vector2 MeasuredSize(float width = std::numeric_limits<float>::infinity()) const = 0;

protected:
    ~IMeasured() = default;
};
