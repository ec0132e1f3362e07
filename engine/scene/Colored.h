// Interface of everything that can be tinted and faded: sprites, labels, skeletons, images of the interface.
#pragma once

#include "engine/system/Values.h"

class IColored {
public:
    virtual ~IColored() = default;
    virtual Color GetColor() const = 0;
    virtual void SetColor(Color color) = 0;

    void SetAlpha(float alpha) { SetColor(GetColor().WithAlpha(alpha)); }
};
