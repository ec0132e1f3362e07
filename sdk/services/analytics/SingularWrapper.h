// Sends events to the attribution service, which finds out what has led a player to the game. The service is only
// started if the configuration contains its key and secret.
#pragma once

#include "engine/scene/SceneObject.h"
#include "sdk/services/analytics/OutsideTracker.h"
#include "sdk/services/analytics/SingularSDK.h"

namespace Harbleck {

class SingularWrapper : public Component {
public:
    static constexpr int SESSION_TIMEOUT = 43200;  // in seconds
    AUTHORED(Component)

    // Makes `Init` run as soon as the configuration is loaded. Must be called before the first scene.
    static void AddInitEvent();
    static void Init(const std::string& key, const std::string& secret);
    static bool IsInitialized() { return *initialized; }

    // Events are dropped unless the client has been started.
    static void TrackEvent(const std::string& name, const SingularSDK::Attributes& attributes = {});
    // `count`: the number of adverts shown since the game was installed, as text.
    static void TrackAdImpressionEvent(std::string_view adNetwork, std::string_view adType, std::string_view count);
    static void TrackAdImpressionMilestoneEvents(std::string_view count);
    static void TrackAdFirst24hImpressions(int daysSinceInstall, std::string_view count);

    static void OnConversionValueUpdated(int value);

protected:
    void OnUpdate() override;

private:
    static inline PerRun<bool> initialized{false}, first_open_tracked{false};
    double first_open_timeout = 5;  // seconds between the start of the client and the event "first_open"
};

class SingularAdTracking : public OutsideTracker {
public:
    // Must be called before the first scene.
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
