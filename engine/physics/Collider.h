// What every shape that others can bump into has in common, solid or flat. All fields may be written at any time and as
// often as one likes: what is there already changes nothing, and running contacts go on.
#pragma once

#include <cstdint>

#include "engine/scene/SceneObject.h"

// How a thing feels to those who bump into it. Of two partners the greater bounce counts, and the mean friction.
struct Surface {
    float friction = 0.6f;
    float bounce = 0;

    bool operator==(const Surface&) const = default;
    RECORD(friction, bounce)
};

enum class ShapeKind { Sphere, Box, Circle, FlatBox, Polygon, Line };

inline constexpr uint32_t ALL_LAYERS = ~0u;
constexpr uint32_t LayerBit(int layer) {
    return 1u << layer;
}

class MovingBody;

class Collider : public Component {
public:
    // A trigger notices others and lets them through.
    bool trigger = false;
    Surface surface;
    Vector3 center{0};  // seen from the object
    AUTHORED(Component, trigger, surface, center)

    virtual ShapeKind Kind() const = 0;
    // The nearest body upwards, whose part it is; none for what stands by itself.
    virtual MovingBody* Holder() const = 0;

    // The two pass through each other and hear nothing of it, until it is taken back or the scene ends.
    void Ignore(const Collider* other, bool ignored = true);
    bool Ignores(const Collider& other) const;
    // Grows whenever any shapes or layers begin or cease to ignore each other.
    static int IgnoringVersion();

    // Shown, switched on and not about to be destroyed.
    bool IsThere() const { return IsRunning() && !IsDying(); }
    bool IsIn(uint32_t layers) const { return layers & LayerBit(Object()->Layer()); }
};
