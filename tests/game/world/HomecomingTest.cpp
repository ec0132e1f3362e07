// Which pets are in the main room when the player enters, and what they do, for different saved data.
#include <map>

#include "tests/game/FurnishedRoom.h"

// Each test writes saved data as an earlier visit could have left it, enters the room and looks at
// the pets that the room makes from it. Keys and numbers are written directly, so the tests also
// cover values that the game wouldn't write itself.
class HomecomingTest : public FurnishedRoom {
protected:
    // Describes all pets in a few words, sorted by kind.
    static std::string Everybody() {
        // The map puts the text in the order of the enum, however the controller lists the pets.
        // States are appended, so a pet that exists twice shows up as "SmallBlue sleeps sleeps"
        // and fails the comparison.
        std::map<UnicornTypes, std::string> found;
        for (const BaseAnimalBehaviour* pet : AnimalController::Animals()) {
            // The bed is checked first, so the place of a sleeping pet doesn't matter here. A pet
            // that is awake must stand on the floor, or else it counts as lost.
            const bool sleeps = pet->State() == AnimalState::InBed;
            found[pet->Type()] += sleeps ? " sleeps" : IsOnFloor(*pet) ? " is up" : " is lost";
        }
        for (const BaseBabyBehaviour* baby : AnimalController::BabyAnimals()) {
            std::string state = " egg";
            if (baby->IsNewborn()) {
                // The need is named only while the newborn can interact, for example "Hungry". In
                // other states the state itself is named, for example "CanGrow".
                const bool atMeals = baby->State() == AnimalBabyState::CanInteract;
                state = " newborn: " + std::string(atMeals ? NameOf(baby->Status()) : NameOf(baby->State()));
            }
            found[baby->Data().type] += state;
        }
        std::string text;
        for (const auto& [type, state] : found) text += (text.empty() ? "" : ", ") + std::string(NameOf(type)) + state;
        return text;
    }

    // Times are in seconds. With beganBefore = 60 and lasts = 10, the sleep ended 50 s ago; with 5
    // and 60, it goes on for 55 s. A negative beganBefore puts the start into the future.
    static void PutToBed(int seat, UnicornTypes type, double beganBefore, double lasts) {
        const DateTime start = Clock::Now() - beganBefore;
        PlayerDataManager::SetBedSeatActive(seat, 0, true);
        PlayerDataManager::SetBedSeatStartTime(seat, 0, start);
        PlayerDataManager::SetBedSeatEndTime(seat, 0, start + lasts);
        SavedData::SetInt("BedSeat" + std::to_string(seat) + "Animal0", int(type));
    }
    // Takes plain numbers instead of enum values, so that a test can also save a state or a need
    // that doesn't exist, such as 77 and -5.
    static void SaveNewborn(int state, int status, int meals = 0) {
        Own(UnicornTypes::SmallBlue, AnimalLifeTypes::Newborn);
        SavedData::SetString("babyType0", "Newborn");
        SavedData::SetInt("babyState0", state);
        SavedData::SetInt("babyStatus0", status);
        SavedData::SetInt("feedToGrowCounter0", meals);
    }
};

