/*
 * Simulates the solid bodies with Bullet. The components decide what exists: `FollowObjects`
 * compares them with the Bullet objects and changes only what differs. Solid shapes on a moved
 * body form one rigid body; other shapes stand alone as static objects. `Step` follows the
 * objects, hands over the velocities, simulates, and writes velocities and poses back; contacts
 * are reported on the way, just before they are solved. `SphereTouches` and `Ray` search the same
 * world. The user pointer of a Bullet object leads back to its parts.
 */
#include "engine/physics/BodyWorld.h"

#include <btBulletDynamicsCommon.h>

#include <algorithm>
#include <limits>
#include <unordered_map>

#include "engine/system/PerRun.h"

namespace {

btVector3 ToBullet(Vector3 v) {
    return {v.x, v.y, v.z};
}
btQuaternion ToBullet(Quaternion q) {
    return {q.x, q.y, q.z, q.w};
}
Vector3 FromBullet(const btVector3& v) {
    return {v.x(), v.y(), v.z()};
}
Quaternion FromBullet(const btQuaternion& q) {
    return {q.w(), q.x(), q.y(), q.z()};
}
btVector3 FreeAxes(Axes frozen) {
    return btVector3(!frozen.x, !frozen.y, !frozen.z);
}

bool IsSame(const SolidForm& one, const SolidForm& other) {
    constexpr float NEAR = 1e-4f;  // far from the middle, places are not more exact than that
    return glm::length(one.center - other.center) < NEAR && glm::length(one.half - other.half) < NEAR &&
           glm::length(one.rotation - other.rotation) < NEAR;
}

// How `form` stands for somebody at `pose`.
SolidForm SeenFrom(const Pose& pose, const SolidForm& form) {
    const Quaternion back = glm::conjugate(pose.rotation);
    Quaternion rotation = back * form.rotation;
    // A rotation and its negative mean the same, but `IsSame` compares components, so one sign is
    // chosen.
    if (rotation.w < 0) rotation = -rotation;
    // Angles below about 0.003 radians become exactly none, because `ShapeOf` tests for equality
    // and can then do without a compound.
    if (rotation.w > 1 - 1e-6f) rotation = {1, 0, 0, 0};
    return {back * (form.center - pose.position), rotation, form.half};
}

std::unique_ptr<btConvexShape> MakeShape(ShapeKind kind, Vector3 half) {
    if (kind == ShapeKind::Sphere) return std::make_unique<btSphereShape>(half.x);
    return std::make_unique<btBoxShape>(ToBullet(half));
}

// Room for the contacts of a full room; the library finds more by itself when they are used up.
btDefaultCollisionConstructionInfo SmallPools() {
    btDefaultCollisionConstructionInfo info;
    info.m_defaultMaxPersistentManifoldPoolSize = info.m_defaultMaxCollisionAlgorithmPoolSize = 1024;
    return info;
}

// A shape in the library's world. It stands there by itself, unless a moved body carries it.
struct Part {
    Ref<BodyShape> shape;
    MovingBody* holder = nullptr;
    SolidForm form;  // in the world, or as the body that carries it sees it
    std::unique_ptr<btConvexShape> solid;
    std::unique_ptr<btCollisionObject> alone;
    // Gives a lone object's user pointer the same type as a rigid body's, which points to
    // `Mover::parts`. It holds the part's own address, so a part must stay where it was created.
    std::vector<Part*> itself{this};

