// A 2D transform: position, rotation, scale and mirroring. `parent * child` combines two of them.
#pragma once

#include <cmath>

#include "engine/system/Values.h"

struct Placement {
    Vector2 right{1, 0}, up{0, 1};  // the directions of the x and y axes
    Vector2 at{0};

    static Placement Of(Vector2 at, float degrees, Vector2 scale) {
        const float angle = glm::radians(degrees), c = std::cos(angle), s = std::sin(angle);
        return {Vector2(c, s) * scale.x, Vector2(-s, c) * scale.y, at};
    }

    Vector2 operator*(Vector2 point) const { return right * point.x + up * point.y + at; }
    Placement operator*(const Placement& child) const {
        return {right * child.right.x + up * child.right.y, right * child.up.x + up * child.up.y, *this * child.at};
    }
    float Area() const { return right.x * up.y - right.y * up.x; }
    Placement Inverse() const {
        const float area = Area();
        if (area == 0) return {};
        Placement inverse{{up.y / area, -right.y / area}, {-up.x / area, right.x / area}, {0, 0}};
        inverse.at = -(inverse * at);
        return inverse;
    }
    float Degrees() const { return glm::degrees(std::atan2(right.y, right.x)); }
};
