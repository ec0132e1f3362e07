// The rules for the tower of the jumping game and the pet's position in it, without any scene objects.
//
// Only a part of the tower exists at a time, in a ring buffer of rows: whenever the pet climbs a row, a new one
// replaces the oldest. Each row has one platform on the safe path, diagonally above the previous one.
#pragma once

#include <optional>
#include <vector>

#include "engine/scene/Event.h"
#include "engine/system/Random.h"

namespace Jumper {

enum class PlatformKind {
    Ordinary,
    Broken,      // looks broken, but the pet can stand on it
    Collapsing,  // carries the pet only for a short time
    Fake,        // the pet falls through it
};
enum class PlatformItem { None, Coin, PowerUp, Gift };

struct TowerPlatform {
    int type = 0;  // index in `TowerRules::kinds`
    bool isCorrectPath = false;
    PlatformItem item = PlatformItem::None;
};

struct TowerRules {
    int gridWidth = 7, gridHeight = 12;
    // `TowerPlatform::type` is an index in this list. The list must begin with `Ordinary`, and only its last entry may
    // be `Fake`.
    std::vector<PlatformKind> kinds;
    int unlockedTypes = 0;      // the highest type of platform that may appear; it rises while the pet climbs
    int levelTopRow = 0;        // the row with the gift; 0: the tower is endless
    int lastLevelDistance = 4;  // number of rows in the highest level; at least 4
    float coinSpawnChance = 0;
    bool hasPowerUps = false;
    bool powerUpsRepeat = false;  // true: power-ups appear at regular intervals, in every level
};

class JumperTower {
public:
    static constexpr int CENTRE = 3;             // the middle column, where the pet starts
    static constexpr int MAX_SKIP_DISTANCE = 5;  // largest number of rows that a power-up may skip
    static constexpr int LAST_TYPE = 3;

    // Raised when a platform appears or disappears, also when a new row replaces an old one in the ring buffer.
    Event<int /*row*/, int /*column*/> OnCellChanged;
    Event<int> OnTypeUnlocked;

    // Generates the first rows. Call it once, after subscribing to the events.
    void Begin(TowerRules rules, Random& chance);

    // --- The platforms
    // null if there is no platform, or if the row isn't in the ring buffer
    const TowerPlatform* At(int row, int column) const;
    PlatformKind KindOf(const TowerPlatform& platform) const { return rules.kinds[platform.type]; }
    int SafeColumn(int row) const;  // throws if the row isn't in the ring buffer
    int Slot(int row) const;        // index of the row in the ring buffer
    // The height above the ground. It differs from `row`, because `Recentre` renumbers the rows.
    int HeightOf(int row) const { return row + gridTopIndex - gridIndex; }
    int RowsMade() const { return gridTopIndex; }
    int Score() const { return gridTopIndex - scoreModif; }

    // --- The pet's position or, during a jump, its destination
    int AnimalX() const { return animalX; }
    int AnimalY() const { return animalY; }
    const TowerPlatform* UnderAnimal() const { return At(animalY, animalX); }

    // Moves the pet one row up, to the left (-1) or right (1), even if there is no platform. Returns false at the edge
    // of the tower.
    bool Jump(int direction);
    PlatformItem TakeItem();
    void RemovePlatformUnderAnimal();
    // After a fall: puts the pet on an ordinary platform in the same row or further up.
    void Rescue();
    // The trampoline throws the pet up by `rows`, or a little further, so that the pet lands on an ordinary platform.
    void SkipTrampolineRows(int rows);
    // Moves the pet up by `rows`. Call `FinishFlight` at the end of the flight to generate the missing rows of
    // platforms. Generating them earlier would remove platforms that are still visible.
    void BeginFlight(int rows);
    void FinishFlight();

    void Recentre();
    // For developers: raises the score by `rows`, and unlocks all types of platforms. Does nothing and returns false
    // near the top of the tower.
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
    std::vector<std::optional<TowerPlatform>> gridPlatforms;  // stored row by row
    std::vector<int> powerupSpawnDistances;
    // The next row to generate: its number, and its height above the ground.
    int gridIndex = 1, gridTopIndex = 1;
    int correctPathX = CENTRE;  // column of the safe path in the next row to generate
    int scoreModif = 0;
    int animalX = CENTRE, animalY = 0;
    int rowsOwed = 0;  // rows that `FinishFlight` still has to generate
};

}  // namespace Jumper
