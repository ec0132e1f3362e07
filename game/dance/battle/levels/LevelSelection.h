// Chooses the next level and the opponent: first the hand-made levels, then generated ones, and after each win the
// player's next small pet. Only wins are saved, so a lost level is repeated with the same opponent.
#pragma once

#include "game/dance/battle/levels/CreatedLevels.h"
#include "game/dance/battle/levels/LevelsGenerator.h"

namespace DancingMinigameV2 {

class LevelSelection : public Component {
public:
    static constexpr int SMALL_UNICORNS_COUNT = 11;  // they come first in `UnicornTypes`
    static constexpr SavedKey<int> LAST_OPPONENT_INDEX_KEY{"DancingV2_LastOpponentIndex", -1};

    Needed<LevelsGenerator> levelsGenerator;
    UnicornTypes playerUnicorn = UnicornTypes::SmallPinky;  // never chosen as the opponent
    bool onlyCreatedLevels = false;  // repeat the hand-made levels instead of generating new ones
    std::string levelsFolder{CreatedLevels::PATH_TO_LEVEL_SETTINGS};
    AUTHORED(Component, levelsGenerator, playerUnicorn, onlyCreatedLevels, levelsFolder)

    // Empty if the content has no playable level; the reason is logged.
    std::optional<LevelSettings> GetNextLevelSettings();
    void LevelCompleted(const LevelSettings& settings);

private:
    std::optional<LevelSettings> NextLevel();
    UnicornTypes GetNextOpponentType() const;

    std::optional<CreatedLevels> createdLevels;
    UnicornTypes currentOpponent = UnicornTypes::SmallBlue;
};

}  // namespace DancingMinigameV2
