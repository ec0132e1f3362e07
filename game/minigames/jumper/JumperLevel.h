// One level of the jumping game: the height of the tower, the prize at its top, and what is saved after a win.
#pragma once

#include <span>

#include "game/core/save/JumperPresetTypes.h"

struct PortalData;

namespace Jumper {

enum class JumperGiftType { Gift, PortalEgg, Tune };

struct JumperLevel {
    static constexpr int CUSTOM_LEVEL_DISTANCE = 120;  // rows in a level whose prize is neither a toy nor an egg
    static constexpr int COIN_AMOUNT = 20;
    static int ToyLevels();  // number of levels in which the player wins a toy
    static constexpr int LOWEST_PORTAL_LEVEL = 1, HIGHEST_PORTAL_LEVEL = 5;

    // Returns the next level for the player. `levelDistances` contains the number of rows in each level.
    static JumperLevel Next(JumperPresetTypes preset, std::span<const int> levelDistances, const PortalData& portal);

    void AddGift() const;
    // Called when the player leaves. After a win, the next game behind the portal is harder, otherwise easier.
    void UpdatePortalGameData(const PortalData& portal, bool giftTaken) const;

    JumperPresetTypes preset = JumperPresetTypes::Normal;
    int jumperLevel = 0;  // 0 is the first level
    JumperGiftType giftType = JumperGiftType::Gift;
    bool isCustomLevel = false;  // the player can win coins in this level, but no toy or egg
    bool leadsToTune = false;    // if the player wins, the prize of the next level is a music note
    int levelTopRow = CUSTOM_LEVEL_DISTANCE;
    int lastLevelDistance = CUSTOM_LEVEL_DISTANCE;  // number of rows that the progress bar represents
    float coinSpawnChance = 0;

private:
    void AddGiftBox() const;
};

}  // namespace Jumper
