// What the interface's layout and the things that are shown in it ask each other.
#pragma once

#include <limits>

#include "engine/system/Values.h"

// Offered by whatever gives an object an area: a text on the same object is set into it, a picture fills it.
class IArea {
public:
    // In the object's own units, around its origin.
    virtual Rect Area() = 0;

protected:
    ~IArea() = default;
};

// Offered by things that know how much room they would like: a text when it may be this wide, a picture always.
class IMeasured {
public:
    virtual Vector2 MeasuredSize(float width = std::numeric_limits<float>::infinity()) const = 0;

protected:
    ~IMeasured() = default;
};
