// Litter on the floor: how much appears, where it lies, and the reward for picking it up.
#include <sstream>

#include "tests/game/RoomRun.h"

// Pieces() sees only the litter shown in the current scene, while Saved() reads the list for all
// rooms. The tests compare the two to tell hidden litter from lost litter.
class TrashTest : public RoomRun {
protected:
    static std::vector<TrashBehaviour*> Pieces() { return Scene::FindAll<TrashBehaviour>(); }
    static std::vector<TrashData> Saved() { return SavedDataHelper::GetFromJson<TrashList>("TrashList").list; }
    // Also resets all types from `count` on, so no pets remain from an earlier call.
    static void SetGrownPets(int count) {
        for (int i = 0; i < UNICORN_TYPE_COUNT; i++)
            PlayerDataManager::SetAnimalLifeType(UnicornTypes(i),
                                                 i < count ? AnimalLifeTypes::Adult : AnimalLifeTypes::Null);
    }
    // Three significant digits hide rounding noise. Each entry ends with ", ", which lets a test
    // search for one complete position.
    static std::string Places() {
        std::ostringstream places;
        places.precision(3);
        for (const TrashBehaviour* piece : Pieces()) {
            const Vector3 at = piece->Object()->Position();
            places << at.x << " " << at.y << " " << at.z << ", ";
        }
        return places.str();
    }
};

TEST_F(TrashTest, LitterAppearsWhileThePlayerIsAway) {
    // One pet gets nothing after 4.9 minutes and one piece after 5.1. The total is limited by the
    // number of pets: two get 8 pieces after 600 minutes and still 8 after 6e8. Litter beyond the
    // limit stays, as with 20 pieces for six pets, and a clock that was set back adds none.
    const struct {
        int pets;
        double minutes;
        size_t before, after;
    } cases[] = {{0, 600, 0, 0},  {1, 4.9, 0, 0},  {1, 5.1, 0, 1}, {1, 600, 0, 5},  {2, 600, 0, 8},
                 {3, 21, 0, 10},  {3, 21, 7, 10},  {3, 11, 7, 7},  {6, 600, 0, 14}, {6, 600, 20, 20},
                 {2, -600, 0, 0}, {2, -6e7, 0, 0}, {2, 6e8, 0, 8}};
    for (const auto& each : cases) {
        SCOPED_TRACE(testing::Message() << each.pets << " pets, " << each.minutes << " minutes away, " << each.before
                                        << " pieces of litter before");
        StartAgain();
        SetGrownPets(each.pets);
        TrashList list;
        // Litter in the arcade counts towards the limit but isn't shown in this room.
        list.list.resize(each.before, {.room = RoomType::Arcade});
        SavedDataHelper::SetAsJson("TrashList", list);
        PlayerDataManager::LastTime.Set(Clock::Now());
        // Taken before the restart, so that the time away is counted from the moment of saving.
        const DateTime left = Clock::UtcNow();
        StartAgain();
        // Converts to seconds: 5.1 minutes become 306.
        Clock::SetNow(left + each.minutes * 60);
        // The welcome screen must not count as a visit, else no litter would appear in the room.
        Enter({R"({"name": "World", "World": {}})", R"({"template": "Interface/Fader"})"}, "Intro");
        Advance(1.5);
        World::Instance()->StartGame();
        EnterRoom();
        EXPECT_EQ(Saved().size(), each.after);
        EXPECT_EQ(Pieces().size(), each.after - each.before);  // the litter from before is in another room
        for (const TrashBehaviour* piece : Pieces()) {
            // New litter keeps 5 units away from both walls.
            EXPECT_GE(piece->Object()->Position().x, 5 - BaseRoomController::RoomWidthLeft());
            EXPECT_LE(piece->Object()->Position().x, BaseRoomController::RoomWidthRight() - 5);
        }
        // A second visit without a pause adds no more litter.
        EnterRoom();
        EXPECT_EQ(Saved().size(), each.after);
    }
}

