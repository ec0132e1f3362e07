/*
 * Mirrors bodies and shapes in one Bullet space, with a `Part` for each shape and a `Mover` for
 * each body. `FollowObjects` brings this copy up to date; `Step` then passes forces to the
 * library, simulates, and fetches the results. Searches read the same copy: `Ray` updates it every
 * time, `SphereTouches` only after `ExpectNews`.
 */
#include "engine/physics/solid/BodyWorld.h"

#include <algorithm>
#include <unordered_map>

#include "engine/physics/solid/Mover.h"
#include "engine/system/PerRun.h"

using Solid::Mover, Solid::Occupant, Solid::Part, Solid::ToBullet;

namespace {

bool IsAmong(const BodyShape* shape, uint32_t layers) {
    return shape && shape->IsIn(layers) && shape->IsThere();
}

// Turns the centre into the shape's own axes, where `half.x` is a sphere's radius and the nearest
// point of a box is found by clamping. For `half` (1, 1, 1), a centre seen at (3, 0, 0) is 2 away
// from (1, 0, 0), so a radius of 2 touches. A centre inside the box has distance 0.
bool Touches(ShapeKind kind, const SolidForm& form, Vector3 center, float radius) {
    const Vector3 seen = glm::conjugate(form.rotation) * (center - form.center);
    if (kind == ShapeKind::Sphere) return glm::length(seen) <= radius + form.half.x;
    return glm::distance(seen, glm::clamp(seen, -form.half, form.half)) <= radius;
}

}  // namespace

struct BodyWorld::Details {
    void FollowObjects();
    void ForgetDead();

    // Must stay above the parts and movers: they remove their objects from the space when they are
    // destroyed, so it has to be destroyed after them.
    Solid::Space space;
    std::vector<std::unique_ptr<Part>> parts;
    std::vector<std::unique_ptr<Mover>> movers;
    std::unordered_map<const MovingBody*, Mover*> moverOf;
    int ignoringVersion = 0;
    bool hasNews = false;
};

// Copies the current state of all bodies and shapes to the physics library.
void BodyWorld::Details::FollowObjects() {
    hasNews = false;
    ForgetDead();
    // Parts go first: only after `Part::Follow` is it known which body carries the shape, and
    // `Mover::Follow` needs the full list. `at` requires that the carrier was added before.
    for (const auto& part : parts) {
        part->Follow();
        if (part->Carrier()) moverOf.at(part->Carrier())->Carry(*part);
    }
    for (const auto& mover : movers) mover->Follow();
    if (std::exchange(ignoringVersion, Collider::IgnoringVersion()) != Collider::IgnoringVersion()) space.StirAll();
}

void BodyWorld::Details::ForgetDead() {
    const auto isDead = [](const auto& part) { return !part->Shape(); };
    if (std::ranges::any_of(parts, isDead)) {
        // Movers must let go of dead parts before these are freed, because they keep pointers to
        // them.
        for (const auto& mover : movers) mover->DropDeadParts();
        std::erase_if(parts, isDead);
    }
    if (std::erase_if(movers, [](const auto& mover) { return !mover->Owner(); }) == 0) return;
    // The key of a destroyed body can't be found through its mover, whose `Owner` is null by then,
    // so the map is rebuilt from the movers that remain.
    moverOf.clear();
    for (const auto& mover : movers) moverOf[mover->Owner()] = mover.get();
}

BodyWorld& BodyWorld::Current() {
    static PerRun<std::unique_ptr<BodyWorld>> current;
    if (!*current) current = std::make_unique<BodyWorld>();
    return **current;
}

BodyWorld::BodyWorld() : details(std::make_unique<Details>()) {}
BodyWorld::~BodyWorld() = default;

void BodyWorld::Add(BodyShape& shape) {
    details->parts.push_back(std::make_unique<Part>(shape, details->space));
}

void BodyWorld::Add(Body& body) {
    details->moverOf[&body] = details->movers.emplace_back(std::make_unique<Mover>(body, details->space)).get();
}

void BodyWorld::ExpectNews() {
    details->hasNews = true;
}

void BodyWorld::Step(float seconds, PairBook& pairs) {
    details->FollowObjects();
    for (const auto& mover : details->movers) mover->BeginStep(seconds);
    details->space.Step(seconds, pairs);
    for (const auto& mover : details->movers) mover->EndStep();
}

bool BodyWorld::SphereTouches(Vector3 center, float radius, uint32_t layers) {
    if (details->hasNews) details->FollowObjects();
    struct Search : btBroadphaseAabbCallback {
        bool process(const btBroadphaseProxy* proxy) override {
            // One library object can combine several shapes with different layers, so they are
            // tested one by one.
            for (const Part* part : Occupant::Of(static_cast<btCollisionObject*>(proxy->m_clientObject)).parts) {
                const BodyShape* shape = part->Shape();
                found = found || (IsAmong(shape, layers) && Touches(shape->Kind(), shape->Form(), center, radius));
            }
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
    details->space.getBroadphase()->aabbTest(ToBullet(center - radius), ToBullet(center + radius), search);
    return search.found;
}

std::vector<RayHit> BodyWorld::Ray(Vector3 from, Vector3 to, uint32_t layers) {
    details->FollowObjects();
    details->space.updateAabbs();
    struct Search : btCollisionWorld::RayResultCallback {
        btScalar addSingleResult(btCollisionWorld::LocalRayResult& result, bool) override {
            // For combined shapes, the library gives the child's index as the triangle index. A
            // single box or sphere comes without this information and is part 0.
            const int index = result.m_localShapeInfo ? result.m_localShapeInfo->m_triangleIndex : 0;
            BodyShape* shape = Occupant::Of(result.m_collisionObject).PartAt(index).Shape();
            if (IsAmong(shape, layers))
                hits.push_back(
                    {shape, glm::mix(from, to, result.m_hitFraction), glm::distance(from, to) * result.m_hitFraction});
            return 1;  // tells the physics library to continue the search
        }
        Vector3 from, to;
        uint32_t layers;
        std::vector<RayHit> hits;
    } search;
    search.from = from;
    search.to = to;
    search.layers = layers;
    // Layers are checked in `addSingleResult`, so the library itself mustn't filter.
    search.m_collisionFilterMask = -1;
    details->space.rayTest(ToBullet(from), ToBullet(to), search);
    std::ranges::sort(search.hits, {}, [](const RayHit& hit) { return std::pair(hit.distance, hit.shape->Number()); });
    return std::move(search.hits);
}
