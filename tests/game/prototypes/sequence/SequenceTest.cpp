/*
 * Plays the memory game through its buttons, starting from chosen saved progress. Enter writes the
 * progress, opens the scene and presses Start; Repeat then waits for the pets to finish and taps
 * their sequence back. The tests compare the controller's state with what is left in the saved
 * data, such as the level, coins, gifts and best score. The first test calls the sequence
 * generator directly and needs no scene.
 */
#include "game/core/save/PlayerDataManager.h"
#include "game/economy/CoinsBar.h"
#include "game/minigames/ToyGift.h"
#include "game/prototypes/sequence/SequenceController.h"
#include "game/world/World.h"
#include "tests/game/prototypes/PrototypeRun.h"

namespace SequenceGame {

class SequenceGameTest : public PrototypeRun {
protected:
    // The progress must be saved before the scene opens, because the controller takes its starting
    // level from it.
    void Enter(int savedLevel, int giftsWon) {
        SequenceController::SEQUENCE_LEVEL.Set(savedLevel);
        PlayerDataManager::MinigameLevel.Set(giftsWon);
        Open("SequenceGame");
        game = SequenceController::Instance();
        Tap("Start");
    }
    std::vector<int> Watch() {
        EXPECT_TRUE(Within(12, [&] { return game->State() == SequenceState::WaitingForInput; }));
        return game->CurrentSequence();
    }
    // Pets count from 0 but buttons from 1, so pet 0 has "Button1".
    void TapButton(int pet) { Tap(("Button" + std::to_string(pet + 1)).c_str()); }
    void Repeat() {
        for (const int pet : Watch()) TapButton(pet);
    }
    static std::string Best() { return Scene::FindByPath("Hud/Result/Highscore/Number")->Get<Label>()->Text(); }

    Ref<SequenceController> game;
};

TEST_F(SequenceGameTest, NoPetJumpsTwiceInARow) {
    for (const SequenceLevel level : {SequenceLevel{2, 6}, {3, 2}, {3, 9}, {4, 8}}) {
        std::vector<int> last{1, 0, 1};
        std::set<int> seen;
        for (int round = 0; round < 100; round++) {
            const std::vector<int> sequence = GenerateSequence(level, last);
            ASSERT_EQ(int(sequence.size()), level.jumpCount);
            ASSERT_EQ(std::ranges::adjacent_find(sequence), sequence.end());
            // A position may not repeat the pet it had in the previous round either. Lengths
            // differ only in the first round, where a level of two jumps is compared with just the
            // 1 and 0 of the starting values.
            for (size_t i = 0; i < std::min(last.size(), sequence.size()); i++) ASSERT_NE(sequence[i], last[i]);
            seen.insert(sequence.begin(), sequence.end());
            last = sequence;
        }
        EXPECT_EQ(int(seen.size()), level.animalCount);
    }
}

TEST_F(SequenceGameTest, ThreeWonLevelsGiveAToy) {
    World::TOY_GIFT_INDEX.Set(1);
    const int coins = CoinsBar::GetCoinsCount();
    Enter(0, 0);
    for (int level = 0; level < 3; level++) Repeat();
    Advance(3);
    EXPECT_TRUE(Scene::FindByName("Gift"));
    // The three wins bring 4 coins in total, and the toy with the index set above is stored before
    // that index moves on to 2.
    EXPECT_EQ(CoinsBar::GetCoinsCount(), coins + 4);
    ASSERT_EQ(GiftList::Load().list.size(), 1u);
    EXPECT_EQ(GiftList::Load().list[0].giftIndex, 1);
    EXPECT_EQ(World::TOY_GIFT_INDEX(), 2);
    EXPECT_EQ(PlayerDataManager::MinigameLevel(), 1);
    EXPECT_EQ(SequenceController::SEQUENCE_LEVEL(), 3);
}

TEST_F(SequenceGameTest, NextGameStartsAtTheSameCheckpointAfterAWonLevel) {
    // Saved level 9 starts at score 2 and level 17 at score 5. One more win raises the score but
    // not the point where the next game starts.
    for (const auto& [saved, firstScore] : {std::pair{9, 2}, {17, 5}}) {
        Enter(saved, 10);
        Repeat();
        ASSERT_TRUE(Within(1, [&, score = firstScore] { return game->Score() == score + 1; }));
        Open("SequenceGame");
        EXPECT_EQ(SequenceController::Instance()->Score(), firstScore);
    }
}

TEST_F(SequenceGameTest, PlayerCanFinishTheSequenceAfterAWrongTap) {
    SavedData::SetInt("SequenceHighscore", 1);
    Enter(9, 0);
    const std::vector<int> sequence = Watch();
    ASSERT_EQ(sequence.size(), 3u);
    // Neighbours in a sequence differ, so sequence[1] can't be the right first tap. These three
    // taps on the pets themselves leave the game waiting, and the button tap below ends it.
    for (const int pet : {sequence[1], sequence[1], sequence[0]}) Tap(game->animals[pet]->Object());
    EXPECT_EQ(game->State(), SequenceState::WaitingForInput);
    TapButton(sequence[1]);
    Advance(0.1);
    EXPECT_EQ(game->State(), SequenceState::GameOver);
    EXPECT_EQ(game->CoinsCollected(), 0);
    EXPECT_FALSE(Scene::FindByName("Gift"));
    // The result shows the best score from before this game, while the score of 2 is already saved
    // as the new one.
    EXPECT_EQ(Best(), "Best: 1");
    EXPECT_EQ(SavedData::GetInt("SequenceHighscore"), 2);
}

TEST_F(SequenceGameTest, FourthPetJoinsInHigherLevels) {
    for (const auto& [saved, levelsToWin] : {std::pair{9, 2}, {17, 0}}) {
        Enter(saved, 10);
        for (int level = 0; level < levelsToWin; level++) Repeat();
        Watch();
        for (int pet = 0; pet < 4; pet++) {
            ASSERT_TRUE(game->animals[pet]->Object()->IsShown());
            // Four pets share a row 8 units wide: x is -4, -1.33, 1.33 and 4.
            EXPECT_LT(glm::distance(game->animals[pet]->Object()->Position(), Vector3(-4 + pet * 8 / 3.f, 0, 0)), 0.01);
        }
        const int score = game->Score();
        Repeat();
        EXPECT_EQ(game->Score(), score + 1);
    }
}

TEST_F(SequenceGameTest, PlayerRepeatsTheLastLevelAfterWinningEveryToy) {
    // Two states in which no toy is left to win: many gifts won, or a toy index that has reached
    // the number of places.
    for (const auto& [giftsWon, toyIndex] : {std::pair{17, 5}, {3, ToyGift::PlaceCount()}}) {
        World::TOY_GIFT_INDEX.Set(toyIndex);
        Enter(17, giftsWon);
        EXPECT_FALSE(Scene::FindByName("Progress"));
        // Play starts at score 5, so three wins lead to 8, past the end of a list of seven levels.
        game->levels.resize(7);
        for (int round = 0; round < 3; round++) Repeat();
        EXPECT_EQ(game->CoinsCollected(), 9);
        EXPECT_EQ(SequenceController::SEQUENCE_LEVEL(), 17);
        EXPECT_TRUE(GiftList::Load().list.empty());
    }
}

}  // namespace SequenceGame
