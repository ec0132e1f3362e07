// Generates new rows of the tower: which platforms they have, of which types, and with which items.
#include <algorithm>

#include "game/minigames/jumper/JumperTower.h"

namespace Jumper {

static constexpr int NARROW_ROWS = 50;  // in this many rows above the ground, the outermost columns stay empty
// Platform types 1, 2 and 3 are unlocked when this many rows plus `UNLOCK_LEAD` have been generated.
static constexpr int PLATFORM_TYPE_UNLOCK_HEIGHTS[] = {20, 45, 70};
static constexpr int UNLOCK_LEAD = 7;
// Largest distance between two power-ups, as a share of the tallest level's height.
static constexpr float POWERUP_SPAWN_THRESHOLD = 0.25f;
static constexpr int DEFAULT_POWERUP_ROW_INDEX = 50;

void JumperTower::GenerateRow() {
    // The tower is complete, so only count the pet's climb: lowering `scoreModif` raises the score.
    if (IsTopGenerated()) return void(scoreModif--);

    const int row = gridIndex, margin = gridTopIndex < NARROW_ROWS;
    for (int column = margin; column < rules.gridWidth - margin; column++)
        Cell(row, column) = CanBeReached(column) ? TrySpawnPlatform(column) : std::nullopt;
    MoveSafePath(margin);
    gridIndex++;
    gridTopIndex++;
    CheckForNewPlatformTypeUnlock();
    for (int column = 0; column < rules.gridWidth; column++) OnCellChanged(row, column);
}

bool JumperTower::CanBeReached(int column) const {
    if (gridTopIndex == 1) return std::abs(column - CENTRE) == 1;
    return At(gridIndex - 1, column - 1) || At(gridIndex - 1, column + 1);
}

std::optional<TowerPlatform> JumperTower::TrySpawnPlatform(int column) {
    const bool isSafe = column == correctPathX;
    if (gridTopIndex == rules.levelTopRow)
        return isSafe ? std::optional(TowerPlatform{0, true, PlatformItem::Gift}) : std::nullopt;

    const bool isUnlucky = chance->Int(0, 4) == 0;
    if (!isSafe && isUnlucky) return std::nullopt;
    const int count = int(rules.kinds.size());
    const int type = !isSafe ? chance->Int(1, count) : isUnlucky ? chance->Int(0, count - 1) : 0;

    TowerPlatform platform{std::min({type, rules.unlockedTypes, count - 1}), isSafe};
    if (platform.type == LAST_TYPE) return platform;
    if (isSafe && IsPowerUpRow())
        platform.item = PlatformItem::PowerUp;
    else if (chance->Chance(rules.coinSpawnChance))
        platform.item = PlatformItem::Coin;
    return platform;
}

void JumperTower::MoveSafePath(int margin) {
    if (correctPathX <= margin)
        correctPathX++;
    else if (correctPathX >= rules.gridWidth - 1 - margin)
        correctPathX--;
    else
        correctPathX += chance->Int(0, 2) == 0 ? 1 : -1;
}

void JumperTower::CheckForNewPlatformTypeUnlock() {
    int& unlocked = rules.unlockedTypes;
    if (unlocked < LAST_TYPE && gridTopIndex == PLATFORM_TYPE_UNLOCK_HEIGHTS[unlocked] + UNLOCK_LEAD)
        OnTypeUnlocked(++unlocked);
}

// Divides the level into equal sections with a power-up in the middle of each. The highest level and endless towers use
// `DEFAULT_POWERUP_ROW_INDEX` instead.
void JumperTower::SetPowerupSpawnMap() {
    const int top = rules.levelTopRow;
    if (top <= 0 || top >= rules.lastLevelDistance) return void(powerupSpawnDistances = {DEFAULT_POWERUP_ROW_INDEX});

    const int longest = std::max(1, int(float(rules.lastLevelDistance) * POWERUP_SPAWN_THRESHOLD));
    const int stretches = (top + longest - 1) / longest;
    const int half = (top / stretches + 1) / 2;
    for (int i = 0; i <= stretches; i++) powerupSpawnDistances.push_back((2 * i + 1) * half);
}

bool JumperTower::IsPowerUpRow() const {
    if (!rules.hasPowerUps || gridTopIndex + MAX_SKIP_DISTANCE + 1 >= rules.levelTopRow) return false;
    if (rules.powerUpsRepeat || rules.levelTopRow > rules.lastLevelDistance)
        return gridTopIndex % powerupSpawnDistances.front() == 0;
    return std::ranges::count(powerupSpawnDistances, gridTopIndex) > 0;
}

}  // namespace Jumper
