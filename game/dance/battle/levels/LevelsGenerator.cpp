/*
 * Makes random levels from the authored ranges and counts how many of them were won. GenerateLevel
 * loads the saved count and sets the current number, which LevelCompleted then saves, so a level
 * must be generated before its win is reported.
 */
#include "game/dance/battle/levels/LevelsGenerator.h"

#include "game/core/utility/RandomHelper.h"

namespace DancingMinigameV2 {

static float AnyIn(Vector2 range) {
    return Random::Shared().Float(range.x, range.y);
}
static int WholeNumberIn(Vector2 range) {
    // The conversion cuts off the fraction. For 2 to 4, the draw runs from 2 to 5, so 4.7 gives 4;
    // without the added 1, 4 would hardly ever come up.
    return int(AnyIn({range.x, range.y + 1}));
}

LevelSettings LevelsGenerator::GenerateLevel(UnicornTypes opponentToUse, int createdLevelsCompleted) {
    // A negative saved count becomes 0. The upper limit leaves room for the additions below.
    completedLevelsCount = std::clamp(LAST_COMPLETED_LEVEL(), 0, std::numeric_limits<int>::max() / 2);
    currentLevelNumber = completedLevelsCount + 1;

    LevelSettings level;
    level.GeneratedLevel = true;
    level.LevelNumber = createdLevelsCompleted + currentLevelNumber;
    level.LevelName = NameOfLevel(level.LevelNumber);
    level.CoinsCount = Random::Shared().Int(minCoins, maxCoins);
    level.Time = AnyIn(timeRange);
    level.FreestyleTimerSpeed = AnyIn(freestyleTimerSpeedRange);
    level.EpicMomentTimerSpeed = AnyIn(epicMomentTimerSpeedRange);
    level.PlayerSkinType = playerSkinType;
    level.OpponentSkinType = opponentToUse;
    level.FreestyleSequences = GenerateSequences(freestyleSequencesRange, freestyleSequenceMovesCountRange);
    level.EpicMomentSequences = GenerateSequences(epicMomentSequencesRange, epicMomentSequenceMovesCountRange);
    // The sequences are drawn from this same list, so each of their moves has a button.
    level.MoveUsedInLevel = movesToUse;
    return level;
}

std::vector<Moves> LevelsGenerator::GenerateSequences(Vector2 countRange, Vector2 movesCountRange) const {
    std::vector<Moves> sequences;
    for (int left = WholeNumberIn(countRange); left > 0; left--)
        sequences.push_back(GenerateSequence(WholeNumberIn(movesCountRange), movesToUse));
    return sequences;
}

// The same move can occur several times, even in a row. A count of 0 or less gives an empty
// sequence.
Moves LevelsGenerator::GenerateSequence(int movesCount, const Moves& movesToUse) {
    Moves moves;
    while (std::ssize(moves) < movesCount && !movesToUse.empty()) moves.push_back(RandomHelper::GetRandom(movesToUse));
    return moves;
}

void LevelsGenerator::LevelCompleted(const LevelSettings& settings) {
    if (!settings.GeneratedLevel) return;
    // Assigned rather than incremented, so reporting the same win twice counts once.
    completedLevelsCount = currentLevelNumber;
    LAST_COMPLETED_LEVEL.Set(completedLevelsCount);
}

}  // namespace DancingMinigameV2
