/*
 * Answers geometric questions about flat shapes: their bounds, whether they contain a point or
 * touch each other, their nearest point, and where a line first hits them. Apart from `Bounds`,
 * the queries first check with `Encloses` whether a point lies in the filled area, since it may be
 * far from any edge there, and then go through the edges, taking the radius into account.
 */
#include "engine/physics/Outline.h"

#include <limits>

namespace {

float Cross(Vector2 a, Vector2 b) {
    return a.x * b.y - a.y * b.x;
}

Vector2 ClosestOnEdge(Vector2 point, Vector2 a, Vector2 b) {
    const Vector2 along = b - a;
    const float length2 = glm::dot(along, along);
    // The clamp keeps the result between both ends. An edge of length 0, as in a circle, would
    // otherwise cause a division by 0.
    return length2 == 0 ? a : a + along * glm::clamp(glm::dot(point - a, along) / length2, 0.f, 1.f);
}

float Distance2(Vector2 a, Vector2 b) {
    return glm::dot(a - b, a - b);
}

bool EdgesIntersect(Vector2 a, Vector2 b, Vector2 c, Vector2 d) {
    // True if `c` and `d` lie on the same side of the line through `a` and `b`. An edge of length
    // 0 gives 0 for both, so it counts as apart and is left to the distance test.
    const bool apart = (Cross(b - a, c - a) > 0) == (Cross(b - a, d - a) > 0);
    return !apart && (Cross(d - c, a - c) > 0) != (Cross(d - c, b - c) > 0);
}

float EdgeDistance2(Vector2 a, Vector2 b, Vector2 c, Vector2 d) {
    if (EdgesIntersect(a, b, c, d)) return 0;
    // If two edges don't cross, their shortest distance starts at one of the four ends.
    return std::min({Distance2(a, ClosestOnEdge(a, c, d)), Distance2(b, ClosestOnEdge(b, c, d)),
                     Distance2(c, ClosestOnEdge(c, a, b)), Distance2(d, ClosestOnEdge(d, a, b))});
}

}  // namespace

void Outline::Clear(bool filled, float radius) {
    corners.clear();
    ends.clear();
    this->filled = filled;
    this->radius = radius;
}

void Outline::SetCircle(Vector2 center, float radius) {
    Clear(true, radius);
    AddCorner(center);
    EndLine();
}

void Outline::SetBox(Vector2 center, Vector2 size) {
    Clear(true);
    for (Vector2 corner : {Vector2(-1, -1), Vector2(1, -1), Vector2(1, 1), Vector2(-1, 1)})
        AddCorner(center + corner * size * 0.5f);
    EndLine();
}

Rect Outline::Bounds() const {
    if (corners.empty()) return {};
    Vector2 low = corners[0], high = corners[0];
    for (Vector2 corner : corners) {
        low = glm::min(low, corner);
        high = glm::max(high, corner);
    }
    return Rect::Between(low - radius, high + radius);
}

// Counts the edges that a line from the point to the right crosses. If the number is odd, the point is inside the
// shape. The edges of holes are counted, too, so a point in a hole is outside.
bool Outline::Encloses(Vector2 point) const {
    bool inside = false;
    if (filled)
        EachEdge([&](Vector2 a, Vector2 b) {
            // The first condition also rules out horizontal edges, for which the division would
            // fail. A corner exactly at the point's height counts as below it, so two edges that
            // pass through it there are counted as one crossing.
            if ((a.y > point.y) != (b.y > point.y) && point.x < a.x + (b.x - a.x) * (point.y - a.y) / (b.y - a.y))
                inside = !inside;
        });
    return inside;
}

bool Outline::Contains(Vector2 point) const {
    if (Encloses(point)) return true;
    bool near = false;
    if (radius > 0)
        EachEdge(
            [&](Vector2 a, Vector2 b) { near |= Distance2(point, ClosestOnEdge(point, a, b)) <= radius * radius; });
    return near;
}

bool Outline::Touches(const Outline& other) const {
    if (corners.empty() || other.corners.empty()) return false;
    // Finds a shape that lies inside the other one, away from its edges.
    if (Encloses(other.corners[0]) || other.Encloses(corners[0])) return true;
    const float reach = radius + other.radius;
    bool touches = false;
    EachEdge([&](Vector2 a, Vector2 b) {
        if (!touches)
            other.EachEdge(
                [&](Vector2 c, Vector2 d) { touches = touches || EdgeDistance2(a, b, c, d) <= reach * reach; });
    });
    return touches;
}

Vector2 Outline::Closest(Vector2 point) const {
    if (Encloses(point)) return point;
    Vector2 closest = point;
    float least = std::numeric_limits<float>::max();
    EachEdge([&](Vector2 a, Vector2 b) {
        const Vector2 candidate = ClosestOnEdge(point, a, b);
        if (const float distance = Distance2(point, candidate); distance < least) {
            least = distance;
            closest = candidate;
        }
    });
    const float distance = std::sqrt(least);
    // Moves from the nearest edge point towards the given point by the radius. For a circle of
    // radius 1 around (0, 0), the point (4, 0) gives (1, 0).
    return distance <= radius ? point : closest + (point - closest) * (radius / distance);
}

std::optional<float> Outline::FirstHit(Vector2 from, Vector2 to) const {
    if (Contains(from)) return 0;
    const Vector2 direction = to - from;
    std::optional<float> first;
    const auto meet = [&](float share) {
        // 2 is larger than any valid share, so the first hit is always accepted.
        if (share >= 0 && share <= 1 && share < first.value_or(2)) first = share;
    };
    EachEdge([&](Vector2 a, Vector2 b) {
        if (const float across = Cross(direction, b - a); across != 0) {
            // For a line from (0, 0) to (4, 0) and an edge from (1, -1) to (1, 1), `across` is 8,
            // `onEdge` is 4 / 8 = 0.5, and the share is 2 / 8 = 0.25.
            const float onEdge = Cross(a - from, direction) / across;
            if (onEdge >= 0 && onEdge <= 1) meet(Cross(a - from, b - a) / across);
        }
        // A circular shape is stored as a single corner `a` with a radius: find where the line enters this circle.
        const float length2 = glm::dot(direction, direction), half = glm::dot(direction, from - a);
        const float root = half * half - length2 * (glm::dot(from - a, from - a) - radius * radius);
        // The smaller solution is the entry point. From (0, 0) to (4, 0), a circle of radius 1
        // around (3, 0) gives (12 - 4) / 16 = 0.5.
        if (radius > 0 && length2 > 0 && root >= 0) meet((-half - std::sqrt(root)) / length2);
    });
    return first;
}