TEST_F(TrashTest, LitterStaysWhereItFell) {
    EnterRoom();
    TrashController::CreateTrashPoop({1, 0, -2});
    TrashController::CreateRandomTrash({2, 0, -3});
    TrashController::CreateRandomTrash({90.01f, 0, 0});  // litter isn't allowed at this position
    // x 90 is the last position allowed here. Together with the piece at x 2 this makes the two
    // visible pieces.
    TrashController::CreateRandomTrash({90, 0, 0});
    EXPECT_EQ(Pieces().size(), 2u);
    // Pick up one of the two visible pieces. The pet's droppings appear a second later, so there are two pieces again.
    TrashBehaviour* first = Pieces()[0];
    first->OnTouch({});
    // The second touch on the same piece must not pay again: the purse holds one coin below.
    first->OnTouch({});
    Advance(1.1);
    ASSERT_EQ(Pieces().size(), 2u);
    EXPECT_EQ(CoinsBar::GetCoinsCount(), 1);
    const std::string places = Places();
    // These droppings were requested at height 0 and depth -2, but they lie at -0.346 and -0.95.
    EXPECT_NE(places.find("1 -0.346 -0.95,"), places.npos) << places;
    StartAgain();
    EnterRoom();
    EXPECT_EQ(Pieces().size(), 2u);
    for (TrashBehaviour* piece : Pieces()) piece->OnTouch({});
    StartAgain();
    EnterRoom();
    EXPECT_TRUE(Pieces().empty());
    // One coin from before the restart and one for each of the two pieces.
    EXPECT_EQ(CoinsBar::GetCoinsCount(), 3);
}

TEST_F(TrashTest, LitterBehindTheWallsIsMovedIntoTheRoom) {
    SavedData::SetJSON("TrashList", R"({"list":[{"x":34,"z":-7,"type":1,"room":1},{"x":-17.5,"z":-3,"type":2,"room":1},
                                               {"x":22,"z":1,"type":1,"room":2}]})");
    EnterRoom();
    // The first piece moves from x 34 to 12 and from depth -7 to -4. The second moves from x -17.5
    // to -13 and keeps its depth. The third belongs to room 2 and isn't shown.
    EXPECT_EQ(Places(), "12 -1.46 -4, -13 -1.09 -3, ");
    // Picking up a piece changes the saved list, so the check below reads what was written after
    // the move.
    Pieces()[0]->OnTouch({});
    EXPECT_EQ(Saved().back().x, 22)
        << "litter in the arcade room must keep its place, because that room has other walls";
}

TEST_F(TrashTest, RoomToleratesInvalidLitterInTheSavedGame) {
    // `shown` counts the pieces in this room and `kept` all entries that survive loading.
    // Unreadable lists count as empty. In the third case two of the four entries belong to this
    // room, one of them with the unknown type 200.
    const struct {
        const char* text;
        size_t shown, kept;
    } cases[] = {{"{", 0, 0},
                 {R"({"list":{}})", 0, 0},
                 {R"({"list":[{"x":1,"type":200,"room":1},{"x":2,"type":1,"room":1},{"x":3,"type":2,"room":2},
                              {"x":4,"type":1,"coinAmount":1,"room":0}]})",
                  2, 4},
                 {R"({"list":[{"x":1,"type":-1,"coinAmount":-70,"room":1}]})", 1, 1}};
    for (const auto& each : cases) {
        SCOPED_TRACE(each.text);
        // The cases share one game, so the coins of the previous case have to go.
        SavedData::SetInt("Coins", 0);
        SavedData::SetJSON("TrashList", each.text);
        EnterRoom();
        ASSERT_EQ(Pieces().size(), each.shown);
        TrashController::CreateRandomTrash({5, 0, 0});
        EXPECT_EQ(Saved().size(), each.kept + 1);
        for (TrashBehaviour* piece : Pieces()) piece->OnTouch({});
        Advance(1);
        // Each piece pays one coin, whatever amount was saved: the entry with -70 and the new
        // piece give 2.
        EXPECT_EQ(CoinsBar::GetCoinsCount(), int(each.shown) + 1);
        // Only the litter of other rooms remains: 4 - 2 = 2 in the third case.
        EXPECT_EQ(Saved().size(), each.kept - each.shown);
    }
}
