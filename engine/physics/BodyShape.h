// Solid 3D shapes that can collide: spheres and boxes. They move, rotate and scale with their object.
#pragma once

#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"

// The geometry of a solid shape in the world. `half` is half the size of a box; for a sphere, x, y and z are the
// radius.
struct SolidForm {
    Vector3 center{0};
    Quaternion rotation{1, 0, 0, 0};
    Vector3 half{0};

    bool IsNear(const SolidForm& other) const;
};

class BodyShape : public Collider {
public:
    AUTHORED(Collider)

    MovingBody* Holder() const override;
    virtual Vector3 Size() const = 0;  // size before the object's scale is applied
    virtual SolidForm Form() const = 0;

protected:
    void OnEnable() override;

private:
    bool isKnown = false;  // whether it has been added to the physics world
    // The body that carries the shape. It is cached, because every step needs it, and searched again when the object's
    // ancestors may have changed.
    mutable Ref<MovingBody> holder;
    mutable bool hasHolder = false;
    mutable uint32_t ancestryVersion = ~0u;
};

class BodySphere : public BodyShape {
public:
    float radius = 0.5f;
    AUTHORED(BodyShape, radius)

    ShapeKind Kind() const override { return ShapeKind::Sphere; }
    Vector3 Size() const override { return Vector3(2 * radius); }
    SolidForm Form() const override;
};

class BodyBox : public BodyShape {
public:
    Vector3 size{1};
    AUTHORED(BodyShape, size)

    ShapeKind Kind() const override { return ShapeKind::Box; }
    Vector3 Size() const override { return size; }
    SolidForm Form() const override;
};
