// Which level comes next, and against whom: first the hand-made ones, then generated ones, and with each win the next
// of the player's own small pets. Only a win is saved, so a lost level comes again with the same opponent.
#pragma once

#include "game/dance/battle/levels/CreatedLevels.h"
#include "game/dance/battle/levels/LevelsGenerator.h"

namespace DancingMinigameV2 {

class LevelSelection : public Component {
public:
    static constexpr int SMALL_UNICORNS_COUNT = 11;  // the first of UnicornTypes
    static constexpr SavedKey<int> LAST_OPPONENT_INDEX_KEY{"DancingV2_LastOpponentIndex", -1};

    Needed<LevelsGenerator> levelsGenerator;
    UnicornTypes playerUnicorn = UnicornTypes::SmallPinky;  // doesn't dance against herself
    bool onlyCreatedLevels = false;                         // they begin anew in place of generated ones
    std::string levelsFolder{CreatedLevels::PATH_TO_LEVEL_SETTINGS};
    AUTHORED(Component, levelsGenerator, playerUnicorn, onlyCreatedLevels, levelsFolder)

    // None if the content gives no level that can be played; the log says why.
    std::optional<LevelSettings> GetNextLevelSettings();
    void LevelCompleted(const LevelSettings& settings);

private:
    std::optional<LevelSettings> NextLevel();
    UnicornTypes GetNextOpponentType() const;

    std::optional<CreatedLevels> createdLevels;
    UnicornTypes currentOpponent = UnicornTypes::SmallBlue;
};

}  // namespace DancingMinigameV2