    Party AsParty() const { return {shape, holder}; }
};

// A body that the world moves, with its solid shapes.
struct Mover {
    Ref<Body> body;
    // The order matters: a part's index here is also its child index in `several`, by which
    // contacts and rays find their shape.
    std::vector<Part*> parts;  // as the library knows them
    std::vector<Part*> carried;
    std::unique_ptr<btCompoundShape> several;  // none when the body is one upright shape
    // Relative to the body's pose. Bullet puts a rigid body's origin at its mass centre, so poses
    // are shifted by this on the way in and back on the way out.
    Vector3 massCenter{0};
    float mass = 0;
    // The `Moves` count that `rigid` last followed; -1 matches no count and so forces its pose to
    // be set.
    int moves = -1;
    std::unique_ptr<btRigidBody> rigid;
};

Vector3 MassCenter(const std::vector<Part*>& parts) {
    Vector3 sum{0};
    float volume = 0;
    for (const Part* part : parts) {
        // The weight is proportional to the volume of the surrounding box, for spheres too. Halves
        // of 1 at x = 0 and of 0.5 at x = 9 weigh 1 and 0.125, which puts the centre at x = 1.
        const float size = part->form.half.x * part->form.half.y * part->form.half.z;
        sum += part->form.center * size;
        volume += size;
    }
    return volume > 0 ? sum / volume : Vector3(0);
}

float SmallestHalf(const std::vector<Part*>& parts) {
    float smallest = parts.empty() ? 0 : std::numeric_limits<float>::max();
    for (const Part* part : parts)
        smallest = std::min({smallest, part->form.half.x, part->form.half.y, part->form.half.z});
    return smallest;
}

btCollisionShape* ShapeOf(Mover& mover) {
    for (Part* part : mover.parts) part->solid = MakeShape(part->shape->Kind(), part->form.half);
    // A single unturned shape needs no compound: its mass centre is its own middle, so there is no
    // offset to store.
    if (mover.parts.size() == 1 && mover.parts[0]->form.rotation == Quaternion(1, 0, 0, 0))
        return mover.parts[0]->solid.get();
    mover.several = std::make_unique<btCompoundShape>();
    for (Part* part : mover.parts)
        mover.several->addChildShape(
            btTransform{ToBullet(part->form.rotation), ToBullet(part->form.center - mover.massCenter)},
            part->solid.get());
    return mover.several.get();
}

bool Touches(ShapeKind kind, const SolidForm& form, Vector3 center, float radius) {
    // Along the shape's own axes a box is upright, so clamping gives its nearest point: with
    // halves of 1 and a centre seen at (3, 0, 0) that is (1, 0, 0), at distance 2.
    const Vector3 seen = glm::conjugate(form.rotation) * (center - form.center);
    if (kind == ShapeKind::Sphere) return glm::length(seen) <= radius + form.half.x;
    return glm::distance(seen, glm::clamp(seen, -form.half, form.half)) <= radius;
}

}  // namespace

struct BodyWorld::Details {
    // Leaves out what does not meet, and reads the contacts between finding and solving them: only then are the speeds
    // those before the impact.
    struct Dispatcher : btCollisionDispatcher {
        using btCollisionDispatcher::btCollisionDispatcher;
        // Bullet asks per object, not per shape, so one pair that may meet is enough.
        // `ReadContact` later drops the contacts of pairs that may not.
        bool needsCollision(const btCollisionObject* one, const btCollisionObject* other) override {
            return std::ranges::any_of(PartsOf(one), [&](const Part* a) {
                return std::ranges::any_of(PartsOf(other),
                                           [&](const Part* b) { return MayMeet(a->AsParty(), b->AsParty()); });
            });
        }
    };
    struct World : btDiscreteDynamicsWorld {
        using btDiscreteDynamicsWorld::btDiscreteDynamicsWorld;
        void solveConstraints(btContactSolverInfo& info) override {
            for (int i = 0; i < getDispatcher()->getNumManifolds(); i++)
                ReadContact(*getDispatcher()->getManifoldByIndexInternal(i), info.m_timeStep, *pairs);
            btDiscreteDynamicsWorld::solveConstraints(info);
        }
        PairBook* pairs = nullptr;
    };

    Details();
    ~Details();

    static const std::vector<Part*>& PartsOf(const btCollisionObject* object);
    static void ReadContact(btPersistentManifold& manifold, float seconds, PairBook& pairs);

    void FollowObjects();
    void ForgetDead();
    void Follow(Part& part);
    void PlaceAlone(Part& part, const SolidForm& form);
    void TakeAway(Part& part);
    void Follow(Mover& mover);
    void Join(Mover& mover);
    void TakeAway(Mover& mover);

