/*
 * Checks how pets get along in the arcade room: where they stand after loading, how they walk on
 * its floor, and when they come from the bed or enter the lift. Each test first writes the saved
 * game and then loads a room, because pets take their places from the saved data on entry. The
 * tests that need the open lift and a finished tutorial call BeARegular before that.
 */
#include "game/core/popups/PopupsManager.h"
#include "game/economy/shop/ShopPopup.h"
#include "game/economy/shop/UnicornShopButton.h"
#include "game/pets/AnimalSelection.h"
#include "tests/game/world/arcade/ArcadeRun.h"

using ArcadeRoomTest = ArcadeRun;

TEST_F(ArcadeRoomTest, FifteenPetsStayOnTheFloorBetweenTheWalls) {
    BeARegular();
    for (int i = 0; i < 20; i++) {
        Own(UnicornTypes(i));
        // Gives x from -70 to 63, far beyond the arcade's walls at -21 and 24.
        SavedData::SetInt(std::string(NameOf(UnicornTypes(i))) + "x", 7 * i - 70);  // spread over the whole main room
    }
    EnterArcade();
    ASSERT_EQ(AnimalController::TotalAnimalCount(), 15);
    // Within 1.5 units of a wall. Pets from outside must be spread over the room and not lined up
    // at its edges.
    const auto isAtAWall = [](BaseAnimalBehaviour* pet) {
        return pet->Position().x < -19.5 || pet->Position().x > 22.5;
    };
    EXPECT_LT(std::ranges::count_if(AnimalController::Animals(), isAtAWall), 4);
    Advance(15);
    // A pet held by something need not be on the floor. The others get up to 3 seconds to finish a
    // jump.
    for (const BaseAnimalBehaviour* pet : AnimalController::Animals())
        EXPECT_TRUE(pet->Holder() || Within(3, [pet] { return IsOnFloor(*pet); })) << NameOf(pet->Type());
    EXPECT_FLOAT_EQ(BackstageRoomController::Instance()->GetLeftWallPos().x, -21);
    EXPECT_FLOAT_EQ(BackstageRoomController::Instance()->GetRightWallPos().x, 24);
}

TEST_F(ArcadeRoomTest, PetSavedInMidJumpStandsOnTheFloorAfterLoading) {
    BeARegular();
    Own(SmallBlue);
    // Only the depth is saved here, at a value far below the -5.5 that the pet has to pass.
    SavedData::SetInt("SmallBluez", -14);
    EnterArcade();
    EXPECT_TRUE(Within(10, [] { return Pet(SmallBlue).Position().z > -5.5f; })) << Pet(SmallBlue).Position().z;
}

TEST_F(ArcadeRoomTest, SteepArcadeFloorHardlySlowsPetsDown) {
    Own(SmallBlue);
    SavedData::SetInt("BackstageVisited", 1);
    std::vector<double> secondsUphill;
    // The main room comes first, so index 0 holds its time and index 1 that of the arcade.
    for (const auto enter : {Enter, EnterArcade}) {
        enter();
        BaseAnimalBehaviour& pet = Pet(SmallBlue);
        pet.SetPosition({1, 3, -2});
        pet.EnableRagdoll();
        pet.SetState(AnimalState::GetBackUp);
        ASSERT_TRUE(Within(4, [&] { return IsWalkingOnFloor(pet); })) << "the pet has not got up after it was dropped";
        EXPECT_NEAR(pet.Position().z, -2, 1);

        // Stops the pet from wandering off, so that only the requested walk is timed.
        pet.TakeManualControl();
        // Starts exactly on the floor, so no fall is included in the time.
        pet.SetPosition({1, RoomRestrictions::GetYFromZ(-2), -2});
        const double start = Clock::Time();
        bool isThere = false;
        pet.ForceMoveToTarget({1, 0, 0.5f}, [&] { isThere = true; });
        ASSERT_TRUE(Within(15, [&] { return isThere; }));
        secondsUphill.push_back(Clock::Time() - start);
        EXPECT_NEAR(pet.Position().z, 0.5, 0.2);
        // Heights differ between the rooms, so the height is compared with the current room's
        // floor at the depth that the pet has reached.
        EXPECT_NEAR(pet.Position().y, RoomRestrictions::GetYFromZ(pet.Position().z), 0.1);
    }
    // If the main room takes 3 seconds, the arcade has to stay below 4.2.
    EXPECT_LT(secondsUphill[1], 1.4 * secondsUphill[0]);
}

TEST_F(ArcadeRoomTest, PetFromTheBedCanBeCalledWhenItIsAwake) {
    BeARegular();
    Enter();
    for (const UnicornTypes type : {SmallBlue, SmallChonky})
        ASSERT_TRUE(Scene::Find<BedBehaviour>()->TakeIn(&Pet(type), true));
    ASSERT_TRUE(Within(10, [] { return Pet(SmallChonky).animalBedState == AnimalBedState::Equipped; }));
    AnimalSelection::SetSelectedAnimal({SmallChonky});  // the player has chosen this pet for an activity
    EnterArcade();
    // Having been chosen wakes this pet on entry, while the other one sleeps on.
    EXPECT_FALSE(Pet(SmallChonky).IsSleeping());

    // Calls the pet with its button in the shop and tells whether it is in this room afterwards.
    const auto comesWhenCalled = [] {
        PopupsManager::ShowPopup(Popups::Shop);
        Advance(0.6);
        ShopPopup::OfScene()->GetZumbleTransform(SmallBlue)->GetInParents<UnicornShopButton>()->button->Click();
        Advance(0.6);
        PopupsManager::CloseActivePopup();
        return AnimalController::FindAnimalByType(SmallBlue) != nullptr;
    };
    EXPECT_FALSE(comesWhenCalled()) << "the pet is still asleep";
    Advance(BedBehaviour::GetSleepTime());
    EXPECT_TRUE(comesWhenCalled());
}

TEST_F(ArcadeRoomTest, DroppedPetEntersTheLiftOnlyIfThePetTouchesTheLift) {
    BeARegular();
    EnterArcade();
    SceneObject* lift = TheLift().Object();
    const auto fingerOnLift = std::make_shared<VemraTouch>(Touch{.position = LookAtLift()}, Camera::Main());
    // The finger is on the lift, but the pet is somewhere else, so it must not enter.
    Pet(SmallBlue).SetPosition({0, -1, -3});
    BaseRoomController::TryInteractWithReleasedAnimal(&Pet(SmallBlue), fingerOnLift);
    EXPECT_EQ(TheLift().Animal(), nullptr);

    // Adds a touch shape at the place where the pet is put next, so that now the pet touches the
    // lift as well.
    lift->Child("JumpOutPoint")->Add<TouchBox>();
    Pet(SmallBlue).SetPosition(lift->Child("JumpOutPoint")->Position());
    BaseRoomController::TryInteractWithReleasedAnimal(&Pet(SmallBlue), fingerOnLift);
    EXPECT_EQ(TheLift().Animal(), &Pet(SmallBlue));
}
