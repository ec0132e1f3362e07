/*
 * Registers three groups of analytics services: VemraPulse, Singular and Firebase. Each group
 * schedules its start functions around the first scene, and offers its package versions and a
 * self-test to whoever collects them.
 */
#include "sdk/services/analytics/AnalyticsPackages.h"

#include "engine/system/Startup.h"
#include "sdk/services/analytics/FirebaseAdTrackingListener.h"
#include "sdk/services/analytics/SingularTest.h"
#include "sdk/services/analytics/SingularWrapper.h"
#include "sdk/services/analytics/pulse/Connectors.h"
#include "sdk/services/analytics/pulse/DefaultEventsTracker.h"
#include "sdk/services/analytics/pulse/VemraPulseTest.h"

namespace Harbleck {

void ListAnalyticsServices() {
    using namespace VemraPulsePackage;
    Startup::BeforeFirstScene(BasePackageConnector::Init);
    Startup::BeforeFirstScene(VemraPulseAdTracker::Init);
    Startup::BeforeFirstScene(FPSTrackerListener::Init);
    // The only start function here that waits until after the first scene.
    Startup::AfterFirstScene(DefaultEventsTracker::Init);
    Offers<IOnPackageVersionAdd>::Add<VemraPulsePackageVersions>();
    Offers<IntegrationTest>::Add<VemraPulseTest>();

    // Sets the SDK object before the wrapper's start function is registered, so that it is in
    // place whenever that function runs.
    SingularSDK::Use(std::make_unique<LocalSingularSDK>());
    Startup::BeforeFirstScene(SingularWrapper::AddInitEvent);
    Startup::BeforeFirstScene(SingularAdTracking::Init);
    Offers<IOnPackageVersionAdd>::Add<SingularPackageVersions>();
    Offers<IntegrationTest>::Add<SingularTest>();

    Startup::BeforeFirstScene(FirebaseAdTrackingListener::Init);
    Offers<IOnPackageVersionAdd>::Add<FirebaseCorePackageVersions>();
    Offers<IOnPackageVersionAdd>::Add<FirebaseAnalyticsPackageVersions>();
    Offers<IntegrationTest>::Add<FirebaseAnalyticsTest>();
}

}  // namespace Harbleck
