// A colour gradient, for example over the length of a line or the life of a particle. Colours and alpha values have
// separate keys. In content files it is a single colour such as "#FF9ACB", or:
//
//     {"colors": [[0, "#FFFFFF"], [1, "#FF9ACB"]], "alphas": [[0, 1], [1, 0]]}
#pragma once

#include <vector>

#include "engine/system/Fields.h"

class Gradient {
public:
    struct ColorPoint {
        float time = 0;
        Color color;  // alpha is ignored, since it has keys of its own
    };
    struct AlphaPoint {
        float time = 0, alpha = 1;
    };

    Gradient(const Color& color = WHITE) : Gradient({{0, color}}, {{0, color.a}}) {}
    // The caller must sort the points by `time`.
    Gradient(std::vector<ColorPoint> colors, std::vector<AlphaPoint> alphas);

    // Returns the colour at this time. The first key's colour also applies before that key, the last key's colour after
    // it.
    Color At(float time) const;
    const std::vector<ColorPoint>& Colors() const { return colors; }
    const std::vector<AlphaPoint>& Alphas() const { return alphas; }

private:
    std::vector<ColorPoint> colors;
    std::vector<AlphaPoint> alphas;
};

FIELD_TRAITS(Gradient)
