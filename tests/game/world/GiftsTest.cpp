// Gift boxes that wait in the room from one visit to the next.
#include <set>

#include "engine/app/App.h"
#include "game/core/popups/PopupsManager.h"
#include "game/world/WorldCoin.h"
#include "tests/game/RoomRun.h"

// Creates a gift box while the room is loading.
class EarlyGiver : public Component {
public:
    AUTHORED(Component)

protected:
    // Uses World::Instance() at once, so the World must already exist when this object is created.
    void OnCreate() override { World::Instance()->CreateGift(GiftboxType::DanceFloor, Vector3(3, 0, 0)); }
};

// Prepares saved data directly and then enters the room, so that a test can begin with any list of
// gifts, even one the game would not write itself.
class GiftsTest : public RoomRun {
protected:
    static void Save(const char* list) { SavedData::SetJSON("GiftList", list); }
    static std::string Saved() { return SavedData::GetJSON("GiftList"); }
    static bool HasToy(int place) { return SavedData::GetInt("SortedItemUnlocked" + std::to_string(place)) == 1; }
    // Opening takes two touches and a frame. If the gift could be given, the box is gone
    // afterwards, so the pointer must not be used again.
    static void Open(Giftbox* box) {
        box->OnTouch({});
        box->OnTouch({});
        Advance(0);
    }
};

TEST_F(GiftsTest, PlayerReturningAfterAnHourFindsOneCoinBox) {
    // The minutes count from the end of the previous visit: 59 are too few, 61 are enough. The box
    // left closed in the third visit is still the only one in the fourth, so boxes don't pile up.
    // Once it is opened, another 61 minutes are needed.
    const struct {
        double minutes;
        bool open;
        size_t boxes;
    } visits[] = {{0, false, 0}, {59, false, 0}, {61, false, 1}, {61, true, 1}, {0, false, 0}, {61, true, 1}};
    for (const auto& visit : visits) {
        // Noted at the end of the previous visit, so the time the game spent in the room doesn't
        // count towards the hour.
        const DateTime left = Clock::UtcNow();
        StartAgain();
        Clock::SetNow(left + visit.minutes * 60);
        EnterRoom();
        ASSERT_EQ(Boxes().size(), visit.boxes);
        if (visit.boxes) {
            EXPECT_EQ(Boxes()[0]->Data().coinAmount, 10);
            EXPECT_NEAR(Boxes()[0]->Object()->Position().x, -7, 1e-4);
            EXPECT_NEAR(Boxes()[0]->Object()->Position().z, -4, 1e-4);
        }
        if (visit.open) Open(Boxes()[0]);
    }
    EXPECT_EQ(Saved(), R"({"list":[]})");
}

TEST_F(GiftsTest, CoinBoxIsStillDueAfterOnlyTheWelcomeScreenWasOpen) {
    EnterRoom();
    const DateTime left = Clock::UtcNow();
    StartAgain();
    Clock::SetNow(left + 3700);
    Enter({R"({"name": "World", "World": {}})"}, "Intro");
    StartAgain();
    // Only 100 seconds have passed since the welcome screen, but 3800 since the room. If the
    // welcome screen counted as a visit, the hour would begin anew and no box would appear.
    Clock::SetNow(left + 3800);
    EnterRoom();
    EXPECT_EQ(Boxes().size(), 1u);
}

TEST_F(GiftsTest, CoinBoxIsStillDueAfterTheGameWasMinimisedAgainOnTheWelcomeScreen) {
    EnterRoom();
    Enter({R"({"name": "World", "World": {}})"}, "Intro");
    App::SetMinimised(true);
    Clock::SetNow(Clock::UtcNow() + 3700);
    // The game is restored, minimised and restored again after the 3700 seconds have passed. The
    // second minimising must not replace the earlier time of leaving, or the box that is already
    // due would be lost.
    for (const bool isMinimised : {false, true, false}) App::SetMinimised(isMinimised);
    EnterRoom();
    EXPECT_EQ(Boxes().size(), 1u);
}

