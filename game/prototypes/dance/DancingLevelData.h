// A level of the dance on the four pads, and what is saved of the levels. The list in the room and the game on the
// stage share these; the levels themselves stand in templates/PadDance/Levels.json.
#pragma once

#include <vector>

#include "engine/system/Fields.h"
#include "game/core/save/PetTypes.h"
#include "sdk/core/save/SavedKey.h"

class DancingLevelData {
public:
    int level = 0;  // from 0
    UnicornTypes opponentSkin = UnicornTypes::SmallPinky;
    UnicornTypes playerSkin = UnicornTypes::SmallBlue;  // unless a pet of the room can dance
    float levelSpeed = 3;                               // of jumps and clips
    std::vector<int> sequence;                          // how many jumps each round has
    int reward = 0;                                     // coins
    RECORD(level, opponentSkin, playerSkin, levelSpeed, sequence, reward)
};

namespace PadDance {

inline constexpr int LIVES = 3;

// The highest level that may be played.
inline constexpr SavedKey<int> CURRENT_LEVEL{"CurrentDancingLevel"};

// The wrong pads of each level's last win.
inline constexpr SavedKey<int> MISTAKES{"DanceLevel*_Mistakes", LIVES};

}  // namespace PadDance
