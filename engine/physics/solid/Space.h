// The library's world, taught our rules: who meets whom, how surfaces combine, and who sleeps.
//
// Only pairs in which something is "active" are looked at: a body that is awake, or a standing shape in the step after
// it was changed. The library keeps the contacts of all other pairs as it last found them, and so they are told on.
// Bodies that lie close together fall asleep and wake as one.
#pragma once

#include <vector>

#include "engine/physics/Pairs.h"
#include "engine/physics/solid/Bullet.h"

namespace Solid {

class Part;
class Rest;

// What one of the library's objects is to us.
struct Occupant {
    std::vector<Part*> parts;
    Rest* rest = nullptr;  // none for a shape that stands by itself

    static const Occupant& Of(const btCollisionObject* object) {
        return *static_cast<const Occupant*>(object->getUserPointer());
    }
    // The library numbers the parts only where there are several, and not in a hit that it foresees for a fast body.
    const Part& PartAt(int index) const { return *parts[parts.size() > 1 && index > 0 ? index : 0]; }
};

// What the library's world is made with, and must outlive it.
struct SpaceTools {
    struct Dispatcher : btCollisionDispatcher {
        explicit Dispatcher(btCollisionConfiguration* configuration);
        bool needsCollision(const btCollisionObject* one, const btCollisionObject* other) override;
    };

    SpaceTools();

    btDefaultCollisionConfiguration configuration;
    Dispatcher dispatcher{&configuration};
    btDbvtBroadphase broadphase;
    btSequentialImpulseConstraintSolver solver;
};

class Space : private SpaceTools, public btDiscreteDynamicsWorld {
public:
    Space();

    void Step(float seconds, PairBook& pairs);
    // Every pair is looked at anew in the next step.
    void StirAll();
    // The library keeps the points at which an object touched others even when its surface is no longer there. Those
    // that still hold are found again in the next step.
    void Reshape(btCollisionObject& object, btCollisionShape& shape);

private:
    void predictUnconstraintMotion(btScalar seconds) override;
    void solveConstraints(btContactSolverInfo& info) override;
    void updateActivationState(btScalar) override {}  // `Rest` decides

    void ReadContact(btPersistentManifold& manifold, float seconds);
    void OfferSleep();

    PairBook* pairs = nullptr;  // during a step
};

}  // namespace Solid
