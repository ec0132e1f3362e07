// The hand-made levels of the dance battle, which the player plays in the order of their numbers.
#pragma once

#include <optional>

#include "game/dance/battle/levels/LevelSettings.h"
#include "sdk/core/save/SavedKey.h"

namespace DancingMinigameV2 {

class CreatedLevels {
public:
    // The key keeps its misspelling, since existing saved games contain it.
    static constexpr SavedKey<int> LAST_COMPLETED_LEVEL{"DancingV2_CreatedLevelsCompeleted"};
    static constexpr std::string_view PATH_TO_LEVEL_SETTINGS = "DancingV2/LevelSettings";

    static int GetCompletedDancingLevel() { return std::max(0, LAST_COMPLETED_LEVEL()); }

    explicit CreatedLevels(std::string_view folder) : levelSettings(Assets::LoadAll<LevelSettings>(folder)) {}

    int CompletedLevelsCount() const { return std::min(GetCompletedDancingLevel(), int(levelSettings.size())); }
    // Returns the next hand-made level, or nothing if the player has won all of them. `lastGeneratedLevel` is the
    // number of generated levels that the player has won; it is added to the number in the level's name.
    std::optional<LevelSettings> GetNextLevelOrNull(UnicornTypes opponentToUse, int lastGeneratedLevel) const;
    void LevelCompleted(const LevelSettings& settings) const;

private:
    const LevelSettings* GetSettingsByLevelNumber(int levelNumber) const;

    std::vector<std::shared_ptr<LevelSettings>> levelSettings;
};

}  // namespace DancingMinigameV2
