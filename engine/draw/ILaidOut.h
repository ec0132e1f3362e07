// What a layout asks of a thing that is shown, and what it tells it. A label answers with the size of its text, an
// image with that of its picture.
#pragma once

#include <limits>

#include "engine/system/Values.h"

class ILaidOut {
public:
    // The room it would like, in the units of its object, when it may be this wide.
    virtual Vector2 WantedSize(float width = std::numeric_limits<float>::infinity()) const = 0;
    // The room it gets, around its object's own origin. Until somebody calls this it takes what it wants.
    virtual void SetArea(const Rect& area) = 0;

protected:
    ~ILaidOut() = default;
};
