#include "engine/physics/solid/Space.h"

#include <BulletCollision/CollisionDispatch/btSphereBoxCollisionAlgorithm.h>

#include <algorithm>
#include <span>

#include "engine/physics/solid/Part.h"
#include "engine/physics/solid/Rest.h"

namespace Solid {

namespace {

template <class T>
std::span<T> Each(btAlignedObjectArray<T>& array) {
    return {array.size() > 0 ? &array[0] : nullptr, size_t(array.size())};
}

// Memory pools for the contacts of a full room. The physics library allocates more memory when they are used up.
btDefaultCollisionConstructionInfo SmallPools() {
    btDefaultCollisionConstructionInfo info;
    info.m_defaultMaxPersistentManifoldPoolSize = info.m_defaultMaxCollisionAlgorithmPoolSize = 1024;
    return info;
}

struct SphereAgainstBox : btSphereBoxCollisionAlgorithm::CreateFunc {
    explicit SphereAgainstBox(bool isBoxFirst) { m_swapped = isBoxFirst; }
};

btVector3 VelocityOf(const btCollisionObject* object) {
    const btRigidBody* rigid = btRigidBody::upcast(object);
    return rigid ? rigid->getLinearVelocity() : btVector3(0, 0, 0);
}

// Called for each contact of a body. The body stays awake if the number of its contacts changes, or if it touches an
// active static shape. Moving or changing a static shape makes it active for one step.
void Feel(const btCollisionObject* object, const btCollisionObject* touched) {
    Rest* rest = Occupant::Of(object).rest;
    if (!rest || !touched->hasContactResponse()) return;
    rest->CountTouch();
    if (touched->isStaticObject() && touched->isActive()) rest->Disturb();
}

}  // namespace

SpaceTools::SpaceTools() : configuration(SmallPools()) {}

SpaceTools::Dispatcher::Dispatcher(btCollisionConfiguration* configuration) : btCollisionDispatcher(configuration) {
    setDispatcherFlags(getDispatcherFlags() & ~CD_USE_RELATIVE_CONTACT_BREAKING_THRESHOLD);
    // Register the fast algorithm for a sphere and a box, such as a pet on the floor. By default, the physics library
    // uses its slow general one for this pair.
    static SphereAgainstBox sphereFirst(false), boxFirst(true);
    registerCollisionCreateFunc(SPHERE_SHAPE_PROXYTYPE, BOX_SHAPE_PROXYTYPE, &sphereFirst);
    registerCollisionCreateFunc(BOX_SHAPE_PROXYTYPE, SPHERE_SHAPE_PROXYTYPE, &boxFirst);
}

bool SpaceTools::Dispatcher::needsCollision(const btCollisionObject* one, const btCollisionObject* other) {
    if (!one->isActive() && !other->isActive()) return false;
    for (const Part* a : Occupant::Of(one).parts)
        for (const Part* b : Occupant::Of(other).parts)
            if (MayMeet(a->AsParty(), b->AsParty())) return true;
    return false;
}

Space::Space() : btDiscreteDynamicsWorld(&dispatcher, &broadphase, &solver, &configuration) {
    setForceUpdateAllAabbs(false);
    setGravity({0, 0, 0});  // no gravity, since each body applies its own
    btContactSolverInfo& info = getSolverInfo();
    info.m_splitImpulsePenetrationThreshold = 0;  // overlapping bodies are moved apart without gaining speed
    info.m_restitutionVelocityThreshold = 0.5f;
}

void Space::Step(float seconds, PairBook& book) {
    pairs = &book;
    stepSimulation(seconds, 0);
    for (btCollisionObject* object : Each(m_collisionObjects))
        if (object->isStaticObject()) object->setActivationState(ISLAND_SLEEPING);
}

void Space::StirAll() {
    for (btCollisionObject* object : Each(m_collisionObjects)) {
        object->setActivationState(ACTIVE_TAG);
        if (Rest* rest = Occupant::Of(object).rest) rest->Disturb();
    }
}

void Space::Reshape(btCollisionObject& object, btCollisionShape& shape) {
    object.setCollisionShape(&shape);
    for (int i = 0; i < dispatcher.getNumManifolds(); i++) {
        btPersistentManifold& manifold = *dispatcher.getManifoldByIndexInternal(i);
        if (manifold.getBody0() == &object || manifold.getBody1() == &object) manifold.clearManifold();
    }
}

// Overridden to skip sleeping bodies, which the physics library would also process.
void Space::predictUnconstraintMotion(btScalar seconds) {
    for (btRigidBody* rigid : Each(m_nonStaticRigidBodies))
        if (rigid->isActive()) rigid->predictIntegratedTransform(seconds, rigid->getInterpolationWorldTransform());
}

// Reads the contacts after the physics library has found them and before it resolves them, while the velocities are
// still those before the impact.
void Space::solveConstraints(btContactSolverInfo& info) {
    for (int i = 0; i < dispatcher.getNumManifolds(); i++)
        ReadContact(*dispatcher.getManifoldByIndexInternal(i), info.m_timeStep);
    OfferSleep();
    btDiscreteDynamicsWorld::solveConstraints(info);
}

void Space::ReadContact(btPersistentManifold& manifold, float seconds) {
    if (manifold.getNumContacts() == 0) return;
    const Part& first = Occupant::Of(manifold.getBody0()).PartAt(manifold.getContactPoint(0).m_index0);
    const Part& second = Occupant::Of(manifold.getBody1()).PartAt(manifold.getContactPoint(0).m_index1);
    if (!MayMeet(first.AsParty(), second.AsParty())) return manifold.clearManifold();

    const btVector3 approach = VelocityOf(manifold.getBody1()) - VelocityOf(manifold.getBody0());
    const Surface &one = first.Shape()->surface, &other = second.Shape()->surface;
    const btManifoldPoint* touching = nullptr;
    for (int i = 0; i < manifold.getNumContacts(); i++) {
        btManifoldPoint& point = manifold.getContactPoint(i);
        point.m_combinedFriction = (one.friction + other.friction) / 2;
        point.m_combinedRestitution = std::max(one.bounce, other.bounce);
        constexpr float TOUCHING = 0.005f;
        const bool arrives = point.getDistance() <= approach.dot(point.m_normalWorldOnB) * seconds;
        // The physics library reports contacts slightly before the shapes touch. If they will touch within this step,
        // set their distance to 0, since a gap would make the bounce weaker.
        if (arrives && point.getDistance() > 0 && point.m_combinedRestitution > 0) point.setDistance(0);
        if (!touching && (arrives || point.getDistance() <= TOUCHING)) touching = &point;
    }
    if (!touching) return;
    pairs->Report({first.Shape(), second.Shape(), FromBullet(touching->getPositionWorldOnB()),
                   FromBullet(touching->m_normalWorldOnB), approach.length()});
    Feel(manifold.getBody0(), manifold.getBody1());
    Feel(manifold.getBody1(), manifold.getBody0());
}

// Marks all bodies that may sleep. The physics library lets a group of touching bodies sleep only if all of them are
// marked, and otherwise wakes them all.
void Space::OfferSleep() {
    for (btRigidBody* rigid : Each(m_nonStaticRigidBodies)) {
        Rest& rest = *Occupant::Of(rigid).rest;
        rest.CompareTouches();
        if (!rest.IsDue())
            rigid->setActivationState(ACTIVE_TAG);
        else if (rigid->isActive())
            rigid->setActivationState(WANTS_DEACTIVATION);
    }
}

}  // namespace Solid
