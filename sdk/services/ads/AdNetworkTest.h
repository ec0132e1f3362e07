// Base class of the ad networks' self-tests.
#pragma once

#include "sdk/core/ads/AdServices.h"
#include "sdk/debug/console/selftests/IntegrationTest.h"

namespace Harbleck {

class AdNetworkTest : public IntegrationTest {
protected:
    AdNetworkTest(std::string name, int serviceId) : IntegrationTest(std::move(name)), serviceId(serviceId) {}

    // Disabled adverts are only a warning, since a game may have switched them off on purpose.
    Result CheckIfPackagesInitialised() override {
        if (AdServices::State() == AdServices::STATE_DISABLED) return Result::Warning;
        const bool serves = std::ranges::any_of(AdServices::UniqueAds(), [&](const auto& ad) {
            const AdService* service = ad->ad_service;
            return service && service->service_id == serviceId && service->state == AdService::STATE_ENABLED;
        });
        return serves ? Result::Succeeded : Result::Failed;
    }

    const int serviceId;
};

}  // namespace Harbleck
