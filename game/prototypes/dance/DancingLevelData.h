// A level of the dance on the four pads, and the saved progress in these levels. Both the list of levels in the room
// and the game itself use them. The levels are defined in templates/PadDance/Levels.json.
#pragma once

#include <vector>

#include "engine/system/Fields.h"
#include "game/core/save/PetTypes.h"
#include "sdk/core/save/SavedKey.h"

class DancingLevelData {
public:
    int level = 0;  // the first level is 0
    UnicornTypes opponentSkin = UnicornTypes::SmallPinky;
    UnicornTypes playerSkin = UnicornTypes::SmallBlue;  // only used if there is no adult pet in the room
    float levelSpeed = 3;                               // speed of jumps and animations
    std::vector<int> sequence;                          // number of jumps in each round
    int reward = 0;                                     // coins for winning the level
    RECORD(level, opponentSkin, playerSkin, levelSpeed, sequence, reward)
};

namespace PadDance {

inline constexpr int LIVES = 3;

// The highest level that the player has unlocked.
inline constexpr SavedKey<int> CURRENT_LEVEL{"CurrentDancingLevel"};

// The number of mistakes in the last win of each level.
inline constexpr SavedKey<int> MISTAKES{"DanceLevel*_Mistakes", LIVES};

}  // namespace PadDance
