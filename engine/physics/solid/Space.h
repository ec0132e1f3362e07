// The world of the Bullet physics library, with the game's rules: which shapes collide, how much friction they have,
// and when bodies sleep.
//
// The library only searches for new contacts of objects that are awake. The contacts of sleeping bodies stay the same
// and are still reported in each step. Bodies that touch each other fall asleep and wake together.
#pragma once

#include <vector>

#include "engine/physics/Pairs.h"
#include "engine/physics/solid/Bullet.h"

namespace Solid {

class Part;
class Rest;

// Links an object of the physics library to the game's shapes that it contains.
struct Occupant {
    std::vector<Part*> parts;
    Rest* rest = nullptr;  // null for a static shape

    static const Occupant& Of(const btCollisionObject* object) {
        return *static_cast<const Occupant*>(object->getUserPointer());
    }
    // Returns the part of the body that a contact belongs to, or the first part if the physics library has reported no
    // valid index.
    const Part& PartAt(int index) const { return *parts[parts.size() > 1 && index > 0 ? index : 0]; }
};

// The objects that the physics library's world uses. They must outlive it, so they are in the first base class of
// `Space`.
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
    // Wakes all objects, so that the next step checks the contacts of every pair.
    void StirAll();
    // Changes an object's shape and removes its old contact points. The next step finds the contact points of the new
    // shape.
    void Reshape(btCollisionObject& object, btCollisionShape& shape);

private:
    void predictUnconstraintMotion(btScalar seconds) override;
    void solveConstraints(btContactSolverInfo& info) override;
    void updateActivationState(btScalar) override {}  // does nothing, because `Rest` decides when a body sleeps

    void ReadContact(btPersistentManifold& manifold, float seconds);
    void OfferSleep();

    PairBook* pairs = nullptr;  // null except during a physics step
};

}  // namespace Solid
