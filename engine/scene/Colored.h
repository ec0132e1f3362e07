// Whatever has a colour that can be tinted and faded: sprites, labels, figures, images.
#pragma once

#include "engine/system/Values.h"

class IColored {
public:
    virtual ~IColored() = default;
    virtual Color GetColor() const = 0;
    virtual void SetColor(Color color) = 0;

    void SetAlpha(float alpha) { SetColor(GetColor().WithAlpha(alpha)); }
};
