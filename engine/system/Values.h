// Vectors, colours and rectangles.
#pragma once

#include <algorithm>
#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

using Vector2 = glm::vec2;
using Vector3 = glm::vec3;
using Vector4 = glm::vec4;
using Quaternion = glm::quat;
using Matrix = glm::mat4;

// A colour with straight (not premultiplied) alpha. Each channel goes from 0 to 1.
struct Color {
    // The default is opaque white, which leaves a colour unchanged when multiplied.
    float r = 1, g = 1, b = 1, a = 1;

    bool operator==(const Color&) const = default;
    // Alpha is multiplied too, so two colours with alpha 0.5 give 0.25.
    Color operator*(const Color& other) const { return {r * other.r, g * other.g, b * other.b, a * other.a}; }
    Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }

    // Values aren't clamped: 51 gives 0.2, but 510 would give 2.
    static Color FromBytes(int r, int g, int b, int a = 255) { return {r / 255.f, g / 255.f, b / 255.f, a / 255.f}; }
};

inline constexpr Color WHITE{1, 1, 1, 1};
// This is transparent black, so blending towards it also darkens. `WithAlpha(0)` keeps the
// colour's own channels.
inline constexpr Color CLEAR{0, 0, 0, 0};

// A rectangle, given by its lower left corner and its size.
struct Rect {
    float x = 0, y = 0, width = 0, height = 0;

    bool operator==(const Rect&) const = default;
    Vector2 Min() const { return {x, y}; }
    Vector2 Max() const { return {x + width, y + height}; }
    Vector2 Size() const { return {width, height}; }
    Vector2 Center() const { return {x + width / 2, y + height / 2}; }
    bool Contains(Vector2 point) const {
        // The left and lower edges belong to the rectangle, the right and upper ones don't, so a
        // point on the border between two neighbours is in one of them.
        return point.x >= x && point.x < x + width && point.y >= y && point.y < y + height;
    }
    bool Overlaps(const Rect& other) const {
        // Rectangles that merely touch don't overlap: one from 0 to 2 and one from 2 to 4 fail the
        // strict comparison.
        return x < other.x + other.width && other.x < x + width && y < other.y + other.height && other.y < y + height;
    }
    // The corners may come in any order: (3, 1) and (1, 4) give the corner (1, 1) and the size (2,
    // 3).
    static Rect Between(Vector2 a, Vector2 b) {
        return {std::min(a.x, b.x), std::min(a.y, b.y), std::abs(a.x - b.x), std::abs(a.y - b.y)};
    }
};
