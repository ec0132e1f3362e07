/*
 * Rides the lift between the main room and the arcade room by drops and taps, and interrupts it by
 * leaving the scene, taking the pet out or swiping. The lift holds a dropped pet, and the selected
 * animal tells the next scene who arrives. The tests therefore look at the holder, the selection
 * and the loaded scene, and use `IsWhole` to see that the ride has let go of the pet. The unlock
 * animation is tested too, as it holds the camera and blocks input.
 */
#include "game/core/popups/PopupsManager.h"
#include "game/world/World.h"
#include "game/world/boxes/UnlockSequence.h"
#include "tests/game/world/arcade/ArcadeRun.h"

class LiftTest : public ArcadeRun {
protected:
    // During a ride a pet can be held, clipped or without its collider. It counts as whole once it
    // walks without a holder, its collider is on and no part of its picture is masked.
    static bool IsWhole(BaseAnimalBehaviour& pet) {
        const auto isMasked = [](const Renderer* part) { return part->Mask() != MaskMode::Always; };
        return IsWalkingOnFloor(pet) && !pet.Holder() && pet.sphereCollider->IsOn() &&
               std::ranges::none_of(pet.Object()->GetAllInChildren<Renderer>(true), isMasked);
    }
    static bool BecomesWhole(UnicornTypes type) {
        return Within(5, [type] { return IsWhole(Pet(type)); });
    }
};

TEST_F(LiftTest, LockedLiftShowsThePetThatUnlocksIt) {
    for (const bool wasOpen : {false, true}) {
        BecomeSomebodyElse();
        Own(SmallBlue);
        Own(TallRetro, AnimalLifeTypes::Egg);
        if (wasOpen) RoomEntrance::UnlockEntrance(RoomType::Arcade);
        Enter();
        // TallRetro is still an egg, so the lift refuses the other pet even if the entrance was
        // already unlocked, and the refusal must not change that.
        EXPECT_FALSE(TheLift().TakeDropped(Pet(SmallBlue), *TheLift().Object()));
        EXPECT_EQ(RoomEntrance::IsEntranceUnlocked(RoomType::Arcade), wasOpen);
        Advance(0.2);
        TapAt(FreeSpotOnLift());
        EXPECT_TRUE(PopupsManager::HasActivePopup());
    }
}

TEST_F(LiftTest, PetThatGrewUpInAnotherRoomUnlocksTheLift) {
    OwnAll({SmallBlue, TallRetro});
    SavedData::SetInt("SmallBluex", 17);
    Enter();
    EXPECT_TRUE(RoomEntrance::IsEntranceUnlocked(RoomType::Arcade));
    EXPECT_TRUE(RoomThings::HoldCamera());
    Advance(2);
    EXPECT_LT(Pet(SmallBlue).Position().x, 13);
    EXPECT_TRUE(IsOnFloor(Pet(SmallBlue)));
    // Nothing taps the lift here: the ride begins by itself after the unlock animation, so the
    // wait has to cover both.
    ASSERT_TRUE(ComesTo(Scenes::ArcadeRoom, 12));
    Advance(0.1);
    EXPECT_EQ(AnimalController::Animals(), std::vector{&Pet(TallRetro)});
}

TEST_F(LiftTest, LiftWorksEvenIfThePlayerLeavesDuringTheUnlockAnimation) {
    OwnAll({SmallBlue, TallRetro});
    Enter();
    ASSERT_TRUE(RoomThings::HoldCamera());
    App::PressBack();
    ASSERT_TRUE(ComesTo(Scenes::Intro));
    Enter();
    // This works at once only if leaving the scene has released the camera that the unlock
    // animation held.
    World::Instance()->SetCameraX(5, true);
    EXPECT_FLOAT_EQ(Camera::Main()->Object()->Position().x, 5);
    TapAt(FreeSpotOnLift());
    ASSERT_TRUE(ComesTo(Scenes::ArcadeRoom));
    Advance(0.1);
    EXPECT_EQ(AnimalController::Animals(), std::vector{&Pet(TallRetro)})
        << "the tutorial needs the pet that has unlocked the lift";
}

TEST_F(LiftTest, LiftTakesOnePetDownAndAnotherOneUp) {
    BeARegular();
    Enter();
    DropOnLift(SmallChonky);
    DropOnLift(SmallBlue);
    EXPECT_EQ(Pet(SmallBlue).Holder(), nullptr) << "an occupied lift has taken a second pet";
    ASSERT_TRUE(ComesTo(Scenes::ArcadeRoom));
    Advance(0.3);
    EXPECT_EQ(Pet(SmallChonky).Holder(), &TheLift());

    // The second pet waits while the first one is still arriving.
    DropOnLift(SmallBlue);
    // Taken right after the drop. An equal position a second later means that the pet hangs still
    // instead of falling or climbing in.
    const Vector3 inTheAir = Pet(SmallBlue).Position();
    Advance(1);
    EXPECT_EQ(Pet(SmallBlue).Position(), inTheAir);
    EXPECT_TRUE(BecomesWhole(SmallChonky));
    // No second drop is made: the waiting pet boards by itself once the first one has left the
    // lift.
    ASSERT_TRUE(ComesTo(Scenes::Room));
    Advance(0.3);
    EXPECT_EQ(Pet(SmallBlue).Holder(), &TheLift());
    EXPECT_TRUE(World::ObjectIsInCameraView(*TheLift().Object()));
    EXPECT_TRUE(BecomesWhole(SmallBlue));
    EXPECT_NEAR(Pet(SmallBlue).Position().x, TheLift().Object()->Position().x, 0.5);
    EXPECT_FALSE(RoomEntrance::TryGetSelectedAnimal());
}