TEST_F(HomecomingTest, RoomContainsTheSavedPets) {
    using enum UnicornTypes;
    struct Case {
        const char* what;
        // A plain function pointer, so the lambdas in the table can't capture anything. They run
        // only when the loop reaches their case, after the data of the previous case is gone.
        void (*save)();
        const char* finds;
    };
    const Case CASES[] = {
        {"the first visit", [] {}, "SmallBlue egg"},
        {"an egg with two cracks",
         [] {
             Own(SmallBlue, AnimalLifeTypes::Egg);
             SavedData::SetInt("tapToHatchCounter0", 2);
         },
         "SmallBlue egg"},
        {"an egg that was about to hatch",
         [] {
             // Three taps hatch an egg. With the third one already saved, the room must contain
             // the newborn, not an egg that waits for a fourth tap.
             Own(SmallBlue, AnimalLifeTypes::Egg);
             SavedData::SetInt("tapToHatchCounter0", 3);
         },
         "SmallBlue newborn: ShowAffection"},
        {"a newborn that was drinking", [] { SaveNewborn(1, 0, 1); }, "SmallBlue newborn: Sleep"},
        {"a hungry newborn", [] { SaveNewborn(1, 2, 1); }, "SmallBlue newborn: Hungry"},
        {"a newborn that can grow up", [] { SaveNewborn(2, 1, 2); }, "SmallBlue newborn: CanGrow"},
        {"a newborn in an unknown state", [] { SaveNewborn(77, -5); }, "SmallBlue newborn: Hungry"},
        {"a newborn without a saved need", [] { SaveNewborn(0, 1); }, "SmallBlue newborn: Hungry"},
        {"a grown pet", [] { Own(SmallBlue); }, "SmallBlue is up"},
        {"two grown pets and an egg",
         [] {
             Own(SmallBlue);
             Own(TallPinky, AnimalLifeTypes::Egg);
             Own(PegasieAngel);
         },
         "SmallBlue is up, TallPinky egg, PegasieAngel is up"},
        {"a pet far outside the room",
         [] {
             // The place is saved as text and may hold any number. The pet must be brought back
             // onto the floor, otherwise the result would be "SmallBlue is lost".
             Own(SmallBlue);
             SavedData::SetString("SmallBluex", "1e30");
             SavedData::SetString("SmallBluez", "-400");
         },
         "SmallBlue is up"},
        {"a pet whose place can't be read",
         [] {
             // Neither text gives a usable coordinate: "nan" can be parsed as a number but is no
             // place, and "?" can't be parsed at all.
             Own(SmallBlue);
             SavedData::SetString("SmallBluex", "nan");
             SavedData::SetString("SmallBluez", "?");
         },
         "SmallBlue is up"},
        {"a pet in an unknown stage of life", [] { SavedData::SetInt("SmallBlue", 99); }, "SmallBlue is up"},
        {"two sleeping pets, one of which has slept enough",
         [] {
             // The first sleep ended 50 s ago, so this pet is up. The second one has 55 s left.
             Own(SmallBlue);
             Own(SmallRosy);
             PutToBed(0, SmallBlue, 60, 10);
             PutToBed(1, SmallRosy, 5, 60);
         },
         "SmallBlue is up, SmallRosy sleeps"},
        {"a sleeping pet beside one that no longer exists",
         [] {
             // TallPinky isn't owned. Its place in the bed must neither bring it into the room nor
             // keep the pet in the other place from sleeping.
             Own(SmallBlue);
             PutToBed(0, TallPinky, 60, 10);
             PutToBed(1, SmallBlue, 5, 60);
         },
         "SmallBlue sleeps"},
        {"one pet saved as sleeping in both places of the bed",
         [] {
             Own(SmallBlue);
             PutToBed(0, SmallBlue, 5, 60);
             PutToBed(1, SmallBlue, 5, 60);
         },
         "SmallBlue sleeps"},
        {"a pet that fell asleep in the future",
         [] {
             // The sleep would begin in a day and end 10 s later. The pet must be up now instead
             // of being out of reach until then.
             Own(SmallBlue);
             PutToBed(0, SmallBlue, -86400, 10);
         },
         "SmallBlue is up"},
        {"a pet that was to sleep for a year",
         [] {
             // The start is plausible, but the end is almost a year away. Such a sleep isn't
             // continued.
             Own(SmallBlue);
             PutToBed(0, SmallBlue, 5, 365 * 86400.0);
         },
         "SmallBlue is up"},
    };
    for (const Case& each : CASES) {
        SCOPED_TRACE(each.what);
        // Without a new player, the pets and beds of the earlier cases would still be in the saved
        // data.
        BecomeSomebodyElse();
        each.save();
        Enter();
        EXPECT_EQ(Everybody(), each.finds);
    }
}

