// The minigame level that the player won last in this session, and its reward in coins.
#pragma once

#include "engine/system/PerRun.h"

class PersistentMinigameRewardData {
public:
    static void SetLevelCompleted(int level) {
        *levelCompleted = level;
        *isGiftAvailable = true;
    }
    static bool IsGiftAvailable() { return *isGiftAvailable; }
    // Returns the reward and marks it as taken.
    static int GetRewardCoinsCount() {
        *isGiftAvailable = false;
        return *levelCompleted < 9 ? 15 : 30;
    }

private:
    static inline PerRun<int> levelCompleted{0};
    static inline PerRun<bool> isGiftAvailable{false};
};
