#include "tests/game/world/arcade/ArcadeRun.h"

using ArcadeRoomTest = ArcadeRun;

TEST_F(ArcadeRoomTest, FifteenWakingPetsComeInAndStayOnTheFloorBetweenTheWalls) {
    BeARegular();
    for (int i = 0; i < 20; i++) {
        Own(UnicornTypes(i));
        SavedData::SetInt(std::string(NameOf(UnicornTypes(i))) + "x", 7 * i - 70);  // all over the main room
    }
    EnterArcade();
    ASSERT_EQ(AnimalController::TotalAnimalCount(), 15);
    for (int second = 0; second < 20; second++, Advance(1))
        for (const BaseAnimalBehaviour* pet : AnimalController::Animals())
            ASSERT_TRUE(pet->Holder() || IsOnFloor(*pet)) << NameOf(pet->Type()) << " after " << second << " s";
    EXPECT_FLOAT_EQ(BackstageRoomController::Instance()->LeftWall()->Position().x, -21);
    EXPECT_FLOAT_EQ(BackstageRoomController::Instance()->RightWall()->Position().x, 24);
}

TEST_F(ArcadeRoomTest, PetsWalkUpAndDownItsSteeperFloor) {
    Own(SmallBlue);
    SavedData::SetInt("BackstageVisited", 1);
    EnterArcade();
    BaseAnimalBehaviour& pet = Pet(SmallBlue);
    pet.TakeManualControl();
    for (const float z : {-2.f, 1.5f, -2.f}) {
        bool isThere = false;
        pet.ForceMoveToTarget({1, 0, z}, [&] { isThere = true; });  // at its slowest
        ASSERT_TRUE(Within(8, [&] { return isThere; })) << z;
        EXPECT_NEAR(pet.Position().z, z, 0.2);
        EXPECT_NEAR(pet.Position().y, RoomRestrictions::GetYFromZ(pet.Position().z), 0.1);
    }
}

TEST_F(ArcadeRoomTest, ADoorIsFoundAtThePetAndOnAChildToo) {
    BeARegular();
    EnterArcade();
    SceneObject* lift = TheLift().Object();
    const auto fingerOnLift = std::make_shared<VemraTouch>(Touch{.position = LookAtLift()}, Camera::Main());
    Pet(SmallBlue).SetPosition({0, -1, -3});
    BaseRoomController::TryInteractWithReleasedAnimal(&Pet(SmallBlue), fingerOnLift);
    EXPECT_EQ(TheLift().Animal(), nullptr);

    lift->Child("JumpOutPoint")->Add<TouchBox>();
    Pet(SmallBlue).SetPosition(lift->Child("JumpOutPoint")->Position());
    BaseRoomController::TryInteractWithReleasedAnimal(&Pet(SmallBlue), fingerOnLift);
    EXPECT_EQ(TheLift().Animal(), &Pet(SmallBlue));
}