    btDefaultCollisionConfiguration configuration{SmallPools()};
    Dispatcher dispatcher{&configuration};
    btDbvtBroadphase broadphase;
    btSequentialImpulseConstraintSolver solver;
    // Keeps pointers to the four members above, so it must be declared after them and is destroyed
    // before them.
    World world{&dispatcher, &broadphase, &solver, &configuration};

    std::vector<std::unique_ptr<Part>> parts;
    std::vector<std::unique_ptr<Mover>> movers;
    std::unordered_map<const MovingBody*, Mover*> moverOf;
    std::vector<std::unique_ptr<btConvexShape>> worn;  // replaced in this step; a body may still look at them
    bool hasNews = false;
};

BodyWorld::Details::Details() {
    world.setForceUpdateAllAabbs(false);
    world.setGravity({0, 0, 0});  // bodies bring their own
    btContactSolverInfo& info = world.getSolverInfo();
    info.m_splitImpulsePenetrationThreshold = 0;  // pushed out of one another without being thrown
    // Impacts slower than this don't bounce, which lets bouncy bodies come to rest.
    info.m_restitutionVelocityThreshold = 0.5f;
    dispatcher.setDispatcherFlags(dispatcher.getDispatcherFlags() &
                                  ~btCollisionDispatcher::CD_USE_RELATIVE_CONTACT_BREAKING_THRESHOLD);
}

BodyWorld::Details::~Details() {
    // `movers` and `parts` are destroyed before `world`, which doesn't own their objects, so these
    // must leave it first.
    for (const auto& mover : movers) TakeAway(*mover);
    for (const auto& part : parts) TakeAway(*part);
}

const std::vector<Part*>& BodyWorld::Details::PartsOf(const btCollisionObject* object) {
    return *static_cast<std::vector<Part*>*>(object->getUserPointer());
}

void BodyWorld::Details::ReadContact(btPersistentManifold& manifold, float seconds, PairBook& pairs) {
    if (manifold.getNumContacts() == 0) return;
    const auto partAt = [](const btCollisionObject* object, int index) {
        const std::vector<Part*>& parts = PartsOf(object);
        return parts[parts.size() > 1 ? index : 0];
    };
    // The first point names the pair of shapes for the whole manifold. An object with a single
    // part may have no child index, hence the fixed 0 in `partAt`.
    const Part* first = partAt(manifold.getBody0(), manifold.getContactPoint(0).m_index0);
    const Part* second = partAt(manifold.getBody1(), manifold.getContactPoint(0).m_index1);
    if (!MayMeet(first->AsParty(), second->AsParty())) return manifold.clearManifold();

    const auto speedOf = [](const btCollisionObject* object) {
        const btRigidBody* rigid = btRigidBody::upcast(object);
        return rigid ? rigid->getLinearVelocity() : btVector3(0, 0, 0);
    };
    const btVector3 approach = speedOf(manifold.getBody1()) - speedOf(manifold.getBody0());
    const Surface &one = first->shape->surface, &other = second->shape->surface;
    const btManifoldPoint* touching = nullptr;
    for (int i = 0; i < manifold.getNumContacts(); i++) {
        btManifoldPoint& point = manifold.getContactPoint(i);
        point.m_combinedFriction = (one.friction + other.friction) / 2;
        point.m_combinedRestitution = std::max(one.bounce, other.bounce);
        // The library finds contacts a little before they happen. One that happens within this step counts, and bounces
        // with its full speed.
        constexpr float TOUCHING = 0.005f;
        // The normal points from the second object to the first, so the product is the speed at
        // which the gap closes. At 2 units per second and a step of 0.02 seconds, 0.04 is covered,
        // so a gap of 0.03 closes in time.
        const bool arrives = point.getDistance() <= approach.dot(point.m_normalWorldOnB) * seconds;
        if (arrives && point.getDistance() > 0 && point.m_combinedRestitution > 0) point.setDistance(0);
        if (!touching && (arrives || point.getDistance() <= TOUCHING)) touching = &point;
    }
    // One report per manifold, with the first point that counts. The speed is the whole relative
    // velocity, including its sideways share.
    if (touching)
        pairs.Report({first->shape, second->shape, FromBullet(touching->getPositionWorldOnB()),
                      FromBullet(touching->m_normalWorldOnB), approach.length()});
}

