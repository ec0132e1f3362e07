// The ball and the toy box, moved by touches and pets.
#include "game/world/World.h"
#include "game/world/toys/ToyBall.h"
#include "game/world/toys/ToyBox.h"
#include "tests/game/world/toys/ToyRoom.h"

// Tests the two toys that can be moved around, both found in one room entered by the constructor.
// The helpers place the pet at a chosen distance from a toy, or send it into the box. Tests that
// need an idle pet take manual control of it first, so that it doesn't disturb the toys.
class LooseToysTest : public ToyRoom {
protected:
    LooseToysTest() {
        EnterToPlay("ToyBox");
        ball = World::Instance()->ball;
        box = Scene::Find<ToyBox>();
    }
    static Vector3 At(const Component* toy) { return toy->Object()->Position(); }
    // `way` is the distance along x, negative for the left side. The pet gets the floor height at
    // the toy's depth, and the camera is centred on the toy so that touches can reach it.
    void PutPetBeside(const Component* toy, float way) {
        const Vector3 place = At(toy);
        pet->SetPosition({place.x + way, RoomRestrictions::GetYFromZ(place.z), place.z});
        CameraMovement::SetPosition(place.x, false);
    }
    void WalkIntoBox() {
        PutPetBeside(box, -2);
        pet->ForceMoveToTarget(At(box), {});
    }

    ToyBall* ball;
    ToyBox* box;
};

TEST_F(LooseToysTest, UntouchedToysDoNotMove) {
    pet->TakeManualControl();
    const Vector3 ballPlace = At(ball), boxPlace = At(box);
    Advance(20);
    EXPECT_LT(glm::distance(At(ball), ballPlace), 0.05);
    EXPECT_LT(glm::distance(At(box), boxPlace), 0.05);
    EXPECT_FALSE(World::BallInPlay());
}

TEST_F(LooseToysTest, ThrownBallAttractsPetsForFiveSeconds) {
    pet->TakeManualControl();
    PutPetBeside(ball, 5);
    Press(At(ball));
    // The move takes 6 seconds, longer than the ball attracts pets after a throw, so the time must
    // not run while the ball is held.
    Move(At(ball) + Vector3(0, 2, 0), 6);
    EXPECT_TRUE(World::BallInPlay()) << "the ball must attract pets as long as the player holds it";
    const Vector3 far = At(ball) + Vector3(-6, 1, 0);
    // About 6 units in 0.03 seconds is roughly 200 units per second, so the throw is limited to
    // `maxThrowVelocity`.
    Move(far, 0.03);
    Lift(far);
    EXPECT_NEAR(glm::length(ball->rb->Velocity()), ball->maxThrowVelocity, 0.5);
    const float depth = At(ball).z;
    // Checked at 4.8 and 5.1 seconds, just before and after the five seconds are over.
    Advance(4.8);
    EXPECT_TRUE(World::BallInPlay());
    Advance(0.3);
    EXPECT_FALSE(World::BallInPlay());
    EXPECT_NEAR(At(ball).z, depth, 0.2) << "the ball has rolled down the sloping floor";
    EXPECT_GT(At(ball).x, -World::RoomWidthLeft());
    // Placed too deep in the room, the ball must be brought back to a depth of about 1 or less.
    ball->Object()->SetPosition({0, 3, 2.5f});
    Advance(0.1);
    EXPECT_LT(At(ball).z, 1.01);
}

TEST_F(LooseToysTest, NearbyPetRunsAfterTheBallAndKicksIt) {
    // At 4.5 units the pet ignores the ball, and at 3 it makes for it, so the limit lies in
    // between.
    PutPetBeside(ball, -4.5f);
    Tap(At(ball));
    EXPECT_FALSE(pet->InterestedInBall);
    EXPECT_NE(World::NewDestinationForAnimal(*pet).x, At(ball).x);
    PutPetBeside(ball, -3);
    EXPECT_EQ(World::NewDestinationForAnimal(*pet), Vector2(At(ball).x, At(ball).z));
    // The pet comes from the left, so its kick must send the ball to the right.
    EXPECT_TRUE(Within(4, [&] { return ball->rb->Velocity().x > 2.5f; }));
}

