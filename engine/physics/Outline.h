// The outline of a flat shape in world coordinates: one or more lines with a thickness. If the outline is filled, its
// lines are closed, and the area inside belongs to the shape. A circle is a single point with a radius. Holes in a
// polygon are additional lines.
#pragma once

#include <optional>
#include <vector>

#include "engine/system/Values.h"

class Outline {
public:
    void SetCircle(Vector2 center, float radius);
    void SetBox(Vector2 center, Vector2 size);
    // To define a shape, call `Clear`. Then add the points of each line with `AddCorner`, and finish the line with
    // `EndLine`.
    void Clear(bool filled, float radius = 0);
    void AddCorner(Vector2 corner) { corners.push_back(corner); }
    void EndLine() { ends.push_back(corners.size()); }

    template <class Map>
    Outline Mapped(Map map) const {
        Outline mapped = *this;
        for (Vector2& corner : mapped.corners) corner = map(corner);
        return mapped;
    }

    const std::vector<Vector2>& Corners() const { return corners; }
    bool IsFilled() const { return filled; }
    float Radius() const { return radius; }
    Rect Bounds() const;

    bool Contains(Vector2 point) const;
    bool Touches(const Outline& other) const;
    Vector2 Closest(Vector2 point) const;  // returns the point itself if it is inside the shape
    // Where a line first meets the shape, from 0 at the line's start to 1 at its end. Empty if it misses the shape.
    std::optional<float> FirstHit(Vector2 from, Vector2 to) const;

    // Calls the function with both ends of every edge. A single point counts as an edge of length 0.
    template <class Call>
    void EachEdge(Call call) const {
        size_t begin = 0;
        for (size_t end : ends) {
            if (filled && end - begin > 1) call(corners[end - 1], corners[begin]);
            if (end - begin == 1) call(corners[begin], corners[begin]);
            for (size_t i = begin; i + 1 < end; i++) call(corners[i], corners[i + 1]);
            begin = end;
        }
    }

    bool operator==(const Outline&) const = default;

private:
    bool Encloses(Vector2 point) const;

    std::vector<Vector2> corners;
    std::vector<size_t> ends;  // index after the last corner of each line
    bool filled = true;
    float radius = 0;
};
