/*
 * Looks up the hand-made level that follows the last one won, and records wins in the saved game.
 * The level is handed out as a copy, so adapting its opponent and name leaves the loaded levels
 * unchanged.
 */
#include "game/dance/battle/levels/CreatedLevels.h"

#include "engine/system/Log.h"

namespace DancingMinigameV2 {

std::optional<LevelSettings> CreatedLevels::GetNextLevelOrNull(UnicornTypes opponentToUse,
                                                               int lastGeneratedLevel) const {
    const int number = CompletedLevelsCount() + 1;
    // With 5 levels all won, the number is 6. That is a normal end, so the search and its error
    // message are skipped.
    const LevelSettings* authored = number <= std::ssize(levelSettings) ? GetSettingsByLevelNumber(number) : nullptr;
    if (!authored) return {};

    LevelSettings level = *authored;
    if (opponentToUse != UnicornTypes::None) level.OpponentSkinType = opponentToUse;
    // After 2 generated wins, level 3 is named "Level 5".
    level.LevelName = NameOfLevel(lastGeneratedLevel + number);
    if (level.LevelName != authored->LevelName) Log::Info("Created level name was modified");
    return level;
}

const LevelSettings* CreatedLevels::GetSettingsByLevelNumber(int levelNumber) const {
    for (const auto& level : levelSettings)
        if (level->LevelNumber == levelNumber) return level.get();
    Log::Error("Level settings not found, level number: " + std::to_string(levelNumber));
    return nullptr;
}

void CreatedLevels::LevelCompleted(const LevelSettings& settings) const {
    // Generated levels have their own count and must not overwrite this one.
    if (settings.GeneratedLevel) return;
    LAST_COMPLETED_LEVEL.Set(settings.LevelNumber);
    if (settings.LevelNumber >= std::ssize(levelSettings)) Log::Info("All created levels completed");
}

}  // namespace DancingMinigameV2
