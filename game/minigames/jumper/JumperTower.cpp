#include "game/minigames/jumper/JumperTower.h"

#include <stdexcept>
#include <string>
#include <utility>

namespace Jumper {

// Number of rows in the ring buffer that aren't above the pet: its own row, and those below it that may still be
// visible.
static constexpr int ROWS_BEHIND = 4;

void JumperTower::Begin(TowerRules newRules, Random& random) {
    rules = std::move(newRules);
    chance = &random;
    gridPlatforms.resize(rules.gridHeight * rules.gridWidth);
    SetPowerupSpawnMap();
    MoveSafePath(0);
    for (int i = ROWS_BEHIND; i < rules.gridHeight; i++) GenerateRow();
    scoreModif = gridTopIndex;
}

// --- The platforms

int JumperTower::Slot(int row) const {
    return (row % rules.gridHeight + rules.gridHeight) % rules.gridHeight;
}

std::optional<TowerPlatform>& JumperTower::Cell(int row, int column) {
    return gridPlatforms[Slot(row) * rules.gridWidth + column];
}

const TowerPlatform* JumperTower::At(int row, int column) const {
    const bool isInRing = row < gridIndex && row >= gridIndex - rules.gridHeight;
    if (!isInRing || column < 0 || column >= rules.gridWidth) return nullptr;
    const auto& cell = gridPlatforms[Slot(row) * rules.gridWidth + column];
    return cell ? &*cell : nullptr;
}

int JumperTower::SafeColumn(int row) const {
    for (int column = 0; column < rules.gridWidth; column++)
        if (const TowerPlatform* platform = At(row, column); platform && platform->isCorrectPath) return column;
    throw std::logic_error("The tower has no safe platform at height " + std::to_string(HeightOf(row)));
}

// --- The pet's moves

void JumperTower::Climb(int rows) {
    animalY += rows;
    for (int i = 0; i < rows; i++) GenerateRow();
}

bool JumperTower::Jump(int direction) {
    const int column = animalX + direction;
    if (std::abs(direction) != 1 || column < 0 || column >= rules.gridWidth) return false;
    animalX = column;
    Climb(1);
    return true;
}

PlatformItem JumperTower::TakeItem() {
    return UnderAnimal() ? std::exchange(Cell(animalY, animalX)->item, PlatformItem::None) : PlatformItem::None;
}

void JumperTower::RemovePlatformUnderAnimal() {
    if (!UnderAnimal()) return;
    Cell(animalY, animalX).reset();
    OnCellChanged(animalY, animalX);
}

// If the row's safe platform is a collapsing one, replaces it with an ordinary platform, so that the pet can be moved
// there without falling. A coin on the platform is kept, other items are removed.
void JumperTower::TrySetCorrectPlatformInRow(int row) {
    const int column = SafeColumn(row);
    TowerPlatform& platform = *Cell(row, column);
    if (KindOf(platform) != PlatformKind::Collapsing) return;
    platform.type = 0;
    if (platform.item != PlatformItem::Coin) platform.item = PlatformItem::None;
    OnCellChanged(row, column);
}

// Moves the pet to the nearest ordinary platform on the safe path, in the pet's row or above.
void JumperTower::Rescue() {
    // The loop ends at the gift's platform at the latest, since that platform is an ordinary one.
    for (;; Climb(1)) {
        TrySetCorrectPlatformInRow(animalY);
        animalX = SafeColumn(animalY);
        const TowerPlatform& platform = *UnderAnimal();
        if (platform.item == PlatformItem::PowerUp ? IsTopGenerated() : KindOf(platform) == PlatformKind::Ordinary)
            return;
    }
}

void JumperTower::SkipTrampolineRows(int rows) {
    TrySetCorrectPlatformInRow(animalY + rows);
    // Near the end of a high tower, the trampoline throws the pet directly to the gift.
    const bool reachesTop = IsTopGenerated() && gridTopIndex - gridIndex > animalY + rows;
    Climb(reachesTop ? rules.levelTopRow - HeightOf(animalY) : rows);
    // The loop ends at the gift's platform at the latest, since that platform is an ordinary one.
    for (;; Climb(1)) {
        animalX = SafeColumn(animalY);
        if (KindOf(*UnderAnimal()) == PlatformKind::Ordinary) return;
    }
}

void JumperTower::BeginFlight(int rows) {
    TakeItem();
    TrySetCorrectPlatformInRow(animalY + rows);
    const int early = rows >= ROWS_BEHIND ? ROWS_BEHIND - 1 : 0;
    rowsOwed = rows - early;
    Climb(early);
    animalY += rowsOwed;
    animalX = SafeColumn(animalY);
}

void JumperTower::FinishFlight() {
    for (; rowsOwed > 0; rowsOwed--) GenerateRow();
}

void JumperTower::Recentre() {
    animalY -= rules.gridHeight;
    gridIndex -= rules.gridHeight;
}

bool JumperTower::AddProgress(int rows) {
    // Refuse to skip rows near the gift at the top, since a power-up could then carry the pet past the gift.
    const bool isTooHigh = rules.levelTopRow > 0 && gridTopIndex + rows + MAX_SKIP_DISTANCE > rules.levelTopRow;
    if (rows < 0 || isTooHigh) return false;
    gridTopIndex += rows;
    OnTypeUnlocked(rules.unlockedTypes = LAST_TYPE);
    return true;
}

}  // namespace Jumper