// Everything in the library is made equal to what the components say now; what is equal already stays untouched, so
// that running contacts go on.
void BodyWorld::Details::FollowObjects() {
    hasNews = false;
    ForgetDead();
    // The order matters: `Follow(Part&)` fills `carried`, which `Follow(Mover&)` then compares
    // with `parts`. The replaced shapes in `worn` go last, after the bodies have given them up.
    for (const auto& mover : movers) mover->carried.clear();
    for (const auto& part : parts) Follow(*part);
    for (const auto& mover : movers) Follow(*mover);
    worn.clear();
}

void BodyWorld::Details::ForgetDead() {
    const auto isDead = [](const auto& part) { return !part->shape; };
    if (std::ranges::any_of(parts, isDead)) {
        // A body must not keep a part that is gone, not even for a moment.
        for (const auto& mover : movers) {
            if (std::ranges::none_of(mover->parts, isDead)) continue;
            TakeAway(*mover);
            mover->parts.clear();
        }
        for (const auto& part : parts)
            if (isDead(part)) TakeAway(*part);
        std::erase_if(parts, isDead);
    }
    const size_t dead = std::erase_if(movers, [this](const auto& mover) {
        if (!mover->body) TakeAway(*mover);
        return !mover->body;
    });
    if (dead == 0) return;
    // A dead body's key can't be found through its empty reference any more, so the map is built
    // anew.
    moverOf.clear();
    for (const auto& mover : movers) moverOf[mover->body] = mover.get();
}

void BodyWorld::Details::Follow(Part& part) {
    part.holder = part.shape->Holder();
    if (!part.shape->IsThere() || (part.holder && !part.holder->collides)) return TakeAway(part);
    // Triggers and the shapes of kinematic bodies stand alone, as static objects that are put in
    // their new place whenever the world follows the objects.
    const bool isCarried = part.holder && part.holder->IsMoved() && !part.shape->trigger;
    if (!isCarried) return PlaceAlone(part, part.shape->Form());
    TakeAway(part);
    moverOf.at(part.holder)->carried.push_back(&part);
}

void BodyWorld::Details::PlaceAlone(Part& part, const SolidForm& form) {
    const bool isNew = !part.alone;
    if (isNew) {
        part.alone = std::make_unique<btCollisionObject>();
        part.alone->setUserPointer(&part.itself);
    }
    using Flags = btCollisionObject::CollisionFlags;
    part.alone->setCollisionFlags(Flags::CF_STATIC_OBJECT | (part.shape->trigger ? Flags::CF_NO_CONTACT_RESPONSE : 0));
    // `part.form` keeps its old value here, so slow drift adds up until it is noticed. A new
    // object skips the comparison, because the form may still be relative to a body.
    if (!isNew && IsSame(form, part.form)) return;
    if (isNew || form.half != part.form.half) {
        auto solid = MakeShape(part.shape->Kind(), form.half);
        part.alone->setCollisionShape(solid.get());
        // A rigid body that carried this part until now may still use the old shape, so it lives
        // on until the movers have been followed.
        if (part.solid) worn.push_back(std::move(part.solid));
        part.solid = std::move(solid);
    }
    part.form = form;
    part.alone->setWorldTransform(btTransform{ToBullet(form.rotation), ToBullet(form.center)});
    // Group 1 with all mask bits lets Bullet pair everything; the choice is left to
    // `needsCollision`.
    isNew ? world.addCollisionObject(part.alone.get(), 1, -1) : world.updateSingleAabb(part.alone.get());
}

void BodyWorld::Details::TakeAway(Part& part) {
    if (part.alone) world.removeCollisionObject(part.alone.get());
    part.alone = nullptr;
}

