// Tests the popups at the end of a minigame. A fake game counts how often they continue, restart or leave it.
#include "engine/ui/Touches.h"
#include "game/core/motion/IdleAnimations.h"
#include "game/core/popups/PopupsManager.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/economy/CoinsBar.h"
#include "game/minigames/BaseMinigameController.h"
#include "game/minigames/PersistentMinigameRewardData.h"
#include "tests/sdk/core/save/SavedRuns.h"

// Ends minigames on purpose and taps through the popups that follow. The popups' buttons reach the
// overridden methods of CountingGame, which count the calls, while the fixture builds a small
// scene from that game and the popup templates. A test calls End, reads labels and pulsating
// buttons by their path, taps one and compares the counters. Restart and ExitGame only count, so
// the scene stays loaded and a test can go on after either of them.
class CountingGame : public BaseMinigameController {
public:
    int continues = 0, restarts = 0, exits = 0;
    bool hasControls = true;
    AUTHORED(BaseMinigameController)

    int GetLevel() const override { return 4; }
    std::string GetLevelText() const override { return "Level 4"; }
    void DisableControls() override { hasControls = false; }
    RewardData GenerateRewardData() override { return {12, 30, 3}; }
    void PartialRestart() override {
        BaseMinigameController::PartialRestart();
        continues++;
    }
    void Restart() override { restarts++; }
    void ExitGame() override { exits++; }
};

class MinigameFrameTest : public SavedRuns {
protected:
    MinigameFrameTest() {
        Scene::Build(R"({"objects": [{"name": "Game", "CountingGame": {"minigameType": "Basketball"}},
                                     {"template": "Minigames/Hud"}, {"template": "Minigames/Popups"}]})");
        Advance(0.1);
        game = Scene::Find<CountingGame>();
    }
    void End(bool win, int level = 4) {
        game->EndGame(win, level);
        Advance(0.6);
    }
    static SceneObject* Part(const std::string& path) { return Scene::FindByPath("Popups/" + path); }
    static std::string Text(const std::string& path) { return Part(path)->Get<Label>()->Text(); }
    static bool Pulsates(const std::string& path) { return Part(path)->Get<UIPulsate>()->IsOn(); }
    // Press and lift happen with no frame between them. The 0.6 seconds afterwards give the popup
    // time to react before the test reads it.
    static void Tap(const std::string& path) {
        Touches::Press(0, Part(path)->Position());
        Touches::Lift(0, Part(path)->Position());
        Advance(0.6);
    }

    Ref<CountingGame> game;
};

TEST_F(MinigameFrameTest, LostMinigameContinuesOnlyIfThePlayerHasEnoughCoins) {
    CoinsBar::AddCoins(29);
    // The price on the button is 10, so the balance goes from 29 to 19 and then to 9, which is too
    // little for the third try below.
    for (int continues : {1, 2}) {
        End(false);
        EXPECT_TRUE(Pulsates("Continue/Heart") && !Pulsates("Continue/No"));
        EXPECT_FALSE(game->hasControls);
        EXPECT_EQ(Text("Continue/Level"), "Level 4");
        Tap("Continue/GoOn");
        EXPECT_EQ(game->continues, continues);
        EXPECT_EQ(CoinsBar::GetCoinsCount(), 29 - continues * std::stoi(Text("Continue/GoOn/Price")));
        EXPECT_FALSE(PopupsManager::HasActivePopup());
    }

    End(false);
    Tap("Continue/GoOn");
    EXPECT_EQ(game->continues, 2);
    EXPECT_EQ(CoinsBar::GetCoinsCount(), 9);
    EXPECT_TRUE(Part("Continue")->IsShown());
    EXPECT_TRUE(!Pulsates("Continue/Heart") && Pulsates("Continue/No"));
}

TEST_F(MinigameFrameTest, DecliningToContinueShowsTheResult) {
    End(false);
    Tap("Continue/No");
    EXPECT_FALSE(Part("Continue")->IsShown());
    // The three labels show 12, 30 and 3, the numbers from GenerateRewardData, joined into one
    // string.
    EXPECT_EQ(Text("Lose/Score/Number") + Text("Lose/Highscore/Number") + Text("Lose/Coins/Number"), "12303");
    Tap("Lose/Again");
    EXPECT_EQ(game->restarts, 1);
    Tap("Lose/Home");
    EXPECT_EQ(game->exits, 1);
    EXPECT_FALSE(PersistentMinigameRewardData::IsGiftAvailable());
}

TEST_F(MinigameFrameTest, WinningAMinigameLevelEarnsTheCoinsForThatLevel) {
    for (const auto& [level, coins] : {std::pair{8, 15}, {9, 30}}) {
        End(true, level);
        // The order of these three checks matters: GetRewardCoinsCount also takes the gift, so the
        // same question is answered with true before it and with false after it.
        EXPECT_TRUE(PersistentMinigameRewardData::IsGiftAvailable());
        EXPECT_EQ(PersistentMinigameRewardData::GetRewardCoinsCount(), coins);
        EXPECT_FALSE(PersistentMinigameRewardData::IsGiftAvailable());
    }
    EXPECT_EQ(Text("Win/Score/Number"), "12");
    Tap("Win/Home");
    EXPECT_EQ(game->exits, 1);
}

TEST_F(MinigameFrameTest, OnlyWonLevelsAreReportedToAnalytics) {
    using Tracked = AnalyticsTracker::Tracked;
    std::vector<Tracked> told;
    // The callback writes into the local vector `told`, so it has to be removed before the test
    // returns.
    AnalyticsTracker::OnTracked->Add(game.Get(), [&](const Tracked& event) { told.push_back(event); });
    // Leaving before a level was won must report nothing, while the same call after EndGame
    // reports one event.
    game->LoadScene(Scenes::Room, false);
    EXPECT_TRUE(told.empty());
    game->EndGame(true, 4);
    game->LoadScene(Scenes::Room, false);
    EXPECT_THAT(told, testing::ElementsAre(Tracked{"AverageAdsPerLevel", "Basketball", "Level 4", 0}));
    AnalyticsTracker::OnTracked->Remove(game.Get());
}
