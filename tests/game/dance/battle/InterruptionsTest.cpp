// Tests a dance battle that is interrupted because the time runs out or the player leaves.
#include "game/core/services/AnalyticsTracker.h"
#include "game/dance/moves/MoveItemData.h"
#include "tests/game/dance/battle/BattleRun.h"

namespace DancingMinigameV2 {

// Interrupts a level 2 battle at many moments and checks that its winnings are paid and saved
// exactly once, or not at all. Each Moment says how far the fixture's constructor plays before the
// test body runs out of time, goes back, closes or kills the game. The results are then read from
// the saved data, the coins bar and the reported coins.
struct Moment {
    const char* name;
    int taps;       // correct taps before the interruption
    float seconds;  // seconds between the last tap and the interruption
    int tapsKept;   // taps that the player needn't repeat after paying to continue
};
// GoogleTest finds this function by its name and uses it for the test names, so each moment needs
// a unique name made of letters, digits or underscores.
static void PrintTo(const Moment& moment, std::ostream* out) {
    *out << moment.name;
}
static constexpr int LEVEL_TAPS = 14;  // eight dance moves, then six in the finale
// Only completed sequences are kept. After 4 taps, the first sequence of 2 is complete and the 2
// taps in the next one are lost. After 13 taps, the 8 freestyle moves and the first 3 of the
// finale are kept, which makes 11.
static constexpr Moment TIMED_MOMENTS[] = {
    {"FirstSequence", 1, 0.1f, 0}, {"LastMoveIsDanced", 2, 0.1f, 2}, {"LaterSequence", 4, 0.1f, 2},
    {"LeadIn", 8, 0.5f, 8},        {"BoardSlides", 8, 3.1f, 8},      {"LastEpicSequence", 13, 0.1f, 11},
};
// These moments are used only for leaving the battle. From 14 taps on the level counts as won,
// even if its coins still lie on the stage or the popup isn't open yet.
static constexpr Moment UNTIMED_MOMENTS[] = {
    {"BetweenEpicSequences", 11, 0.3f, 11},
    {"AfterLastTap", 14, 0, 14},
    {"CoinsLie", 14, 2.5f, 14},
    {"CoinsFly", 14, 5.3f, 14},
    {"WinPopup", 14, 6.5f, 14},
};

class BattleMomentTest : public BattleRun, public testing::WithParamInterface<Moment> {
protected:
    BattleMomentTest() {
        // Added before the battle starts, so that no reported coins are missed.
        AnalyticsTracker::OnTracked->Add([this](const AnalyticsTracker::Tracked& event) {
            if (event.action == "Dance") coinsReported += event.value;
        });
        Start();
        TapRight(GetParam().taps);
        Advance(GetParam().seconds);
    }
    void RunOutOfTime() {
        // Ends the time at once instead of waiting for it. The popup must then open within 0.6
        // seconds.
        game->timer->SetTime(0);
        Advance(0.6);
        game->timer->SetTime(game->Level().Time);
        ASSERT_TRUE(Shows("Continue"));
        EXPECT_FALSE(Part("Hud/Back")->IsShown());
        EXPECT_FALSE(Due());
    }
    // Taps slowly enough for delayed callbacks to run between the taps.
    void WinWith(int taps) {
        for (int tap = 1; tap <= taps; tap++) {
            // Stops at the first button that doesn't become due; otherwise each remaining tap
            // would wait its full 10 seconds.
            ASSERT_NO_FATAL_FAILURE(TapRight());
            Advance(0.9);
            if (tap == taps) {
                EXPECT_EQ(ClipOf(CharacterType::Opponent), ClipOf(CharacterType::Player));
            }
        }
        EXPECT_TRUE(Await([] { return Shows("Win"); }));
        // Level 2 pays 8 + 2 = 10 coins. If they were reported twice, the sum would be 20.
        EXPECT_EQ(coinsReported, 10);
    }
    void ExpectAtHome(bool won) {
        ASSERT_TRUE(Await([] { return Scene::ActiveName() == "Room"; }, 2));
        ExpectSaved(won);
        EXPECT_EQ(coinsReported, won ? 10 : 0);
    }
    static void ExpectAtNextStart(bool won) {
        // Builds a small scene without the battle, so the winnings must come from what was saved
        // before.
        Scene::Build(R"({"objects": [{"name": "SDK", "Harbleck::Harbleck": {}}, {"template": "Minigames/Popups"}]})");
        Advance(0.1);
        ExpectSaved(won);
    }
    static void ExpectSaved(bool won) {
        // Enter stored level 1 as completed, so 1 means that this battle added nothing.
        EXPECT_EQ(CreatedLevels::GetCompletedDancingLevel(), won ? 2 : 1);
        EXPECT_EQ(MoveNames::IsOwned("FormationArrow"), won);
        EXPECT_EQ(CoinsBar::GetCoinsCount(), won ? 10 : 0);
    }

