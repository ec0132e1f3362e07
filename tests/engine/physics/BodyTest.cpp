// Solid bodies: forces compared with calculated values, and bodies that walk, rest, bounce and are carried.
#include "engine/physics/Spring.h"
#include "tests/engine/physics/PhysicsTest.h"

namespace {

// Runs solid bodies through fixed physics steps and compares the results with figures worked out
// by hand. A test builds a small scene, partly with MakeBall, MakePet or MakeFloor, changes a body
// or a shape, lets the steps run, and then reads positions, velocities or the contact counts that
// an object's Listener has kept. Forces and impulses take effect in the step that follows them, so
// the order of setters and steps is part of each test. The expected values imply a step of 0.02 s:
// drag 5 turns a speed of 2 into 2 * (1 - 5 * 0.02) = 1.8.
constexpr float STEP = Clock::FIXED_STEP;

// The sphere's center lies one radius above the object's position, so the position marks the pet's
// lowest point. With turning frozen on all axes the pet slides instead of rolling.
SceneObject* MakePet(Vector3 position) {
    SceneObject* pet = SceneObject::Make("Pet");
    pet->SetPosition(position);
    pet->Add<Body>()->frozenTurn = ALL_AXES;
    BodySphere* sphere = pet->Add<BodySphere>();
    sphere->radius = 0.4f;
    sphere->center = {0, 0.4f, 0};
    // This replaces the whole surface, so the other surface fields get their defaults. A test that
    // needs grip must raise the friction after this call.
    sphere->surface = {.friction = 0};
    pet->Add<Listener>();
    return pet;
}

}  // namespace

class Bodies : public PhysicsTest {};

