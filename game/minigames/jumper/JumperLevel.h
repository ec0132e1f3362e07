// The goal of one jumping game: the height of the tower, the gift at the top, and how winning or leaving changes the
// saved game.
#pragma once

#include <span>

#include "game/core/save/JumperPresetTypes.h"

struct PortalData;

namespace Jumper {

enum class JumperGiftType { Gift, PortalEgg, Tune };

struct JumperLevel {
    static constexpr int CUSTOM_LEVEL_DISTANCE = 120;  // height of the levels without a toy or egg, in rows
    static constexpr int COIN_AMOUNT = 20;
    static int ToyLevels();  // number of levels in which the player wins a toy
    static constexpr int LOWEST_PORTAL_LEVEL = 1, HIGHEST_PORTAL_LEVEL = 5;

    // Returns the player's next level. `levelDistances` contains the heights of the preset's levels.
    static JumperLevel Next(JumperPresetTypes preset, std::span<const int> levelDistances, const PortalData& portal);

    void AddGift() const;
    // Called when the player leaves. After a win, the next game behind the portal is harder, otherwise easier.
    void UpdatePortalGameData(const PortalData& portal, bool giftTaken) const;

    JumperPresetTypes preset = JumperPresetTypes::Normal;
    int jumperLevel = 0;  // starts at 0
    JumperGiftType giftType = JumperGiftType::Gift;
    bool isCustomLevel = false;  // the gift box contains coins instead of a toy
    bool leadsToTune = false;    // the player already has the portal's egg, so the portal gives coins and tunes in turn
    int levelTopRow = CUSTOM_LEVEL_DISTANCE;
    int lastLevelDistance = CUSTOM_LEVEL_DISTANCE;  // number of rows that the progress bar represents
    float coinSpawnChance = 0;

private:
    void AddGiftBox() const;
};

}  // namespace Jumper
