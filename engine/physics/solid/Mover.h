// A body in the library's world, with the solid shapes that it carries. It is there only while the world moves it.
#pragma once

#include "engine/physics/solid/Part.h"
#include "engine/physics/solid/Rest.h"

namespace Solid {

class Mover {
public:
    Mover(Body& body, Space& space) : body(&body), space(space) {}
    Mover(const Mover&) = delete;
    ~Mover() { TakeAway(); }

    Body* Owner() const { return body; }  // none once it is gone
    // A body must not keep a part that is gone, not even for a moment.
    void DropDeadParts();

    // First it is handed all that it carries now, then it follows its body and these.
    void Carry(Part& part) { handed.push_back(&part); }
    void Follow();

    // Forces and speeds go into the library, and what came of them back to the body; neither while it sleeps.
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

    std::vector<SolidForm> forms;  // of its parts, as the body sees them
    Vector3 massCenter{0};         // in their middle; it turns about that
    std::vector<std::unique_ptr<btConvexShape>> solids;
    std::unique_ptr<btCompoundShape> several;  // not used when the body is one upright shape
};

}  // namespace Solid
