// Values that change along a way: numbers as an artist draws them in a curve, colours in a gradient, and ranges to choose
// from by chance.
#pragma once

#include <vector>

#include "engine/system/Fields.h"
#include "engine/system/Random.h"
#include "engine/system/Values.h"

// Passes smoothly through its points, never beyond two neighbours, and keeps its first and last value outside them. In
// content files: [[0, 0], [0.3, 1], [1, 0]], or a number that never changes.
class Curve {
public:
    struct Point {
        float time = 0, value = 0;
    };

    Curve(float value = 0) : points{{0, value}} {}
    Curve(std::vector<Point> points);  // in the order of their times; at least one

    float At(float time) const;
    float Length() const { return points.back().time; }
    const std::vector<Point>& Points() const { return points; }

private:
    float Slope(size_t point) const;

    std::vector<Point> points;
};

// Colour and alpha have points of their own. In content files: "#FF9ACB", or
// {"colors": [[0, "#FFFFFF"], [1, "#FF9ACB"]], "alphas": [[0, 1], [1, 0]]}.
class Gradient {
public:
    struct ColorPoint {
        float time = 0;
        Color color;  // without its alpha
    };
    struct AlphaPoint {
        float time = 0, alpha = 1;
    };

    Gradient(const Color& color = WHITE) : Gradient({{0, color}}, {{0, color.a}}) {}
    Gradient(std::vector<ColorPoint> colors, std::vector<AlphaPoint> alphas);

    Color At(float time) const;
    const std::vector<ColorPoint>& Colors() const { return colors; }
    const std::vector<AlphaPoint>& Alphas() const { return alphas; }

private:
    std::vector<ColorPoint> colors;
    std::vector<AlphaPoint> alphas;
};

// In content files: 3, or [2, 4].
struct Range {
    float low = 0, high = 0;

    Range(float value = 0) : low(value), high(value) {}
    Range(float low, float high) : low(low), high(high) {}
    bool operator==(const Range&) const = default;
    // Without a choice no chance is used up.
    float Pick(Random& random) const { return low == high ? low : random.Float(low, high); }
};

FIELD_TRAITS(Curve)
FIELD_TRAITS(Gradient)
FIELD_TRAITS(Range)
