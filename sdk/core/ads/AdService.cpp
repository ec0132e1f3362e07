/*
 * Implements what the adapters to ad networks share: attempt limits, changes to the state of
 * adverts, the course of an advert on the screen, and statistics. `ShowAd` records the advert and
 * starts a countdown, which `Update` runs while `state` is STATE_SHOWING_AD. `AdCompleted` ends
 * this by setting `state` back to STATE_ENABLED and telling the listeners the result. `TrackEvent`
 * passes events on to the session's counters and to analytics.
 */
#include "sdk/core/ads/AdService.h"

#include "engine/system/Clock.h"
#include "engine/system/PerRun.h"
#include "sdk/core/TimeUtils.h"
#include "sdk/core/ads/AdCard.h"
#include "sdk/core/ads/AdServices.h"
#include "sdk/core/analytics/AnalyticsHelper.h"
#include "sdk/core/analytics/VemraPulse.h"
#include "sdk/core/config/AppConfig.h"

namespace Harbleck {
namespace {

using Rates = AppConfigAdImpressionRate;
// Pairs each type with a pointer to its member in the rates. In-game adverts have no entry, so
// `TryGetImpressionRate` returns no value for them.
constexpr std::pair<std::string_view, double Rates::*> RATES_BY_TYPE[] = {
    {AdData::TYPE_INTERSTITIAL, &Rates::interstitial},
    {AdData::TYPE_INTERSTITIAL_VIDEO, &Rates::interstitial_video},
    {AdData::TYPE_STATIC, &Rates::static_},
    {AdData::TYPE_VIDEO, &Rates::video},
    {AdData::TYPE_BANNER, &Rates::banner},
    {AdData::TYPE_MORE_APPS, &Rates::more_apps},
    {AdData::TYPE_PANEL, &Rates::panel},
    {AdData::TYPE_PLAYABLE, &Rates::playable},
};

bool IsMeant(const AdData& ad, AdService::Key key, std::string_view type) {
    return ad.type == type && (!key || ad.key == *key);
}

}  // namespace

void AdService::SetData(const AppConfigAdNetwork& data) {
    title = data.title;
    // The limits are just stored here. An advert copies its own limit in `AdData::SetMaxAttempts`,
    // so one that already has this service needs that call again to see a change.
    max_interstitial_attempts = data.settings.max_interstitial_attempts;
    max_interstitial_video_attempts = data.settings.max_interstitial_video_attempts;
    max_rewarded_video_attempts = data.settings.max_rewarded_video_attempts;
    max_panel_attempts = data.settings.max_panel_attempts;
    max_banner_attempts = data.settings.max_banner_attempts;
    max_in_game_attempts = data.settings.max_in_game_attempts;
}

// --- Loading

void AdService::Mark(Key key, std::string_view type, void (AdData::*mark)()) {
    // Doesn't stop at the first match: without a key, all adverts of the type change their state
    // together.
    for (const auto& ad : ads)
        if (IsMeant(*ad, key, type)) (*ad.*mark)();
}

int AdService::GetAdState(Key key, std::string_view type) const {
    for (const auto& ad : ads)
        if (IsMeant(*ad, key, type)) return ad->state;
    return -1;
}

// --- Showing

bool AdService::ShowAd(AdData& ad) {
    // Restarts the countdown for each advert. `state` isn't changed here; the adapter must set it
    // to STATE_SHOWING_AD, else `Update` doesn't count.
    ad_failed_timeout = AD_FAILED_TIMEOUT_ANDROID;
    ad_show_start = Clock::UtcNow();
    ad_showing = &ad;
    // Kept separately, because the advert may be shared and `UpdateAdLocation` can give it another
    // location later.
    location_showing = ad.ad_location;
    ad_completed = false;  // else a panel, which never reports a result, would get that of the previous advert
    return true;
}

bool AdService::ShowInGameAd(AdData& ad, const AdShowParameters&) {
    ShowAd(ad);
    return true;
}

// Ends an advert that doesn't appear within a few seconds. The player gets the reward, since the ad network claims to
// have shown the advert. While a real advert is visible, the game is paused, and this function isn't called.
void AdService::Update() {
    if (AdCard::CoversGame()) return;  // a simulated advert is visible
    // Time is subtracted just while an advert is showing, because `&&` otherwise skips the right
    // side. `AdCompleted` changes `state`, so the timeout doesn't fire again in the next frame.
    if (state == STATE_SHOWING_AD && (ad_failed_timeout -= TimeUtils::CappedUnscaledDeltaTime()) <= 0)
        AdCompleted(true);
}

void AdService::AdCompleted(bool completed) {
    // Compares clock times rather than adding up frames, so time during which the game was paused
    // behind the advert counts too.
    ad_completed = completed || Clock::UtcNow() - ad_show_start > AppConfig::Settings().ad_reward_time;
    state = STATE_ENABLED;
    // `state` is already STATE_ENABLED here, so listeners find the service able to show the next
    // advert. `ad_showing` isn't cleared and still names the advert that has ended.
    if (ad_showing && !title.empty()) OnAdCompleted(title, ad_showing->type, ad_completed);
}

// --- Statistics

void AdService::TrackEvent(std::string_view eventType, const AdLocation* location, std::string_view adType,
                           const ImpressionData* impressionData, bool trackToThirdParties) {
    if (adType.empty() || title.empty() || eventType.empty()) return;
    if (eventType == EVENT_REQUEST && !AppConfig::Settings().ad_requests_tracker_enabled) return;

    UpdateSessionAdStats(eventType, adType);
    if (eventType == EVENT_SHOW) AnalyticsHelper::IncreaseAdImpressionCounter();
    if (trackToThirdParties)
        AnalyticsHelper::TrackAdImpressions(title, eventType, location, adType, impressionData,
                                            AnalyticsHelper::ALL_TRACKERS);
    // Runs whatever `trackToThirdParties` says; that flag controls just the impression tracking
    // above.
    AnalyticsHelper::TrackAdRevenueEvents(title, eventType, location, adType, impressionData,
                                          AnalyticsHelper::ALL_TRACKERS);

    // Clicks and finished adverts are reported with the location's keyword, so without a location
    // the work ends here, after the counters and revenue events.
    if (!location) return;
    const std::string_view source = impressionData ? impressionData->ad_source : std::string_view();
    const std::string_view keyword = location->keyword.getKeyword();
    if (eventType == EVENT_CLICK) VemraPulseListener::TrackAdClick(title, source, adType, keyword);
    if (eventType == EVENT_FINISHED) VemraPulseListener::TrackAdFinished(title, source, adType, keyword);
}

void AdService::TrackVemrapulseAdLoadEvent(const AdData* ad, std::string_view loadFailReason) const {
    if (!ad) return;
    // Duration, success and attempts are read from the advert, so its result must be recorded
    // before this call, for example with `SetAdLoaded`. After a success, the number of attempts
    // sent is -1.
    VemraPulseListener::TrackAdLoaded(ad->LoadTimeInMS(), ad->state == AdData::STATE_LOADED, loadFailReason,
                                      ad->attempt, title, ad->type);
}

void AdService::UpdateSessionAdStats(std::string_view eventType, std::string_view adType) {
    if (eventType != EVENT_SHOW) return;
    AdServices::Counts& shown = AdServices::shown;
    if (adType == AdData::TYPE_INTERSTITIAL) shown.interstitials_shown++;
    if (adType == AdData::TYPE_INTERSTITIAL_VIDEO) shown.interstitial_videos_shown++;
    if (adType == AdData::TYPE_VIDEO) shown.rewarded_videos_shown++;
    if (adType == AdData::TYPE_PLAYABLE) shown.playables_shown++;
    if (adType == AdData::TYPE_IN_GAME) shown.in_game_ads_shown++;
    // Computed anew from three counters, without playables and in-game adverts. Two interstitials,
    // one interstitial video, three rewarded videos and four playables give 6.
    shown.total_shown = shown.interstitials_shown + shown.interstitial_videos_shown + shown.rewarded_videos_shown;
}

std::optional<double> AdService::TryGetImpressionRate(std::string_view adType) const {
    // A missing value means that no rates were set or the type isn't in the table, which callers
    // can tell apart from a rate of 0.
    for (const auto& [type, rate] : RATES_BY_TYPE)
        if (ad_impression_rate && type == adType) return *ad_impression_rate.*rate;
    return std::nullopt;
}

}  // namespace Harbleck
