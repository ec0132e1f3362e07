/*
 * Filters advert reports by event type and hands them to the registered trackers that the caller's
 * `trackers` mask admits. An impression report goes first to the impression trackers, then to the
 * day trackers if the install day is known. It reads the saved advert count without raising it, so
 * `IncreaseAdImpressionCounter` must run first if the current advert is to be included.
 */
#include "sdk/core/analytics/AnalyticsHelper.h"

#include <climits>

#include "engine/system/Clock.h"
#include "sdk/core/ads/AdServices.h"
#include "sdk/core/save/SavedData.h"

namespace Harbleck {
namespace {

bool TakesPart(const AnalyticsHelper::ITracker& tracker, int trackers) {
    // True if the mask contains the tracker's bit. With a mask of 5 (firebase and vemrapulse),
    // singular gives 2 & ~5 = 2 and is left out, while vemrapulse gives 4 & ~5 = 0 and takes part.
    return (tracker.GetTracker() & ~trackers) == 0;
}

std::string_view KeywordOf(const AdLocation* location) {
    return location ? location->keyword.getKeyword() : std::string_view();
}

// Empty if the first launch is unknown, or if the clock was set back to a time before it.
std::optional<int> DaysSinceInstall() {
    const double installed = SavedData::FirstLaunchTimestamp();
    // Only full days count: 129600 seconds after the first launch are 1.5 days, which gives 1.
    const double days = std::trunc((Clock::UtcNow().ToUnix() - installed) / 86400);
    return installed > 0 && days >= 0 ? std::optional(int(days)) : std::nullopt;
}

}  // namespace

void AnalyticsHelper::IncreaseAdImpressionCounter() {
    // A negative saved value counts as 0, and the upper limit leaves room for the addition, which
    // would otherwise overflow at INT_MAX.
    const int count = std::clamp(SavedData::GetInt(TOTAL_ADS_SHOWED_SAVE_KEY), 0, INT_MAX - 1);
    SavedData::SetInt(TOTAL_ADS_SHOWED_SAVE_KEY, count + 1);
}

void AnalyticsHelper::TrackAdImpressions(std::string_view adNetworkTitle, std::string_view adEventType,
                                         const AdLocation* adLocation, std::string_view adType,
                                         const ImpressionData* impressionData, int trackers) {
    if (adType == AdData::TYPE_PANEL || adEventType != AdService::EVENT_SHOW) return;
    const std::string count = std::to_string(SavedData::GetInt(TOTAL_ADS_SHOWED_SAVE_KEY));
    for (const auto& tracker : *onTrackAdImpressionEvents) {
        if (TakesPart(*tracker, trackers))
            tracker->TrackAdImpressionEvent(adNetworkTitle, adType, count, KeywordOf(adLocation), impressionData);
        // This depends on the tracker being registered, not on `trackers`, so the event is raised
        // even when the mask leaves vemrapulse out.
        if (tracker->GetTracker() == vemrapulse && CheckAdType(adType)) AdServices::InvokeImpressionEvent();
    }
    // Without a known day only the day reports are skipped. The impression reports above have
    // already gone out.
    const std::optional<int> days = DaysSinceInstall();
    if (!days) return;
    for (const auto& tracker : *onTrackAdDayImpressionEvents)
        if (TakesPart(*tracker, trackers)) tracker->TrackAdDayImpressionEvents(*days, adNetworkTitle, adType, count);
}

void AnalyticsHelper::TrackAdRevenueEvents(std::string_view adNetworkTitle, std::string_view adEventType,
                                           const AdLocation* adLocation, std::string_view adType,
                                           const ImpressionData* impressionData, int trackers) {
    // The trackers take the impression data by reference, so a null pointer has to stop here.
    if (!impressionData || adEventType != AdService::EVENT_REVENUE) return;
    const std::string count = SavedData::GetString(TOTAL_ADS_SHOWED_SAVE_KEY);
    for (const auto& tracker : *onTrackAdRevenueEvents)
        if (TakesPart(*tracker, trackers))
            tracker->TrackAdRevenueEvent(adNetworkTitle, adType, count, KeywordOf(adLocation), *impressionData);
}

void AnalyticsHelper::TrackFirst30MinutesGameplay(int trackers) {
    for (const auto& tracker : *onTrackFirst30GameplayTimeEvents)
        if (TakesPart(*tracker, trackers)) tracker->TrackFirst30MinutesGameplay();
}

bool AnalyticsHelper::CheckAdType(std::string_view adType) {
    return adType == AdData::TYPE_INTERSTITIAL || adType == AdData::TYPE_INTERSTITIAL_VIDEO ||
           adType == AdData::TYPE_VIDEO || adType == AdData::TYPE_PLAYABLE;
}

}  // namespace Harbleck
