/*
 * Turns the core's load and show requests into calls of the mediation client, and the client's
 * events back into advert states, results and statistics. The client answers on other threads, so
 * the listener first moves its callbacks to the main thread. Showing a full-screen advert arms a
 * flag that lets its impression be tracked once, either when the impression data arrives or when a
 * timer started at display runs out. A full-screen unit is reused for the whole session, while a
 * banner is rebuilt for each load.
 */
#include "sdk/services/ads/mediation/AdUnits.h"

#include "engine/system/Text.h"
#include "sdk/core/MainThreadExecutor.h"
#include "sdk/core/SDKDebug.h"

namespace Harbleck::IronSourceMediation {

using enum LevelPlayAdEvent;

static std::string PlacementOf(const AdData& ad) {
    return ad.ad_location ? std::string(ad.ad_location->keyword.getKeyword()) : "";
}

void DebugLog(const std::string& message) {
    Utils::Debug::SDKDebug::Log(Utils::Debug::SDKDebug::IronSourceMediation, "IronSource Mediation: " + message);
}

// The client's data has no currency field, so the currency is fixed here. Missing revenue becomes
// 0, which can't be told apart afterwards from an advert that earned nothing.
ImpressionData ToBaseImpressionData(const LevelPlayImpressionData& data) {
    return {.impression_id = data.AuctionId,
            .ad_placement = data.Placement,
            .ad_platform = "IronSource",
            .ad_source = data.AdNetwork,
            .ad_unit_id = data.InstanceId,
            .ad_unit_name = data.InstanceName,
            .ad_format = data.AdFormat,
            .currency = "USD",
            .value = data.Revenue.value_or(0)};
}

// --- Common to all adverts

LevelPlayAdListener AdImplementation::Listener() {
    // The callbacks copy the event and its details, because the client's thread may have left the
    // callback by the time the main thread runs the task.
    return {[this](LevelPlayAdEvent event, LevelPlayAdInfo info) {
                MainThreadExecutor::Execute([=, this] { OnEvent(event, info); });
            },
            [this](LevelPlayImpressionData data) {
                MainThreadExecutor::Execute([=, this] { OnImpressionReadyEvent(data); });
            }};
}

Sequence AdImplementation::AwaitImpression() {
    // Dividing by 1000.0 gives seconds and keeps fractions: 1000 ms becomes 1.0, and 1500 ms would
    // become 1.5 rather than 1.
    co_await (IMPRESSION_WAIT_TIME_MS / 1000.0);
    TryTrackEvent(std::nullopt);
}

void AdImplementation::OnImpressionReadyEvent(const LevelPlayImpressionData& data) {
    // Stored even if the impression has already been tracked without it, because the later click
    // and finish events use it too.
    impressionData = ToBaseImpressionData(data);
    TryTrackEvent(impressionData);
}

void AdImplementation::TryTrackEvent(const std::optional<ImpressionData>& impression) {
    // Whoever comes first clears the flag. If the data arrives 300 ms after the display, it is
    // tracked then, and the timer finds the flag cleared at 1000 ms. If it arrives after 1400 ms,
    // the timer has already tracked the advert without data.
    if (!std::exchange(canTrackImpressionEvent, false)) return;
    DebugLog("AdImplementation tracking impression event for " + std::string(adType) +
             ", Impression Data is null: " + Text::Of(!impression));
    Track(AdService::EVENT_SHOW, impression);
}

void AdImplementation::Track(std::string_view event, const std::optional<ImpressionData>& impression) {
    // The pointer refers to the caller's object, so it is valid only during this call. Null means
    // that there is no impression data.
    adService.TrackEvent(event, adService.location_showing, adType, impression ? &*impression : nullptr, true);
}

// --- Interstitial and rewarded

FullScreenAd::FullScreenAd(AdService& adService, std::string adUnitId, std::string_view adType)
    : AdImplementation(adService, std::move(adUnitId), adType) {
    LevelPlay& client = LevelPlay::Current();
    adUnit = isRewarded ? client.CreateRewardedAd(this->adUnitId, Listener())
                        : client.CreateInterstitialAd(this->adUnitId, Listener());
}

bool FullScreenAd::LoadAd(AdData& ad, const AdPreferences&) {
    // An advert that is still ready is reused. No request is made, so no load event follows and
    // the state must be set here.
    if (adUnit->IsAdReady()) {
        ad.SetLoaded();
        return true;
    }
    // The client's events don't say which `AdData` they belong to, so the last requested one is
    // kept for the load statistics. It must outlive the request.
    lastLoadData = &ad;
    ad.SetStartedLoading();
    adUnit->LoadAd();
    return true;
}

bool FullScreenAd::ShowAd(AdData& ad) {
    // An advert that was loaded may have become unavailable since. Marking it empty lets
    // `IronSourceWrapper::LoadAd` request another, since that accepts only empty adverts.
    if (!adUnit->IsAdReady()) {
        DebugLog(std::string(isRewarded ? "Rewarded" : "Interstitial") + " ad is no longer available!");
        ad.SetEmpty();
        return false;
    }
    // Set before the client is called, so that impression data counts however early it arrives.
    canTrackImpressionEvent = true;
    adUnit->ShowAd(PlacementOf(ad));
    adService.state = AdService::STATE_SHOWING_AD;
    // An interstitial has nothing to earn and counts as completed from the start. A rewarded
    // advert starts at false, so that the reward of the previous one isn't carried over.
    completed = !isRewarded;
    return true;
}

void FullScreenAd::LogEvent(LevelPlayAdEvent event, const LevelPlayAdInfo& info) const {
    // Shortens three of the names for the log: OnAdLoaded becomes OnLoaded, while OnAdClosed stays
    // as it is, since "OnAd" is then replaced by itself.
    const bool isShortened = event == OnAdLoaded || event == OnAdLoadFailed || event == OnAdRewarded;
    DebugLog((isRewarded ? "Rewarded video Event " : "Interstitial ad event ") +
             Text::Replace(NameOf(event), "OnAd", isShortened ? "On" : "OnAd") + "\n" + info.text);
}

void FullScreenAd::OnEvent(LevelPlayAdEvent event, const LevelPlayAdInfo& info) {
    LogEvent(event, info);
    switch (event) {
        case OnAdLoaded:
            adService.SetAdLoaded(std::nullopt, adType);
            adService.TrackVemrapulseAdLoadEvent(lastLoadData, "");
            return Track(AdService::EVENT_LOADED, std::nullopt);
        case OnAdLoadFailed:
            adService.SetAdFailedToLoad(std::nullopt, adType);
            return adService.TrackVemrapulseAdLoadEvent(lastLoadData,
                                                        "failedToLoad_code_" + std::to_string(info.ErrorCode));
        case OnAdDisplayed:
            StartTask(AwaitImpression());
            return;
        // The show has ended without a result, so the core is told at once that the advert wasn't
        // completed.
        case OnAdDisplayFailed:
            adService.SetAdFailedToLoad(std::nullopt, adType);
            return adService.AdCompleted(false);
        // The reward is only noted here. It reaches the core when the advert closes.
        case OnAdRewarded:
            completed = true;
            return;
        case OnAdClicked:
            return Track(AdService::EVENT_CLICK, impressionData);
        case OnAdClosed:
            adService.AdCompleted(completed);
            Track(AdService::EVENT_FINISHED, impressionData);
            // Makes the advert loadable again, now that its result and statistics have been passed
            // on.
            return adService.SetAdEmpty(std::nullopt, adType);
        default:
            return;
    }
}

// --- Banner

LevelPlayBannerAd::Config BannerAd::BuildBannerAdConfig(const AdData& ad, const AdPreferences& preferences) {
    using Size = AdPreferences::BannerSizeOptions;
    const bool isOnTop = preferences.BannerPosition == AdPreferences::BannerPositionOptions::Top;
    LevelPlayBannerAd::Config config;
    config.placementName = PlacementOf(ad);
    // A loaded banner stays hidden until `ShowAd` is called.
    config.displayOnLoad = false;
    config.respectSafeArea = true;
    config.position = isOnTop ? LevelPlayBannerPosition::TopCenter : LevelPlayBannerPosition::BottomCenter;
    // With any other preference the size stays unset, and the choice is left to the client.
    if (preferences.BannerSize == Size::Small) config.size = LevelPlayAdSize::BANNER;
    if (preferences.BannerSize == Size::Large) config.size = LevelPlayAdSize::LARGE;
    if (preferences.BannerSize == Size::Smart) config.size = LevelPlayAdSize::ADAPTIVE;
    return config;
}

bool BannerAd::LoadAd(AdData& ad, const AdPreferences& preferences) {
    DebugLog("Load banner ad");
    // Placement, position and size are fixed when a banner is created, so a new load needs a new
    // object. The old one is destroyed first, so that two banners never exist side by side.
    if (adUnit) std::exchange(adUnit, nullptr)->DestroyAd();
    adUnit = LevelPlay::Current().CreateBannerAd(adUnitId, BuildBannerAdConfig(ad, preferences), Listener());
    adUnit->LoadAd();
    ad.SetStartedLoading();
    return true;
}

bool BannerAd::ShowAd(AdData&) {
    DebugLog("Show banner ad");
    if (adUnit) adUnit->ShowAd();
    return false;
}

void BannerAd::Hide() {
    if (!adUnit) return;
    DebugLog("Hide banner ad");
    adUnit->HideAd();
}

void BannerAd::OnEvent(LevelPlayAdEvent event, const LevelPlayAdInfo& info) {
    DebugLog("banner " + std::string(NameOf(event)) + "Event event\n" + info.text);
    if (event == OnAdLoaded) adService.SetAdLoaded(std::nullopt, adType);
    if (event == OnAdLoadFailed) adService.SetAdFailedToLoad(std::nullopt, adType);
    if (event == OnAdClicked) Track(AdService::EVENT_CLICK, impressionData);
}

}  // namespace Harbleck::IronSourceMediation
