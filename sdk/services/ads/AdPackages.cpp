/*
 * Hands the SDK's core three things for each of the two ad networks: a function that registers its
 * service before the first scene, its list of package versions, and its self-test for the debug
 * console.
 */
#include "sdk/services/ads/AdPackages.h"

#include "engine/system/Startup.h"
#include "sdk/services/ads/mediation/IronSourceTest.h"
#include "sdk/services/ads/mediation/IronSourceWrapper.h"
#include "sdk/services/ads/own/VemraAdsTest.h"
#include "sdk/services/ads/own/VemraAdsWrapper.h"

namespace Harbleck {

void ListAdServices() {
    Startup::BeforeFirstScene(Ads::VemraAdsWrapper::RegisterAdService);
    Offers<IOnPackageVersionAdd>::Add<VemraAdsPackageVersions>();
    Offers<IntegrationTest>::Add<VemraAdsTest>();

    Startup::BeforeFirstScene(IronSourceWrapper::RegisterAdService);
    Offers<IOnPackageVersionAdd>::Add<IronSourceMediation::IronSourceMediationPackageVersions>();
    Offers<IntegrationTest>::Add<IronSourceTest>();
}

}  // namespace Harbleck
