// Base class of the adapters to external analytics services.
#pragma once

#include <algorithm>

#include "sdk/core/analytics/AnalyticsHelper.h"

namespace Harbleck {

// Lets one adapter object hear of advert impressions, impressions by day and the first 30 minutes
// of play.
class OutsideTracker : public AnalyticsHelper::IOnTrackAdImpressionEvent,
                       public AnalyticsHelper::IOnTrackAdDayImpressionEvents,
                       public AnalyticsHelper::IOnFirst30MinutesGameplayEvent {
public:
    // Searching the impression list is enough, since `Join` fills all three lists. A tracker that
    // was put into that list directly is found too.
    static bool HasJoined(AnalyticsHelper::Trackers tracker) {
        return std::ranges::any_of(*AnalyticsHelper::onTrackAdImpressionEvents,
                                   [&](const auto& each) { return each->GetTracker() == tracker; });
    }

protected:
    // Doesn't look for duplicates, so call it once for each tracker.
    static void Join(const std::shared_ptr<OutsideTracker>& tracker) {
        AnalyticsHelper::onTrackAdDayImpressionEvents->push_back(tracker);
        AnalyticsHelper::onTrackAdImpressionEvents->push_back(tracker);
        AnalyticsHelper::onTrackFirst30GameplayTimeEvents->push_back(tracker);
    }
};

}  // namespace Harbleck
