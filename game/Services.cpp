#include "game/Services.h"

#include "engine/system/Startup.h"
#include "game/core/save/TempDataManager.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/dance/moves/Reward.h"
#include "game/economy/UnlockConditionsManager.h"
#include "game/minigames/PersistentMinigameRewardData.h"
#include "game/world/BaseRoomController.h"
#include "sdk/core/Harbleck.h"
#include "sdk/core/ads/AdServices.h"
#include "sdk/core/save/Workplace.h"
#include "sdk/debug/console/DebugConsole.h"
#include "sdk/debug/snapshots/GameSnapshotController.h"
#include "sdk/services/ads/AdPackages.h"
#include "sdk/services/analytics/AnalyticsPackages.h"

// When a tester has loaded a snapshot, the game continues in the main room: the loaded game may lack the pet or the
// door that the current scene needs.
static void PrepareForSnapshots() {
    using Harbleck::SavedDataManager::GameSnapshotController;
    GameSnapshotController::sceneAfterExchange = [] {
        return Scene::NameOf(int(Scene::ActiveNumber() == int(Scenes::Intro) ? Scenes::Intro : Scenes::Room));
    };
    GameSnapshotController::OnGameExchanged->Add([] {
        TempDataManager::Data() = {};
        BaseRoomController::SetTutorialMode(false);
        // Discard the reward that was won in the previous saved game. Reading it deletes it.
        PersistentMinigameRewardData::GetRewardCoinsCount();
        if (Reward::Instance()) Reward::Instance()->Object()->DestroyNow();
    });
}

void Services() {
    Startup::BeforeFirstScene(Harbleck::Utils::Debug::Console::DebugConsole::RegisterLogs);
    Startup::BeforeFirstScene(Harbleck::SavedDataManager::Workplace::ClearUpAfterKill);
    Harbleck::Harbleck::ListServices();
    Harbleck::ListAdServices();
    // Adverts must stay off, since the players are children. Disable them before the ad services can read their
    // configuration and start an ad network. Only the debug console can enable them again.
    Startup::AfterFirstScene([] { Harbleck::AdServices::SetState(Harbleck::AdServices::STATE_DISABLED); });
    Harbleck::ListAnalyticsServices();
    AnalyticsTracker::unlockedMinigamesCount = UnlockConditionsManager::UnlockedMinigamesCount;
    PrepareForSnapshots();
}
