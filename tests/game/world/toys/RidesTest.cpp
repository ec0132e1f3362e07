// The trampoline and the bed. AllRidesTest.cpp checks what all toys have in common.
#include "game/world/toys/ToyTrampoline.h"
#include "tests/game/world/toys/ToyRoom.h"

// Takes pets through trampoline rides and one sleep in the bed, moving the game's time on in small
// steps and comparing positions, rotations and toy states between them. The constructor names the
// trampoline as the one toy to unlock; the bed is found in the same room. Tests of the ride itself
// start with Seat, which returns once the pet is on the toy. Tests of the hop onto it call Bring
// and EquipToy themselves.
class RidesTest : public ToyRoom {
protected:
    RidesTest() { EnterToPlay("Trampoline"); }
};

TEST_F(RidesTest, PetBouncesFiveTimesOnTheTrampoline) {
    auto* toy = Scene::Find<ToyTrampoline>();
    ASSERT_TRUE(Seat(*pet, *toy));
    int tops = 0;
    float before = pet->Position().y, rise = 0;
    ASSERT_TRUE(Within(25, [&] {
        // A top is a rising step followed by one that doesn't rise. Heights 1.0, 1.4, 1.5, 1.3
        // give the steps 0.4, 0.1, -0.2, so the third step counts one top.
        const float step = pet->Position().y - std::exchange(before, pet->Position().y);
        tops += std::exchange(rise, step) > 0 && step <= 0;
        return toy->State() != ToyState::Equipped;
    }));
    EXPECT_EQ(tops, 5);
}

TEST_F(RidesTest, PetMovesSmoothlyOnTheTrampoline) {
    auto* toy = Scene::Find<ToyTrampoline>();
    Bring(*pet, *toy);
    // Seat would wait until the hop is over, and the hop must be checked for jerks too.
    ASSERT_TRUE(toy->EquipToy(pet));
    const auto height = [&] { return pet->animController->Object()->Position().y; };
    for (int frame = 0; frame < 600 && toy->State() != ToyState::Empty; frame++) {
        const float before = height();
        Advance(0);
        ASSERT_NEAR(height(), before, 0.35f) << NameOf(toy->State());
    }
}

TEST_F(RidesTest, TapWhileThePetHopsOntoTheTrampolineGivesAFlip) {
    auto* toy = Scene::Find<ToyTrampoline>();
    const auto tapTheFrame = [&] {
        ToyRoom::Tap(toy->Object()->Position() + Vector3(1.2f, 0.3f, 0));
        Advance(0.1);
    };
    for (const bool tapsDuringTheHop : {false, true}) {
        Bring(*pet, *toy);
        tapTheFrame();  // a tap on the empty trampoline has no effect on the next ride
        ASSERT_TRUE(toy->EquipToy(pet));
        if (tapsDuringTheHop) tapTheFrame();
        // The taps must not outlast the hop, or the second one would land during the ride.
        ASSERT_EQ(toy->State(), ToyState::Equipping);
        ASSERT_TRUE(Within(3, [&] { return toy->State() == ToyState::Equipped; }));
        Advance(0.2);
        // Quaternion(1, 0, 0, 0) is no rotation, so a pet in a flip differs from it.
        EXPECT_EQ(pet->Rotation() != Quaternion(1, 0, 0, 0), tapsDuringTheHop);
        pet->Free();
    }
}

TEST_F(RidesTest, TouchOnTheTrampolineStartsScrollingTheRoom) {
    auto* toy = Scene::Find<ToyTrampoline>();
    CameraMovement::SetPosition(toy->Object()->Position().x, false);
    Touches::Press(1, Vector2(Camera::Main()->ToScreen(toy->Object()->Position() + Vector3(0, 2.5f, 0))));
    Advance(0.05);
    EXPECT_TRUE(CameraMovement::Instance()->IsDragging());
}

TEST_F(RidesTest, PetsWakeUpAndLeaveTheirBed) {
    auto* bed = Scene::Find<BedBehaviour>();
    CameraMovement::SetPosition(bed->Object()->Position().x, true);
    std::vector<BaseAnimalBehaviour*> sleepers = {pet};
    for (const UnicornTypes type : {UnicornTypes::SmallRosy, UnicornTypes::TallPinky})
        sleepers.push_back(AnimalController::SpawnAdult({-4, 0, -3}, type, true, true));
    EXPECT_TRUE(bed->TakeIn(sleepers[0], false));
    EXPECT_TRUE(bed->TakeIn(sleepers[1], true));
    EXPECT_FALSE(bed->TakeIn(sleepers[2], true)) << "the bed for two has taken a third pet";
    sleepers[2]->TakeManualControl();
    // The seats become active in the player data some time after TakeIn has returned.
    ASSERT_TRUE(Within(
        4, [&] { return PlayerDataManager::GetBedSeatActive(0, 0) && PlayerDataManager::GetBedSeatActive(1, 0); }));
    EXPECT_TRUE(sleepers[0]->IsSleeping());

    // One sleeping pet is destroyed. The other one must still wake up.
    sleepers[1]->Object()->Destroy();
    Advance(0.1);
    EXPECT_TRUE(bed->IsSeatEmpty(1));
    EXPECT_FALSE(PlayerDataManager::GetBedSeatActive(1, 0));
    ASSERT_TRUE(Within(BedBehaviour::GetSleepTime() + 5, [&] { return IsWalkingOnFloor(*pet); }))
        << NameOf(pet->State());
    EXPECT_TRUE(bed->IsSeatEmpty(0));
    EXPECT_FALSE(PlayerDataManager::GetBedSeatActive(0, 0));
    EXPECT_FALSE(pet->IsSleeping());
    EXPECT_FALSE(bed->TakeIn(pet, true)) << "a pet that has just slept must not go to bed again";
    sleepers[2]->EndManualControl();
    // The bed accepts another pet now, so the refusal above was due to the pet and not to the bed.
    EXPECT_TRUE(bed->TakeIn(sleepers[2], true));
}
