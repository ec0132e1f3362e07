// Coins that fly into the purse. The player must get every coin, whatever happens during the flight.
#include "game/core/popups/PopupsManager.h"
#include "game/core/services/Trackers.h"
#include "game/core/sound/SoundController.h"
#include "game/economy/PopupCoinsController.h"
#include "game/world/WorldCoin.h"
#include "tests/game/RoomRun.h"

// Stops the trip of the coins at many points, from an opened box through the popup and the floor
// to the purse, and compares the saved amounts with what the player was given. The sum from
// Earned() doesn't change when a coin moves from one of its two saved numbers to the other.
// Throw() builds on OpenBox(): it closes the popup of the opened box, which drops the coins into
// the room. The helpers that open boxes need a room, so the tests enter one first.
class CoinsTest : public RoomRun {
protected:
    // Coins that are still on their way are already saved, but under the second key. The purse
    // alone would show too little during the flight, while this sum is complete.
    static int Earned() { return SavedData::GetInt("Coins") + SavedData::GetInt("CoinsNotAdded"); }

    static void Fly(double seconds) {
        CoinsBar::AddCoins(10, {2, 0, 0});
        Advance(seconds);
    }
    static void OpenBox() {
        // No amount is given here, so the box holds the default of 10 coins. The running total in
        // NoCoinIsLostOrCountedTwice relies on this.
        World::Instance()->CreateGift(GiftboxType::Coins);
        Advance(0);
        Boxes().front()->OnTouch({});
    }
    // The delay picks the stage at which the test goes on: after 0.1 s the coins are falling,
    // after 2 s they lie on the floor, and after 6.5 s they fly to the purse by themselves.
    static void Throw(double seconds) {
        OpenBox();
        PopupsManager::CloseActivePopup();
        Advance(seconds);
    }
};

TEST_F(CoinsTest, NoCoinIsLostOrCountedTwice) {
    // Nine moments combined with five ends make 45 runs. A new moment must give exactly 10 coins,
    // because the loop raises the expected sum by 10 in each run.
    const struct {
        const char* name;
        std::function<void()> act;
    } moments[] = {{"coins fly to the purse", [] { Fly(0.2); }},
                   {"coins reach the purse", [] { Fly(0.5); }},
                   {"coins are shown in the popup",
                    [] {
                        OpenBox();
                        Advance(0.2);
                    }},
                   {"another popup is requested",
                    [] {
                        OpenBox();
                        PopupsManager::TryShowPopup<PopupCoinsController>(Popups::Games);
                    }},
                   {"two boxes open at the same time",
                    [] {
                        // 3 + 7 makes the same 10 coins as one default box. Both boxes are touched
                        // without a frame in between.
                        World::Instance()->CreateGift(GiftboxType::Coins, {}, 3);
                        World::Instance()->CreateGift(GiftboxType::Coins, {}, 7);
                        for (Giftbox* box : Boxes()) box->OnTouch({});
                    }},
                   {"coins fall to the floor", [] { Throw(0.1); }},
                   {"coins lie on the floor", [] { Throw(2); }},
                   {"all coins are picked up in this frame",
                    [] {
                        Throw(0.1);
                        for (WorldCoin* coin : Scene::FindAll<WorldCoin>()) coin->Collect(true);
                    }},
                   {"all coins fly from the floor to the purse", [] { Throw(6.5); }}},
      ends[] = {{"nothing happens", [] {}},
                {"another scene opens", [] { EnterRoom(); }},
                {"a scene without a purse opens",
                 [] {
                     Enter({R"({"name": "bare"})"});
                     // Adding one coin and spending it again leaves the sum as it was, so the
                     // check after this end can still expect the same number.
                     CoinsBar::AddCoins(1);
                     EXPECT_TRUE(CoinsBar::TrySpend(1, "test"));
                 }},
                {"the game is restarted", [this] { StartAgain(); }},
                {"the game is killed", [this] { Kill(); }}};
    // Not reset between runs, since the saved coins stay: the tenth run starts with 90 coins in
    // the purse and must end with 100.
    int earned = 0;
    for (const auto& moment : moments)
        for (const auto& end : ends) {
            SCOPED_TRACE(std::string(moment.name) + ", then " + end.name);
            EnterRoom();
            ASSERT_EQ(CoinsBar::GetCoinsCount(), earned);
            earned += 10;
            moment.act();
            EXPECT_EQ(Earned(), earned);
            end.act();
            EXPECT_EQ(Earned(), earned);
            if (end.name != std::string("nothing")) EnterRoom();
            PopupsManager::CloseActivePopup();
            // The sum is compared after each frame, so a coin that is missing or doubled for a
            // single frame is found even if the final count is right.
            for (int frame = 0; frame < 600; frame++) {
                Advance(0);
                ASSERT_EQ(Earned(), earned);
            }
            EXPECT_EQ(CoinsBar::GetCoinsCount(), earned);
            EXPECT_EQ(SavedData::GetInt("CoinsNotAdded"), 0);
            EXPECT_TRUE(Scene::FindAll<WorldCoin>().empty());
        }
}

