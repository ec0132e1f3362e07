// Connects a `Body` with the rigid body that represents it in the Bullet physics library. The rigid body exists only
// while physics moves the `Body`.
#pragma once

#include "engine/physics/solid/Part.h"
#include "engine/physics/solid/Rest.h"

namespace Solid {

class Mover {
public:
    Mover(Body& body, Space& space) : body(&body), space(space) {}
    Mover(const Mover&) = delete;
    ~Mover() { TakeAway(); }

    Body* Owner() const { return body; }  // null after the body was destroyed
    // Removes the rigid body if one of its shapes was destroyed, since the physics library must not access that shape.
    void DropDeadParts();

    // Before each step, `BodyWorld` passes all shapes of the body to `Carry`, and then calls `Follow` to update the
    // rigid body.
    void Carry(Part& part) { handed.push_back(&part); }
    void Follow();

    // `BeginStep` passes forces and velocities to the physics library, `EndStep` copies the library's results to the
    // body. A sleeping body is skipped.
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

    std::vector<SolidForm> forms;  // the body's shapes, relative to the body
    Vector3 massCenter{0};         // average centre of the shapes, about which the body rotates
    std::vector<std::unique_ptr<btConvexShape>> solids;
    std::unique_ptr<btCompoundShape> several;  // combines the shapes; not used for a single unrotated shape
};

}  // namespace Solid
