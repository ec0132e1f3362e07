// A colour by its hue, saturation and value, each from 0 to 1: for shades that belong to it.
#pragma once

#include "engine/system/Values.h"

struct Hsv {
    float hue = 0, saturation = 0, value = 0;

    static Hsv Of(const Color& color);
    Color ToColor(float alpha = 1) const;
};
