// Chooses the next level of the dance battle, and the opponent: one of the player's own small pets. After each win,
// another pet becomes the opponent.
#pragma once

#include "game/dance/battle/levels/CreatedLevels.h"
#include "game/dance/battle/levels/LevelsGenerator.h"

namespace DancingMinigameV2 {

class LevelSelection : public Component {
public:
    static constexpr int SMALL_UNICORNS_COUNT = 11;  // small pets are the first values of `UnicornTypes`
    static constexpr SavedKey<int> LAST_OPPONENT_INDEX_KEY{"DancingV2_LastOpponentIndex", -1};

    Needed<LevelsGenerator> levelsGenerator;
    UnicornTypes playerUnicorn = UnicornTypes::SmallPinky;  // never chosen as the opponent
    bool onlyCreatedLevels = false;  // repeat the hand-made levels instead of generating new ones
    std::string levelsFolder{CreatedLevels::PATH_TO_LEVEL_SETTINGS};
    AUTHORED(Component, levelsGenerator, playerUnicorn, onlyCreatedLevels, levelsFolder)

    // Returns nothing and logs an error if the next level can't be played.
    std::optional<LevelSettings> GetNextLevelSettings();
    void LevelCompleted(const LevelSettings& settings);

private:
    std::optional<LevelSettings> NextLevel();
    UnicornTypes GetNextOpponentType() const;

    std::optional<CreatedLevels> createdLevels;
    UnicornTypes currentOpponent = UnicornTypes::SmallBlue;
};

}  // namespace DancingMinigameV2
