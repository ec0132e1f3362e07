// Curves for thrown, jumping or flying objects, and small functions for counts, ranges and positions.
#pragma once

#include <algorithm>
#include <limits>

#include "engine/system/Values.h"

// Calculates points on Bézier curves, in 2D or 3D. `t` is clamped to the range from 0 to 1.
class Bezier {
public:
    template <class Point>
    static Point EvaluateQuadratic(Point a, Point b, Point c, float t) {
        t = std::clamp(t, 0.f, 1.f);
        return glm::mix(glm::mix(a, b, t), glm::mix(b, c, t), t);
    }
    template <class Point>
    static Point EvaluateCubic(Point a, Point b, Point c, Point d, float t) {
        t = std::clamp(t, 0.f, 1.f);
        return glm::mix(EvaluateQuadratic(a, b, c, t), EvaluateQuadratic(b, c, d, t), t);
    }
};

class MathHelper {
public:
    // Returns a point on a parabola from `start` to `end`, whose highest point in the middle is `height` above the
    // straight line. For `t` above 1, the point falls straight down from `end`.
    static Vector3 Parabola(Vector3 start, Vector3 end, float height, float t) {
        return glm::mix(start, end, std::clamp(t, 0.f, 1.f)) + Vector3(0, ParabolaHelper(t, height), 0);
    }
    static float ParabolaHelper(float x, float height) { return 4 * height * (x - x * x); }

    // Adds `amount` to a saved counter. The result is never negative and can't overflow, even if the saved counter is
    // damaged.
    static int AddToCount(int count, int amount) {
        return int(std::clamp<int64_t>(int64_t(std::max(count, 0)) + amount, 0, std::numeric_limits<int>::max()));
    }

    // `areaBounds` contains the lowest and the highest allowed value.
    static bool IsInAreaBounds(Vector2 areaBounds, float pos) { return areaBounds.x <= pos && pos <= areaBounds.y; }
    static float Remap(float value, float from1, float to1, float from2, float to2) {
        return (value - from1) / (to1 - from1) * (to2 - from2) + from2;
    }
};

class Vector2Extensions {
public:
    // Points on an edge count as inside. The order of the corners doesn't matter.
    static bool PointInTriangle2D(Vector2 point, Vector2 a, Vector2 b, Vector2 c) {
        const auto side = [&](Vector2 from, Vector2 to) {
            const Vector2 edge = to - from, toPoint = point - from;
            return edge.x * toPoint.y - edge.y * toPoint.x;
        };
        const float sides[] = {side(a, b), side(b, c), side(c, a)};
        const auto [low, high] = std::minmax({sides[0], sides[1], sides[2]});
        return low >= 0 || high <= 0;
    }
};
