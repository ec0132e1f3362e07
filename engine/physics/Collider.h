// Base class of all collision shapes, in 3D (`BodyShape`) and in 2D (`TouchShape`). Changed fields take effect in the
// next physics step.
#pragma once

#include <cstdint>

#include "engine/scene/SceneObject.h"

// Friction and bounciness. A contact uses the larger bounciness and the average friction of both shapes.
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
    // A trigger reports overlaps but doesn't block other shapes.
    bool trigger = false;
    Surface surface;
    Vector3 center{0};  // relative to the object
    AUTHORED(Component, trigger, surface, center)

    virtual ShapeKind Kind() const = 0;
    // The nearest body on this object or its ancestors, to which the shape belongs. Null if there is none.
    virtual MovingBody* Holder() const = 0;

    // The two shapes pass through each other and report no contacts, until a call with `ignored = false` or a change of
    // scene.
    void Ignore(const Collider* other, bool ignored = true);
    bool Ignores(const Collider& other) const;
    // Increases whenever the ignored pairs of shapes or layers change.
    static int IgnoringVersion();

    // False while the shape is switched off, being destroyed, or on a hidden object.
    bool IsThere() const { return IsRunning() && !IsDying(); }
    bool IsIn(uint32_t layers) const { return layers & LayerBit(Object()->Layer()); }
};
