/*
 * Translates between the core's advert states and the ad library for one format. `LoadAd` and
 * `ShowAd` change the states and send requests, and `OnAdEvent` handles the answers. `lastAdData`
 * remembers the latest request so that load results can be tracked with it. `completed` is set
 * between opening and closing, and is handed to the wrapper when the advert closes.
 */
#include "sdk/services/ads/own/AdImplementation.h"

#include "engine/system/Text.h"
#include "sdk/services/ads/own/VemraAds.h"
#include "sdk/services/ads/own/VemraAdsWrapper.h"

namespace Harbleck::Ads {

std::span<const std::string_view> AdImplementation::ServedTypes() const {
    static constexpr std::string_view VIDEOS[] = {AdData::TYPE_VIDEO, AdData::TYPE_INTERSTITIAL_VIDEO};
    if (std::ranges::count(VIDEOS, type)) return VIDEOS;
    // The span points at the member `type`, so it is valid only as long as this object. The video
    // list is static and has no such limit.
    return {&type, 1};
}

bool AdImplementation::LoadAd(AdData& ad) {
    // Only an empty advert is requested, so one that is loading or loaded isn't requested twice.
    if (ad.state != AdData::STATE_EMPTY) return false;
    lastAdData = &ad;
    wrapper.DebugLog("Load " + kind + " ad");
    // The state changes before the request, so that even an immediate answer finds the advert
    // marked as loading.
    ad.SetStartedLoading();
    VemraAds::Load(format);
    return true;
}

void AdImplementation::ShowAd(AdData& ad) {
    if (format != AdFormat::Static) wrapper.DebugLog("Show " + kind + " ad");
    // The game continues beside a panel advert, so STATE_SHOWING_AD isn't set for it.
    if (format == AdFormat::Panel) return VemraAds::ShowPanel(true);

    wrapper.state = AdService::STATE_SHOWING_AD;
    // A cached advert is used only if no normal one is loaded, and the advert's state is then left
    // as it is.
    if (ad.state != AdData::STATE_LOADED && ad.is_ad_cached) return VemraAds::ShowCached(format);
    // Showing a video uses up the stock of both video types, so both are emptied. A static advert
    // empties only the given `ad`.
    if (format == AdFormat::Static)
        ad.SetEmpty();
    else
        for (const std::string_view served : ServedTypes()) wrapper.SetAdEmpty(std::nullopt, served);
    VemraAds::Show(format);
}

// --- Events of the ad library

std::string AdImplementation::WordsFor(AdEvent event, const std::string& error) const {
    const bool isPanel = format == AdFormat::Panel;
    if (event == AdEvent::Error) return (isPanel ? "error: " : "error with message: ") + error;
    if (event == AdEvent::NoFill) return "no fill";
    if (isPanel && event == AdEvent::Opened) return "show";
    if (isPanel && event == AdEvent::Clicked) return "click";
    return Text::Lower(NameOf(event));
}

void AdImplementation::OnAdEvent(AdEvent event, const std::string& error) {
    wrapper.DebugLog("Event " + kind + " ad " + WordsFor(event, error));
    switch (event) {
        case AdEvent::Loaded:
            for (const std::string_view served : ServedTypes()) wrapper.SetAdLoaded(std::nullopt, served);
            Track(AdService::EVENT_LOADED);
            return wrapper.TrackVemrapulseAdLoadEvent(lastAdData, "");
        case AdEvent::Cached:
            for (const std::string_view served : ServedTypes()) wrapper.SetAdCached(std::nullopt, served);
            return;
        case AdEvent::NoFill:
            wrapper.SetAdEmpty(std::nullopt, type);
            return wrapper.TrackVemrapulseAdLoadEvent(lastAdData, "nofill");
        case AdEvent::Opened:
            return OnOpened();
        case AdEvent::Clicked:
            return Track(AdService::EVENT_CLICK);
        case AdEvent::Completed:
            // This only records the success. The wrapper learns of it at `Closed`, so an advert
            // that is closed early passes `false`.
            completed = true;
            return;
        case AdEvent::Closed:
            wrapper.AdCompleted(completed);
            return Track(AdService::EVENT_FINISHED);
        case AdEvent::Error:
            // A timeout concerns an advert that is being loaded, so it must not end another advert that is being shown.
            if (format != AdFormat::Panel && error.find("TIMEOUT_ERROR") == error.npos) wrapper.AdCompleted(false);
            return wrapper.TrackVemrapulseAdLoadEvent(lastAdData, error);
    }
}

void AdImplementation::OnOpened() {
    if (format != AdFormat::Panel) wrapper.AdStarted();
    // The assignment also clears the result of the previous advert, which would otherwise count
    // for this one.
    completed = format == AdFormat::Static;  // a static advert counts as watched as soon as it is open
    Track(AdService::EVENT_SHOW, wrapper.GetImpressionData(type));
}

// `location_showing` may be null if the debug console has shown the advert.
void AdImplementation::Track(std::string_view event, const std::optional<ImpressionData>& impression) {
    // The pointer refers to the caller's data and is valid only during this call. It is null for
    // events without an impression.
    wrapper.TrackEvent(event, wrapper.location_showing, type, impression ? &*impression : nullptr, true);
}

}  // namespace Harbleck::Ads