    int coinsReported = 0;
};

class BattleTimeTest : public BattleMomentTest {};
INSTANTIATE_TEST_SUITE_P(At, BattleTimeTest, testing::ValuesIn(TIMED_MOMENTS), testing::PrintToStringParamName());

TEST_P(BattleTimeTest, PlayerWhoPaysToContinueKeepsCompletedDanceSequences) {
    RunOutOfTime();
    // Exactly the price of going on. After the win only the 10 coins of the level may be left; 20
    // would mean that continuing was free.
    CoinsBar::AddCoins(10);
    Press("Popups/Continue/GoOn");
    EXPECT_TRUE(Part("Hud/Back")->IsShown());
    EXPECT_TRUE(Await([this] { return game->timer->IsWorking(); }, 1));
    EXPECT_GT(game->timer->slider->Value(), 0.99f);
    WinWith(LEVEL_TAPS - GetParam().tapsKept);
    ExpectSaved(true);
}

TEST_P(BattleTimeTest, RefusingToBuyMoreTimeLosesTheDanceBattle) {
    RunOutOfTime();
    Press("Popups/Continue/No");
    Advance(0.6);
    EXPECT_EQ(Part("Popups/Lose/Coins/Number")->Get<Label>()->Text(), "0");
    ExpectSaved(false);

    Press("Popups/Lose/Again");
    Advance(2.5);
    // The time may have run out in the finale, so the new attempt must begin with the normal
    // camera and an invisible star.
    EXPECT_EQ(Camera::Main()->halfHeight, 5);
    EXPECT_EQ(game->epicMoment->effects->star->GetColor().a, 0);
    WinWith(LEVEL_TAPS);
}

class BattleLeavingTest : public BattleMomentTest {};
INSTANTIATE_TEST_SUITE_P(At, BattleLeavingTest, testing::ValuesIn(TIMED_MOMENTS), testing::PrintToStringParamName());
// The same tests run for both lists, and the two prefixes keep their names apart.
INSTANTIATE_TEST_SUITE_P(In, BattleLeavingTest, testing::ValuesIn(UNTIMED_MOMENTS), testing::PrintToStringParamName());

TEST_P(BattleLeavingTest, BackKeySavesTheWinningsOnce) {
    game->timer->SetTime(0);  // the time may run out even while the scene is closing
    App::PressBack();
    Advance(0.1);
    App::PressBack();
    Advance(0.1);
    EXPECT_FALSE(Shows("Continue"));
    ExpectAtHome(GetParam().taps == LEVEL_TAPS);
}

TEST_P(BattleLeavingTest, ClosingTheGameSavesTheWinningsOnce) {
    StartAgain();
    ExpectAtNextStart(GetParam().taps == LEVEL_TAPS);
}

TEST_P(BattleLeavingTest, WinningsAreKeptWhenTheGameIsKilled) {
    Kill();
    ExpectAtNextStart(GetParam().taps == LEVEL_TAPS);
}

class BattleLastTapTest : public BattleRun {};

TEST_F(BattleLastTapTest, WinIsPaidOnceIfSeveralEventsEndTheLevel) {
    Start();
    TapRight(LEVEL_TAPS - 1);
    ASSERT_TRUE(Await([] { return Due(); }));
    // Kept in a variable because the button may no longer be due after the first of the taps.
    const Vector2 button = Due()->Object()->Position();
    // A second finger touches the same button before any frame runs, so both touches arrive
    // together.
    Touches::Press(1, button);
    Touches::Lift(1, button);
    Tap(button);
    game->timer->SetTime(0);
    Tap(button);
    App::SetMinimised(true);
    Advance(0.1);
    App::SetMinimised(false);

    ASSERT_TRUE(Await([] { return Shows("Win"); }));
    Advance(2);
    EXPECT_EQ(CreatedLevels::GetCompletedDancingLevel(), 2);
    EXPECT_EQ(CoinsBar::GetCoinsCount(), 10);
    EXPECT_EQ(SavedData::GetInt("CoinsNotAdded"), 0);
}

}  // namespace DancingMinigameV2
