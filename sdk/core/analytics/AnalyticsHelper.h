// Passes the SDK's reports about adverts and play time to all analytics services. Before the first scene, each service
// registers a tracker for the kinds of reports that it needs.
#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "engine/system/PerRun.h"
#include "sdk/core/analytics/ImpressionData.h"

namespace Harbleck {

class AdLocation;

class AnalyticsHelper {
public:
    enum Trackers { firebase = 1, singular = 2, vemrapulse = 4, ALL_TRACKERS = 7 };
    // Key for the number of adverts that were ever shown, whether finished or not.
    static constexpr std::string_view TOTAL_ADS_SHOWED_SAVE_KEY = "total_ads_finished";

    struct ITracker {
        virtual ~ITracker() = default;
        virtual Trackers GetTracker() const = 0;
    };
    struct IOnTrackAdImpressionEvent : virtual ITracker {
        // `impressionData` is null if the ad network doesn't provide any.
        virtual void TrackAdImpressionEvent(std::string_view adNetworkTitle, std::string_view adType,
                                            std::string_view adImpressionCount, std::string_view keyword,
                                            const ImpressionData* impressionData) = 0;
    };
    struct IOnTrackAdRevenueEvent : virtual ITracker {
        virtual void TrackAdRevenueEvent(std::string_view adNetworkTitle, std::string_view adType,
                                         std::string_view adImpressionCount, std::string_view keyword,
                                         const ImpressionData& impressionData) = 0;
    };
    struct IOnFirst30MinutesGameplayEvent : virtual ITracker {
        virtual void TrackFirst30MinutesGameplay() = 0;
    };
    struct IOnTrackAdDayImpressionEvents : virtual ITracker {
        virtual void TrackAdDayImpressionEvents(int daysSinceInstall, std::string_view adNetworkTitle,
                                                std::string_view adType, std::string_view adImpressionCount) = 0;
    };

    template <class Tracker>
    using List = PerRun<std::vector<std::shared_ptr<Tracker>>>;
    static inline List<IOnTrackAdImpressionEvent> onTrackAdImpressionEvents{};
    static inline List<IOnTrackAdRevenueEvent> onTrackAdRevenueEvents{};
    static inline List<IOnFirst30MinutesGameplayEvent> onTrackFirst30GameplayTimeEvents{};
    static inline List<IOnTrackAdDayImpressionEvents> onTrackAdDayImpressionEvents{};

    // Reports a shown advert to `trackers`, a combination of `Trackers`. Does nothing if `adType` is TYPE_PANEL, or if
    // `adEventType` isn't EVENT_SHOW.
    static void TrackAdImpressions(std::string_view adNetworkTitle, std::string_view adEventType,
                                   const AdLocation* adLocation, std::string_view adType,
                                   const ImpressionData* impressionData, int trackers);
    // Reports an advert's revenue to `trackers`. Event types other than EVENT_REVENUE are ignored.
    static void TrackAdRevenueEvents(std::string_view adNetworkTitle, std::string_view adEventType,
                                     const AdLocation* adLocation, std::string_view adType,
                                     const ImpressionData* impressionData, int trackers);
    static void TrackFirst30MinutesGameplay(int trackers);
    static void IncreaseAdImpressionCounter();

    // Whether adverts of this type fill the screen.
    static bool CheckAdType(std::string_view adType);
};

}  // namespace Harbleck
