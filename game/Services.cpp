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

// The loaded game may lack the pet or the door that led to where the tester is, so it goes on at home.
static void PrepareForSnapshots() {
    using Harbleck::SavedDataManager::GameSnapshotController;
    GameSnapshotController::sceneAfterExchange = [] {
        return Scene::NameOf(int(Scene::ActiveNumber() == int(Scenes::Intro) ? Scenes::Intro : Scenes::Room));
    };
    GameSnapshotController::OnGameExchanged->Add([] {
        TempDataManager::Data() = {};
        BaseRoomController::SetTutorialMode(false);
        PersistentMinigameRewardData::GetRewardCoinsCount();  // takes away a gift that the old game has won
        if (Reward::Instance()) Reward::Instance()->Object()->DestroyNow();
    });
}

void Services() {
    Startup::BeforeFirstScene(Harbleck::Utils::Debug::Console::DebugConsole::RegisterLogs);
    Startup::BeforeFirstScene(Harbleck::SavedDataManager::Workplace::ClearUpAfterKill);
    Harbleck::Harbleck::ListServices();
    Harbleck::ListAdServices();
    // Before the core can read its configuration: no ad network starts for a child. Only the console undoes this.
    Startup::AfterFirstScene([] { Harbleck::AdServices::SetState(Harbleck::AdServices::STATE_DISABLED); });
    Harbleck::ListAnalyticsServices();
    AnalyticsTracker::unlockedMinigamesCount = UnlockConditionsManager::UnlockedMinigamesCount;
    PrepareForSnapshots();
}
