// A game that keeps running for an hour.
#include "engine/scene/Lives.h"
#include "game/world/TrashController.h"
#include "tests/game/FurnishedRoom.h"

class LongVisitTest : public FurnishedRoom {
protected:
    struct Size {
        size_t objects;
        uintmax_t saved;
    };
    // Picks up the litter, waits for animations to end, and returns the number of objects and the size of the saved
    // file.
    Size Measure() {
        TrashController::CollectAllTrash();
        Advance(10);
        SavedData::Save();
        SavedDataFile::WaitForWrites();
        return {Lives::ObjectCount(), std::filesystem::file_size(home / "data" / "saved_data.json")};
    }
};

TEST_F(LongVisitTest, AnHourInTheRoomLeaksNoObjects) {
    using enum UnicornTypes;
    for (const UnicornTypes type : {SmallBlue, SmallRosy, TallPinky, TallEmo, PegasieAngel, PegasieCurly}) Own(type);
    Own(SmallMint, AnimalLifeTypes::Egg);
    EnterWithToys();
    const auto halfAnHour = [] {
        for (int i = 0; i < 18000; i++) Frame::Run(0.1f);
    };
    halfAnHour();
    EXPECT_EQ(TrashController::Count(), 14) << "there must be as much litter as after a long absence";
    const Size first = Measure();
    halfAnHour();
    const Size last = Measure();
    EXPECT_EQ(AnimalController::TotalAnimalCount(), 6);
    EXPECT_LT(last.objects, first.objects + 20);
    EXPECT_LT(last.saved, first.saved + 2000);
}

TEST_F(LongVisitTest, GameIsRarelySavedWhileThePlayerOnlyWatches) {
    for (const UnicornTypes type : {UnicornTypes::SmallBlue, UnicornTypes::TallEmo, UnicornTypes::PegasieAngel})
        Own(type);
    EnterWithToys();
    Advance(20);
    const int saves = SavedData::GetInt("save_num");
    Advance(120);
    // The pets walk all the time, but only a few changes, such as a pet that falls asleep, are saved immediately.
    EXPECT_LT(SavedData::GetInt("save_num"), saves + 20);
}
