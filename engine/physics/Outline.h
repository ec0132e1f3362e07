// A flat shape as it stands in the world: lines, as thick as their radius, and what closed ones enclose. A circle is
// one point with a radius; the hollows of a polygon are further lines inside the first.
#pragma once

#include <optional>
#include <vector>

#include "engine/system/Values.h"

class Outline {
public:
    void SetCircle(Vector2 center, float radius);
    void SetBox(Vector2 center, Vector2 size);
    // For other shapes: begin anew, then add the corners of each line and end it.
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
    Vector2 Closest(Vector2 point) const;  // the point itself where it lies inside
    // Where a way meets the shape first: 0 at its start, 1 at its end.
    std::optional<float> FirstHit(Vector2 from, Vector2 to) const;

    // Calls with both ends of every edge, a lone point as an edge without length.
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
    std::vector<size_t> ends;  // one behind the last corner of each line
    bool filled = true;
    float radius = 0;
};
