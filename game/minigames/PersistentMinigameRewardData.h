// The level of the minigame that was won last in this run, and the coins that it is worth.
#pragma once

#include "engine/system/PerRun.h"

class PersistentMinigameRewardData {
public:
    static void SetLevelCompleted(int level) {
        *levelCompleted = level;
        *isGiftAvailable = true;
    }
    static bool IsGiftAvailable() { return *isGiftAvailable; }
    // Whoever asks has taken the gift.
    static int GetRewardCoinsCount() {
        *isGiftAvailable = false;
        return *levelCompleted < 9 ? 15 : 30;
    }

private:
    static inline PerRun<int> levelCompleted{0};
    static inline PerRun<bool> isGiftAvailable{false};
};
