/*
 * Moves 2D bodies through a Box2D world that mirrors the components, and passes the contacts to a
 * `PairBook`. Each step gathers the shapes that can have contacts, brings Box2D's bodies and then
 * its fixtures in line with the components, looks for overlaps with triggers, and finally hands
 * over masses and velocities, runs Box2D and writes the results back. The order matters: fixtures
 * need their body to exist, and contacts must be reported before the components get their new
 * velocities. Bodies and fixtures that still fit are kept from step to step, under the `Number()`
 * of their component.
 */
#include "engine/physics/FlatWorld.h"

#include <box2d/box2d.h>

#include <algorithm>
#include <map>

#include "engine/physics/Body.h"
#include "engine/physics/TouchShape.h"
#include "engine/system/PerRun.h"

namespace {

b2Vec2 ToBox(Vector2 v) {
    return {v.x, v.y};
}
Vector2 FromBox(b2Vec2 v) {
    return {v.x, v.y};
}

// A turn around the z axis is stored as z = sin(angle / 2) and w = cos(angle / 2). A quarter turn
// has z = w = 0.707, which gives 2 * 0.785 = 1.571.
float TurnOf(Quaternion rotation) {
    return 2 * std::atan2(rotation.z, rotation.w);
}

// A body that is simulated by Box2D.
struct FlatMover {
    MovingBody* body = nullptr;
    b2Body* inBox = nullptr;
    // The body's `Moves()` when `FollowBodies` last compared it. The initial -1 differs from any
    // count from 0 up, so a new Box2D body takes over the component's position.
    int moves = -1;
};

// What Box2D stores for a `TouchShape`.
struct FlatPart {
    b2Body* carrier = nullptr;
    Outline seen;  // the shape's outline in the last step, relative to `carrier`
    std::vector<b2Fixture*> fixtures;
};

// A 2D shape that can have contacts in this physics step. `holder` is the body that carries it, if there is one.
struct Standing {
    TouchShape* shape;
    MovingBody* holder;
    Rect bounds;

    Party AsParty() const { return {shape, holder}; }
};

// Converting corners to the coordinates of a moving body leaves rounding errors. Without the
// tolerance, these would make `FollowShapes` replace fixtures, and so drop their contacts,
// although the shape hasn't changed.
bool IsNear(const Outline& one, const Outline& other) {
    return one.IsFilled() == other.IsFilled() && std::abs(one.Radius() - other.Radius()) < 1e-4f &&
           std::ranges::equal(one.Corners(), other.Corners(),
                              [](Vector2 a, Vector2 b) { return glm::distance(a, b) < 1e-4f; });
}

Vector3 SpeedOf(const MovingBody* holder) {
    return holder ? holder->Velocity() : Vector3(0);
}

TouchShape* ShapeOf(b2Fixture* fixture) {
    return reinterpret_cast<TouchShape*>(fixture->GetUserData().pointer);
}
Party PartyOf(b2Fixture* fixture) {
    return {ShapeOf(fixture), ShapeOf(fixture)->Holder()};
}

// Converts an outline from world coordinates to those of a body.
Outline SeenFrom(const b2Body& body, const Outline& outline) {
    return outline.Mapped([&](Vector2 corner) { return FromBox(body.GetLocalPoint(ToBox(corner))); });
}

// Box2D can't freeze single axes, and moves overlapping bodies apart in any direction. So restore the frozen
// coordinates after the step.
void KeepFrozenAxes(const FlatMover& mover) {
    const Axes frozen = mover.body->frozenPlace;
    if (!frozen.x && !frozen.y) return;
    // `Place()` still returns the position before the step here, because `Move` calls this
    // function ahead of `MoveTo`.
    const b2Vec2 before = ToBox(Vector2(mover.body->Place().position)), after = mover.inBox->GetPosition();
    mover.inBox->SetTransform({frozen.x ? before.x : after.x, frozen.y ? before.y : after.y}, mover.inBox->GetAngle());
}

void AddEdges(b2Body& body, const Outline& outline, const b2FixtureDef& definition, FlatPart& part) {
    outline.EachEdge([&](Vector2 a, Vector2 b) {
        b2EdgeShape edge;
        edge.SetTwoSided(ToBox(a), ToBox(b));
        b2FixtureDef one = definition;
        one.shape = &edge;
        part.fixtures.push_back(body.CreateFixture(&one));
    });
}

void AddFixtures(b2Body& body, const TouchShape& shape, const Outline& outline, FlatPart& part) {
    b2FixtureDef definition;
    // `Weigh` scales the mass later, so the density only has to be positive. With 0, Box2D would
    // compute no mass and no inertia that could be scaled.
    definition.density = 1;
    definition.userData.pointer = reinterpret_cast<uintptr_t>(&shape);
    std::vector<b2Vec2> corners;
    for (Vector2 corner : outline.Corners()) corners.push_back(ToBox(corner));
    // `CreateFixture` copies the shape, so the shapes below can be local variables.
    const auto add = [&](const b2Shape& flat) {
        definition.shape = &flat;
        part.fixtures.push_back(body.CreateFixture(&definition));
    };
    switch (shape.Kind()) {
        case ShapeKind::Circle: {
            b2CircleShape circle;
            circle.m_p = corners[0];
            circle.m_radius = outline.Radius();
            return add(circle);
        }
        case ShapeKind::FlatBox: {
            const Rect bounds = outline.Bounds();
            // Box2D doesn't accept boxes that are this thin.
            if (std::min(bounds.width, bounds.height) < 0.01f) return;
            b2PolygonShape box;
            box.Set(corners.data(), int(corners.size()));
            return add(box);
        }
        case ShapeKind::Line: {
            // Without this, bodies would fall through a line whose points go from left to right.
            std::ranges::reverse(corners);
            // The neighbors computed below need two corners. A shorter line gets no fixture.
            if (corners.size() < 2) return;
            b2ChainShape line;  // unlike single edges, it lets bodies roll smoothly over its corners
            // The last two arguments are the imagined neighbors of the chain's ends. They continue
            // the outer edges straight on: if the chain starts with (4, 0) and (2, 0), the point
            // before it is (6, 0).
            line.CreateChain(corners.data(), int(corners.size()), 2 * corners[0] - corners[1],
                             2 * corners.back() - corners[corners.size() - 2]);
            return add(line);
        }
        // Box2D's polygons must be convex and can't have holes, while separate edges can follow
        // any outline.
        default:
            return AddEdges(body, outline, definition, part);
    }
}

}  // namespace

