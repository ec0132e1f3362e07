/*
 * Turns a list of points into a strip of triangles with rounded corners, round caps and soft
 * edges. `Cuts` cleans and optionally smooths the path, then lists cross-sections from start to
 * end. `Paint` places four corners on each and joins them to those of the previous one, so the
 * order of the cuts and the direction of their sides must stay consistent.
 */
#include "engine/draw/Line.h"

#include <cmath>

#include "engine/scene/SceneObject.h"

static constexpr float STEP = 0.35f;    // angle between neighbouring points of a rounded corner, in radians
static constexpr int CURVE_STEPS = 12;  // segments between two points of a curved line

void Line::SetPoints(std::span<const Vector3> newPoints) {
    points.assign(newPoints.begin(), newPoints.end());
    Reshaped();
}

void Line::SetPoint(int index, Vector3 point) {
    points.at(index) = point;
    Reshaped();
}

Rect Line::Extents() const {
    // Without this the rectangle would stay infinite.
    if (points.empty()) return {};
    Vector2 low(INFINITY), high(-INFINITY);
    // The whole width, although the line reaches only about half of it to each side. This leaves
    // room for widened bends.
    const float margin = std::max(startWidth, endWidth);
    for (const Vector3& point : points) {
        low = glm::min(low, Vector2(point) - margin);
        high = glm::max(high, Vector2(point) + margin);
    }
    return Rect::Between(low, high);
}

// A cross-section of the line. Each segment of the line connects two successive cross-sections.
struct Line::Cut {
    // `side` has length 1 and points to the left, seen from start to end.
    Vector2 middle, side;
    float halfWidth, share;  // `share` is the position between start (0) and end (1)
};

// Returns a smooth curve through all points.
static std::vector<Vector2> Curve(const std::vector<Vector2>& points) {
    const int last = int(points.size()) - 1;
    std::vector<Vector2> curve{points[0]};
    for (int i = 0; i < last; i++) {
        // At both ends the missing neighbour is replaced by the end point itself.
        const Vector2 a = points[std::max(i - 1, 0)], b = points[i], c = points[i + 1],
                      d = points[std::min(i + 2, last)];
        for (int step = 1; step <= CURVE_STEPS; step++) {
            const float t = float(step) / CURVE_STEPS;
            // A Catmull-Rom spline: `t` = 1 yields exactly `c`, so the curve meets each given
            // point.
            curve.push_back(0.5f * (2.f * b + (c - a) * t + (2.f * a - 5.f * b + 4.f * c - d) * t * t +
                                    (3.f * b - a - 3.f * c + d) * t * t * t));
        }
    }
    return curve;
}

static Vector2 SideOf(Vector2 direction) {
    return {-direction.y, direction.x};
}

std::vector<Line::Cut> Line::Cuts() const {
    std::vector<Vector2> path;
    // Skips points that coincide in x and y, since a segment without length has no direction to
    // normalise. At least two remaining points also keep `length` above 0.
    for (const Vector3& point : points)
        if (path.empty() || glm::distance(path.back(), Vector2(point)) > 1e-5f) path.emplace_back(point);
    if (path.size() < 2) return {};
    if (isCurved) path = Curve(path);

    float length = 0, gone = 0;
    for (size_t i = 1; i < path.size(); i++) length += glm::distance(path[i - 1], path[i]);

    std::vector<Cut> cuts;
    // Adds a corner of the line. The corner is rounded, unless the line bends only slightly.
    const auto turn = [&](Vector2 middle, Vector2 from, float angle) {
        const float share = gone / length, halfWidth = glm::mix(startWidth, endWidth, share) / 2;
        // A right angle, 1.57, gives 4 steps and thus 5 cuts around the same middle. Below `STEP`
        // there is a single cut halfway through the bend, widened so that the segments beside it
        // keep their width.
        const int steps = int(std::abs(angle) / STEP);
        const auto cut = [&](float at, float widening) {
            const Vector2 side = from * std::cos(at) + SideOf(from) * std::sin(at);
            cuts.push_back({middle, side, halfWidth * widening, share});
        };
        if (!steps) return cut(angle / 2, 1 / std::cos(angle / 2));
        for (int step = 0; step <= steps; step++) cut(angle * float(step) / float(steps), 1);
    };
    // Adds a round cap at one end of the line.
    const auto end = [&](Vector2 middle, Vector2 outwards, float halfWidth, float share, bool isStart) {
        // The start cap looks backwards, so its side is flipped to stay on the line's left. Its
        // steps run from the tip to the full width, those of the end cap the other way.
        const Vector2 side = SideOf(outwards) * (isStart ? -1.f : 1.f);
        for (int step = 0; step <= 5; step++) {
            const float angle = float(isStart ? 5 - step : step) / 5 * float(M_PI_2);
            cuts.push_back({middle + outwards * halfWidth * std::sin(angle), side, halfWidth * std::cos(angle), share});
        }
    };
    Vector2 direction = glm::normalize(path[1] - path[0]);
    end(path[0], -direction, startWidth / 2, 0, true);
    for (size_t i = 1; i + 1 < path.size(); i++) {
        gone += glm::distance(path[i - 1], path[i]);
        const Vector2 next = glm::normalize(path[i + 1] - path[i]);
        // The signed angle between the segments, positive for a turn to the left.
        const float angle = std::atan2(direction.x * next.y - direction.y * next.x, glm::dot(direction, next));
        turn(path[i], SideOf(direction), angle);
        direction = next;
    }
    end(path.back(), direction, endWidth / 2, 1, false);
    return cuts;
}

void Line::Paint(Painter& painter) const {
    const float blur = 0.5f / painter.PixelsPerUnit();  // half a pixel in world units; softens the line's edges
    std::vector<Vertex> corners;
    std::vector<uint16_t> triangles;
    for (const Cut& cut : Cuts()) {
        const Pixel color =
            Pixel::From({glm::mix(startColor.r, endColor.r, cut.share), glm::mix(startColor.g, endColor.g, cut.share),
                         glm::mix(startColor.b, endColor.b, cut.share), glm::mix(startColor.a, endColor.a, cut.share)});
        // Keeps the colour and drops only alpha, so that the edge fades without changing its hue.
        const Pixel clear{color.r, color.g, color.b, 0};
        // The lower limit keeps the inner corners of a very thin line from swapping sides.
        const Vector2 outer = cut.side * (cut.halfWidth + blur), inner = cut.side * std::max(cut.halfWidth - blur, 0.f);
        if (!corners.empty()) {
            // The previous cut's four corners start here and this cut's follow directly, so corner
            // + 4 is the opposite one. The three strips between them are soft edge, body and soft
            // edge. For the second cut, `first` is 0 and the first strip has the triangles 0 1 4
            // and 4 1 5.
            const auto first = uint16_t(corners.size() - 4);
            for (uint16_t strip = first; strip < first + 3; strip++)
                for (const int corner : {0, 1, 4, 4, 1, 5}) triangles.push_back(uint16_t(strip + corner));
        }
        corners.push_back({cut.middle + outer, {cut.share, 1}, clear});
        corners.push_back({cut.middle + inner, {cut.share, 1}, color});
        corners.push_back({cut.middle - inner, {cut.share, 0}, color});
        corners.push_back({cut.middle - outer, {cut.share, 0}, clear});
    }
    painter.Triangles(corners, triangles, TheBrush());
}
