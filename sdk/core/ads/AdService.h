// Base class of the adapters to ad networks. An adapter must be passed to `AdServices::Register` before the first scene
// is loaded.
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
    InGameAdUnit* in_game_ad_unit = nullptr;  // null for an advert that covers the game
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

    const AdLocation* location_showing = nullptr;  // location of the current or last advert
    AdData* ad_showing = nullptr;                  // the current or last advert
    bool ad_started = false, ad_completed = false;

    // --- Called by `AdServices`. Overrides of SetData, ShowAd and Update must call the base class first.
    virtual void SetData(const AppConfigAdNetwork& data);
    virtual void LogSDKVersions() {}
    virtual void OnApplicationPause(bool /*paused*/) {}
    virtual std::vector<std::string> GetVersions() const { return {}; }
    // Must set `state` to STATE_ENABLED as soon as adverts can be loaded.
    virtual void Init() {}
    // Must start to load the advert and call `ad.SetStartedLoading`, else `LoadAd` is called again in the next frame.
    // The result must be reported later, for example with `SetAdLoaded`. The return value is ignored.
    virtual bool LoadAd(AdData& /*ad*/, const AdPreferences& /*preferences*/) { return true; }
    virtual void HidePanelAd(bool /*showAnimation*/) {}
    virtual void HideBannerAd() {}
    // Returns false if the advert can't be shown. `AdServices` then tries the next one. While an advert covers the
    // game, `state` must be STATE_SHOWING_AD.
    virtual bool ShowAd(AdData& ad);
    virtual bool ShowInGameAd(AdData& ad, const AdShowParameters& parameters);
    virtual void OnAddInGameAdUnit(InGameAdUnit& /*unit*/) {}
    virtual void OnRemoveInGameAdUnit(InGameAdUnit& /*unit*/) {}
    virtual void Update();

    // --- Called by the adapter, on the main thread, for all its adverts with this key and type. No key means any key.
    using Key = std::optional<std::string_view>;
    void SetAdLoaded(Key key, std::string_view type) { Mark(key, type, &AdData::SetLoaded); }
    void SetAdCached(Key key, std::string_view type) { Mark(key, type, &AdData::SetCached); }
    // Must also be called for an advert that has been shown, so that the next one is loaded.
    void SetAdEmpty(Key key, std::string_view type) { Mark(key, type, &AdData::SetEmpty); }
    void SetAdFailedToLoad(Key key, std::string_view type) { Mark(key, type, &AdData::SetFailedToLoad); }
    void SetAdShown(Key, std::string_view /*type*/) {}
    // The state of the first matching advert, or -1 if there is none.
    int GetAdState(Key key, std::string_view type) const;

    void AdStarted() { ad_started = true; }
    // Must be called when an advert that covers the game is closed or fails. An advert that was open for longer than
    // `ad_reward_time` always counts as completed.
    void AdCompleted(bool completed);
    // For the debug console: the ad network's title, the advert's type, and whether it was completed.
    inline static PerRun<Event<std::string_view, std::string_view, bool>> OnAdCompleted;
    // Must be called when an advert is opened, tapped or closed, for example with EVENT_SHOW.
    void TrackEvent(std::string_view eventType, const AdLocation* location, std::string_view adType,
                    const ImpressionData* impressionData, bool trackToThirdParties);
    // `loadFailReason` is empty if the advert was loaded. Does nothing if `ad` is null.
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
