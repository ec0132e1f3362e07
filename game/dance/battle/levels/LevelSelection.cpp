/*
 * Chooses an opponent and then a level: the next hand-made one if there is any, otherwise a
 * generated one or the first hand-made one again. The result is checked before it is handed out.
 * The chosen opponent is remembered until LevelCompleted saves it, so a lost or abandoned level
 * keeps the same place in the rotation.
 */
#include "game/dance/battle/levels/LevelSelection.h"

#include "engine/system/Log.h"

namespace DancingMinigameV2 {

std::optional<LevelSettings> LevelSelection::GetNextLevelSettings() {
    std::optional<LevelSettings> level = NextLevel();
    const std::string fault = level ? level->Fault() : "there is no first level in " + levelsFolder;
    if (fault.empty()) return level;
    Log::Error("Content error: " + (level ? level->LevelName : "The dance battle") + " can't be played: " + fault);
    return {};
}

std::optional<LevelSettings> LevelSelection::NextLevel() {
    if (!createdLevels) createdLevels.emplace(levelsFolder);
    currentOpponent = GetNextOpponentType();
    const int generated = levelsGenerator->CompletedLevelsCount();
    if (auto level = createdLevels->GetNextLevelOrNull(currentOpponent, generated)) return level;
    if (!onlyCreatedLevels)
        return levelsGenerator->GenerateLevel(currentOpponent, createdLevels->CompletedLevelsCount());

    // Starts over: with the count at 0, the search looks for level 1. If that doesn't exist
    // either, the caller reports it.
    CreatedLevels::LAST_COMPLETED_LEVEL.Set(0);
    return createdLevels->GetNextLevelOrNull(currentOpponent, generated);
}

// Whether the pet can be an opponent. Eggs and newborns can't.
static bool UnicornUnlocked(UnicornTypes type) {
    return SavedKey<AnimalLifeTypes>{type, AnimalLifeTypes::Null}() > AnimalLifeTypes::Newborn;
}

UnicornTypes LevelSelection::GetNextOpponentType() const {
    // A saved 3 starts the search at 4, and the default -1 gives 0, which means that no opponent
    // was saved yet. Clamping before the addition keeps odd saved values from overflowing.
    const int start = std::clamp(LAST_OPPONENT_INDEX_KEY(), -1, SMALL_UNICORNS_COUNT) + 1;
    if (start == 0) {
        Log::Info("Character selected: 0");
        return UnicornTypes::SmallBlue;
    }
    // The search doesn't wrap around. If no later pet qualifies, SmallBlue is used without a
    // check, and after that win the search continues behind its index.
    for (int i = start; i < SMALL_UNICORNS_COUNT; i++)
        if (const auto type = UnicornTypes(i); type != playerUnicorn && UnicornUnlocked(type)) return type;
    return UnicornTypes::SmallBlue;
}

void LevelSelection::LevelCompleted(const LevelSettings& settings) {
    // Both level sources get the result, and each ignores levels of the other kind.
    LAST_OPPONENT_INDEX_KEY.Set(int(currentOpponent));
    if (createdLevels) createdLevels->LevelCompleted(settings);
    levelsGenerator->LevelCompleted(settings);
    SavedData::SaveSoon();
}

}  // namespace DancingMinigameV2