void BodyWorld::Details::Follow(Mover& mover) {
    Body& body = *mover.body;
    if (!body.IsMoved()) return TakeAway(mover);
    // Must come before `Join`, which measures the shapes from `Place`, and before `Moves` is read.
    body.NoticeMove();
    Join(mover);
    // Sets Bullet's pose only after a move by other code or a rebuild; otherwise Bullet already
    // has the pose that it calculated. With a mass centre of (1, 0, 0), a body at (0, 5, 0) that
    // is turned by 90 degrees about z gets its Bullet origin at (0, 6, 0).
    if (std::exchange(mover.moves, body.Moves()) != body.Moves()) {
        const Pose& place = body.Place();
        mover.rigid->setWorldTransform(
            btTransform(ToBullet(place.rotation), ToBullet(place.position + place.rotation * mover.massCenter)));
        world.updateSingleAabb(mover.rigid.get());
    }
    mover.rigid->setLinearFactor(FreeAxes(body.frozenPlace));
    mover.rigid->setAngularFactor(FreeAxes(body.frozenTurn));
    // Bullet sweeps a sphere along the path of a body that moves further in a step than the
    // threshold; 0 switches this off. Halves of (0.5, 0.1, 0.5) give a threshold of 0.1 and a
    // radius of 0.08.
    const float thickness = body.fast ? SmallestHalf(mover.parts) : 0;
    mover.rigid->setCcdMotionThreshold(thickness);
    mover.rigid->setCcdSweptSphereRadius(thickness * 0.8f);
}

// Gives the body the shapes that it carries now, and a mass centre in their middle, about which it turns.
void BodyWorld::Details::Join(Mover& mover) {
    const Body& body = *mover.body;
    // Comparing the pointers in order is enough, because `carried` is filled in the order of the
    // world's `parts`.
    const bool isSameSet = mover.rigid && mover.parts == mover.carried;
    bool isSame = isSameSet && mover.mass == body.Mass();
    for (Part* part : mover.carried) {
        const SolidForm form = SeenFrom(body.Place(), part->shape->Form());
        if (isSameSet && IsSame(form, part->form)) continue;
        part->form = form;
        isSame = false;
    }
    if (isSame) return;

    const int formerType = mover.rigid ? mover.rigid->getCollisionShape()->getShapeType() : -1;
    mover.parts = mover.carried;
    mover.mass = body.Mass();
    mover.massCenter = MassCenter(mover.parts);
    btCollisionShape* shape = ShapeOf(mover);
    // Running contacts survive a new size, but not another kind of shape.
    if (!isSameSet || shape->getShapeType() != formerType) TakeAway(mover);
    btVector3 inertia;
    shape->calculateLocalInertia(mover.mass, inertia);
    if (mover.rigid) {
        mover.rigid->setCollisionShape(shape);
        mover.rigid->setMassProps(mover.mass, inertia);
        mover.rigid->updateInertiaTensor();
    } else {
        mover.rigid = std::make_unique<btRigidBody>(mover.mass, nullptr, shape, inertia);
        mover.rigid->setUserPointer(&mover.parts);
        // Clears Bullet's default flag for gyroscopic forces, so that they don't act on the spin.
        mover.rigid->setFlags(0);
        mover.rigid->setActivationState(DISABLE_DEACTIVATION);  // "stay" must reach those that rest
        world.addRigidBody(mover.rigid.get(), 1, -1);
    }
    // The mass centre may have shifted, so `Follow` must set the rigid body's pose again.
    mover.moves = -1;
}

void BodyWorld::Details::TakeAway(Mover& mover) {
    if (mover.rigid) world.removeRigidBody(mover.rigid.get());
    mover.rigid = nullptr;
}

BodyWorld& BodyWorld::Current() {
    static PerRun<std::unique_ptr<BodyWorld>> current;
    if (!*current) current = std::make_unique<BodyWorld>();
    return **current;
}

BodyWorld::BodyWorld() : details(std::make_unique<Details>()) {}
BodyWorld::~BodyWorld() = default;

void BodyWorld::Add(BodyShape& shape) {
    // Only registers the shape; the next `FollowObjects` creates what Bullet needs. Nobody has to
    // remove it: `ForgetDead` drops it once the reference is empty.
    details->parts.emplace_back(std::make_unique<Part>())->shape = &shape;
}

