// From the egg to the grown pet, whatever was saved of it.
#include "tests/game/FurnishedRoom.h"

class EggTest : public FurnishedRoom {
protected:
    static BaseBabyBehaviour* Egg() { return AnimalController::BabyAnimals().at(0); }
    static void TapThrice() {
        for (int tap = 0; tap < 3; tap++) {
            Advance(0.6);
            Egg()->OnTouch({});
        }
        Advance(0.1);
    }
    static std::string Shows(std::string_view slot) {
        Figure& figure = *Egg()->animator->Skeleton();
        return std::string(figure.Pose().Drawing(figure.Data().Slot(slot)));
    }
};

TEST_F(EggTest, ItCracksBurstsAndGrowsUpForAllToSee) {
    Enter();
    TapThrice();
    EXPECT_EQ(Shows("crack"), "3");
    EXPECT_EQ(Shows("head"), "");
    Advance(2);
    EXPECT_EQ(Shows("head"), "head");

    int news = 0;
    AnimalController::OnNewAnimalAdded->Add([&] { news++; });
    int grown = 0;
    Scene::Find<AnimalController>()->OnRoomExpandableActionComplete.Add(
        [&] { grown += AnimalController::TotalAnimalCount(); });
    Egg()->NewbornCanGrow();
    Egg()->OnTouch({});
    EXPECT_EQ(news, 1);
    EXPECT_EQ(grown, 1);
    EXPECT_EQ(SavedData::GetString("babyType0"), "Adult");
    for (const char* key : {"tracked SmallBlueboughtFirstTime", "tracked SmallBlueavg_s"})
        EXPECT_TRUE(SavedData::HasKey(key)) << key;
}

TEST_F(EggTest, ItsCracksStayUntilTheNextTapAndTheNextVisit) {
    Enter();
    for (const char* count : {"1", "2"}) {
        Egg()->OnTouch({});
        Advance(0.1);
        for (int i = 0; i < 40; i++, Advance(0.1)) ASSERT_EQ(Shows("crack"), count) << i * 0.1 << " s after the tap";
        ComeBackAfter(5);
        Enter();
        EXPECT_EQ(Shows("crack"), count) << "after a restart";
    }
}

TEST_F(EggTest, ItHatchesThoughTheClockWasSetBackAndItsTapsAreDamaged) {
    Enter();
    SavedData::SetInt("tapToHatchCounter0", -500);
    ComeBackAfter(-86400);
    Enter();
    TapThrice();
    EXPECT_TRUE(Egg()->IsNewborn());
}

TEST_F(EggTest, OneWhoseNumberIsLostDoesNotTakeOverAnotherPetsRecords) {
    Enter();
    TapThrice();
    Own(UnicornTypes::SmallBlue);
    Own(UnicornTypes::SmallRosy, AnimalLifeTypes::Egg);
    for (const char* number : {"", "0"}) {
        SavedData::SetString("SmallRosyNumber", number);
        ComeBackAfter(1);
        Enter();
        EXPECT_EQ(PlayerDataManager::GetAnimalLifeType(UnicornTypes::SmallRosy), AnimalLifeTypes::Egg);
        EXPECT_NE(SavedData::GetInt("SmallRosyNumber"), SavedData::GetInt("SmallBlueNumber"));
    }
}

TEST_F(EggTest, PetsComeHomeFromAnImpossibleStageOrPlace) {
    SavedData::SetInt("SmallBlue", int(AnimalLifeTypes::Baby));
    Own(UnicornTypes::SmallRosy);
    SavedData::SetString("SmallRosyx", "1e99");
    ComeBackAfter(1);
    Enter();
    EXPECT_TRUE(Egg()->IsNewborn());
    EXPECT_TRUE(IsOnFloor(*AnimalController::Animals().at(0)));
}

TEST_F(EggTest, ANewbornAngelsHaloFloatsAlready) {
    Own(UnicornTypes::SmallBlue);
    Own(UnicornTypes::PegasieAngel, AnimalLifeTypes::Newborn);
    Enter();
    const EntryRef own = Egg()->animator->Skeleton()->Tracks().Current(int(AnimationTrack::Custom));
    ASSERT_TRUE(own);
    EXPECT_EQ(own->Name(), "own halo");
}

TEST_F(EggTest, ItVanishesAtOnceAndFadesBackIn) {
    Enter();
    const auto alpha = [] { return Egg()->animator->Skeleton()->GetColor().a; };
    Egg()->Show(false);
    EXPECT_EQ(alpha(), 0);
    Egg()->Show(true);
    Advance(Egg()->fadeTime / 2);
    EXPECT_NEAR(alpha(), 0.5, 0.1);
    Egg()->Show(false);
    Advance(1);
    EXPECT_EQ(alpha(), 0);
}
