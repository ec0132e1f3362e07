// Resting bodies fall asleep to save time. The player must not notice it: contacts are still reported, and everything
// that could move a body wakes it.
#include "tests/engine/physics/PhysicsTest.h"

// Lets bodies come to rest until they sleep, then changes something and watches whether they move,
// fall or are notified as an awake body would be. LayDown builds a fresh scene with a sloping
// floor and a sleeping ball and stores them in the members, which the actions in the case tables
// read when they are called. A table can therefore be written before the scene exists, but LayDown
// must run before each action. Other tests cover the opposite side: changes without effect must
// leave a sleeping body asleep, and a body that rests must be able to fall asleep.
class Sleep : public PhysicsTest {
protected:
    struct Case {
        const char* what;
        std::function<void()> happen;
    };

    // Creates a sleeping ball that can't roll, so that only friction holds it on a gentle slope.
    void LayDown() {
        // A new scene also forgets which layers the last case made ignore each other.
        Scene::Build("{}");
        floor = MakeFloor(5);
        // The ball stays on layer 0. Cases can thus ignore the floor by its layer, and queries for
        // layer 0 find the ball without the floor.
        floor->SetLayer(1);
        ground = floor->Get<BodyBox>();
        ball = Drop("Ball", {0, 0.5f, 0});
        body = ball->Get<Body>();
        sphere = ball->Get<BodySphere>();
        Steps(60);
        // A failed assertion leaves only this helper, so the calling test would still go on with
        // its case.
        ASSERT_TRUE(body->IsAsleep());
    }

    static SceneObject* Drop(std::string name, Vector3 position) {
        SceneObject* dropped = MakeBall(std::move(name), false, Moving::Dynamic, false, position);
        Body& weight = *dropped->Get<Body>();
        weight.gravity = weight.blended = true;
        // The floor is tilted around x and slopes along z, so rolling downhill would be a turn
        // around x. The other axes stay free.
        weight.frozenTurn = {.x = true};
        return dropped;
    }

    // The centers start 1.5 apart and the balls touch at 1, so 25 of the 40 steps close the gap.
    // The remaining 0.3 units must push the ball, which is well above the 0.1 that the test asks
    // for.
    void RunInto(Moving moving) {
        SceneObject* other = MakeBall("Other", false, moving, false, ball->Position() - Vector3(1.5f, 0, 0));
        for (int i = 0; i < 40; i++) {
            other->SetX(other->Position().x + 0.02f);
            Steps(1);
        }
    }

    Ref<SceneObject> floor, ball;
    Ref<BodyBox> ground;
    Ref<Body> body;
    Ref<BodySphere> sphere;
};