void BodyWorld::Add(Body& body) {
    Mover& mover = *details->movers.emplace_back(std::make_unique<Mover>());
    mover.body = &body;
    details->moverOf[&body] = &mover;
}

void BodyWorld::ExpectNews() {
    details->hasNews = true;
}

void BodyWorld::Step(float seconds, PairBook& pairs) {
    details->FollowObjects();
    for (const auto& mover : details->movers) {
        if (!mover->rigid) continue;
        Body& body = *mover->body;
        body.ApplyForces(seconds);
        mover->rigid->setLinearVelocity(ToBullet(body.Velocity()));
        mover->rigid->setAngularVelocity(ToBullet(body.AngularVelocity()));
        // Must come after `setAngularVelocity`, which would overwrite the change.
        mover->rigid->applyTorqueImpulse(ToBullet(body.TakeSpinImpulse()));
    }
    details->world.pairs = &pairs;
    // With 0 substeps Bullet makes one step of exactly `seconds`, instead of splitting the time
    // into steps of its own.
    details->world.stepSimulation(seconds, 0);
    for (const auto& mover : details->movers) {
        if (!mover->rigid) continue;
        mover->body->SetVelocity(FromBullet(mover->rigid->getLinearVelocity()));
        mover->body->SetAngularVelocity(FromBullet(mover->rigid->getAngularVelocity()));
        const btTransform& place = mover->rigid->getWorldTransform();
        const Quaternion rotation = FromBullet(place.getRotation());
        // Turns Bullet's mass centre back into the body's position. `MoveTo` doesn't raise
        // `Moves`, so the next `Follow` leaves the rigid body where it is.
        mover->body->MoveTo({FromBullet(place.getOrigin()) - rotation * mover->massCenter, rotation});
    }
}

bool BodyWorld::SphereTouches(Vector3 center, float radius, uint32_t layers) {
    // Shapes that were enabled since the world last followed the objects have no Bullet object
    // yet.
    if (details->hasNews) details->FollowObjects();
    struct Search : btBroadphaseAabbCallback {
        bool process(const btBroadphaseProxy* proxy) override {
            for (const Part* part : Details::PartsOf(static_cast<btCollisionObject*>(proxy->m_clientObject)))
                found = found || (part->shape && part->shape->IsThere() && part->shape->IsIn(layers) &&
                                  Touches(part->shape->Kind(), part->shape->Form(), center, radius));
            return true;
        }
        Vector3 center;
        float radius;
        uint32_t layers;
        bool found = false;
    } search;
    search.center = center;
    search.radius = radius;
    search.layers = layers;
    details->broadphase.aabbTest(ToBullet(center - radius), ToBullet(center + radius), search);
    return search.found;
}

std::vector<RayHit> BodyWorld::Ray(Vector3 from, Vector3 to, uint32_t layers) {
    details->FollowObjects();
    details->world.updateAabbs();
    struct Search : btCollisionWorld::RayResultCallback {
        btScalar addSingleResult(btCollisionWorld::LocalRayResult& result, bool) override {
            const std::vector<Part*>& parts = Details::PartsOf(result.m_collisionObject);
            // Bullet gives the child index of a compound as `m_triangleIndex`; for a plain shape
            // `m_localShapeInfo` is null and must not be read.
            BodyShape* shape = parts[parts.size() > 1 ? result.m_localShapeInfo->m_triangleIndex : 0]->shape;
            if (shape && shape->IsThere() && shape->IsIn(layers))
                hits.push_back(
                    {shape, glm::mix(from, to, result.m_hitFraction), glm::distance(from, to) * result.m_hitFraction});
            return 1;  // go on to the end
        }
        Vector3 from, to;
        uint32_t layers;
        std::vector<RayHit> hits;
    } search;
    search.from = from;
    search.to = to;
    search.layers = layers;
    search.m_collisionFilterMask = -1;
    details->world.rayTest(ToBullet(from), ToBullet(to), search);
    // The shape's number settles equal distances, so the order doesn't depend on Bullet's search.
    std::ranges::sort(search.hits, {}, [](const RayHit& hit) { return std::pair(hit.distance, hit.shape->Number()); });
    return std::move(search.hits);
}
