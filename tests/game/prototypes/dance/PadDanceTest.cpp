/*
 * Plays the pad dance, in which the pet must jump on the requested pads, and checks hearts, coins
 * and saved progress. The scene Dancing serves both this game and the dance battle: Carry leaves a
 * carrier with the data of a level, and without one the battle opens. Match and Miss each wait for
 * the player's turn, tap, and wait until the pads are locked again, so they can be called one
 * after another. The sequence holds the number of pads for each round.
 */
#include "engine/scene/Template.h"
#include "game/core/flow/SceneCarriers.h"
#include "game/core/save/TempDataManager.h"
#include "game/dance/battle/DanceGameController.h"
#include "game/economy/CoinsBar.h"
#include "game/prototypes/dance/pads/DanceGameManager.h"
#include "tests/game/prototypes/PrototypeRun.h"

namespace PadDance {

class PadDanceTest : public PrototypeRun {
protected:
    static void Carry(std::vector<int> sequence, int level = 0) {
        const DancingLevelData data{.level = level, .sequence = std::move(sequence), .reward = 7};
        // After the dance, the game returns to the last room. The intro loads faster than a real room.
        TempDataManager::Data().LastRoom = Scenes::Intro;
        Template::Find("PadDance/Carrier")
            ->Copy()
            ->Get<PersistantDataLoad>()
            ->Init(std::make_shared<DancingLevelData>(data), nullptr);
    }
    static void Play(std::vector<int> sequence, int level = 0) {
        Carry(std::move(sequence), level);
        Open("Dancing");
        Tap("Anywhere");
    }
    static DanceGameManager& Game() { return *DanceGameManager::Instance(); }
    static bool HerTurnComes() {
        return Within(10, [] { return Game().arrows[0]->CanBeTouched(); });
    }
    static bool Opens(const std::string& popup) {
        const bool isShown = Within(10, [&] { return Scene::FindByPath("PadDance/Popups/" + popup)->IsShown(); });
        // Lets the popup finish opening, so that its buttons can be tapped.
        Advance(0.6);
        return isShown;
    }
    static void TapPad(int direction) { Tap(Game().arrows[direction % 4]->Object()); }
    // Taps all requested pads in one frame, faster than the pet can jump.
    static void Match() {
        ASSERT_TRUE(HerTurnComes());
        // Loops over a copy, because correct taps shorten the game's own queue.
        for (const JumpPad& pad : std::deque(Game().PadsToMatch())) TapPad(int(pad.dir));
        ASSERT_TRUE(Within(10, [] { return !Game().arrows[0]->CanBeTouched(); }));
    }
    static void Miss() {
        ASSERT_TRUE(HerTurnComes());
        // May be 4, which TapPad turns into pad 0.
        const int wrong = int(Game().PadsToMatch().front().dir) + 1;
        // Three wrong taps in the same turn still cost only one heart.
        for (int i = 0; i < 3; i++) TapPad(wrong);
        ASSERT_TRUE(Within(10, [] { return !Game().arrows[0]->CanBeTouched(); }));
    }
    static int Hearts() {
        return int(std::ranges::count_if(Game().hearts, [](auto& heart) { return heart->IsShown(); }));
    }
};

TEST_F(PadDanceTest, WrongPadCostsOneHeart) {
    Play({2, 3});
    Match();
    Miss();
    ASSERT_TRUE(HerTurnComes());
    Advance(2);
    EXPECT_EQ(Hearts(), 2);
    // The failed round is asked again in full, with three pads.
    EXPECT_EQ(Game().PadsToMatch().size(), 3u);
    Match();
    ASSERT_TRUE(Opens("Win"));
    Tap("PadDance/Popups/Win/Home");
    ASSERT_TRUE(Reaches("Intro"));
    EXPECT_EQ(CoinsBar::GetCoinsCount(), 7);
    EXPECT_EQ(CURRENT_LEVEL(), 1);
    // The default of -1 tells a missing entry from a saved 0.
    EXPECT_EQ(SavedData::GetInt("DanceLevel0_Mistakes", -1), 1);
}

TEST_F(PadDanceTest, ReplayedLevelDoesNotChangeTheProgress) {
    CURRENT_LEVEL.Set(5);
    // Without rounds, the dance is won at once. Level 2 was passed long ago, so the win must not
    // move the progress of 5.
    Play({}, 2);
    ASSERT_TRUE(Opens("Win"));
    EXPECT_EQ(CURRENT_LEVEL(), 5);
}

TEST_F(PadDanceTest, HandPointsAtThePadOnlyInTheFirstGame) {
    Play({2});
    ASSERT_TRUE(HerTurnComes());
    Advance(0.1);
    // The fingertip lies over the requested pad, so a tap there is also a correct jump and leaves
    // one of the two pads.
    Tap("Fingertip");
    EXPECT_FALSE(Game().hint->IsShown());
    EXPECT_TRUE(Within(3, [] { return Game().PadsToMatch().size() == 1; }));

    Play({2});
    ASSERT_TRUE(HerTurnComes());
    Advance(0.1);
    EXPECT_FALSE(Game().hint->IsShown());
}

TEST_F(PadDanceTest, LostGameCanBeContinuedForCoins) {
    CoinsBar::AddCoins(10);
    Play({2});
    for (int i = 0; i < 3; i++) Miss();
    ASSERT_TRUE(Opens("Continue"));
    Tap("GoOn");
    EXPECT_EQ(Hearts(), 3);
    Match();
    ASSERT_TRUE(Opens("Win"));
    // The three misses before the purchase don't count as mistakes.
    EXPECT_EQ(SavedData::GetInt("DanceLevel0_Mistakes", -1), 0);
}

TEST_F(PadDanceTest, LostGamePaysNothing) {
    Play({1}, 4);
    for (int i = 0; i < 3; i++) Miss();
    ASSERT_TRUE(Opens("Continue"));
    Tap("No");
    ASSERT_TRUE(Opens("Lose"));
    EXPECT_EQ(Scene::FindByPath("PadDance/Popups/Lose/Coins/Number")->Get<Label>()->Text(), "0");
    Tap("Again");
    Advance(1.5);
    EXPECT_EQ(Hearts(), 3);
    // The new attempt keeps the level, although the carrier was made for the first one.
    EXPECT_EQ(Game().GetLevel(), 4);

    App::PressBack();
    ASSERT_TRUE(Reaches("Intro"));
    // Nothing is carried this time. The data of the lost dance must be gone, or the pad dance
    // would open again.
    Open("Dancing");
    EXPECT_TRUE(DancingMinigameV2::DanceGameController::Instance());
}

TEST_F(PadDanceTest, DanceBattleOpensNormallyAfterThePadDanceWasPrepared) {
    Carry({1});
    // The stop in another scene must discard the carried data.
    Open("Intro");
    Open("Dancing");
    EXPECT_TRUE(DancingMinigameV2::DanceGameController::Instance());
}

}  // namespace PadDance
