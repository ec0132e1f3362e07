// Makes up levels without end, for whoever has won all hand-made ones.
#pragma once

#include "engine/scene/Component.h"
#include "game/dance/battle/levels/LevelSettings.h"
#include "sdk/core/save/SavedKey.h"

namespace DancingMinigameV2 {

class LevelsGenerator : public Component {
public:
    static constexpr SavedKey<int> LAST_COMPLETED_LEVEL{"DancingV2_GeneratedLevelsCompeleted"};  // stored so

    UnicornTypes playerSkinType = UnicornTypes::SmallPinky;
    int minCoins = 0, maxCoins = 0;  // the upper one never comes
    // From x to y, both included.
    Vector2 freestyleSequencesRange{1}, freestyleSequenceMovesCountRange{1};
    Vector2 epicMomentSequencesRange{1}, epicMomentSequenceMovesCountRange{1};
    Vector2 timeRange{60}, freestyleTimerSpeedRange{1}, epicMomentTimerSpeedRange{1};
    Moves movesToUse;
    AUTHORED(Component, playerSkinType, minCoins, maxCoins, freestyleSequencesRange, freestyleSequenceMovesCountRange,
             epicMomentSequencesRange, epicMomentSequenceMovesCountRange, timeRange, freestyleTimerSpeedRange,
             epicMomentTimerSpeedRange, movesToUse)

    // Its number goes on from the hand-made ones.
    LevelSettings GenerateLevel(UnicornTypes opponentToUse, int createdLevelsCompleted);
    void LevelCompleted(const LevelSettings& settings);
    int CompletedLevelsCount() const { return completedLevelsCount; }  // 0 until it has made one

    // Any of these, so many times; nothing if there are none.
    static Moves GenerateSequence(int movesCount, const Moves& movesToUse);

private:
    std::vector<Moves> GenerateSequences(Vector2 countRange, Vector2 movesCountRange) const;

    int completedLevelsCount = 0;
    int currentLevelNumber = 0;  // among the generated ones
};

}  // namespace DancingMinigameV2
