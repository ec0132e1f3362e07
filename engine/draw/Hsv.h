// A colour as hue, saturation and value, each from 0 to 1. Useful to derive lighter and darker shades.
#pragma once

#include "engine/system/Values.h"

struct Hsv {
    float hue = 0, saturation = 0, value = 0;

    static Hsv Of(const Color& color);
    Color ToColor(float alpha = 1) const;
};
