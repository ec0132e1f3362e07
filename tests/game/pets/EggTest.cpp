// From the egg to the grown pet, even with damaged saved data.
#include "tests/game/FurnishedRoom.h"

class EggTest : public FurnishedRoom {
protected:
    // Looks the baby up on each call, so it also works after a restart. The same object is first
    // the egg and then the newborn, and there must be at least one baby.
    static BaseBabyBehaviour* Egg() { return AnimalController::BabyAnimals().at(0); }
    // Taps until the egg breaks. The short wait at the end stops at a moment when the third crack
    // is visible but the newborn is not.
    static void TapThrice() {
        for (int tap = 0; tap < 3; tap++) {
            Advance(0.6);
            Egg()->OnTouch({});
        }
        Advance(0.1);
    }
    // Returns the name of the drawing in a slot of the skeleton, which is empty while the slot
    // shows nothing.
    static std::string Shows(std::string_view slot) {
        Figure& figure = *Egg()->animator->Skeleton();
        return std::string(figure.Pose().Drawing(figure.Data().Slot(slot)));
    }
};

TEST_F(EggTest, EggHatchesAndItsPetGrowsUp) {
    Enter();
    TapThrice();
    EXPECT_EQ(Shows("crack"), "3");
    EXPECT_EQ(Shows("head"), "");
    Advance(2);
    EXPECT_EQ(Shows("head"), "head");

    int news = 0;
    AnimalController::OnNewAnimalAdded->Add([&] { news++; });
    int grown = 0;
    // Adds the number of pets at the moment of the event. The sum is 1 only if the event comes
    // once and the new pet is already counted by then.
    Scene::Find<AnimalController>()->OnRoomExpandableActionComplete.Add(
        [&] { grown += AnimalController::TotalAnimalCount(); });
    const Ref<Timer> timer = Egg()->timer;
    EXPECT_EQ(AnimalController::GetAnimalLifeType("SmallBlue"), AnimalLifeTypes::Newborn);
    Egg()->NewbornCanGrow();
    Egg()->OnTouch({});
    EXPECT_EQ(AnimalController::GetAnimalLifeType("SmallBlue"), AnimalLifeTypes::Adult);
    EXPECT_EQ(news, 1);
    EXPECT_EQ(grown, 1);
    EXPECT_EQ(SavedData::GetString("babyType0"), "Adult");
    for (const char* key : {"tracked SmallBlueboughtFirstTime", "tracked SmallBlueavg_s"})
        EXPECT_TRUE(SavedData::HasKey(key)) << key;
    // The timer is not destroyed within the touch itself, so it still exists here and must be gone
    // one step later. The Ref turns empty when that happens.
    ASSERT_TRUE(timer);
    Advance(0.1);
    EXPECT_FALSE(timer) << "the timer of the newborn still exists after the pet has grown up";
}

TEST_F(EggTest, NewlyGrownPetLooksHappy) {
    for (int pet = 0; pet < 5; pet++) {  // repeated, because the face of a waiting pet is random
        BecomeSomebodyElse();
        Enter();
        TapThrice();
        Egg()->NewbornCanGrow();
        Egg()->OnTouch({});
        const BaseAnimalBehaviour* grown = AnimalController::Animals().at(0);
        ASSERT_TRUE(Within(3, [&] { return grown->State() == AnimalState::Waiting; }));
        const auto& tracks = grown->animController->Skeleton()->Tracks();
        EXPECT_TRUE(tracks.Current(int(AnimationTrack::Face))->Name().starts_with("happy"));
    }
}

TEST_F(EggTest, CracksOfAnEggAreSaved) {
    Enter();
    // Stops at two cracks, because the third tap would hatch the egg.
    for (const char* count : {"1", "2"}) {
        Egg()->OnTouch({});
        Advance(0.1);
        // Checks 40 times over 4 s, so that a crack which appears correctly and then changes by
        // itself is noticed.
        for (int i = 0; i < 40; i++, Advance(0.1)) ASSERT_EQ(Shows("crack"), count) << i * 0.1 << " s after the tap";
        ComeBackAfter(5);
        Enter();
        EXPECT_EQ(Shows("crack"), count) << "the cracks have changed after a restart";
    }
}

TEST_F(EggTest, EggHatchesEvenIfTheClockWasSetBack) {
    Enter();
    SavedData::SetInt("tapToHatchCounter0", -500);
    // Goes back a whole day, 86400 s. Together with the negative counter this must not make
    // hatching take more than three taps.
    ComeBackAfter(-86400);
    Enter();
    TapThrice();
    EXPECT_TRUE(Egg()->IsNewborn());
}

TEST_F(EggTest, EggWithoutAUniqueNumberGetsANewNumber) {
    Enter();
    TapThrice();
    Own(UnicornTypes::SmallBlue);
    Own(UnicornTypes::SmallRosy, AnimalLifeTypes::Egg);
    for (const char* number : {"", "0"}) {
        // Neither an empty text nor 0 is a usable number. The egg must stay an egg and get a
        // number that differs from the one of SmallBlue.
        SavedData::SetString("SmallRosyNumber", number);
        ComeBackAfter(1);
        Enter();
        EXPECT_EQ(PlayerDataManager::GetAnimalLifeType(UnicornTypes::SmallRosy), AnimalLifeTypes::Egg);
        EXPECT_NE(SavedData::GetInt("SmallRosyNumber"), SavedData::GetInt("SmallBlueNumber"));
    }
}

