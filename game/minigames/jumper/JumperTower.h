// The tower of the jumping game and the pet's place in it, as plain rules without a single scene object.
//
// The tower is never there as a whole. It is a ring of rows, and for every row that the pet climbs a new one is made
// ahead of it in the place of the oldest. Every row has one platform on the safe path, diagonally above the last one.
// Rows are numbered locally: `Recentre` takes a whole ring off all numbers, so that places in the world stay small.
#pragma once

#include <optional>
#include <vector>

#include "engine/scene/Event.h"
#include "engine/system/Random.h"

namespace Jumper {

enum class PlatformKind {
    Ordinary,
    Broken,      // holds the pet, but nobody is sent there
    Collapsing,  // not for long
    Fake,        // not at all
};
enum class PlatformItem { None, Coin, PowerUp, Gift };

struct TowerPlatform {
    int type = 0;  // among the kinds of the rules
    bool isCorrectPath = false;
    PlatformItem item = PlatformItem::None;
};

struct TowerRules {
    int gridWidth = 7, gridHeight = 12;
    std::vector<PlatformKind> kinds;  // the first is ordinary, and only the last may be fake
    int unlockedTypes = 0;            // the highest type that appears
    int levelTopRow = 0;              // holds the gift; 0: the tower never ends
    int lastLevelDistance = 4;        // the highest level there is; at least 4
    float coinSpawnChance = 0;
    bool hasPowerUps = false;
    bool powerUpsRepeat = false;  // at even steps, also in a level of the table
};

class JumperTower {
public:
    static constexpr int CENTRE = 3;             // the column in which the pet begins, on the ground: row 0
    static constexpr int MAX_SKIP_DISTANCE = 5;  // of a power-up
    static constexpr int LAST_TYPE = 3;

    // A platform has come or gone, or its place in the ring serves another row now.
    Event<int /*row*/, int /*column*/> OnCellChanged;
    Event<int> OnTypeUnlocked;

    // Makes the first rows. Once, when the listeners are there.
    void Begin(TowerRules rules, Random& chance);

    // --- What there is
    const TowerPlatform* At(int row, int column) const;  // none in the air, and outside the ring
    PlatformKind KindOf(const TowerPlatform& platform) const { return rules.kinds[platform.type]; }
    int SafeColumn(int row) const;  // throws outside the ring
    int Slot(int row) const;        // in the ring
    // The number of a row, counted from the ground.
    int HeightOf(int row) const { return row + gridTopIndex - gridIndex; }
    int RowsMade() const { return gridTopIndex; }
    int Score() const { return gridTopIndex - scoreModif; }

    // --- The pet stands there, or is on its way there
    int AnimalX() const { return animalX; }
    int AnimalY() const { return animalY; }
    const TowerPlatform* UnderAnimal() const { return At(animalY, animalX); }

    // One row up, to the left (-1) or right (1), whatever is there. False at the edge of the tower.
    bool Jump(int direction);
    PlatformItem TakeItem();
    void RemovePlatformUnderAnimal();
    // After a fall: to the first platform that may be trusted, in the pet's row or above it.
    void Rescue();
    // From a trampoline: so many rows up, or on to the next platform that may be trusted.
    void SkipTrampolineRows(int rows);
    // On a guitar. The rows below stay in view for a while, so not all new ones are made before `FinishFlight`.
    void BeginFlight(int rows);
    void FinishFlight();

    void Recentre();
    // For developers: as if the pet were so much higher, with all kinds of platforms. Never close to the gift.
    bool AddProgress(int rows);

private:
    std::optional<TowerPlatform>& Cell(int row, int column);
    void Climb(int rows);
    void TrySetCorrectPlatformInRow(int row);
    bool IsTopGenerated() const { return rules.levelTopRow > 0 && gridTopIndex > rules.levelTopRow; }

    // --- New rows (JumperRows.cpp)
    void GenerateRow();
    bool CanBeReached(int column) const;
    std::optional<TowerPlatform> TrySpawnPlatform(int column);
    void MoveSafePath(int margin);
    void CheckForNewPlatformTypeUnlock();
    void SetPowerupSpawnMap();
    bool IsPowerUpRow() const;

    TowerRules rules;
    Random* chance = nullptr;
    std::vector<std::optional<TowerPlatform>> gridPlatforms;  // slot by slot
    std::vector<int> powerupSpawnDistances;
    int gridIndex = 1, gridTopIndex = 1;  // the next row: its local number, and its height
    int correctPathX = CENTRE;            // in that row
    int scoreModif = 0;
    int animalX = CENTRE, animalY = 0;
    int rowsOwed = 0;  // during a flight
};

}  // namespace Jumper
