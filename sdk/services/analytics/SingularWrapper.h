// The adapter to the attribution service. It starts the client, for a child, as soon as the configuration brings key
// and secret, and stops it for the run if that has none. Its object stands below the entry object.
#pragma once

#include "engine/scene/SceneObject.h"
#include "sdk/services/analytics/OutsideTracker.h"
#include "sdk/services/analytics/SingularSDK.h"

namespace Harbleck {

class SingularWrapper : public Component {
public:
    static constexpr int SESSION_TIMEOUT = 43200;  // seconds
    AUTHORED(Component)

    // Before the first scene.
    static void AddInitEvent();
    static void Init(const std::string& key, const std::string& secret);
    static bool IsInitialized() { return *initialized; }

    // Dropped unless the client was started. `count` is that of all adverts shown since the first run, in digits.
    static void TrackEvent(const std::string& name, const SingularSDK::Attributes& attributes = {});
    static void TrackAdImpressionEvent(std::string_view adNetwork, std::string_view adType, std::string_view count);
    static void TrackAdImpressionMilestoneEvents(std::string_view count);
    static void TrackAdFirst24hImpressions(int daysSinceInstall, std::string_view count);

    // For a platform whose client has conversion values.
    static void OnConversionValueUpdated(int value);

protected:
    void OnUpdate() override;

private:
    static inline PerRun<bool> initialized{false}, first_open_tracked{false};
    double first_open_timeout = 5;  // seconds after the client has started
};

class SingularAdTracking : public OutsideTracker {
public:
    // Before the first scene.
    static void Init() { Join(std::make_shared<SingularAdTracking>()); }

    AnalyticsHelper::Trackers GetTracker() const override { return AnalyticsHelper::singular; }
    void TrackAdImpressionEvent(std::string_view adNetworkTitle, std::string_view adType, std::string_view count,
                                std::string_view keyword, const ImpressionData* impressionData) override;
    void TrackAdDayImpressionEvents(int daysSinceInstall, std::string_view, std::string_view,
                                    std::string_view count) override {
        SingularWrapper::TrackAdFirst24hImpressions(daysSinceInstall, count);
    }
    void TrackFirst30MinutesGameplay() override;
};

}  // namespace Harbleck
