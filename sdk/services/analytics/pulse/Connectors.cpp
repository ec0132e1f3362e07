/*
 * Hands reports of the SDK's core on to `DefaultEvents` and adapts them on the way. Custom events
 * get their callback converted, and reports on adverts gain the number of adverts shown in this
 * session. Frame rates are thinned out to the times in the server's rule, which
 * `FPSTrackerListener` reads once `VemraPulseWrapper` is initialised.
 */
#include "sdk/services/analytics/pulse/Connectors.h"

#include "engine/system/Culture.h"
#include "engine/system/Text.h"
#include "sdk/core/ads/AdServices.h"
#include "sdk/services/analytics/pulse/VemraPulseWrapper.h"

namespace Harbleck::VemraPulsePackage {

void BasePackageConnector::TrackCustomEvent(Words eventName, Words category, Words action, Words label,
                                            std::optional<double> value, OnResult callback) {
    // Stays empty if there is no callback; a wrapper around an empty one would throw when called.
    OnSendResult onResult;
    if (callback) onResult = [callback](SendResult result) { callback(int(result)); };
    DefaultEvents::TrackCustomEvent({eventName, category, action, label, value, onResult});
}

// --- Adverts

void VemraPulseAdTracker::Init() {
    const auto tracker = std::make_shared<VemraPulseAdTracker>();
    AnalyticsHelper::onTrackAdImpressionEvents->push_back(tracker);
    AnalyticsHelper::onTrackAdRevenueEvents->push_back(tracker);
}

void VemraPulseAdTracker::TrackAdImpressionEvent(std::string_view adNetworkTitle, std::string_view adType,
                                                 std::string_view count, std::string_view keyword,
                                                 const ImpressionData* impressionData) {
    DefaultEvents::TrackAdImpression({adNetworkTitle, adType, keyword, AdServices::shown->total_shown, count},
                                     impressionData);
}

void VemraPulseAdTracker::TrackAdRevenueEvent(std::string_view adNetworkTitle, std::string_view adType,
                                              std::string_view count, std::string_view keyword,
                                              const ImpressionData& impressionData) {
    DefaultEvents::TrackAdRevenue({adNetworkTitle, adType, keyword, AdServices::shown->total_shown, count},
                                  impressionData);
}

// --- Frame rate

void FPSTrackerListener::Init() {
    const auto listener = std::make_shared<FPSTrackerListener>();
    // The rule can only be read after the wrapper's start. Until then the list of times is empty,
    // so `CanSendEvent` returns false and no frame rate is sent.
    if (VemraPulseWrapper::IsInitialized())
        listener->ReadRule();
    else
        VemraPulseWrapper::OnInitialized->Add([listener] { listener->ReadRule(); });
    FPSTrackerController::SetFpsTracker(listener);
}

void FPSTrackerListener::ReadRule() {
    // If the rule or its "tracked_on" is missing, there are no times and nothing is sent. Parts
    // that aren't numbers are skipped.
    const EventConfig* rule = VemraPulseWrapper::GetConfigForEvent(DefaultEvents::EVENT_NAME_FPS);
    const std::string seconds = rule ? rule->GetString("tracked_on").value_or("") : "";
    for (const std::string_view part : Text::Split(seconds, ';'))
        if (const std::optional<int> second = Culture::Invariant().ReadInt(part)) tracked_on.push_back(*second);
}

void FPSTrackerListener::Track(int second, int totalFps, int minuteFps) {
    // `CanSendEvent` must be checked first, since it keeps the index inside the list. A call uses
    // up one time at most: with "60;300;600", a first call at 320 seconds is sent for 60, and a
    // call at 380 is sent for 300.
    if (!CanSendEvent() || second < tracked_on[currently_tracked_index]) return;
    currently_tracked_index++;
    DefaultEvents::TrackFPS(second, totalFps, minuteFps);
}

}  // namespace Harbleck::VemraPulsePackage
