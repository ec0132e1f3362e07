// The SDK's door to the outside analytics client. It stands in the first scene and stays. Once the client is usable and
// the configuration is there, it decides for the whole run whether anything may be collected; events wait until then.
#pragma once

#include "engine/scene/SceneObject.h"
#include "sdk/core/analytics/AnalyticsClient.h"
#include "sdk/core/analytics/ImpressionData.h"

namespace Harbleck {

class FirebaseWrapper : public Component {
public:
    static constexpr std::string_view CUSTOM_EVENT_NAME = "custom_event";
    static constexpr int TASK_DELAY_TIME = 1000;  // milliseconds between two looks at the configuration
    AUTHORED(Component)

    static bool IsInitialized();

    static void LogEvent(std::string_view name, AnalyticsClient::Parameters parameters = {});
    static void TrackEvent(std::string_view category, std::string_view action, std::string_view label, double value);
    // The only one that does not wait: too early, it is dropped.
    static void TrackGenericEvent(std::string_view name);

    // `count` is that of all adverts shown since the first run, in digits.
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