struct FlatWorld::Details : b2ContactListener {
    Details() {
        // Letting bodies sleep wouldn't save time, since no scene has more than a few 2D bodies.
        world.SetAllowSleeping(false);
        world.SetContactListener(this);
        // The default definition gives a static body at the origin without a turn, so outlines
        // relative to it are the same as in world coordinates.
        ground = world.CreateBody(&NO_DEFINITION);
    }

    void PreSolve(b2Contact* contact, const b2Manifold*) override;

    void Gather();
    void FollowBodies();
    void FollowShapes();
    void Weigh(FlatMover& mover);
    void Move(float seconds, PairBook& pairs);
    void ReportTriggers(PairBook& pairs);
    void ReportContacts(PairBook& pairs);

    inline static const b2BodyDef NO_DEFINITION;
    b2World world{{0, 0}};  // no gravity, since each body applies its own
    b2Body* ground;         // carries all shapes that don't belong to a moving body
    std::vector<Standing> standing;
    std::map<int64_t, FlatMover> movers;  // key: the `Number()` of the `FlatBody`
    std::map<int64_t, FlatPart> parts;
};

FlatWorld& FlatWorld::Current() {
    static PerRun<std::unique_ptr<FlatWorld>> current;
    if (!*current) current = std::make_unique<FlatWorld>();
    return **current;
}

FlatWorld::FlatWorld() : details(std::make_unique<Details>()) {}
// Defined here because `unique_ptr` needs the complete type `Details` to delete it.
FlatWorld::~FlatWorld() = default;

void FlatWorld::Step(float seconds, PairBook& pairs) {
    // After the last body is gone, `movers` still has entries for one more step, in which
    // `FollowBodies` destroys what is left in Box2D.
    if (ComponentClass::Of<FlatBody>().instances.empty() && details->movers.empty()) return;
    details->Gather();
    details->FollowBodies();
    details->FollowShapes();
    details->ReportTriggers(pairs);
    details->Move(seconds, pairs);
}

