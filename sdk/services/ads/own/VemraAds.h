// All calls of the ad library go through this class. Adverts that are requested before `Init` are dropped.
#pragma once

#include <functional>

#include "sdk/services/ads/own/AdLibrary.h"

namespace Harbleck::Ads {

// A purely static front for the bridge. The functions that are defined here and call `Bridge()`
// don't check whether the library has started, so listeners can be set before `Init`, as
// `VemraAdsWrapper` does with its logger. The other functions check it in the .cpp file.
class VemraAds {
public:
    // --- Initialisation
    static void InitNativeBridge() { Bridge().InitNativeBridge(); }
    static void InitSharedData(const std::string& suiteName) { Bridge().InitSharedData(suiteName); }
    // Does nothing if it was called before.
    static void Init();
    static void Set(AdSetting setting, const AdSettingValue& value) { Bridge().Set(setting, value); }
    // The caller keeps ownership of `listener`, which is passed on as a plain pointer and must
    // outlive the events.
    static void SetAdListener(AdFormat format, IAdEventListener* listener) { Bridge().SetAdListener(format, listener); }
    static void SetLoggerListener(ILoggerListener* listener) { Bridge().SetLoggerListener(listener); }
    static void SetConversionModelUpdateListener(IOnConversionModelUpdate* listener) {
        Bridge().SetConversionModelListener(listener);
    }
    static void Print(const std::string& tag, const std::string& message) { Bridge().Print(tag, message); }
    static void TrackInstall() { Bridge().TrackInstall(); }
    static std::optional<ConversionModel> GetConversionModel() { return Bridge().GetConversionModel(); }

    // --- Adverts
    static void Load(AdFormat format);
    static void Show(AdFormat format);
    static void ShowCached(AdFormat format);
    static void ShowPanel(bool animated);
    static void HidePanel(bool animated);

    // The shortcuts only fix the format. `Interstitial` stands for `AdFormat::Static`,
    // `InterstitialVideo` for `AdFormat::VideoInterstitial` and `RewardedVideo` for
    // `AdFormat::Video`.
    static void LoadInterstitial() { Load(AdFormat::Static); }
    static void ShowInterstitial() { Show(AdFormat::Static); }
    static void ShowCachedInterstitial() { ShowCached(AdFormat::Static); }
    static void LoadInterstitialVideo() { Load(AdFormat::VideoInterstitial); }
    static void ShowInterstitialVideo() { Show(AdFormat::VideoInterstitial); }
    static void ShowCachedInterstitialVideo() { ShowCached(AdFormat::VideoInterstitial); }
    static void LoadRewardedVideo() { Load(AdFormat::Video); }
    static void ShowRewardedVideo() { Show(AdFormat::Video); }
    static void ShowCachedRewardedVideo() { ShowCached(AdFormat::Video); }
    static void LoadPlayable() { Load(AdFormat::Playable); }
    static void ShowPlayable() { Show(AdFormat::Playable); }
    static void ShowCachedPlayable() { ShowCached(AdFormat::Playable); }
    static void LoadPanel() { Load(AdFormat::Panel); }

    // --- These calls take effect immediately if the library has started, otherwise one frame after its start.
    static void AddFilter(std::string filter);
    static void RemoveFilter(std::string filter);
    // `answer` may be called before this function returns or much later, so whatever it captures
    // must live that long. The list exists only during the call of `answer`, which has to copy
    // what it wants to keep.
    static void GetFilters(std::function<void(const std::vector<std::string>&)> answer);
    static void SetTargetAdCampaign(std::string campaignId);
    static void GetTargetAdCampaign(std::function<void(const std::string&)> answer);

private:
    // Creates the bridge at the first call, whichever function makes it.
    static INativeBridge& Bridge();
    // Runs `request` before returning if the library has started. Otherwise the request waits for
    // `Init`, and if that is never called, it never runs.
    static void WhenInitialized(std::function<void()> request);
};

}  // namespace Harbleck::Ads
