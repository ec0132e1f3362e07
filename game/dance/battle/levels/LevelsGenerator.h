// Generates further levels when the player has won all hand-made ones.
#pragma once

#include "engine/scene/Component.h"
#include "game/dance/battle/levels/LevelSettings.h"
#include "sdk/core/save/SavedKey.h"

namespace DancingMinigameV2 {

class LevelsGenerator : public Component {
public:
    // The key keeps its misspelling, since existing saved games contain it.
    static constexpr SavedKey<int> LAST_COMPLETED_LEVEL{"DancingV2_GeneratedLevelsCompeleted"};

    UnicornTypes playerSkinType = UnicornTypes::SmallPinky;
    int minCoins = 0, maxCoins = 0;  // coins for a level; `maxCoins` itself is never chosen
    // Each range is for a random value from x to y, both included.
    Vector2 freestyleSequencesRange{1}, freestyleSequenceMovesCountRange{1};
    Vector2 epicMomentSequencesRange{1}, epicMomentSequenceMovesCountRange{1};
    Vector2 timeRange{60}, freestyleTimerSpeedRange{1}, epicMomentTimerSpeedRange{1};
    Moves movesToUse;
    AUTHORED(Component, playerSkinType, minCoins, maxCoins, freestyleSequencesRange, freestyleSequenceMovesCountRange,
             epicMomentSequencesRange, epicMomentSequenceMovesCountRange, timeRange, freestyleTimerSpeedRange,
             epicMomentTimerSpeedRange, movesToUse)

    // The numbers of generated levels continue after those of the hand-made levels.
    LevelSettings GenerateLevel(UnicornTypes opponentToUse, int createdLevelsCompleted);
    void LevelCompleted(const LevelSettings& settings);
    // The number of generated levels that the player has won, but 0 until `GenerateLevel` has loaded it.
    int CompletedLevelsCount() const { return completedLevelsCount; }

    // Returns `movesCount` random moves out of `movesToUse`, or nothing if that is empty.
    static Moves GenerateSequence(int movesCount, const Moves& movesToUse);

private:
    std::vector<Moves> GenerateSequences(Vector2 countRange, Vector2 movesCountRange) const;

    int completedLevelsCount = 0;
    int currentLevelNumber = 0;  // counts only generated levels
};

}  // namespace DancingMinigameV2
