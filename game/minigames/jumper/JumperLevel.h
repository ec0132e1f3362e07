// What one game is played for: how high it goes, what waits at the top, and what winning or leaving it changes in the
// player's saved game.
#pragma once

#include <span>

#include "game/core/save/JumperPresetTypes.h"

struct PortalData;

namespace Jumper {

enum class JumperGiftType { Gift, PortalEgg, Tune };

struct JumperLevel {
    static constexpr int CUSTOM_LEVEL_DISTANCE = 120;  // the long climb, for a tune or for coins
    static constexpr int COIN_AMOUNT = 20;
    static int ToyLevels();  // as many as there are toys, less the swing and the ball, which come in other ways
    static constexpr int LOWEST_PORTAL_LEVEL = 1, HIGHEST_PORTAL_LEVEL = 5;

    // The one that the player has come to. `levelDistances` are the heights of the preset's levels.
    static JumperLevel Next(JumperPresetTypes preset, std::span<const int> levelDistances, const PortalData& portal);

    void AddGift() const;
    // When the player leaves: the portal's games get harder or easier.
    void UpdatePortalGameData(const PortalData& portal, bool giftTaken) const;

    JumperPresetTypes preset = JumperPresetTypes::Normal;
    int jumperLevel = 0;  // from 0
    JumperGiftType giftType = JumperGiftType::Gift;
    bool isCustomLevel = false;  // its box holds coins, and no toy
    bool leadsToTune = false;    // once its egg is bought, the portal pays coins and tunes in turn
    int levelTopRow = CUSTOM_LEVEL_DISTANCE;
    int lastLevelDistance = CUSTOM_LEVEL_DISTANCE;  // the rows that the progress bar stands for
    float coinSpawnChance = 0;

private:
    void AddGiftBox() const;
};

}  // namespace Jumper