void FlatWorld::Details::Gather() {
    standing.clear();
    for (TouchShape* shape : TouchShape::Running()) {
        MovingBody* holder = shape->Holder();
        if (!shape->IsDying() && (!holder || holder->collides))
            standing.push_back({shape, holder, shape->OutlineNow().Bounds()});
    }
    // A fixed order makes the creation of fixtures and the search for trigger pairs independent of
    // the order in which `Running()` lists the shapes.
    std::ranges::sort(standing, {}, [](const Standing& one) { return one.shape->Number(); });
}

void FlatWorld::Details::FollowBodies() {
    std::map<int64_t, FlatMover> before = std::exchange(movers, {});
    for (Component* component : ComponentClass::Of<FlatBody>().instances) {
        FlatBody& body = static_cast<FlatBody&>(*component);
        if (!body.IsMoved()) continue;
        // For a new body, `before[...]` creates an empty mover, which gets its Box2D body below.
        // What remains in `before` after the loop belongs to bodies that are gone or no longer
        // moved by physics.
        FlatMover& mover = movers[body.Number()] = before[body.Number()];
        before.erase(body.Number());
        mover.body = &body;
        if (!mover.inBox) {
            b2BodyDef definition;
            definition.type = b2_dynamicBody;
            mover.inBox = world.CreateBody(&definition);
        }
        body.NoticeMove();
        // Sets the position only if the count of moves has changed since the last step. Otherwise
        // Box2D goes on from its own result.
        if (std::exchange(mover.moves, body.Moves()) != body.Moves())
            mover.inBox->SetTransform(ToBox(Vector2(body.Place().position)), TurnOf(body.Place().rotation));
        mover.inBox->SetFixedRotation(body.frozenTurn.z);
        mover.inBox->SetBullet(body.fast);
    }
    for (const auto& [number, mover] : before) {
        if (!mover.inBox) continue;
        // `DestroyBody` also destroys the body's fixtures. If their parts stayed, `FollowShapes`
        // would use dangling pointers.
        std::erase_if(parts, [&](const auto& part) { return part.second.carrier == mover.inBox; });
        world.DestroyBody(mover.inBox);
    }
}

void FlatWorld::Details::FollowShapes() {
    std::map<int64_t, FlatPart> before = std::exchange(parts, {});
    for (const Standing& one : standing) {
        if (one.shape->trigger) continue;
        // Shapes of a body that physics doesn't move are carried by `ground`. When such a body
        // moves, their outlines change relative to `ground`, and their fixtures are replaced.
        b2Body* carrier = one.holder && one.holder->IsMoved() ? movers.at(one.holder->Number()).inBox : ground;
        Outline seen = SeenFrom(*carrier, one.shape->OutlineNow());
        const auto known = before.find(one.shape->Number());
        if (known != before.end() && known->second.carrier == carrier && IsNear(known->second.seen, seen)) {
            // The entry keeps its old `seen`, the outline from which the fixtures were made. Small
            // shifts therefore add up over several steps until they exceed the tolerance and the
            // fixtures are replaced.
            parts.insert(before.extract(known));
            continue;
        }
        FlatPart& part = parts[one.shape->Number()];
        part.carrier = carrier;
        AddFixtures(*carrier, *one.shape, seen, part);
        part.seen = std::move(seen);
    }
    // The remaining entries are shapes that have vanished, become triggers, or got new fixtures
    // above. Removing them before the step also ensures that no fixture points to a destroyed
    // shape while Box2D runs.
    for (const auto& [number, part] : before)
        for (b2Fixture* fixture : part.fixtures) part.carrier->DestroyFixture(fixture);
}

// Gives the body the mass that its component sets. Box2D would compute the mass from the body's area.
void FlatWorld::Details::Weigh(FlatMover& mover) {
    // Starts again from the fixtures, since they may have changed since the last step.
    mover.inBox->ResetMassData();
    b2MassData data;
    mover.inBox->GetMassData(&data);
    // The inertia grows in proportion to the mass. If Box2D computes mass 2 and inertia 0.8, and
    // the component's mass is 6, the inertia becomes 0.8 * 6 / 2 = 2.4.
    data.I *= mover.body->Mass() / data.mass;
    data.mass = mover.body->Mass();
    mover.inBox->SetMassData(&data);
}

