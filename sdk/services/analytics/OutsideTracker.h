// Base class of the adapters to external analytics services.
#pragma once

#include <algorithm>

#include "sdk/core/analytics/AnalyticsHelper.h"

namespace Harbleck {

// Receives the SDK's reports about shown adverts and about the first thirty minutes of play.
class OutsideTracker : public AnalyticsHelper::IOnTrackAdImpressionEvent,
                       public AnalyticsHelper::IOnTrackAdDayImpressionEvents,
                       public AnalyticsHelper::IOnFirst30MinutesGameplayEvent {
public:
    static bool HasJoined(AnalyticsHelper::Trackers tracker) {
        return std::ranges::any_of(*AnalyticsHelper::onTrackAdImpressionEvents,
                                   [&](const auto& each) { return each->GetTracker() == tracker; });
    }

protected:
    static void Join(const std::shared_ptr<OutsideTracker>& tracker) {
        AnalyticsHelper::onTrackAdDayImpressionEvents->push_back(tracker);
        AnalyticsHelper::onTrackAdImpressionEvents->push_back(tracker);
        AnalyticsHelper::onTrackFirst30GameplayTimeEvents->push_back(tracker);
    }
};

}  // namespace Harbleck
