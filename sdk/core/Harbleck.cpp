/*
 * Starts the SDK's services once and then passes the engine's callbacks on to them. `OnCreate`
 * stores the object in `entry`, keeps it alive across scene changes and calls `Init`. After that,
 * `OnUpdate` drives the services in every frame, and `OnPause` and `OnQuit` tell them about
 * interruptions and the end of the game. The advert overlay is reached through `entry` as well.
 */
#include "sdk/core/Harbleck.h"

#include "engine/system/Device.h"
#include "engine/system/PerRun.h"
#include "engine/system/Startup.h"
#include "sdk/core/PackageVersions.h"
#include "sdk/core/SDKDebug.h"
#include "sdk/core/SystemUtils.h"
#include "sdk/core/TimeUtils.h"
#include "sdk/core/VemraLogger.h"
#include "sdk/core/ads/AdServices.h"
#include "sdk/core/analytics/FPSTrackers.h"
#include "sdk/core/analytics/PlayTimeTrackers.h"
#include "sdk/core/config/ABTesting.h"
#include "sdk/core/config/AppConfig.h"
#include "sdk/core/save/SavedData.h"
#include "sdk/debug/console/selftests/BuiltInTests.h"

namespace Harbleck {

static PerRun<Ref<Harbleck>> entry;

Harbleck* Harbleck::Instance() {
    return *entry;
}

void Harbleck::ListServices() {
    Offers<IOnPackageVersionAdd>::Add<BasePackageVersions>();
    Offers<IntegrationTest>::Add<DummyTest>();
}

void Harbleck::OnCreate() {
    // When the first scene is loaded again, it creates a second `Harbleck`, which removes itself here.
    if (*entry) return Object()->DestroyNow();
    // Must come before `SetOverlay`, which finds the overlay through `entry` and would otherwise
    // do nothing.
    entry = this;
    adOverlay = Object()->Child("AdOverlay");
    SetOverlay(false);
    Object()->Survive();
    Init();
}

// `SavedData` must be first, because the other services read it while they start.
void Harbleck::Init() {
    VemraLogger::Log("Bundle ID: " + SystemUtils::GetBundleID() + ", platform: " + Device::This().platform);
    SavedData::Init();
    AppConfig::Init();
    ABTesting::Init();
    AdServices::Init();
    AdsPerMinuteTracker::Init();
    FPSTrackerController::Init();
    FirstSessionTracker::Init();
    Utils::Debug::SDKDebug::InitDebugService(Utils::Debug::SDKDebug::StatsTracker);
}

void Harbleck::OnUpdate() {
    SavedData::Tick();
    AppConfig::Update();
    AdServices::Update();
    AdsPerMinuteTracker::Update();
    FPSTrackerController::Update();
    TimeUtils::Tick();
    // Derived from the advert state in every frame, so a value set elsewhere lasts only until the
    // next update.
    SetOverlay(AdServices::State() == AdServices::STATE_SHOWING_AD);
}

void Harbleck::OnPause(bool paused) {
    AdsPerMinuteTracker::OnApplicationQuit();
    AdServices::OnApllicationPause(paused);
}

void Harbleck::OnQuit() {
    AdsPerMinuteTracker::OnApplicationQuit();
    // Saves last, so that changes made to the saved data by the line above are included.
    SavedData::Save();
}

void Harbleck::SetOverlay(bool active) {
    // Does nothing while there is no entry object or it has no overlay.
    if (*entry && (*entry)->adOverlay) (*entry)->adOverlay->SetShown(active);
}

}  // namespace Harbleck
