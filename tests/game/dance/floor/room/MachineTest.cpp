// The machine in the main room where the player seats the pets that will dance on the dance floor.
#include "game/dance/floor/DanceFloorDancer.h"
#include "game/dance/floor/room/DanceFloor.h"
#include "game/styling/UnicornSkinController.h"
#include "tests/game/dance/floor/room/DancingRoom.h"

// The constructor enters a room with six pets and moves the camera to the machine, so a test can
// begin with Seat. Seat carries a pet by touch, PressStart taps the button, and Leaves waits to
// see whether the dance begins.
class DanceMachineTest : public DancingRoom {
protected:
    static constexpr float X = -27.5f;

    DanceMachineTest() {
        OwnPets(6);
        Enter();
        CameraMovement::SetPosition(X, true);
        // The pointer belongs to the scene that was just entered, so it has to be looked up after
        // Enter.
        floor = Scene::Find<DanceFloor>();
    }
    Vector2 Pod(int index) const { return OnScreen(floor->pods[index]->Object()->Position()); }
    void Seat(int pet, int pod) {
        Stand(*Pets()[pet], X + 5.5f, -4);
        Carry(OnScreen(*Pets()[pet]), Pod(pod));
    }
    void PressStart() const {
        const Vector2 button = OnScreen(floor->button->Object()->Position());
        // Carrying from a point to the same point is a plain tap.
        Carry(button, button, 0);
    }
    static bool Leaves() {
        return Within(1.5, [] { return Scene::ActiveName() == "DanceFloor"; });
    }
    // Reads the types from the dancers' skins, which the fairy does not have, so she is missing
    // from the result.
    static std::vector<UnicornTypes> DancingPets() {
        Advance(0.05);
        std::vector<UnicornTypes> types;
        for (const auto* skin : Scene::FindAll<UnicornSkinController>()) types.push_back(skin->CurrentUnicornType());
        return types;
    }

    DanceFloor* floor;
};

TEST_F(DanceMachineTest, DanceNeedsAtLeastTwoSeatedPets) {
    Seat(0, 4);
    ASSERT_TRUE(Pets()[0]->IsInPod());
    // One seated pet is not enough, and this press must not be remembered until the second pet
    // arrives.
    PressStart();
    Seat(1, 4);
    EXPECT_FALSE(Pets()[1]->IsInPod()) << "a second pet has taken an occupied seat";
    EXPECT_FALSE(floor->IsLit());
    Seat(1, 0);
    EXPECT_FALSE(Leaves()) << "the button was pressed before two pets were seated, so it must not start the dance";
    EXPECT_TRUE(floor->IsLit() && floor->button->IsOn());

    // Taking a pet out leaves only one seated, so the light and the button must go off again.
    Carry(Pod(4), OnScreen({X - 5, -1, 0}));
    EXPECT_FALSE(floor->IsLit() || floor->button->IsOn());
    Seat(2, 4);
    // Three pets are seated and one leaves before the start. Only the two that remain may appear
    // on the dance floor.
    Seat(3, 2);
    Pets()[3]->Free();  // takes the pet out of its seat
    Advance(0.5);
    const std::vector seated = {Pets()[1]->Type(), Pets()[2]->Type()};
    PressStart();
    ASSERT_TRUE(Leaves());
    EXPECT_EQ(DancingPets(), seated);
}

TEST_F(DanceMachineTest, FifthDancerStartsTheMachine) {
    Fairy().ChangeState(FairyGirlState::IdleInAir);
    Fairy().SetPosition({X - 6, 2, -2});
    Carry(OnScreen(Fairy()), Pod(1));
    ASSERT_TRUE(Fairy().IsInPod());
    // Moving from one seat to another must free the first one. Otherwise the count would be 2, and
    // pod 1 could not take a pet below.
    Carry(Pod(1), Pod(2));
    EXPECT_EQ(floor->OccupiedPodsCount(), 1);
    for (const int pod : {0, 1, 3, 4}) Seat(pod, pod);
    // Nobody has pressed the button: filling the fifth seat is enough.
    ASSERT_TRUE(Leaves());
    EXPECT_EQ(DancingPets().size(), 4u);
    EXPECT_TRUE(Scene::FindByName("Dancer3")->GetInChildren<FairyGirlAnimationsData>());
}

TEST_F(DanceMachineTest, DancersOfAnEarlierVisitAreForgotten) {
    Seat(0, 1);
    ASSERT_TRUE(floor->TryPutAnimalInPod(Fairy(), *floor->pods[3]->Object()));
    // Entering the room again must empty the seats, both for the pet and for the fairy.
    Enter();
    EXPECT_TRUE(std::ranges::all_of(Pets(), [](const BaseAnimalBehaviour* pet) { return IsOnFloor(*pet); }));
    EXPECT_FALSE(Fairy().IsInPod());
    Scene::Load(Scenes::DanceFloor);
    // With nobody seated, five of the player's six pets dance. If the earlier seating had
    // survived, there would be one pet and the fairy.
    EXPECT_EQ(DancingPets().size(), 5u);
    EXPECT_FALSE(Scene::Find<FairyGirlAnimationsData>());
}
