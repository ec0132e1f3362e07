// The seesaw and the volleyball with two pets.
#include "game/world/toys/ToySeesaw.h"
#include "game/world/toys/ToyVolleyBall.h"
#include "tests/game/world/toys/ToyRoom.h"

// Seats two pets on opposite sides of a toy and records who flies up when. A test first calls
// EnterFor, which sets the toy's seats and the second pet; until then these pointers are null.
// SeatBoth puts both pets on almost together, while Seat lets one of them wait for the other.
// Leaps then turns the ride into a string of letters that can be compared with the expected order.
class ToysForTwoTest : public ToyRoom {
protected:
    template <class T>
    T* EnterFor(std::string_view name) {
        EnterToPlay(name);
        other = Spawn(UnicornTypes::TallPinky);
        T* toy = Scene::Find<T>();
        left = toy->seats[0];
        right = toy->seats[1];
        return toy;
    }
    // Both pets are in place before the first one gets on, so neither sits alone for long.
    bool SeatBoth() {
        Bring(*pet, *left);
        Bring(*other, *right);
        return left->EquipToy(pet) && right->EquipToy(other) &&
               Within(4, [&] { return left->IsTaken() && right->IsTaken(); });
    }
    // An empty seat counts as height 0, so Rider() is used only where there is a rider.
    static float Flight(const SeatForTwo& seat) {
        return seat.IsTaken() ? seat.Rider()->Position().y - seat.toySnapPosition->Position().y : 0;
    }
    // Returns the order in which the two pets fly up. "RLR" means right, left, right.
    std::string Leaps(float height, double seconds) {
        std::string leaps;
        // A letter is added only when the flying pet changes, so R, R, none, L, R in successive
        // steps becomes "RLR". Two leaps in a row by the same pet would give a single letter.
        // Recording stops when either pet leaves or the time is up.
        Within(seconds, [&] {
            const char who = Flight(*left) > height ? 'L' : Flight(*right) > height ? 'R' : 0;
            if (who && !leaps.ends_with(who)) leaps += who;
            return !left->IsTaken() || !right->IsTaken();
        });
        return leaps;
    }

    BaseAnimalBehaviour* other = nullptr;
    SeatForTwo *left = nullptr, *right = nullptr;
};

TEST_F(ToysForTwoTest, SeesawThrowsTwoPetsUpAlternately) {
    auto* toy = EnterFor<ToySeesaw>("Seesaw");
    ASSERT_TRUE(Seat(*other, *right));
    // One pet alone waits on its side for longer than 12 seconds.
    EXPECT_FALSE(Within(12, [&] { return !right->IsTaken(); }));
    // 345 degrees is a tilt of -15 degrees, towards the seat that is taken.
    EXPECT_NEAR(toy->pivotTransform->LocalAngles().z, 345, 0.1);
    ASSERT_TRUE(Seat(*pet, *left));
    // The pet on the left sat down last, so its partner on the right flies first.
    EXPECT_TRUE(Leaps(1.5f, 20).starts_with("RLRLR"));
    EXPECT_NE(left->IsTaken(), right->IsTaken()) << "exactly one of the two pets must have left the seesaw";
}

TEST_F(ToysForTwoTest, TappingTheSeesawMakesTheNextThrownPetSomersault) {
    auto* toy = EnterFor<ToySeesaw>("Seesaw");
    ASSERT_TRUE(SeatBoth());
    const auto isTurned = [](const BaseAnimalBehaviour* rider) { return rider->Object()->Up().y < 0; };
    // The right pet is thrown next, so it turns over, although the left one was tapped. The tap is
    // then used up, and the left pet flies without a somersault.
    Tap(Middle(*pet));
    EXPECT_TRUE(Within(2, [&] { return isTurned(other); }));
    EXPECT_FALSE(Within(3, [&] { return isTurned(pet); }));
    // This goes on for 18 seconds after the 3 above. Without taps, a ride ends within 20 seconds,
    // as the first seesaw test shows, so the taps must have prolonged it.
    for (int touch = 0; touch < 6; touch++) {
        Tap(toy->Object()->Position() + Vector3(0, 0.5f, 0));
        Advance(3);
    }
    EXPECT_TRUE(left->IsTaken() && right->IsTaken());
}

TEST_F(ToysForTwoTest, TakingAPetOffTheSeesawInMidAirDoesNotBreakTheSeesaw) {
    EnterFor<ToySeesaw>("Seesaw");
    ASSERT_TRUE(SeatBoth());
    ASSERT_TRUE(Within(2, [&] { return Flight(*right) > 1.5f; }));
    other->Free();
    ASSERT_TRUE(Seat(*other, *right));
    // This time the right pet sat down last, so the left one flies first.
    EXPECT_TRUE(Leaps(0.8f, 4).starts_with("LR"));
}

TEST_F(ToysForTwoTest, PetIdlesOnTheSeesawAfterThePartnerLeaves) {
    EnterFor<ToySeesaw>("Seesaw");
    const auto pose = [&] { return other->animController->Skeleton()->Tracks().Current(0)->Name(); };
    ASSERT_TRUE(Seat(*other, *right));
    ASSERT_TRUE(Seat(*pet, *left));
    Advance(0.1);
    ASSERT_FALSE(pose().starts_with("idle"));
    pet->Free();
    Advance(0.1);
    EXPECT_TRUE(pose().starts_with("idle")) << pose();
}

TEST_F(ToysForTwoTest, VolleyballMatchEndsAfterTheSetNumberOfHits) {
    auto* toy = EnterFor<ToyVolleyBall>("Volleyball");
    const float restingHeight = toy->ball->Position().y;
    toy->jumpCount = 3;
    // The side that makes the first hit changes from match to match.
    for (const char* rally : {"RLR", "LRL", "RLR"}) {
        ASSERT_TRUE(SeatBoth());
        EXPECT_EQ(Leaps(0.3f, 10), rally);
        // IsOver must be false again before the next pair gets on.
        ASSERT_TRUE(Within(4, [&] { return IsWalkingOnFloor(*pet) && IsWalkingOnFloor(*other) && !toy->IsOver(); }));
        EXPECT_NEAR(toy->ball->Position().y, restingHeight, 1e-3);
    }
}

TEST_F(ToysForTwoTest, PlayerCanProlongAVolleyballMatchByTouchingThePets) {
    auto* toy = EnterFor<ToyVolleyBall>("Volleyball");
    ASSERT_TRUE(SeatBoth());
    for (int touch = 0; touch < 4; touch++) {
        Advance(4);
        Swipe(Middle(*pet));
    }
    ASSERT_TRUE(toy->IsFull());
    Advance(3);
    // The match loses a player halfway. The remaining pet must get off, and the toy must be ready
    // for a new pair.
    other->Object()->Destroy();
    EXPECT_TRUE(Within(3, [&] { return IsWalkingOnFloor(*pet) && !toy->IsOver(); }));
    EXPECT_TRUE(left->forceRemoveAllowed);
    other = Spawn(UnicornTypes::TallPinky);
    ASSERT_TRUE(SeatBoth());
    // Leaps has one letter per hit, so its length is the number of hits. Neither the swipes nor
    // the broken-off match may change it.
    EXPECT_EQ(int(Leaps(0.3f, 20).size()), toy->jumpCount) << "the second pair must play a full rally";
}
