// The solid shapes: spheres and boxes that follow their object in everything.
#pragma once

#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"

// A solid shape as it stands in the world: half sizes of a box, or the radius of a sphere in all three.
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
    virtual Vector3 Size() const = 0;  // before its object scales it
    virtual SolidForm Form() const = 0;

protected:
    void OnEnable() override;

private:
    bool isKnown = false;  // to the world
    // The holder is asked for in every step, and looked up only when it may be another.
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