TEST_F(Sleep, EverythingThatCouldMoveASleepingBodyWakesIt) {
    // Cases that move the ball themselves set this again afterwards, so that only the movement
    // caused by physics is measured.
    Vector3 place;
    const Case cases[] = {
        {"a velocity",
         [&] {
             body->SetVelocity({2, 0, 0});
         }},
        {"a spin",
         [&] {
             body->SetAngularVelocity({0, 0, 9});
         }},
        {"a force",
         [&] {
             body->AddForce({100, 0, 0});
         }},
        {"an impulse",
         [&] {
             body->AddImpulse({2, 0, 0});
         }},
        {"a spin impulse",
         [&] {
             body->AddSpinImpulse({0, 0, 1});
         }},
        {"the ball may turn", [&] { body->frozenTurn = NO_AXES; }},
        {"the ball no longer collides", [&] { body->collides = false; }},
        {"the ball is moved into the floor", [&] { ball->SetY(0.2f), place = ball->Position(); }},
        {"the ball grows", [&] { sphere->radius = 0.8f; }},
        {"the ball is scaled down", [&] { ball->SetLocalScale(0.5f); }},
        {"the ball's shape is moved", [&] { sphere->center.y = 0.3f; }},
        {"the ball's shape is switched off", [&] { sphere->SetOn(false); }},
        {"the ball gets a second shape", [&] { ball->Add<BodyBox>()->size = Vector3(2); }},
        {"the ball gets slippery", [&] { sphere->surface.friction = -0.6f; }},
        {"the ball becomes a trigger", [&] { sphere->trigger = true; }},
        {"the ball's new parent moves",
         [&] {
             SceneObject* parent = SceneObject::Make("Parent");
             ball->SetParent(parent);
             // The ball has to fall asleep again under its new parent. Otherwise moving the parent
             // would find it still awake from the change.
             Steps(60);
             parent->SetY(3), place = ball->Position();
         }},
        {"the floor sinks too slowly to see",
         [&] {
             // Each step lowers the floor by only 0.00005, but 3000 steps add up to 0.15.
             // Comparing the floor only with its place one step earlier could miss the movement
             // and leave the ball hanging in the air.
             for (int i = 1; i <= 3000; i++) floor->SetY(-0.5f - i * 5e-5f), Steps(1);
         }},
        {"the floor sinks", [&] { floor->SetY(-1); }},
        {"the floor rises", [&] { floor->SetY(-0.3f); }},
        {"the floor gets thinner", [&] { ground->size.y = 0.2f; }},
        {"the floor gets slippery", [&] { ground->surface.friction = -0.6f; }},
        {"the floor becomes a trigger", [&] { ground->trigger = true; }},
        {"the floor is hidden", [&] { floor->Hide(); }},
        {"the floor is destroyed", [&] { floor->Destroy(); }},
        {"the floor is ignored", [&] { sphere->Ignore(ground); }},
        {"the floor's layer is ignored", [&] { Physics::IgnoreLayers(0, 1); }},
        {"the floor goes to an ignored layer", [&] { Physics::IgnoreLayers(0, 2), Steps(60), floor->SetLayer(2); }},
        {"another ball hits the ball",
         [&] {
             // The surfaces are 0.5 apart and the ball covers 0.12 per step, so it hits after
             // about five steps.
             Drop("Other", {-1.5f, 0.5f, 0})->Get<Body>()->SetVelocity({6, 0, 0});
         }},
        {"a kinematic body runs into the ball", [&] { RunInto(Moving::Kinematic); }},
        {"a shape without a body runs into the ball", [&] { RunInto(Moving::Static); }},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.what);
        LayDown();
        place = ball->Position();
        c.happen();
        Steps(40);
        EXPECT_GT(glm::distance(ball->Position(), place), 0.1f);
    }
}

TEST_F(Sleep, BodyInTheAirFallsWhenItIsReleased) {
    const struct {
        const char* what;
        std::function<void(bool)> hold;
    } cases[] = {
        {"no gravity", [&](bool holds) { body->gravity = !holds; }},
        {"drag", [&](bool holds) { body->drag = holds ? 50 : 0; }},
        {"frozen", [&](bool holds) { body->frozenPlace.y = holds; }},
        {"kinematic", [&](bool holds) { body->SetKinematic(holds); }},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        LayDown();
        ball->SetY(5);
        // No step runs between lifting and holding, so the ball is held from height 5. Drag 50 can
        // hold it as well, because 50 * 0.02 = 1 removes its whole speed in each step.
        c.hold(true);
        Steps(60);
        // Three of the holds let the body fall asleep in the air, and releasing them must wake it.
        // A kinematic body does not count as asleep.
        EXPECT_EQ(body->IsAsleep(), !body->IsKinematic());
        c.hold(false);
        Steps(20);
        // Twenty steps are 0.4 s, in which a free fall covers about 0.8 units, so 4.5 is passed
        // with some margin.
        EXPECT_LT(ball->Position().y, 4.5f);
    }
}

// A body must stay awake while a script holds it in the air: nothing would wake it when the script stops.
TEST_F(Sleep, BodyHeldInTheAirByAScriptFallsWhenTheScriptStops) {
    LayDown();
    for (int i = 0; i < 60; i++) {
        // Gravity moves the ball by only 0.004 per step before it is put back, so it seems to be
        // at rest although nothing supports it.
        ball->SetY(5);
        body->SetVelocity(Vector3(0));
        Steps(1);
    }
    Steps(20);
    EXPECT_LT(ball->Position().y, 4.5f);
}