TEST_F(EggTest, PetWithAnImpossiblePositionIsMovedIntoTheRoom) {
    SavedData::SetInt("SmallBlue", int(AnimalLifeTypes::Baby));
    Own(UnicornTypes::SmallRosy);
    // This value is beyond the range of a float, so it cannot be used as a position.
    SavedData::SetString("SmallRosyx", "1e99");
    ComeBackAfter(1);
    Enter();
    EXPECT_EQ(AnimalController::NewbornsCount(), 0);
    // SmallBlue, saved as Baby, appears in neither count, so the one pet here is SmallRosy.
    ASSERT_EQ(AnimalController::TotalAnimalCount(), 1);
    EXPECT_TRUE(IsOnFloor(*AnimalController::Animals().at(0)));
}

TEST_F(EggTest, HaloOfANewbornAngelFloats) {
    Own(UnicornTypes::SmallBlue);
    Own(UnicornTypes::PegasieAngel, AnimalLifeTypes::Newborn);
    Enter();
    // The halo has its own animation on the Custom track, apart from those on the Body and Face
    // tracks.
    const EntryRef own = Egg()->animator->Skeleton()->Tracks().Current(int(AnimationTrack::Custom));
    ASSERT_TRUE(own);
    EXPECT_EQ(own->Name(), "own halo");
}

TEST_F(EggTest, EggFadesInButDoesNotFadeOut) {
    Enter();
    const auto alpha = [] { return Egg()->animator->Skeleton()->GetColor().a; };
    Egg()->Show(false);
    EXPECT_EQ(alpha(), 0);
    Egg()->Show(true);
    Advance(Egg()->fadeTime / 2);
    EXPECT_NEAR(alpha(), 0.5, 0.1);
    // Hiding the egg halfway must also stop the fading in, or its alpha would rise again during
    // the next second.
    Egg()->Show(false);
    Advance(1);
    EXPECT_EQ(alpha(), 0);
}

TEST_F(EggTest, HintHandTapsTheFirstNewbornThatCanGrowUp) {
    const auto isHandSeen = [] { return Egg()->tapHint->Child("Hand")->IsShown(); };
    Enter();
    TapThrice();
    EXPECT_FALSE(Within(10, isHandSeen)) << "a hungry newborn needs milk, so the hand must not suggest a tap";
    Egg()->NewbornCanGrow();
    EXPECT_TRUE(Within(10, isHandSeen));

    Own(UnicornTypes::SmallRosy);
    ComeBackAfter(5);
    Enter();
    // The newborn can still grow after the restart, so the grown pet is the one reason for the
    // hand to stay away.
    ASSERT_EQ(Egg()->State(), AnimalBabyState::CanGrow);
    EXPECT_FALSE(Within(10, isHandSeen)) << "a player with a grown pet no longer needs the hand";
}

TEST_F(EggTest, AnimationOfASleepingNewbornNeverStops) {
    Enter();
    TapThrice();
    // Ten meals stay far below this limit, so the newborn does not grow up during the test.
    Egg()->feedToGrowCount = 100;
    const SkeletonTracks& tracks = Egg()->animator->Skeleton()->Tracks();
    for (int nap = 0; nap < 10; nap++) {
        ASSERT_TRUE(Within(30, [] { return Egg()->CanEat(); }));
        Egg()->Eat(FoodType::Default);
        ASSERT_TRUE(Within(10, [] { return Egg()->Status() == AnimalBabyStatus::Sleep; }));
        while (Egg()->Status() == AnimalBabyStatus::Sleep) {
            const EntryRef clip = tracks.Current(int(AnimationTrack::Body));
            // A looping clip may run past its end, but one that has ended without looping would
            // leave the newborn frozen.
            ASSERT_TRUE(clip->Loops() || !clip->IsComplete())
                << clip->Name() << " has ended, so the newborn does not move";
            Advance(0.2);
        }
    }
}

TEST_F(EggTest, EggIsTappedThroughAPetInFrontOfIt) {
    Own(UnicornTypes::SmallBlue);
    Own(UnicornTypes::TallPinky, AnimalLifeTypes::Egg);
    Enter();
    BaseAnimalBehaviour* pet = AnimalController::Animals().front();
    // Keeps the pet from walking off, so that it stays one unit in front of the egg while the taps
    // are made.
    pet->TakeManualControl();
    pet->SetPosition(Egg()->Position() - Vector3(0, 0, 1));
    CameraMovement::SetPosition(Egg()->Position().x, true);
    Advance(0.1);
    // At 1.1 the tap passes above the egg and must not crack it, while at 0.8 it has to go through
    // the pet. The miss comes first, because a crack would remain.
    for (const auto& [above, cracks] : {std::pair(1.1f, ""), {0.8f, "1"}}) {
        const Vector2 pixel(Camera::Main()->ToScreen(Egg()->Object()->ToWorld({0, above, 0})));
        Touches::Press(1, pixel);
        Touches::Lift(1, pixel);
        Advance(0.1);
        EXPECT_EQ(Shows("crack"), cracks) << "tapped at the height " << above;
    }
}
