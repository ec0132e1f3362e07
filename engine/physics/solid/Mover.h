// A rigid body in the Bullet world, with the shapes that it carries. It exists only while physics moves the body.
#pragma once

#include "engine/physics/solid/Part.h"
#include "engine/physics/solid/Rest.h"

namespace Solid {

class Mover {
public:
    Mover(Body& body, Space& space) : body(&body), space(space) {}
    Mover(const Mover&) = delete;
    ~Mover() { TakeAway(); }

    Body* Owner() const { return body; }  // null after it was destroyed
    // Removes destroyed shapes immediately, since Bullet must not access them.
    void DropDeadParts();

    // Before each step, `Carry` is called for each current shape, and then `Follow` updates the rigid body.
    void Carry(Part& part) { handed.push_back(&part); }
    void Follow();

    // Copy forces and velocities to Bullet, and its results back. They do nothing while the body sleeps.
    void BeginStep(float seconds);
    void EndStep();

private:
    bool HasNewForms() const;
    void Build(bool hasSameParts);
    btCollisionShape* MakeShapes();
    void Place();
    void TakeAway();

    Ref<Body> body;
    Space& space;
    std::unique_ptr<btRigidBody> rigid;
    Rest rest;
    Occupant occupant{.parts = {}, .rest = &rest};
    std::vector<Part*> handed;
    float mass = 0;
    int moves = 0;

    std::vector<SolidForm> forms;  // its shapes, relative to the body
    Vector3 massCenter{0};         // average centre of its shapes, about which the body rotates
    std::vector<std::unique_ptr<btConvexShape>> solids;
    std::unique_ptr<btCompoundShape> several;  // not used if the body consists of a single unrotated shape
};

}  // namespace Solid