TEST_F(Sleep, FastBallWakesABodyOfSeveralShapes) {
    LayDown();
    ball->Add<BodyBox>()->size = {0.2f, 0.8f, 0.8f};
    Steps(60);
    ASSERT_TRUE(body->IsAsleep());
    Body& shot = *Drop("Shot", {-2.5f, 0.6f, 0})->Get<Body>();
    shot.fast = true;
    // The shot covers 2 units per step, twice its own diameter, so it reaches the sleeping body
    // within the first step.
    shot.SetVelocity({100, 0, 0});
    Steps(10);
    EXPECT_GT(ball->Position().x, 1);
}

TEST_F(Sleep, SlightPushWakesABody) {
    // The waits push the feather at many different stages of coming to rest, both shortly after it
    // was made and after a longer pause.
    for (int wait = 1; wait < 40; wait++) {
        SceneObject* feather = MakeBall("Feather", false, Moving::Dynamic, false, {0, 0, 0});
        Steps(wait);
        feather->Get<Body>()->SetVelocity({0.02f, 0, 0});
        Steps(100);
        // 0.02 * 100 * 0.02 = 0.04. A single lost step would cost 0.0004, four times the
        // tolerance, so the push must act at once and the slow body must not fall asleep on the
        // way.
        EXPECT_NEAR(feather->Position().x, 0.04f, 1e-4f) << "pushed after " << wait << " steps";
        feather->DestroyNow();
    }
}

TEST_F(Sleep, SleepingBoxFallsFlatAfterItWasTilted) {
    MakeFloor();
    SceneObject* box = SceneObject::Make("Box");
    box->SetY(0.5f);
    box->Add<BodyBox>();
    body = box->Add<Body>();
    Steps(60);
    ASSERT_TRUE(body->IsAsleep());
    // A tilt of 2 degrees makes the x part of Up about 0.035 in size. It has to drop below 0.005,
    // so the box must wake and settle on its whole face.
    box->SetAngles({0, 0, 2});
    Steps(40);
    EXPECT_NEAR(box->Up().x, 0, 0.005f);
}

TEST_F(Sleep, SleepingStackFallsWhenItsLowestBodyIsRemoved) {
    const Case cases[] = {
        {"destroyed", [&] { ball->Destroy(); }},
        {"moved away", [&] { ball->SetX(9); }},
        {"shot away",
         [&] {
             body->SetVelocity({300, 0, 0});
         }},
        {"shrunk", [&] { sphere->radius = 0.1f; }},
        {"left without a floor", [&] { floor->Hide(); }},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.what);
        LayDown();
        SceneObject* top = nullptr;
        for (const float height : {1.f, 2.f}) {
            top = Drop("Above", ball->Position() + Vector3(0, height, 0));
            // The upper balls can only move up and down, so the stack does not topple by itself
            // and its fall must come from what happens to the lowest ball.
            top->Get<Body>()->frozenPlace = {.x = true, .z = true};
        }
        Steps(100);
        ASSERT_TRUE(top->Get<Body>()->IsAsleep());
        c.happen();
        Steps(40);
        // The highest ball starts near 2.5 and touches only the one in the middle, so waking has
        // to pass through the stack. In the shrunk case it comes down to about 0.1 + 0.6 + 1 =
        // 1.7.
        EXPECT_LT(top->Position().y, 2);
    }
}