TEST_F(GiftsTest, ToyBoxIsAtTheNextFreePlaceForAToy) {
    EnterRoom();
    // the empty list must be saved, because the minigames only add to an existing list
    EXPECT_EQ(Saved(), R"({"list":[]})");
    // With place 0 taken, the next free place is number 1, at x = 8, and the one after it is
    // number 2, at x = 30.
    SavedData::SetInt("SortedItemUnlocked0", 1);
    Save(R"({"list":[{"x":0,"z":0,"type":1,"coinAmount":0,"giftIndex":0},
                     {"x":0,"z":0,"type":1,"coinAmount":0,"giftIndex":1}]})");
    EnterRoom();
    ASSERT_EQ(Boxes().size(), 2u);
    // The saved x of 0 is not used for toys: the position comes from the next free place.
    for (const Giftbox* box : Boxes()) EXPECT_NEAR(box->Object()->Position().x, 8, 1e-4);
    // Both boxes are at x = 8. The toy from the opened box stays there, so the other box must move.
    Open(Boxes()[0]);
    EXPECT_TRUE(HasToy(1));
    EXPECT_FALSE(HasToy(2));
    StartAgain();
    EnterRoom();
    ASSERT_EQ(Boxes().size(), 1u);
    EXPECT_NEAR(Boxes()[0]->Object()->Position().x, 30, 1e-4);
    // The room must reach beyond the box, or the player could not scroll to it.
    EXPECT_GT(BaseRoomController::RoomWidthRight(), 30);
    Open(Boxes()[0]);
    EXPECT_TRUE(HasToy(2));
    // No toy is left to win, so no further toy box appears.
    World::Instance()->CreateGift(GiftboxType::ItemLevel);
    EXPECT_TRUE(Boxes().empty());
    EXPECT_EQ(Saved(), R"({"list":[]})");
}

TEST_F(GiftsTest, ToyBoxWithAnInvalidPlaceStillGivesAToy) {
    // The first index is the largest 32-bit integer, so even adding 1 to it would overflow, and
    // the second is negative. Neither may decide the place: the toys go to the free places 0 and
    // 1.
    Save(R"({"list":[{"type":1,"giftIndex":2147483647}, {"type":1,"giftIndex":-3}]})");
    EnterRoom();
    for (Giftbox* box : Boxes()) Open(box);
    EXPECT_TRUE(HasToy(0));
    EXPECT_TRUE(HasToy(1));
}

TEST_F(GiftsTest, CreatingAGiftBoxWhileTheRoomLoadsPreservesSavedGiftBoxes) {
    Save(R"({"list":[{"x":-7,"z":-4,"type":0,"coinAmount":25,"giftIndex":0}, {"x":5,"z":0,"type":5}]})");
    for (int visit = 0; visit < 2; visit++) {
        Enter({WORLD, THINGS, PURSE, POPUPS, R"({"name": "Early", "EarlyGiver": {}})"});
        EXPECT_EQ(Boxes().size(), 2u);
        // Two saved gifts and the early one make 3, and the second visit adds one more to make 4.
        // A list written before the saved one was read would have lost the first two.
        EXPECT_EQ(GiftList::Load().list.size(), 3u + visit);
        EXPECT_EQ(GiftList::Load().list[0].coinAmount, 25);
    }
}

TEST_F(GiftsTest, GiftThatCannotBeGivenYetStaysInItsBox) {
    // Without the popups these gifts can't be handed over, so opening a box must neither remove it
    // nor change the saved list.
    const std::vector<std::string> withoutPopups = {WORLD, THINGS, PURSE};
    Enter(withoutPopups);
    for (const GiftboxType type :
         {GiftboxType::Coins, GiftboxType::MatchingMachine, GiftboxType::DressUp, GiftboxType::DanceFloor})
        World::Instance()->CreateGift(type, Vector3(2, 0, 0));
    const size_t count = Boxes().size();
    const std::string before = Saved();
    for (Giftbox* box : Boxes()) Open(box);
    EXPECT_EQ(Boxes().size(), count);
    EXPECT_EQ(Saved(), before);
    // The boxes must also come back from saved data after a restart, not just remain in the scene.
    StartAgain();
    Enter(withoutPopups);
    EXPECT_EQ(Boxes().size(), count);
}

