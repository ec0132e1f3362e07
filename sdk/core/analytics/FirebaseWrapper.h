// Sends events to the external analytics service. They are queued until the service is available and the configuration
// is loaded. If the configuration forbids analytics, they are dropped.
#pragma once

#include "engine/scene/SceneObject.h"
#include "sdk/core/analytics/AnalyticsClient.h"
#include "sdk/core/analytics/ImpressionData.h"

namespace Harbleck {

class FirebaseWrapper : public Component {
public:
    static constexpr std::string_view CUSTOM_EVENT_NAME = "custom_event";
    static constexpr int TASK_DELAY_TIME = 1000;  // milliseconds between two checks whether the configuration is loaded
    AUTHORED(Component)

    static bool IsInitialized();

    static void LogEvent(std::string_view name, AnalyticsClient::Parameters parameters = {});
    static void TrackEvent(std::string_view category, std::string_view action, std::string_view label, double value);
    // Drops the event if the client isn't ready yet, whereas `LogEvent` queues it.
    static void TrackGenericEvent(std::string_view name);

    // `count` is the number of adverts shown since the game was installed, as text.
    static void TrackAdImpressionEvent(std::string_view adNetwork, std::string_view adType, std::string_view count,
                                       const ImpressionData* impressionData);
    static void TrackAdImpressionMilestoneEvents(std::string_view count);
    static void TrackAdImpressionDay(std::string_view day);
    static void TrackAdFirst24hImpressions(int daysSinceInstall, std::string_view count);

protected:
    void OnStart() override;

private:
    static Sequence InitializeFirebase();
};

}  // namespace Harbleck
