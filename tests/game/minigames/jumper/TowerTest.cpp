// The rules of the jumping game's tower, tested without its scene.
#include <gmock/gmock.h>

#include <set>

#include "game/minigames/jumper/JumperTower.h"

namespace Jumper {

// Only the tower's height and the number of unlocked types vary between tests. The order of
// `kinds` matters, since the tests below refer to types by number, with type 3 as the last of the
// four.
static TowerRules TestRules(int top, int unlockedTypes = 3) {
    return {.kinds = {PlatformKind::Ordinary, PlatformKind::Broken, PlatformKind::Collapsing, PlatformKind::Fake},
            .unlockedTypes = unlockedTypes,
            .levelTopRow = top,
            .lastLevelDistance = 60,
            .coinSpawnChance = 0.25f};
}

// `AnimalY` is a row of the grid, which `Recentre` may shift, so progress is measured by the
// height that `HeightOf` gives for that row.
static int HeightOfAnimal(const JumperTower& tower) {
    return tower.HeightOf(tower.AnimalY());
}

// The column difference is the direction of the jump: from column 3 to a safe column 2 it is -1,
// to column 4 it is 1.
static bool JumpSafely(JumperTower& tower) {
    return tower.Jump(tower.SafeColumn(tower.AnimalY() + 1) - tower.AnimalX());
}

// Calls `look` for each platform of a complete climb.
static void ForEachPlatform(const TowerRules& rules, int seed,
                            const std::function<void(const JumperTower&, int row, int column)>& look) {
    // A seed fixes the whole tower, so a failure can be repeated.
    Random chance(seed);
    JumperTower tower;
    // The listener must be there before `Begin`, or the platforms that `Begin` places would be
    // missed. A cell may also change to empty, hence the null check.
    tower.OnCellChanged.Add([&](int row, int column) {
        if (tower.At(row, column)) look(tower, row, column);
    });
    // The assertion in the climb ends this helper at the first refused jump, which would otherwise
    // repeat forever.
    tower.Begin(rules, chance);
    while (HeightOfAnimal(tower) < rules.levelTopRow) ASSERT_TRUE(JumpSafely(tower));
}

TEST(JumperTowerTest, PetCanAlwaysReachTheGift) {
    int bouncesToTheTop = 0;
    for (int seed = 0; seed < 3000; seed++) {
        SCOPED_TRACE(testing::Message() << "seed " << seed);
        Random chance(seed);
        TowerRules rules = TestRules(chance.Int(0, 5) ? chance.Int(1, 61) : 120, chance.Int(0, 4));
        rules.gridHeight = chance.Int(10, 29);
        // Seeds divisible by 3 have no power-ups, a remainder of 1 means trampolines and 2 means
        // guitars. For example, seed 5 has guitars that repeat, and seed 4 has trampolines that
        // don't.
        rules.hasPowerUps = seed % 3 > 0;
        rules.powerUpsRepeat = seed % 2;
        const bool hasGuitars = seed % 3 == 2;
        const int skip = chance.Int(1, JumperTower::MAX_SKIP_DISTANCE + 1);
        JumperTower tower;
        tower.Begin(rules, chance);
        ASSERT_EQ(tower.Score(), 0);

        // Each pass is one move, chosen by the item on the platform where the last move ended.
        for (PlatformItem item{}; item != PlatformItem::Gift; item = tower.UnderAnimal()->item) {
            const int before = HeightOfAnimal(tower);
            if (item == PlatformItem::PowerUp && hasGuitars) {
                // A flight covers exactly `skip` rows, while a trampoline may carry the pet
                // farther.
                tower.BeginFlight(skip);
                tower.FinishFlight();
                ASSERT_EQ(HeightOfAnimal(tower), before + skip);
                ASSERT_NE(tower.KindOf(*tower.UnderAnimal()), PlatformKind::Collapsing);
            } else if (item == PlatformItem::PowerUp) {
                tower.SkipTrampolineRows(skip);
                ASSERT_GE(HeightOfAnimal(tower), before + skip);
                ASSERT_EQ(tower.KindOf(*tower.UnderAnimal()), PlatformKind::Ordinary);
                bouncesToTheTop += HeightOfAnimal(tower) == rules.levelTopRow;
            } else if (chance.Chance(0.1f) && tower.Jump(tower.AnimalX() - tower.SafeColumn(tower.AnimalY() + 1))) {
                // About one jump in ten goes away from the safe column. If the tower accepts it,
                // the pet loses its platform, and `Rescue` must still leave it on the correct path
                // and higher than before.
                tower.RemovePlatformUnderAnimal();
                tower.Rescue();
            } else {
                ASSERT_TRUE(JumpSafely(tower));
            }
            // The checks below compare heights from before and after this shift, so it must not
            // change the height or the score.
            if (tower.AnimalY() >= rules.gridHeight - 1) tower.Recentre();

            ASSERT_TRUE(tower.UnderAnimal() && tower.UnderAnimal()->isCorrectPath);
            ASSERT_NE(tower.KindOf(*tower.UnderAnimal()), PlatformKind::Fake);
            ASSERT_GT(HeightOfAnimal(tower), before);
            ASSERT_EQ(tower.Score(), HeightOfAnimal(tower));
        }
        ASSERT_EQ(HeightOfAnimal(tower), rules.levelTopRow);
    }
    // Without this, the test could pass without a trampoline ever having reached the last row.
    EXPECT_GT(bouncesToTheTop, 0);
}

TEST(JumperTowerTest, EachPlatformCanBeReachedFromBelow) {
    std::set<int> narrow, wide;
    for (int seed = 0; seed < 50; seed++) {
        int onTop = 0;
        ForEachPlatform(TestRules(120), seed, [&](const JumperTower& tower, int row, int column) {
            const TowerPlatform& platform = *tower.At(row, column);
            (row < 50 ? narrow : wide).insert(column);
            // Row 1 is reached from the start in column 3. Any higher platform needs a neighbour
            // diagonally below, which must already be in place when this one appears.
            EXPECT_TRUE(row == 1 ? column == 2 || column == 4
                                 : tower.At(row - 1, column - 1) || tower.At(row - 1, column + 1));
            EXPECT_EQ(platform.item == PlatformItem::Gift, row == 120);
            EXPECT_TRUE(platform.type != 3 || platform.item == PlatformItem::None);
            // Counting rows above 120 too proves that the gift's platform is alone and that
            // nothing is built over it.
            onTop += row >= 120;
        });
        EXPECT_EQ(onTop, 1);
    }
    EXPECT_THAT(narrow, testing::ElementsAre(1, 2, 3, 4, 5));
    EXPECT_EQ(wide.size(), 7u);
}

TEST(JumperTowerTest, NewKindsOfPlatformsAppearWithHeight) {
    // 1000 is above every row, so a type that never appears fails the comparison.
    std::vector<int> firstRow(4, 1000);
    for (int seed = 0; seed < 50; seed++)
        ForEachPlatform(TestRules(120, 0), seed, [&](const JumperTower& tower, int row, int column) {
            int& first = firstRow[tower.At(row, column)->type];
            first = std::min(first, row);
        });
    EXPECT_THAT(firstRow, testing::ElementsAre(1, 27, 52, 77));
}

TEST(JumperTowerTest, PowerUpsAreSpreadOverTheLevel) {
    // `top` becomes the level's top row and `highestLevel` the distance of the last level. One row
    // can matter: a top of 30 gives one power-up, 31 gives two.
    const struct {
        int top, highestLevel;
        bool repeat;
        std::vector<int> rows;
    } CASES[] = {{30, 100, false, {8}},       {31, 100, false, {8, 24}},
                 {120, 60, false, {50, 100}}, {24, 27, true, {3, 6, 9, 12, 15}},
                 {60, 60, false, {50}},       {8, 60, false, {}}};
    for (const auto& [top, highestLevel, repeat, expected] : CASES) {
        TowerRules rules = TestRules(top);
        rules.lastLevelDistance = highestLevel;
        rules.hasPowerUps = true;
        rules.powerUpsRepeat = repeat;
        std::vector<int> rows;
        ForEachPlatform(rules, 1, [&](const JumperTower& tower, int row, int column) {
            if (tower.At(row, column)->item == PlatformItem::PowerUp) rows.push_back(row);
        });
        EXPECT_EQ(rows, expected) << top;
    }
}

TEST(JumperTowerTest, PowerUpNeverCarriesThePetPastTheGift) {
    Random chance;
    JumperTower tower;
    tower.Begin(TestRules(30), chance);
    // Three jumps to the left lead from column 3 to column 0. A fourth would leave the grid, so it
    // is refused and scores nothing.
    for (int i = 0; i < 3; i++) EXPECT_TRUE(tower.Jump(-1));
    EXPECT_FALSE(tower.Jump(-1));
    EXPECT_EQ(tower.Score(), 3);
    // Refusal starts well below the gift in row 30: 3 + 15 = 18 is too far, 3 + 10 = 13 is not.
    // The final score of 13 also shows that refused calls add nothing.
    EXPECT_FALSE(tower.AddProgress(20));
    EXPECT_FALSE(tower.AddProgress(15)) << "a guitar in the last row must not carry the pet past the gift";
    EXPECT_TRUE(tower.AddProgress(10));
    EXPECT_EQ(tower.Score(), 13);
}

}  // namespace Jumper
