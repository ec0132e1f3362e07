/*
 * Passes requests for rewarded adverts to the advert service and reports the accepted ones to the
 * statistics. Both rewarded methods go through `TryPlay`, whose result decides whether they track
 * anything.
 */
#include "game/core/services/AdViewer.h"

#include "engine/system/Preferences.h"
#include "game/core/popups/Notices.h"
#include "game/core/services/AnalyticsTracker.h"
#include "sdk/core/ads/AdServices.h"

static constexpr std::string_view FIRST_REWARDED_AD = "FirstRewardedAd";

void AdViewer::PlayAdRewarded(Harbleck::AdLocationKeyword location, OnAdCompleted callback, std::string_view category,
                              std::string_view type) {
    if (TryPlay(location, callback, category)) AnalyticsTracker::TrackAdRewarded(category, type);
}

void AdViewer::PlayAdRewardedContinueToPlay(Harbleck::AdLocationKeyword location, OnAdCompleted callback,
                                            std::string_view category, bool trackAnalytics, int value) {
    // `TryPlay` must stay on the left of `&&`: the advert has to be requested even if
    // `trackAnalytics` is false.
    if (TryPlay(location, callback, category) && trackAnalytics)
        AnalyticsTracker::TrackAdRewardedContinueToPlay(category, value);
}

void AdViewer::PlayAdInterstitial(std::function<void()> onComplete, std::string_view, std::string_view) {
    // Calling an empty `std::function` would throw, hence the test.
    if (onComplete) onComplete();
}

bool AdViewer::TryPlay(Harbleck::AdLocationKeyword location, const OnAdCompleted& callback, std::string_view category) {
    if (!Harbleck::AdServices::ShowAd(location, callback)) {
        GlobalMessage::Show();
        // The caller waits for an answer, so a refused advert must report false here.
        if (callback) callback(false);
        return false;
    }
    // Reached as soon as the service accepts the request, whatever result the callback gets later.
    if (!Preferences::Has(FIRST_REWARDED_AD)) {
        Preferences::SetInt(FIRST_REWARDED_AD, 1);
        AnalyticsTracker::TrackCustom("First Rewarded Ad", category);
    }
    return true;
}
