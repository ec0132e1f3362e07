// The levels of the dance battle: their order, their opponents, and whether they can be won.
#include <set>

#include "engine/system/Clock.h"
#include "game/core/save/PlayerDataManager.h"
#include "tests/game/dance/battle/BattleRun.h"

namespace DancingMinigameV2 {

// Checks which level and opponent come next, what the generator may produce, and that the levels
// can be played through to the end. Most tests don't dance: WinOnPaper asks the selection for the
// next level and reports it as completed, which moves the saved progress on. Only the last test
// taps through whole battles. Errors that a test provokes must be listed in the order in which
// they are logged.
class BattleLevelsTest : public BattleRun {
protected:
    LevelSettings WinOnPaper() {
        const LevelSettings level = game->levelSelection->GetNextLevelSettings().value();
        game->levelSelection->LevelCompleted(level);
        return level;
    }
};

TEST_F(BattleLevelsTest, GeneratedLevelsBeginAfterTheTenHandmadeLevels) {
    Enter(1);
    for (int number = 1; number <= 14; number++) {
        const LevelSettings level = WinOnPaper();
        EXPECT_EQ(level.LevelName, "Level " + std::to_string(number));
        EXPECT_EQ(level.GeneratedLevel, number > 10);
        EXPECT_EQ(level.TutorialLevel, number == 1);
        // Handmade levels pay 9 to 18 coins, which is 8 plus their number. Generated ones pay 12
        // to 18.
        EXPECT_TRUE(number > 10 ? level.CoinsCount >= 12 && level.CoinsCount < 19 : level.CoinsCount == 8 + number);
    }
    EXPECT_EQ(SavedData::GetInt("DancingV2_CreatedLevelsCompeleted"), 10);
    EXPECT_EQ(SavedData::GetInt("DancingV2_GeneratedLevelsCompeleted"), 4);

    game->levelSelection->onlyCreatedLevels = true;
    // All ten handmade levels are completed by now, so without generated levels the selection
    // starts again at the first.
    EXPECT_EQ(WinOnPaper().LevelNumber, 1);
}

TEST_F(BattleLevelsTest, AfterEachWonBattleTheNextSmallPetBecomesTheOpponent) {
    using enum UnicornTypes;
    // SmallBlue is not set here and still takes its turn, while SmallPinky and TallEmo are set and
    // must not appear among the opponents below.
    for (const char* owned : {"SmallFiery", "SmallPinky", "TallEmo"}) SavedData::SetInt(owned, 3);
    SavedData::SetInt("SmallPear", 2);
    SavedData::SetInt("SmallMint", 1);  // a newborn, which can't be an opponent yet
    Enter(1);
    for (const UnicornTypes opponent : {SmallBlue, SmallFiery, SmallPear, SmallBlue, SmallFiery}) {
        // Without a win, the next level has the same opponent.
        EXPECT_EQ(game->levelSelection->GetNextLevelSettings()->OpponentSkinType, opponent);
        EXPECT_EQ(WinOnPaper().OpponentSkinType, opponent);
    }
    // A saved index outside the list must lead back to the first opponent. The largest int also
    // can't be increased without overflow.
    for (const int damaged : {-7, std::numeric_limits<int>::max()}) {
        LevelSelection::LAST_OPPONENT_INDEX_KEY.Set(damaged);
        EXPECT_EQ(WinOnPaper().OpponentSkinType, SmallBlue);
    }
}

TEST_F(BattleLevelsTest, GeneratedLevelsIncludeTheShortestAndLongestAllowedDanceSequences) {
    Enter(11);
    LevelsGenerator& generator = *game->levelSelection->levelsGenerator;
    std::set<size_t> counts[2], moves[2];
    // The levels are random, so many are needed for every allowed number to turn up. The sets are
    // compared for equality, which also fails if a number outside the range appears.
    for (int i = 0; i < 200; i++) {
        const LevelSettings level = generator.GenerateLevel(UnicornTypes::SmallBlue, 10);
        for (const int phase : {0, 1}) {
            const auto& sequences = phase == 0 ? level.FreestyleSequences : level.EpicMomentSequences;
            counts[phase].insert(sequences.size());
            for (const Moves& sequence : sequences) moves[phase].insert(sequence.size());
        }
    }
    const auto all = [](Vector2 range) {
        std::set<size_t> numbers;
        // Both ends of a range are included: {2, 4} gives 2, 3 and 4.
        for (int number = int(range.x); number <= int(range.y); number++) numbers.insert(number);
        return numbers;
    };
    EXPECT_EQ(counts[0], all(generator.freestyleSequencesRange));
    EXPECT_EQ(counts[1], all(generator.epicMomentSequencesRange));
    EXPECT_EQ(moves[0], all(generator.freestyleSequenceMovesCountRange));
    EXPECT_EQ(moves[1], all(generator.epicMomentSequenceMovesCountRange));
}

TEST_F(BattleLevelsTest, BattleWithoutLevelsReturnsThePlayerHome) {
    Enter(11);
    LevelsGenerator& generator = *game->levelSelection->levelsGenerator;
    // A negative number of sequences leaves the finale empty, and such a level must be refused
    // rather than returned.
    generator.epicMomentSequencesRange = {-1, -1};
    EXPECT_FALSE(game->levelSelection->GetNextLevelSettings());

    auto* without = SceneObject::Make("Selection")->Add<LevelSelection>();
    without->levelsGenerator = &generator;
    without->levelsFolder = "Nowhere";
    without->onlyCreatedLevels = true;
    // NextLevel now finds no playable level either, and the battle must end instead of waiting for
    // one.
    generator.movesToUse.clear();
    game->NextLevel();
    EXPECT_EQ(game->State(), GameState::End);
    EXPECT_FALSE(without->GetNextLevelSettings());

    // One error for each of the three failed requests above, in the order of the calls.
    expectedErrors = {"Content error: Level 11 can't be played: a phase has no sequences",
                      "Content error: Level 11 can't be played: it has no moves",
                      "Content error: The dance battle can't be played: there is no first level in Nowhere"};
}

// So that 200 levels don't take long, the game runs in steps of half a second, without the stage and music.
TEST_F(BattleLevelsTest, EveryLevelUpTo200CanBeWonWithOneTapPerSecond) {
    PlayerDataManager::SetIsMusicOn(false);
    Start(1);
    Part("Stage/Hall")->Hide();
    frame = 0.5f;
    // Must be raised together with the frame. Tap runs two frames, so each tap takes 2 * 0.5 = 1
    // second.
    Clock::SetLongestFrame(frame);
    int coins = 0;
    for (int level = 1; level <= 200; level++) {
        // Checked first, so that a battle that is stuck on one level is reported at once and not
        // won again and again.
        ASSERT_EQ(game->GetLevel(), level);
        ASSERT_NO_FATAL_FAILURE(TapRight(AllTaps())) << "level " << level;
        ASSERT_TRUE(Await([] { return Shows("Win"); })) << "level " << level;
        coins += game->Level().CoinsCount;
        game->NextLevel();
    }
    Advance(1);
    EXPECT_EQ(CoinsBar::GetCoinsCount(), coins);
}

}  // namespace DancingMinigameV2
