#include "game/Services.h"

#include "game/core/services/AnalyticsTracker.h"
#include "game/economy/UnlockConditionsManager.h"
#include "sdk/core/Harbleck.h"

void Services() {
    Harbleck::Harbleck::ListServices();
    AnalyticsTracker::unlockedMinigamesCount = UnlockConditionsManager::UnlockedMinigamesCount;
}