TEST_F(Bodies, EachKindOfForceGivesTheCalculatedSpeed) {
    // The velocity is the one expected after a single step, for a body whose mass of 2 and whose
    // drag are set before push runs.
    struct {
        const char* what;
        float drag;
        std::function<void(Body&)> push;
        Vector3 velocity;
    } cases[] = {
        {"force",
         0,
         [](Body& body) {
             body.AddForce({10, 0, 0});
         },
         {10 / 2.f * STEP, 0, 0}},
        {"impulse",
         0,
         [](Body& body) {
             // An impulse is divided by the mass but not multiplied by the step: 3 / 2 = 1.5. A
             // change of velocity, in the next case, ignores the mass too.
             body.AddImpulse({3, 0, 0});
         },
         {1.5f, 0, 0}},
        {"change of velocity",
         0,
         [](Body& body) {
             body.AddVelocity({-9, 6.6f, -2.4f});
         },
         {-9, 6.6f, -2.4f}},
        {"explosion at half its radius",
         0,
         [](Body& body) {
             // The strength falls off linearly with the distance to the ball's center. At 2.5 of 5
             // units half of it is left, which acts like a force for one step: 250 / 2 * 0.02 =
             // 2.5 upwards.
             body.AddExplosion(500, {0, -2.5f, 0}, 5);
         },
         {0, 2.5f, 0}},
        {"explosion out of reach",
         0,
         [](Body& body) {
             // The center is exactly 5 units away, so nothing is left of the force, although the
             // ball's surface lies within the radius.
             body.AddExplosion(500, {0, -5, 0}, 5);
         },
         {0, 0, 0}},
        {"gravity", 0, [](Body& body) { body.gravity = true; }, {0, -9.81f * STEP, 0}},
        {"drag 5",
         5,
         [](Body& body) {
             body.SetVelocity({2, 0, 0});
         },
         {1.8f, 0, 0}},
        {"drag 25",
         25,
         [](Body& body) {
             body.SetVelocity({2, 0, 0});
         },
         {1, 0, 0}},
        {"drag 60 stops",
         60,
         [](Body& body) {
             // The factor 1 - 60 * 0.02 would be -0.2. It has to be limited to 0, or strong drag
             // would turn the body back.
             body.SetVelocity({2, 0, 0});
         },
         {0, 0, 0}},
        {"drag after the force",
         25,
         [](Body& body) {
             // The force comes first: 100 / 2 * 0.02 = 1, and drag then halves it to 0.5. In the
             // opposite order the result would be 1.
             body.AddForce({100, 0, 0});
         },
         {0.5f, 0, 0}},
        {"frozen axis",
         0,
         [](Body& body) {
             body.frozenPlace = {.x = true}, body.AddForce({100, 0, 0});
         },
         {0, 0, 0}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        SceneObject* ball = MakeBall("Ball", false, Moving::Dynamic, false, {0, 0, 0});
        Body& body = *ball->Get<Body>();
        body.mass = 2;
        body.drag = c.drag;
        c.push(body);
        Steps(1);
        EXPECT_LT(glm::distance(body.Velocity(), c.velocity), 1e-4f) << body.Velocity().x << " " << body.Velocity().y;
        // The body moves with its new velocity, not with the one from before the step. The
        // predicted path further down depends on this difference.
        EXPECT_LT(glm::distance(ball->Position(), c.velocity * STEP), 1e-4f);
        ball->DestroyNow();
    }
}

TEST_F(Bodies, ForceActsForOnePhysicsStepOnly) {
    SceneObject* ball = MakeBall("Ball", false, Moving::Dynamic, false, {0, 0, 0});
    // One step gives 50 * 0.02 = 1. A force that lasted for the ten steps would give 10.
    ball->Get<Body>()->AddForce({50, 0, 0});
    Steps(10);
    EXPECT_NEAR(ball->Get<Body>()->Velocity().x, 1, 1e-4);
}

// The basketball cannon shows such a predicted path as dots.
TEST_F(Bodies, ThrownBallFollowsItsPredictedPath) {
    SceneObject* ball = MakeBall("Ball", false, Moving::Dynamic, false, {0, 0, 0});
    Body& body = *ball->Get<Body>();
    body.gravity = true;
    Vector3 speed{5, 10, 0}, dot{0};
    body.SetVelocity(speed);
    for (int i = 0; i < 60; i++) {
        // The preview moves the dot before it adds gravity, while the body adds gravity first.
        // They drift apart by 9.81 * 0.02 * 0.02 = 0.0039 per step, about 0.235 after 60 steps,
        // which is just below the limit of 0.25.
        dot += speed * STEP;
        speed += Physics::GRAVITY * STEP;
        Steps(1);
        ASSERT_LT(glm::distance(ball->Position(), dot), 0.25f)
            << "the shot is more than half a pet's width off its preview in step " << i;
    }
}

TEST_F(Bodies, SettingThePositionGivesTheBodyNoSpeed) {
    SceneObject* pet = MakeBall("Pet", false, Moving::Dynamic, false, {0, 0, 0});
    SceneObject* neighbour = MakeBall("Neighbour", false, Moving::Dynamic, false, {5, 0, 0});
    Steps(1);
    // The pet now overlaps its neighbour by 0.01, because their centers are 0.99 apart and both
    // have a radius of 0.5. Neither the jump nor pushing the two apart may leave any speed behind.
    pet->SetPosition({4.01f, 0, 0});
    Steps(1);
    EXPECT_NEAR(pet->Position().x, 4.01f, 0.01);
    EXPECT_NEAR(pet->Get<Body>()->Velocity().x, 0, 1e-3);
    EXPECT_NEAR(neighbour->Get<Body>()->Velocity().x, 0, 1e-3);
}

TEST_F(Bodies, KinematicBodyPushesOthersAsideWithoutThrowingThem) {
    SceneObject* basket = MakeBall("Basket", false, Moving::Kinematic, false, {0, 0, 0});
    SceneObject* ball = MakeBall("Ball", false, Moving::Dynamic, false, {1.1f, 0, 0});
    for (int i = 0; i < 100; i++) {
        // The basket advances at 1 unit per second and ends at 1.98, so a ball pushed ahead of it
        // ends near 2.98. The ball must not take over the basket's speed.
        basket->SetPosition({0.02f * float(i), 0, 0});
        Steps(1);
    }
    EXPECT_GT(ball->Position().x, 2.8f);
    EXPECT_LT(ball->Get<Body>()->Velocity().x, 0.1f);
}

TEST_F(Bodies, MakingABodyKinematicResetsItsVelocity) {
    SceneObject* seat = SceneObject::Make("Seat");
    SceneObject* pet = MakeBall("Pet", false, Moving::Dynamic, false, {0, 0, 0});
    Body& body = *pet->Get<Body>();
    body.SetVelocity({3, 0, 0});
    body.AddForce({100, 0, 0});
    // Both the speed and the force that is still waiting must be dropped here. The ball is
    // weightless, so anything kept would carry it away from the seat after it becomes dynamic
    // again.
    body.SetKinematic(true);
    pet->SetParent(seat, false);
    seat->SetPosition({0, 7, 0});
    Steps(10);
    EXPECT_EQ(pet->Position(), Vector3(0, 7, 0));
    body.SetKinematic(false);
    Steps(10);
    EXPECT_LT(glm::distance(pet->Position(), Vector3(0, 7, 0)), 1e-4f);
}

TEST_F(Bodies, BouncyBallBouncesOnAFloorThatIsNotBouncy) {
    MakeFloor();
    SceneObject* ball = MakeBall("Ball", false, Moving::Dynamic, false, {0, 3, 0});
    ball->Get<Body>()->gravity = true;
    ball->Get<BodySphere>()->surface.bounce = 0.8f;
    float highest = 0;
    for (int i = 0; i < 100; i++) {
        Steps(1);
        // Heights count only after the first contact, since otherwise the starting height would be
        // the highest. Subtracting the radius gives the height of the ball's lowest point.
        if (Ear(ball).Heard("begin Floor")) highest = std::max(highest, ball->Position().y - 0.5f);
    }
    // The ball falls 2.5 units and keeps 0.8 of its speed. Height grows with the square of the
    // speed, so it rises to 2.5 * 0.64 = 1.6. The floor's own bounce must not reduce this.
    EXPECT_NEAR(highest, 2.5 * 0.8 * 0.8, 0.25);
}

TEST_F(Bodies, RestingPetKeepsItsContactWithTheFloor) {
    MakeFloor(20);
    SceneObject* pet = MakePet({0, 0.5f, 0});
    pet->Get<BodySphere>()->surface.friction = 1;
    Steps(50);
    const Vector3 place = pet->Position();
    const int stays = Ear(pet).Heard("stay Floor");
    Steps(100);
    // One notification per step, with no second begin, shows that the contact does not flicker
    // while the pet rests.
    EXPECT_EQ(Ear(pet).Heard("stay Floor"), stays + 100);
    EXPECT_EQ(Ear(pet).Heard("begin Floor"), 1);
    EXPECT_LT(glm::distance(pet->Position(), place), 0.02f);
}

// Pets walk by a horizontal force. Force and drag act only while the pet touches the ground.
TEST_F(Bodies, PetCanWalkInEveryDirectionOnASlope) {
    // The floor is tilted around the x axis, so its height is -tan(tilt) * z. A target at z 3 is
    // downhill, z -3 is uphill, and x 3 leads across the slope.
    for (float tilt : {20.f, 35.f})
        for (Vector3 way : {Vector3(3, 0, 0), Vector3(-2, 0, 2), Vector3(0, 0, 3), Vector3(0, 0, -3)}) {
            SCOPED_TRACE(testing::Message()
                         << "slope of " << tilt << " degrees, pet pushed towards x " << way.x << ", z " << way.z);
            SceneObject* floor = MakeFloor(tilt);
            floor->Get<BodyBox>()->surface.friction = 0;
            SceneObject* pet = MakePet({0, 0.1f, 0});
            Body& body = *pet->Get<Body>();
            const auto flatWay = [&] { return (way - pet->Position()) * Vector3(1, 0, 1); };
            int steps = 0;
            for (; steps < 500 && glm::length(flatWay()) > 0.15f; steps++) {
                const bool isGrounded =
                    Physics::SphereTouches(pet->Position() + Vector3(0, 0.35f, 0), 0.4f, LayerBit(0));
                body.drag = isGrounded ? 5 : 0;
                // The force must beat gravity on the steepest climb. For a mass of 1 at 35
                // degrees, 12 * cos(35) = 9.8 pushes up the slope and 9.81 * sin(35) = 5.6 pulls
                // down it.
                if (isGrounded) body.AddForce(glm::normalize(flatWay()) * 12.f);
                Steps(1);
            }
            EXPECT_LT(steps, 500);
            body.SetKinematic(true);
            const Vector3 place = pet->Position();
            Steps(20);
            EXPECT_EQ(pet->Position(), place);
            // The round pet touches the slope beside its lowest point, so its position hovers a
            // little above the surface: 0.4 / cos(35) - 0.4 = 0.09. The tolerance leaves room for
            // that.
            EXPECT_NEAR(place.y, -std::tan(glm::radians(tilt)) * place.z, 0.15f) << "the pet is not on the slope";
            pet->DestroyNow();
            floor->DestroyNow();
        }
}

TEST_F(Bodies, NewPhysicsBodyUsesTheCollisionShapesItsObjectAlreadyHas) {
    MakeFloor();
    SceneObject* toy = SceneObject::Make("Toy");
    toy->SetPosition({0, 2, 0});
    toy->Add<BodyBox>();
    SceneObject* handle = SceneObject::Make("Handle", toy);
    handle->SetLocalPosition({0, 1, 0});
    handle->Add<BodySphere>()->radius = 0.3f;
    // The shapes must exist in the physics world without a body first, so that adding the body has
    // to take over both of them, including the one on the child object.
    Steps(2);
    toy->Add<Body>();
    Steps(100);
    EXPECT_NEAR(toy->Position().y, 0.5, 0.02) << "the toy does not rest on its box";
    EXPECT_EQ(handle->Get<BodySphere>()->Holder(), toy->Get<Body>());
}

TEST_F(Bodies, RestingObjectRisesOrFallsWhenItsCollisionShapesChange) {
    MakeFloor();
    SceneObject* toy = SceneObject::Make("Toy");
    toy->SetPosition({0, 0.6f, 0});
    toy->Add<Body>()->frozenTurn = ALL_AXES;
    SceneObject* box = SceneObject::Make("Box", toy);
    box->Add<BodyBox>();
    SceneObject* foot = MakeBall("Foot", false, Moving::Static, false, toy->Position());
    foot->SetParent(toy);
    // The foot now has a radius of 0.1 and stays inside the box, so at first the toy rests on the
    // box alone.
    foot->SetLocalScale(0.2f);
    Steps(50);
    EXPECT_NEAR(toy->Position().y, 0.5, 0.01);
    // Half the diagonal of a unit box is sqrt(0.5) = 0.707, so the toy has to be lifted from 0.5.
    box->SetAngles({0, 0, 45});
    Steps(50);
    EXPECT_NEAR(toy->Position().y, std::sqrt(0.5), 0.01) << "the box does not rest on its edge after it was turned";
    // With a radius of 1 the foot reaches lower than the box's edge. Removing the box afterwards
    // must therefore change nothing.
    foot->SetLocalScale(2);
    Steps(50);
    EXPECT_NEAR(toy->Position().y, 1, 0.01) << "the toy does not rest on its foot after the foot was enlarged";
    box->DestroyNow();
    Steps(50);
    EXPECT_NEAR(toy->Position().y, 1, 0.01);
    foot->Get<BodySphere>()->SetOn(false);
    Steps(50);
    EXPECT_LT(toy->Position().y, -2) << "the toy does not fall, though it has no shape left";
}

// While a pet sits on a toy, its only collision shape is a smaller trigger. Afterwards it must collide with the floor
// again.
TEST_F(Bodies, PetStandsOnTheFloorAfterLeavingAToy) {
    SceneObject* floor = SceneObject::Make("Floor");
    floor->SetPosition({0, -1, 0});
    floor->Add<BodyBox>()->size = {20, 2, 20};
    SceneObject* pet = MakePet({0, 1, 0});
    pet->Get<Body>()->gravity = false;
    Advance(0.1);
    pet->Get<BodySphere>()->trigger = true;
    pet->Get<BodySphere>()->radius = 0.2f;
    Advance(0.1);
    pet->Get<BodySphere>()->trigger = false;
    pet->Get<Body>()->gravity = true;
    Advance(1);
    // The sphere's center stays 0.4 above the position while its radius is now 0.2. It touches the
    // floor at height 0 when the position is 0.2 - 0.4 = -0.2.
    EXPECT_NEAR(pet->Position().y, -0.2f, 0.05f);
}

TEST_F(Bodies, SameInputGivesTheSamePositions) {
    const auto run = [] {
        Frame::BeginRun();
        MakeFloor();
        std::vector<SceneObject*> balls;
        // Many neighbouring balls overlap from the start, which causes a long chain of collisions.
        // A tiny difference in their order would grow until the exact comparison of positions
        // fails.
        for (int i = 0; i < 60; i++) {
            balls.push_back(
                MakeBall("Ball", false, Moving::Dynamic, false, {0.3f * float(i % 5), 1.f + 0.4f * float(i), 0}));
            balls.back()->Get<Body>()->gravity = true;
        }
        Steps(150);
        std::vector<Vector3> places;
        for (SceneObject* ball : balls) places.push_back(ball->Position());
        Scene::Close();
        return places;
    };
    EXPECT_EQ(run(), run());
}

TEST_F(Bodies, InterpolatedBodyMovesSmoothlyBetweenPhysicsSteps) {
    SceneObject* ball = MakeBall("Ball", false, Moving::Dynamic, false, {0, 0, 0});
    ball->Get<Body>()->blended = true;
    ball->Get<Body>()->SetVelocity({1, 0, 0});
    Steps(10);
    // A blended body is shown between its last two physics steps, so it lags behind by up to one
    // step. Half a step after the tenth it is halfway between steps 9 and 10.
    Frame::Run(STEP / 2);
    EXPECT_NEAR(ball->Position().x, 9.5f * STEP, 1e-4);
    Frame::Run(STEP / 2);
    EXPECT_NEAR(ball->Position().x, 10 * STEP, 1e-4);
}

TEST_F(Bodies, FastBallDoesNotPassThroughAThinWall) {
    SceneObject* wall = SceneObject::Make("Wall");
    wall->SetPosition({5, 0, 0});
    wall->Add<BodyBox>()->size = {0.05f, 5, 5};
    SceneObject* ball = MakeBall("Ball", false, Moving::Dynamic, false, {0, 0, 0});
    ball->SetLocalScale(0.2f);
    ball->Get<Body>()->fast = true;
    // The ball covers 1.8 units per step. Its center would go from 3.6 to 5.4 and skip the wall at
    // 5 completely if only the end positions were tested.
    ball->Get<Body>()->SetVelocity({90, 0, 0});
    Steps(20);
    EXPECT_LT(ball->Position().x, 5);
}

TEST_F(Bodies, SpringHoldsAHangingBody) {
    SceneObject* ball = MakeBall("Ball", false, Moving::Dynamic, false, {3, 0, 0});
    ball->Get<Body>()->gravity = true;
    Spring* spring = SceneObject::Make("Finger")->Add<Spring>();
    spring->body = ball->Get<Body>();
    Steps(200);
    // At rest the spring's pull equals the weight, strength * distance = 9.81 for a mass of 1. The
    // four seconds must also be enough for the sideways swing to die down.
    EXPECT_LT(glm::distance(ball->Position(), Vector3(0, -9.81f / spring->strength, 0)), 0.02f);
}

TEST_F(Bodies, RayReturnsAllShapesSortedByDistance) {
    MakeBall("Far", false, Moving::Kinematic, false, {8, 0, 0});
    SceneObject* moved = MakeBall("Near", false, Moving::Static, true, {9, 9, 9});
    SceneObject* hidden = MakeBall("Hidden", false, Moving::Static, false, {6, 0, 0});
    Steps(1);
    // No step runs between these changes and the ray, so the query itself has to see the new
    // position and leave out the hidden shape.
    moved->SetPosition({4, 0, 0});
    hidden->Hide();
    const std::vector<RayHit> hits = Physics::Ray({0, 0, 0}, {2, 0, 0}, 100);
    ASSERT_EQ(hits.size(), 2u);
    EXPECT_EQ(hits[0].shape->Object(), moved);
    // The distance is in world units although the direction has a length of 2: the surface of the
    // near ball lies at 4 - 0.5 = 3.5. Being a trigger does not exclude it.
    EXPECT_NEAR(hits[0].distance, 3.5, 1e-3);
    EXPECT_NEAR(hits[1].point.x, 7.5, 1e-3);
    EXPECT_EQ(Physics::Ray({0, 0, 0}, {1, 0, 0}, 5).size(), 1u);
}
