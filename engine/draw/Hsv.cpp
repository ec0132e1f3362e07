/*
 * Converts colours between RGB and HSV, counting the hue in sixths of the colour circle.
 */
#include "engine/draw/Hsv.h"

#include <cmath>

Hsv Hsv::Of(const Color& color) {
    const float high = std::max({color.r, color.g, color.b}), low = std::min({color.r, color.g, color.b});
    const float range = high - low;
    // Greys have no hue; returning here also avoids dividing by zero, even for black.
    if (range <= 0) return {0, 0, high};
    float sixths = (color.r - color.g) / range + 4;
    if (high == color.r)
        sixths = (color.g - color.b) / range;
    else if (high == color.g)
        sixths = (color.b - color.r) / range + 2;
    // (1, 0, 0.5) gives -0.5 sixths, which wraps to 5.5.
    return {(sixths < 0 ? sixths + 6 : sixths) / 6, range / high, high};
}

Color Hsv::ToColor(float alpha) const {
    const auto channel = [&](float offset) {
        const float sixths = std::fmod(offset + hue * 6, 6.f);
        return value - value * saturation * std::clamp(std::min(sixths, 4 - sixths), 0.f, 1.f);
    };
    return {channel(5), channel(3), channel(1), alpha};
}