TEST_F(LiftTest, TappingTheLiftSwitchesBetweenMainAndArcadeRoom) {
    BeARegular();
    Enter();
    Advance(0.2);
    const Vector2 lift = FreeSpotOnLift();
    Touches::Press(0, lift);
    // Eleven moves over 200 pixels take 0.22 seconds, which is as quick as a tap but too far to
    // count as one.
    for (float way = 0; way <= 200; way += 20) {
        Touches::Move(0, lift + Vector2(way, 0));
        Advance(0.02);
    }
    Touches::Lift(0, lift + Vector2(200, 0));
    EXPECT_FALSE(ComesTo(Scenes::ArcadeRoom, 2));
    TapAt(FreeSpotOnLift());
    ASSERT_TRUE(ComesTo(Scenes::ArcadeRoom));
    Advance(1.2);
    for (const BaseAnimalBehaviour* pet : AnimalController::Animals()) EXPECT_EQ(pet->Holder(), nullptr);
    TapAt(FreeSpotOnLift());
    EXPECT_TRUE(ComesTo(Scenes::Room));
}

TEST_F(LiftTest, PetTakenOutOfTheLiftStaysInTheRoom) {
    BeARegular();
    Enter();
    for (const double seconds : {0.2, 2.0}) {  // during the pet's jump, and while the pet is going down
        DropOnLift(SmallBlue);
        Advance(seconds);
        Pet(SmallBlue).Free();
        EXPECT_TRUE(BecomesWhole(SmallBlue));
        EXPECT_FALSE(RoomEntrance::TryGetSelectedAnimal());
        // Waits the full four seconds for a scene change that must not come. The next round needs
        // the main room, so a failure stops the test.
        ASSERT_FALSE(ComesTo(Scenes::ArcadeRoom, 4));
    }
    DropOnLift(SmallBlue);
    EXPECT_TRUE(ComesTo(Scenes::ArcadeRoom));
}

TEST_F(LiftTest, PetArrivesOnlyAfterACompletedRide) {
    BeARegular();
    Enter();
    DropOnLift(SmallBlue);
    Advance(1);
    App::PressBack();
    ASSERT_TRUE(ComesTo(Scenes::Intro));
    Enter();
    EXPECT_EQ(Pet(SmallBlue).Holder(), nullptr);
    EXPECT_FALSE(RoomEntrance::TryGetSelectedAnimal());
}

TEST_F(LiftTest, ArrivingPetStandsOnTheFloor) {
    BeARegular();
    EnterArcade();
    auto& exit = *Scene::Find<ArcadeRoomExit>();
    // Also try `MainDoorOpen01`, a clip that ends before the pet jumps off the lift.
    for (const char* clip : {"ArcadeRoomEnter00", "MainDoorOpen01"}) {
        exit.animations->arcadeRoomEnter00 = clip;
        std::optional<Vector3> landing;
        exit.ShowZumbleEntering(Pet(SmallBlue), false, [&] { landing = Pet(SmallBlue).Position(); });
        // At most 20 frames, which is 5.4 seconds. Frames of 0.27 seconds are coarse, so the exact
        // landing place must not depend on a frame falling at the right moment.
        for (int frame = 0; frame < 20 && !landing; frame++) Frame::Run(0.27f);
        ASSERT_TRUE(landing) << clip;
        EXPECT_FLOAT_EQ(landing->z, 0.5f);
        EXPECT_FLOAT_EQ(landing->y, RoomRestrictions::GetYFromZ(0.5f));
    }
}

TEST_F(LiftTest, TouchInputReturnsOnlyAfterTheLastUnlockAnimationEnds) {
    Own(SmallBlue);
    Enter();
    // Two components stand for two owners of overlapping unlock animations. Two begin and one
    // ends, so one is still open and the input has to stay off.
    Component &first = TheLift(), &second = *World::Instance();
    bool fingersCount = true;
    InputManager::OnInputStateChanged->Add(&first, [&](bool on) { fingersCount = on; });
    first.Start(UnlockSequence::Begin(&first));
    second.Start(UnlockSequence::Begin(&second));
    first.Start(UnlockSequence::End(&first));
    // Longer than the 1.1 seconds that the last ending gets below, so an input that returns too
    // early would show by now.
    Advance(2);
    EXPECT_FALSE(fingersCount);
    EXPECT_TRUE(World::UiManager()->IsHidden());
    second.Start(UnlockSequence::End(&second));
    Advance(1.1);
    EXPECT_TRUE(fingersCount);
    EXPECT_FALSE(World::UiManager()->IsHidden());
}
