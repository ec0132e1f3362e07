// The base of an adapter to one ad network. Before the first scene it is handed to `AdServices::Register`; if the
// configuration names its id, it gets `SetData`, then `Init` once, and then is asked to load and show. It answers on
// the main thread:
//
//     ready         state = STATE_ENABLED
//     LoadAd        ad.SetStartedLoading(), later SetAdLoaded, SetAdCached, SetAdEmpty or SetAdFailedToLoad
//     ShowAd        the base first, then state = STATE_SHOWING_AD (not for a panel, which stands beside the game)
//     it opens      AdStarted(), TrackEvent(EVENT_SHOW, …)
//     it closes     AdCompleted(…), TrackEvent(EVENT_FINISHED, …), SetAdEmpty, so that the next one is loaded
//     it fails      SetAdFailedToLoad, AdCompleted(false)
#pragma once

#include <optional>
#include <vector>

#include "engine/scene/Event.h"
#include "engine/system/PerRun.h"
#include "sdk/core/ads/AdData.h"
#include "sdk/core/ads/AdLocation.h"
#include "sdk/core/ads/AdNetworks.h"
#include "sdk/core/analytics/ImpressionData.h"
#include "sdk/core/config/AppConfigData.h"

namespace Harbleck {

class InGameAdUnit;

struct AdPreferences {
    enum class BannerSizeOptions { Small, Large, Smart };
    enum class BannerPositionOptions { Top, Bottom };

    BannerSizeOptions BannerSize = BannerSizeOptions::Small;
    BannerPositionOptions BannerPosition = BannerPositionOptions::Bottom;
};

struct AdOffset {
    int x = 0, y = 0;
};

struct AdShowParameters {
    InGameAdUnit* in_game_ad_unit = nullptr;  // none for an advert over the game
};

class AdService : public AdNetworkIds {
public:
    static constexpr int STATE_DISABLED = 0, STATE_ENABLED = 1, STATE_SHOWING_AD = 2;
    static constexpr float AD_FAILED_TIMEOUT_ANDROID = 5;
    static constexpr std::string_view EVENT_INITIALIZED = "initialized", EVENT_REQUEST = "request",
                                      EVENT_LOADED = "load", EVENT_SHOW = "show", EVENT_REVENUE = "revenue",
                                      EVENT_CLICK = "click", EVENT_FINISHED = "finished";

    explicit AdService(int serviceId) : service_id(serviceId) {}
    AdService(const AdService&) = delete;
    virtual ~AdService() = default;

    const int service_id;
    int state = STATE_DISABLED;
    std::string title;
    std::vector<std::shared_ptr<AdData>> ads;
    int max_interstitial_attempts = -1, max_interstitial_video_attempts = -1, max_rewarded_video_attempts = -1;
    int max_panel_attempts = -1, max_banner_attempts = -1, max_in_game_attempts = -1;

    // Of the advert that is on the screen, or was last.
    const AdLocation* location_showing = nullptr;
    AdData* ad_showing = nullptr;
    bool ad_started = false, ad_completed = false;

    // --- What the core asks. Overrides of SetData, ShowAd and Update call these first.
    virtual void SetData(const AppConfigAdNetwork& data);
    virtual void LogSDKVersions() {}
    virtual void OnApplicationPause(bool /*paused*/) {}
    virtual std::vector<std::string> GetVersions() const { return {}; }
    virtual void Init() {}
    // In every frame for each advert that is due, until it is marked as loading.
    virtual bool LoadAd(AdData& /*ad*/, const AdPreferences& /*preferences*/) { return true; }
    virtual void HidePanelAd(bool /*showAnimation*/) {}
    virtual void HideBannerAd() {}
    // False lets the next candidate try.
    virtual bool ShowAd(AdData& ad);
    virtual bool ShowInGameAd(AdData& ad, const AdShowParameters& parameters);
    virtual void OnAddInGameAdUnit(InGameAdUnit& /*unit*/) {}
    virtual void OnRemoveInGameAdUnit(InGameAdUnit& /*unit*/) {}
    virtual void Update();

    // --- What the network has said, for all its adverts of a type; without a key, whatever theirs is.
    using Key = std::optional<std::string_view>;
    void SetAdLoaded(Key key, std::string_view type) { Mark(key, type, &AdData::SetLoaded); }
    void SetAdCached(Key key, std::string_view type) { Mark(key, type, &AdData::SetCached); }
    void SetAdEmpty(Key key, std::string_view type) { Mark(key, type, &AdData::SetEmpty); }
    void SetAdFailedToLoad(Key key, std::string_view type) { Mark(key, type, &AdData::SetFailedToLoad); }
    void SetAdShown(Key, std::string_view /*type*/) {}
    // Of the first of them, or -1.
    int GetAdState(Key key, std::string_view type) const;

    void AdStarted() { ad_started = true; }
    // An advert that was open for longer than the configuration's reward time counts, whatever the network says.
    void AdCompleted(bool completed);
    // For the console: the network's title, the advert's type, and whether it counts.
    inline static PerRun<Event<std::string_view, std::string_view, bool>> OnAdCompleted;
    void TrackEvent(std::string_view eventType, const AdLocation* location, std::string_view adType,
                    const ImpressionData* impressionData, bool trackToThirdParties);
    // Nothing without an advert: a network may speak before it was asked. A load that went well has no reason.
    void TrackVemrapulseAdLoadEvent(const AdData* ad, std::string_view loadFailReason) const;

    bool CanShowAd(const AdData&) const { return state == STATE_ENABLED; }
    void SetAdImpressionRate(std::optional<AppConfigAdImpressionRate> rate) { ad_impression_rate = std::move(rate); }
    std::optional<double> TryGetImpressionRate(std::string_view adType) const;

protected:
    static void UpdateSessionAdStats(std::string_view eventType, std::string_view adType);

private:
    void Mark(Key key, std::string_view type, void (AdData::*mark)());

    float ad_failed_timeout = AD_FAILED_TIMEOUT_ANDROID;
    DateTime ad_show_start;
    std::optional<AppConfigAdImpressionRate> ad_impression_rate;
};

}  // namespace Harbleck