TEST_F(LooseToysTest, BallStaysUnderTheFingerWhenPickedUp) {
    ball->offset = true;
    ball->offsetY = 0.4f;
    const Vector3 seen = At(ball);
    // The second round starts with the ball already shifted by 0.4, which shows that the shifts
    // don't add up.
    for (int time = 0; time < 2; time++) {
        Press(seen);
        EXPECT_LT(glm::distance(At(ball), seen), 0.1);
        Lift(seen);
        EXPECT_LT(glm::distance(ball->pivotTransform->Position(), seen), 0.1);
        EXPECT_NEAR(glm::distance(At(ball), seen), 0.4, 0.1);
    }
}

TEST_F(LooseToysTest, ToysHeldAtTheEdgeScrollTheRoom) {
    pet->TakeManualControl();
    PutPetBeside(box, 5);
    const float start = At(box).x - 3;
    // `PutPetBeside` has moved the camera too, so the starting position must be set after it.
    CameraMovement::SetPosition(start, false);
    Press(At(box) + Vector3(0, 0.5f, 0));
    Touches::Move(1, {0, 500});
    Advance(1);
    EXPECT_NEAR(Camera::Main()->Object()->Position().x, start - 16, 0.5);
    Touches::Cancel(1);
    EXPECT_TRUE(Within(3, [&] { return At(box).y < RoomRestrictions::GetYFromZ(At(box).z) + 0.1f; }));
    // The box must have travelled along with the camera, not stayed where it was picked up.
    EXPECT_LT(At(box).x, start - 16);
}

TEST_F(LooseToysTest, PetCarriesTheToyBoxForFiveSeconds) {
    WalkIntoBox();
    ASSERT_TRUE(Within(3, [&] { return box->IsOnAnimal(); }));
    Advance(1);
    EXPECT_EQ(At(box), pet->Position() + box->offset);
    EXPECT_NEAR(box->Object()->Angles().z, 180, 0.1);
    // Set to zero so that the force checked below can only come from the tap.
    pet->SetRunForce(0);
    Tap(At(box) - Vector3(0, 0.3f, 0));
    EXPECT_GE(pet->RunForce(), 1.5f * pet->moveForce);
    // With the second above this makes 4.7, so the box must still be carried. It has to be dropped
    // within the next 1.1 seconds.
    Advance(3.7);
    EXPECT_EQ(At(box), pet->Position() + box->offset);
    ASSERT_TRUE(Within(1.1, [&] { return !box->IsOnAnimal(); }));
    EXPECT_NEAR(At(box).y, RoomRestrictions::GetYFromZ(At(box).z), 0.2);
    WalkIntoBox();
    // Right after being dropped, the box can't be picked up again, even by a pet that walks into
    // it.
    EXPECT_FALSE(Within(3, [&] { return box->IsOnAnimal(); }));
    // Keeps the pet from walking into the box during the wait. After these 55 seconds it can be
    // carried again.
    pet->TakeManualControl();
    Advance(55);
    WalkIntoBox();
    EXPECT_TRUE(Within(3, [&] { return box->IsOnAnimal(); }));
}

TEST_F(LooseToysTest, ToyBoxLandsInFrontOfTheFurniture) {
    WalkIntoBox();
    ASSERT_TRUE(Within(3, [&] { return box->IsOnAnimal(); }));
    pet->TakeManualControl();
    // The pet carries the box to a depth of 3 and is then destroyed. The box must let go and land
    // at a depth of 1.5 or less, not where its carrier was.
    pet->SetPosition({20, 2, 3});
    Advance(1);
    pet->Object()->Destroy();
    ASSERT_TRUE(Within(1, [&] { return !box->IsOnAnimal(); }));
    EXPECT_LE(At(box).z, 1.5f);
}