TEST_F(CoinsTest, ShowingTheCoinCounterLateCountsNoCoinTwice) {
    EnterRoom();
    Scene::Build(R"({"name": "bare"})");
    SavedData::SetInt("CoinsNotAdded", 5);
    // Inserts the field right behind the opening brace of the JSON, so the canvas with the purse
    // starts hidden. The 5 waiting coins must be counted even so.
    Enter({WORLD, THINGS, POPUPS, std::string(PURSE).replace(1, 0, R"("shown": false, )")});
    EXPECT_EQ(CoinsBar::GetCoinsCount(), 5);
    World::Instance()->SpawnCoins(3, {});
    Scene::FindByPath("Canvas")->Show();
    // Showing the canvas must not add the 5 coins again, and the 3 spawned ones haven't arrived
    // yet. Later they make it 5 + 3 = 8.
    EXPECT_EQ(CoinsBar::GetCoinsCount(), 5);
    Advance(10);
    EXPECT_EQ(CoinsBar::GetCoinsCount(), 8);
}

TEST_F(CoinsTest, OnlyExistingCoinsCanBeSpent) {
    const struct {
        bool purse;
        int price;
        bool bought;
        int left;
        std::vector<int> told;
        // A refused payment is reported to the listeners if the scene has a purse, but not without
        // one: compare the second case with the last.
        int complaints;
    } cases[] = {{false, 10, true, 0, {0}, 0},
                 {false, 11, false, 10, {}, 0},
                 {true, 10, true, 0, {0}, 0},
                 {true, 4, true, 6, {6}, 0},
                 {true, 11, false, 10, {}, 1}};
    std::vector<int> told;
    int complaints = 0;
    CoinsBar::OnCoinsCountChanged->Add([&](int count) { told.push_back(count); });
    CoinsBar::OnCoinsNotEnough->Add([&] { complaints++; });
    for (const auto& each : cases) {
        SavedData::SetInt("Coins", 10);
        Enter({THINGS, each.purse ? PURSE : R"({"name": "bare"})"});
        // Cleared after the scene has opened, so that changes reported during the opening don't
        // count as results of the payment.
        told.clear();
        complaints = 0;
        EXPECT_EQ(CoinsBar::TrySpend(each.price, "test"), each.bought);
        EXPECT_EQ(CoinsBar::GetCoinsCount(), each.left);
        EXPECT_EQ(SavedData::GetInt("Coins"), each.left);
        EXPECT_EQ(told, each.told);
        EXPECT_EQ(complaints, each.complaints);
    }
    // Each refused payment makes the purse larger for a moment. In the end, it must have its normal size.
    for (int i = 0; i < 10; i++) {
        CoinsBar::TrySpend(11, "test");
        Advance(0.1);
    }
    Advance(1);
    EXPECT_EQ(Scene::FindByPath("Canvas/Purse")->LocalScale(), Vector3(1));
}

TEST_F(CoinsTest, CoinCanBePickedUpOnlyAfterItHasLanded) {
    EnterRoom();
    World::Instance()->SpawnCoins(1, {});
    const Ref<WorldCoin> coin = Scene::Find<WorldCoin>();
    coin->OnTouch({});
    Advance(0.1);
    EXPECT_TRUE(coin);
    // While a popup is open, a landed coin doesn't fly off by itself, so it must still be there
    // after 12 s.
    PopupsManager::ShowPopup(Popups::Games);
    Advance(12);
    ASSERT_TRUE(coin);
    EXPECT_EQ(CoinsBar::GetCoinsCount(), 0);
    coin->OnTouch({});
    coin->OnTouch({});
    Advance(1);
    EXPECT_FALSE(coin);
    EXPECT_EQ(CoinsBar::GetCoinsCount(), 1);
}

TEST_F(CoinsTest, ManyCoinsLandingTogetherPlayOneSound) {
    Audio::Listen();
    EnterRoom();
    // All samples have the same level, so the loudest one depends on how many clips overlap, not
    // on the moment of measuring.
    const SoundSamples samples{1, Audio::RATE, std::vector<int16_t>(2 * Audio::RATE, 3000)};
    auto* sounds = SceneObject::Make("Sounds")->Add<SoundController>();
    for (int i = 0; i <= int(Sounds::EarnCoin); i++)
        sounds->sounds.push_back({Sounds(i), {std::make_shared<SoundClip>("coin", samples)}});
    const auto loudness = [](int coins) {
        for (int i = 0; i < coins; i++) CoinsBar::AddCoins(1, {});
        Advance(0.7);
        const float loudest = std::ranges::max(Audio::Heard());
        Advance(3);
        return loudest;
    };
    const float one = loudness(1);
    // Without this check a silent game would pass, because both measurements would be 0 and thus
    // equal.
    EXPECT_GT(one, 0.01f);
    EXPECT_NEAR(loudness(5), one, one / 10);
}

TEST_F(CoinsTest, FullPurseDoesNotOverflow) {
    constexpr int MOST = std::numeric_limits<int>::max();
    SavedData::SetInt("Coins", MOST - 1);
    EnterRoom();
    Throw(8);
    // The box brings 10 coins and this call 5, but the purse has room for just one more. It stops
    // at the largest int, while the tracker still counts all 15.
    CoinsBar::AddCoins(5);
    EXPECT_EQ(CoinsBar::GetCoinsCount(), MOST);
    EXPECT_EQ(CoinTracker::Count(), 15);
    StartAgain();
    EXPECT_EQ(SavedData::GetInt("CoinsCount_Room"), 10)
        << "only the coins from the room's box must be counted for the room";
    EXPECT_EQ(SavedData::GetInt("SecondsPlayed_Room"), 8);
}