TEST_F(GiftsTest, EachToyBoxShowsExactlyOneImage) {
    EnterRoom();
    SavedData::SetInt("ToyGiftIndex", 1);
    for (int i = 0; i < 20; i++) World::Instance()->CreateGift(GiftboxType::ItemLevel);
    Advance(1);
    std::set<std::string> pictures;
    for (const Giftbox* box : Boxes()) {
        // Joins the names of the visible images. A box showing both would give "12" or "21" and
        // one showing none an empty text, and either would spoil the comparison of the sets below.
        std::string shown;
        for (const SceneObject* picture : box->Object()->Child("Body")->Children())
            if (picture->IsShown()) shown += picture->Name();
        pictures.insert(shown);
        EXPECT_GT(box->Object()->Scale().x, 0.9f);
    }
    EXPECT_EQ(pictures, (std::set<std::string>{"1", "2"}));
}

TEST_F(GiftsTest, DamagedListDoesNotAffectOtherSavedData) {
    // The texts range from broken JSON to valid JSON with wrong types, a negative amount and an
    // index too large for 32 bits. In each case the 20 coins and a new gift of 10 must come to
    // exactly 30.
    for (const char* text : {"", "{", "[]", "7", R"({"list":7})", R"({"list":[null,7,"x"]})",
                             R"({"list":[{"x":"far","type":99,"coinAmount":-50,"giftIndex":-3}]})",
                             R"({"list":[{"type":1,"giftIndex":99999999999}]})"}) {
        SCOPED_TRACE(text);
        SavedData::SetInt("Coins", 20);
        Save(text);
        EnterRoom();
        World::Instance()->CreateGift(GiftboxType::Coins);
        for (Giftbox* box : Boxes()) Open(box);
        PopupsManager::CloseActivePopup();
        // Coins that have left the box but not yet reached the purse are counted in CoinsNotAdded,
        // so only the sum is fixed here. After the room is entered again, they must all be in the
        // purse.
        EXPECT_EQ(CoinsBar::GetCoinsCount() + SavedData::GetInt("CoinsNotAdded"), 30);
        EnterRoom();
        EXPECT_EQ(CoinsBar::GetCoinsCount(), 30);
    }
}

TEST_F(GiftsTest, CoinBoxAppearsEvenAfterTheYear2038) {
    // A signed 32-bit count of seconds since 1970 ends in January 2038, so a time in 2040 fails if
    // it is stored in one.
    const DateTime left = *DateTime::Of(2040, 1, 1, 12, 0, 0, DateTime::Zone::Utc);
    Clock::SetNow(left);
    EnterRoom();
    App::SetMinimised(true);
    Kill();
    Clock::SetNow(left + 3700);
    EnterRoom();
    EXPECT_EQ(Boxes().size(), 1u);
}

TEST_F(GiftsTest, CoinBoxesWithInvalidPositionsAppearInsideTheRoom) {
    Save(R"({"list":[{"x":500,"z":-4,"coinAmount":2000000000},{"x":-7,"z":-4},{"x":-7,"z":-90}]})");
    EnterRoom();
    std::set<float> places;
    for (const Giftbox* box : Boxes()) places.insert(box->Object()->Position().x);
    // The box at x = 500 is brought back into the room, and the two that share x = -7 are moved
    // apart. Three different values in the set prove that no box hides another.
    EXPECT_EQ(places, (std::set<float>{-8.5f, -7, -5.5f}));
    Open(Boxes()[0]);
    PopupsManager::CloseActivePopup();
    EXPECT_EQ(Scene::FindAll<WorldCoin>().size(), 100u);
    // Of the two billion coins in the saved box only 1000 are given, and they lie in the room as
    // 100 objects, so a damaged amount can't flood the scene.
    EXPECT_EQ(SavedData::GetInt("CoinsNotAdded"), 1000);
}

TEST_F(GiftsTest, ToyGiftStaysClosedWhileAllToyPlacesAreFull) {
    // All three places are taken, so the saved box has no toy to give. It must stay in the room
    // after the touches instead of vanishing without a gift.
    for (int i = 0; i < 3; i++) SavedData::SetInt("SortedItemUnlocked" + std::to_string(i), 1);
    Save(R"({"list":[{"x":4,"z":0,"type":1}]})");
    EnterRoom();
    Open(Boxes().at(0));
    EXPECT_EQ(Boxes().size(), 1u);
}
