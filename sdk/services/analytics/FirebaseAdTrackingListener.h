// Reports shown adverts and their revenue to the external analytics service. Some events go directly to the
// `AnalyticsClient`. They need no check whether data may be collected, since `FirebaseWrapper` has already told the
// client.
#pragma once

#include "sdk/core/PackageVersions.h"
#include "sdk/services/analytics/AnalyticsSelfTest.h"
#include "sdk/services/analytics/OutsideTracker.h"

namespace Harbleck {

class FirebaseAdTrackingListener : public OutsideTracker {
public:
    static constexpr std::string_view DEFAULT_CURRENCY = "USD";

    // Must be called before the first scene.
    static void Init() { Join(std::make_shared<FirebaseAdTrackingListener>()); }
    // Returns the default currency if the analytics service doesn't know this one.
    static std::string GetFirebaseCurrency(std::string_view currency);

    AnalyticsHelper::Trackers GetTracker() const override { return AnalyticsHelper::firebase; }
    void TrackAdImpressionEvent(std::string_view adNetworkTitle, std::string_view adType, std::string_view count,
                                std::string_view keyword, const ImpressionData* impressionData) override;
    void TrackAdDayImpressionEvents(int daysSinceInstall, std::string_view adNetworkTitle, std::string_view adType,
                                    std::string_view count) override;
    void TrackFirst30MinutesGameplay() override;
};

// --- For the debug console

class FirebaseCorePackageVersions : public IOnPackageVersionAdd {
public:
    std::vector<PackageVersion> OnPackageVersionAdd() override;
};

class FirebaseAnalyticsPackageVersions : public IOnPackageVersionAdd {
public:
    std::vector<PackageVersion> OnPackageVersionAdd() override;
};

class FirebaseAnalyticsTest : public AnalyticsSelfTest {
public:
    FirebaseAnalyticsTest() : AnalyticsSelfTest("Firebase Analytics", "GEN_FIREBASE_ANALYTICS") {}

protected:
    Result CheckIfPackagesWereAdded() override { return Expect(OutsideTracker::HasJoined(AnalyticsHelper::firebase)); }
    Result CheckIfPackagesInitialised() override;
};

}  // namespace Harbleck
