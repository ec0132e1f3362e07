// The ad network VemraAds in the debug console: the versions of its packages, and its self-test.
#pragma once

#include "sdk/core/PackageVersions.h"
#include "sdk/services/ads/AdNetworkTest.h"
#include "sdk/services/ads/own/VemraAdsWrapper.h"

namespace Harbleck {

class VemraAdsPackageVersions : public IOnPackageVersionAdd {
public:
    std::vector<PackageVersion> OnPackageVersionAdd() override {
        return {{"Harbleck VemraAds", "2.2.1", DateTime::Of(2026, 7, 31)},
                {"AndroidX Media3 ExoPlayer", "1.8.0", {}},
                {"Android GIF Drawable", "1.2.24", {}}};
    }
};

class VemraAdsTest : public AdNetworkTest {
public:
    VemraAdsTest() : AdNetworkTest("Vemra Ads", AdService::SERVICE_VEMRAADS) {}

protected:
    Result CheckIfPackagesWereAdded() override {
        return Ads::VemraAdsWrapper::Instance() ? Result::Succeeded : Result::Failed;
    }
};

}  // namespace Harbleck