// The player owns one pet of every type, more than the room takes in. The two sleepers must be
// among the 15 pets that get a place, on repeated visits too.
TEST_F(HomecomingTest, SleepingPetsStayInBedEvenInAVeryLargeFamily) {
    SavedData::SetInt("ArcadeEntranceUnlocked", 1);
    for (int i = 0; i < UNICORN_TYPE_COUNT; i++)
        if (UnicornTypes(i) != UnicornTypes::None) Own(UnicornTypes(i));
    // Both sleeps have 2995 s left, far more than the three short visits need, so neither pet may
    // be awake at the end.
    PutToBed(0, UnicornTypes::PegasieBee, 5, 3000);
    PutToBed(1, UnicornTypes::TallEmo, 5, 3000);
    for (int visit = 0; visit < 3; visit++) {
        ComeBackAfter(1);
        Enter();
        EXPECT_EQ(AnimalController::TotalAnimalCount(), 15);
        for (const UnicornTypes type : {UnicornTypes::PegasieBee, UnicornTypes::TallEmo}) {
            const BaseAnimalBehaviour* pet = AnimalController::FindAnimalByType(type);
            ASSERT_TRUE(pet) << NameOf(type) << " is missing in the room";
            EXPECT_EQ(pet->State(), AnimalState::InBed);
        }
    }
}

TEST_F(HomecomingTest, PetIsNeverBehindTheFurnitureWhenTheGameStarts) {
    Own(UnicornTypes::SmallBlue);
    SavedData::SetString("SmallBluex", "-4.00");
    SavedData::SetString("SmallBluez", "3.00");
    // Waits only until the pet exists, because later it could have walked out from behind the
    // furniture by itself.
    Scene::Load(Scenes::Room);
    ASSERT_TRUE(Within(1, [] { return !AnimalController::Animals().empty(); }));
    EXPECT_LT(AnimalController::Animals().front()->Position().z, 1.7f);
}

// While the pet grows up, the player leaves the room after each tap and each meal.
TEST_F(HomecomingTest, PetGrowsUpEvenIfThePlayerKeepsLeavingTheRoom) {
    // Entering builds the room anew, so a pointer to a baby from the previous visit must not be
    // used again. The result is null if the room has no baby.
    const auto comeBack = [this](double away = 5) {
        ComeBackAfter(away);
        Enter();
        return AnimalController::BabyAnimals().empty() ? nullptr : AnimalController::BabyAnimals().front();
    };
    BaseBabyBehaviour* baby = comeBack();
    for (int tap = 0; tap < 3; tap++) {
        ASSERT_FALSE(baby->IsNewborn());
        baby->OnTouch({});
        baby = comeBack();
    }
    ASSERT_TRUE(baby->IsNewborn());
    // The limit is read from the current baby, which is a new object after each meal.
    for (int meal = 0; meal < baby->feedToGrowCount; meal++) {
        EXPECT_TRUE(Within(30, [&] { return baby->CanEat(); })) << NameOf(baby->Status());
        baby->Eat(FoodType::Default);
        // Gives the meal a second to take effect before the player leaves.
        Advance(1);
        baby = comeBack();
        EXPECT_EQ(baby->Status(), AnimalBabyStatus::Sleep);
    }
    EXPECT_TRUE(Within(30, [&] { return baby->State() == AnimalBabyState::CanGrow; }));
    baby = comeBack();
    EXPECT_EQ(baby->State(), AnimalBabyState::CanGrow);
    // The place is copied now, because the touch replaces the baby with a grown pet that must
    // appear near it.
    const float x = baby->Position().x;
    baby->OnTouch({});
    Advance(0.1);
    EXPECT_TRUE(AnimalController::BabyAnimals().empty());
    EXPECT_FALSE(comeBack());
    ASSERT_EQ(Everybody(), "SmallBlue is up");
    EXPECT_NEAR(AnimalController::Animals().front()->Position().x, x, 2);

    ASSERT_TRUE(Scene::Find<BedBehaviour>()->TakeIn(AnimalController::Animals().front(), false));
    // The pet must have arrived in the bed before the player leaves, since a pet on its way there
    // isn't saved as asleep.
    ASSERT_TRUE(
        Within(5, [] { return AnimalController::Animals().front()->animalBedState == AnimalBedState::Equipped; }));
    // After one second the pet still sleeps, and after another minute its sleep is over.
    comeBack(1);
    EXPECT_EQ(Everybody(), "SmallBlue sleeps");
    comeBack(60);
    EXPECT_EQ(Everybody(), "SmallBlue is up");
    EXPECT_LT(AnimalController::Animals().front()->Position().z, 0.5f)
        << "the pet must wake in front of its bed, not in it";
}
