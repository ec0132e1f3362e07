#include "game/Services.h"

#include "engine/system/Startup.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/economy/UnlockConditionsManager.h"
#include "sdk/core/Harbleck.h"
#include "sdk/debug/console/DebugConsole.h"
#include "sdk/services/ads/AdPackages.h"
#include "sdk/services/analytics/AnalyticsPackages.h"

void Services() {
    Startup::BeforeFirstScene(Harbleck::Utils::Debug::Console::DebugConsole::RegisterLogs);
    Harbleck::Harbleck::ListServices();
    Harbleck::ListAdServices();
    Harbleck::ListAnalyticsServices();
    AnalyticsTracker::unlockedMinigamesCount = UnlockConditionsManager::UnlockedMinigamesCount;
}