void FlatWorld::Details::Move(float seconds, PairBook& pairs) {
    for (auto& [number, mover] : movers) {
        Weigh(mover);
        mover.body->ApplyForces(seconds);
        mover.inBox->SetLinearVelocity(ToBox(Vector2(mover.body->Velocity())));
        mover.inBox->SetAngularVelocity(mover.body->AngularVelocity().z);
        // Must follow `Weigh`, whose inertia determines the effect of the impulse, and
        // `SetAngularVelocity`, which would overwrite it.
        mover.inBox->ApplyAngularImpulse(mover.body->TakeSpinImpulse().z, true);
    }
    // The numbers are Box2D's iterations for velocities and for positions. More of them make
    // contacts more accurate but slower.
    world.Step(seconds, 8, 3);
    // Must come before the loop that writes velocities back: until then, the components still have
    // the velocity before the impact, from which the contact's speed is computed.
    ReportContacts(pairs);
    for (auto& [number, mover] : movers) {
        const Pose& place = mover.body->Place();
        KeepFrozenAxes(mover);
        // Adds only the difference in angle to the old rotation, which preserves a tilt around the
        // x or y axis. From 30 to 40 degrees, the object turns by 10.
        const Quaternion turn = glm::angleAxis(mover.inBox->GetAngle() - TurnOf(place.rotation), Vector3(0, 0, 1));
        mover.body->SetVelocity(Vector3(FromBox(mover.inBox->GetLinearVelocity()), 0));
        mover.body->SetAngularVelocity({0, 0, mover.inBox->GetAngularVelocity()});
        mover.body->MoveTo({Vector3(FromBox(mover.inBox->GetPosition()), place.position.z), turn * place.rotation});
    }
}

// Finds overlaps with triggers without the help of Box2D, which reports no contact between two shapes if it moves
// neither of them.
void FlatWorld::Details::ReportTriggers(PairBook& pairs) {
    for (size_t i = 0; i < standing.size(); i++)
        for (size_t j = i + 1; j < standing.size(); j++) {
            const Standing &one = standing[i], &other = standing[j];
            if (!one.shape->trigger && !other.shape->trigger) continue;
            // The cheap test of the bounds, which `Gather` has computed once per shape, comes
            // first and rules out distant pairs.
            if (!one.bounds.Overlaps(other.bounds) || !MayMeet(one.AsParty(), other.AsParty())) continue;
            const Outline &first = one.shape->OutlineNow(), &second = other.shape->OutlineNow();
            if (!first.Touches(second)) continue;
            const Vector2 center = second.Bounds().Center(), point = first.Closest(center);
            const Vector2 away = first.Bounds().Center() - center;
            // The normal points from the second shape to the first. If both centers coincide, it
            // stays zero, since normalizing a zero vector would give NaN.
            pairs.Report({one.shape, other.shape, Vector3(point, 0),
                          Vector3(away == Vector2(0) ? away : glm::normalize(away), 0),
                          glm::distance(SpeedOf(one.holder), SpeedOf(other.holder))});
        }
}

void FlatWorld::Details::ReportContacts(PairBook& pairs) {
    for (b2Contact* contact = world.GetContactList(); contact; contact = contact->GetNext()) {
        const Party one = PartyOf(contact->GetFixtureA()), other = PartyOf(contact->GetFixtureB());
        // Box2D also lists pairs of which only the bounding boxes overlap, and pairs that
        // `PreSolve` has disabled still count as touching. Both must be left out.
        if (!contact->IsTouching() || !MayMeet(one, other)) continue;
        b2WorldManifold manifold;
        contact->GetWorldManifold(&manifold);
        // Box2D's normal points from fixture A to B, but a contact's normal points to its first
        // shape, which is A. For a ball A lying on a floor B, (0, -1) becomes (0, 1).
        pairs.Report({one.collider, other.collider, Vector3(FromBox(manifold.points[0]), 0),
                      Vector3(FromBox(-manifold.normal), 0),
                      glm::distance(SpeedOf(one.holder), SpeedOf(other.holder))});
    }
}

void FlatWorld::Details::PreSolve(b2Contact* contact, const b2Manifold*) {
    const Party one = PartyOf(contact->GetFixtureA()), other = PartyOf(contact->GetFixtureB());
    // Box2D enables the contact again in its next update, so this is decided anew in each step.
    // Changes to ignored pairs, layers and surfaces take effect without new fixtures.
    if (!MayMeet(one, other)) return contact->SetEnabled(false);
    contact->SetFriction((one.collider->surface.friction + other.collider->surface.friction) / 2);
    contact->SetRestitution(std::max(one.collider->surface.bounce, other.collider->surface.bounce));
}
