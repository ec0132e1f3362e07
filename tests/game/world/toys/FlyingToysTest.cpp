// The two toys that release their pet in the air: the bubble machine and the slingshot.
#include "game/world/World.h"
#include "game/world/toys/ToyBubbleMachine.h"
#include "game/world/toys/ToySlingshot.h"
#include "tests/game/world/toys/ToyRoom.h"

// Tests flights from the moment the pet sits on the toy. `Board` enters the room and seats the
// pet, `Pull` draws the slingshot and leaves the finger down, and the test decides when to lift
// it. After a flight the pet must be seated again before the next one.
class FlyingToysTest : public ToyRoom {
protected:
    // Uses `EXPECT_TRUE`, since the fatal `ASSERT_TRUE` can't be used in a function that returns a
    // value.
    template <class T>
    T* Board(std::string_view name) {
        EnterToPlay(name);
        T* toy = Scene::Find<T>();
        EXPECT_TRUE(Seat(*pet, *toy));
        return toy;
    }
    void Pull(const ToySlingshot& toy, Vector2 way) {
        Press(Middle(*pet));
        // The target is measured from the centre of the rope, not from the pet, so equal pulls end
        // at the same point wherever the pet sits. `finger` keeps it for the later `Lift`.
        Move(finger = toy.ropeCenter->Position() + Vector3(way, 0), 0.2);
    }

    Vector3 finger{0};
};

TEST_F(FlyingToysTest, BubbleWithAPetBurstsAtTheEndOfItsFlight) {
    auto* toy = Board<ToyBubbleMachine>("BubbleMachine");
    const Vector3 start = pet->Position();
    for (int ride = 0; ride < 5; ride++) {
        ASSERT_TRUE(Within(9, [&] { return toy->State() == ToyState::Empty; }));
        EXPECT_EQ(pet->State(), AnimalState::MidAir);
        // The bubble flies to the left, so its length is subtracted from the place where the pet
        // sat.
        EXPECT_NEAR(pet->Position().x, start.x - toy->length, 0.1);
        EXPECT_FALSE(Scene::FindByName("Bubble"));
        ASSERT_TRUE(Within(2, [&] { return IsWalkingOnFloor(*pet); }));
        ASSERT_TRUE(Seat(*pet, *toy));
    }
}

TEST_F(FlyingToysTest, ThirdTapOnTheBubbleReleasesThePetInside) {
    auto* toy = Board<ToyBubbleMachine>("BubbleMachine");
    Tap(toy->Object()->Position() + Vector3(0, 0.5f, 0));
    Advance(3);
    // This tap lands 1.35 beside the pet's middle. It must not release the pet yet, but the next
    // one must.
    Tap(Middle(*pet) + Vector3(1.35f, 0, 0));
    EXPECT_EQ(toy->State(), ToyState::Equipped);
    Tap(Middle(*pet));
    EXPECT_EQ(pet->State(), AnimalState::MidAir);
}

TEST_F(FlyingToysTest, BubbleMachinePausesWhileOffScreen) {
    auto* toy = Board<ToyBubbleMachine>("BubbleMachine");
    CameraMovement::SetPosition(0, false);
    // The 20 seconds are more than twice the time in which the ride ends once the toy is visible
    // again.
    EXPECT_FALSE(Within(20, [&] { return toy->State() != ToyState::Equipped; }));
    CameraMovement::SetPosition(toy->Object()->Position().x, false);
    EXPECT_TRUE(Within(9, [&] { return toy->State() == ToyState::Empty; }));
}

TEST_F(FlyingToysTest, LongerPullShootsFarther) {
    auto* toy = Board<ToySlingshot>("Slingshot");
    // Starts to the left of the toy, so the first shot has something to beat.
    float farthest = toy->Object()->Position().x - 1;
    for (const float pull : {1.5f, 2.5f, 4.f, 5.5f}) {
        // All pulls have the same direction and differ only in length: 4 gives (-2.8, -4).
        Pull(*toy, {-0.7f * pull, -pull});
        Lift(finger);
        ASSERT_TRUE(Within(5, [&] { return pet->State() != AnimalState::MidAir; }));
        // `std::exchange` returns the previous distance for the comparison and stores the new one
        // for the next round.
        EXPECT_GT(pet->Position().x, std::exchange(farthest, pet->Position().x)) << pull;
        ASSERT_TRUE(Seat(*pet, *toy));
    }
    EXPECT_GT(farthest, toy->Object()->Position().x + 12)
        << "a pull that ends below the floor does not shoot the pet far enough";
}

TEST_F(FlyingToysTest, PetShotFromTheSlingshotAlwaysLandsInsideTheRoom) {
    auto* toy = Board<ToySlingshot>("Slingshot");
    // Five by five values give 25 pulls to both sides, up and down, including one with no offset
    // at all.
    for (const float x : {-7.5f, -3.f, 0.f, 3.f, 7.5f}) {
        for (const float y : {-7.f, -4.2f, -2.f, 0.f, 1.4f}) {
            SCOPED_TRACE("pulled by " + std::to_string(x) + ", " + std::to_string(y));
            Pull(*toy, {x, y});
            Lift(finger);
            ASSERT_TRUE(Within(7, [&] { return IsWalkingOnFloor(*pet); })) << NameOf(pet->State());
            ASSERT_GT(pet->Position().x, World::Instance()->GetLeftWallPos().x);
            ASSERT_TRUE(Seat(*pet, *toy));
        }
    }
}

TEST_F(FlyingToysTest, SlingshotIsNotPulledWhileTheRoomIsScrolled) {
    auto* toy = Board<ToySlingshot>("Slingshot");
    const auto isAtRest = [&] { return glm::distance(toy->cup->Position(), toy->restingPos->Position()) < 0.01f; };
    // A second finger next to the toy scrolls the room. `Advance(0)` lets the game handle it
    // before the pull begins.
    Touches::Press(2, OnScreen(toy->Object()->Position() + Vector3(4, 3, 0)));
    Advance(0);
    Pull(*toy, {-2, -3});
    EXPECT_TRUE(isAtRest());
    Lift(finger);
    Touches::Cancel(2);
    // Lifting the finger after such a pull must not shoot either, so the pet still sits there 10
    // seconds later.
    EXPECT_FALSE(Within(10, [&] { return toy->State() != ToyState::Equipped; }));

    Pull(*toy, {-2, -3});
    ASSERT_FALSE(isAtRest());
    // The pet is taken away while the rope is drawn and the finger is still down. The cup must
    // return without it.
    pet->Free();
    Advance(0.3);
    EXPECT_TRUE(isAtRest());
    EXPECT_TRUE(IsWalkingOnFloor(*pet));
    ASSERT_TRUE(Seat(*pet, *toy));
    // This finger belongs to the pull that was broken off, so lifting it must not shoot the newly
    // seated pet.
    Lift(finger);
    EXPECT_EQ(toy->State(), ToyState::Equipped);
}