TEST_F(Sleep, SleepingBodyReceivesContactEventsInEveryStep) {
    LayDown();
    // The version must be the same at the end, which shows that setting the position the ball
    // already has does not count as a move.
    const uint32_t version = ball->PlaceVersion();
    const int stays = Ear(ball).Heard("stay Floor");
    SceneObject* magnet = MakeBall("Magnet", false, Moving::Static, true, {0.5f, 0.5f, 0});
    for (int i = 0; i < 50; i++) {
        // Game scripts often set fields to the value that they already have. This must not wake the body.
        body->drag = 0;
        body->SetVelocity(Vector3(0));
        sphere->Ignore(ground, false);
        ball->SetPosition(ball->Position());
        // The magnet is moved before step 30 runs, so it touched the ball in steps 0 to 29: one
        // enter and 29 stays. The leave follows in step 30.
        if (i == 30) magnet->SetX(5);
        Steps(1);
        ASSERT_TRUE(body->IsAsleep());
    }
    EXPECT_EQ(ball->PlaceVersion(), version);
    EXPECT_EQ(Ear(ball).Heard("stay Floor"), stays + 50);
    EXPECT_EQ(Ear(ball).Heard("enter Magnet"), 1);
    EXPECT_EQ(Ear(magnet).Heard("stay inside Ball"), 29);
    EXPECT_EQ(Ear(ball).Heard("leave Magnet"), 1);
    // Queries have to find sleeping bodies too. The probe reaches down to 0.9 and the top of the
    // ball is near 1.
    EXPECT_TRUE(Physics::SphereTouches({0, 1.2f, 0}, 0.3f, LayerBit(0)));
    EXPECT_EQ(Physics::Ray({0, 5, 0}, {0, -1, 0}, 9).at(0).shape, sphere);

    floor->SetY(-9);
    Steps(1);
    EXPECT_EQ(Ear(ball).Heard("begin Floor"), 1);
    EXPECT_EQ(Ear(ball).Heard("stay Floor"), stays + 50);
    EXPECT_EQ(Ear(ball).Heard("end Floor"), 1);
}

// The game widens the floor when a new part of the room opens.
TEST_F(Sleep, SleepingBodyStaysAsleepWhenTheFloorBelowIsWidened) {
    LayDown();
    const Vector3 place = ball->Position();
    ground->size.x *= 2;
    // The width grows from 40 to 80 and the center moves by 20, so the left edge stays at -20 and
    // the right one goes from 20 to 60. The surface under the ball is unchanged, and the ball must
    // not notice the move.
    floor->SetX(20);
    Steps(60);
    EXPECT_TRUE(body->IsAsleep());
    EXPECT_LT(glm::distance(ball->Position(), place), 0.005f);
    EXPECT_EQ(Ear(ball).Heard("end Floor"), 0);
}

TEST_F(Sleep, ChangingCollisionLayersSendsTriggerEventsToSleepingBodies) {
    SceneObject* ghost = nullptr;
    const Case cases[] = {
        {"the two layers may collide again", [&] { Physics::IgnoreLayers(0, 2, false); }},
        {"the other ball changes its layer", [&] { ghost->SetLayer(0); }},
        {"the sleeping ball changes its layer", [&] { ball->SetLayer(3); }},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.what);
        LayDown();
        // The ghost is placed right on the ball, so only the ignored layers keep the two from
        // meeting before the case acts.
        Physics::IgnoreLayers(0, 2);
        ghost = MakeBall("Ghost", false, Moving::Static, true, ball->Position());
        ghost->SetLayer(2);
        Steps(60);
        ASSERT_TRUE(body->IsAsleep());
        c.happen();
        // One step must be enough: the sleeping ball does not move, so the new pair has to be
        // found from the change of layers alone.
        Steps(1);
        EXPECT_EQ(Ear(ball).Heard("enter Ghost"), 1);
    }
}

// The toy ball's script keeps the ball from rolling down the sloping floor of the room. The ball must fall asleep even
// while another body is awake.
TEST_F(Sleep, BallStoppedByAScriptFallsAsleepOnASlope) {
    MakeFloor(20);
    Body& busy = *MakeBall("Busy", false, Moving::Dynamic, false, {5, 0.6f, 0})->Get<Body>();
    // The body can only spin in place, and the loop renews its spin before each step, which keeps
    // it awake beside the ball.
    busy.frozenPlace = ALL_AXES;
    ball = Drop("Ball", {15, 0.6f, 0});
    body = ball->Get<Body>();
    body->blended = false;
    ball->Get<BodySphere>()->surface.friction = -0.6f;
    for (int i = 0; i < 100; i++) {
        busy.SetAngularVelocity({0, 0, 1});
        Steps(1);
        // Takes away only the speed along the slope, and the next line undoes the distance slid.
        // Unlike the ball held in the air, this one is supported by the floor, so these repeated
        // changes must not keep it awake.
        body->SetVelocity(body->Velocity() * Vector3(1, 1, 0));
        ball->SetZ(0);
    }
    EXPECT_FALSE(busy.IsAsleep());
    EXPECT_TRUE(body->IsAsleep());
}
