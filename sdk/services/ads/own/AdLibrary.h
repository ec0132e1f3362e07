// The advert formats, events and settings of our own ad library, for all platforms.
#pragma once

#include <optional>
#include <string>
#include <variant>
#include <vector>

#include "engine/system/Fields.h"
#include "sdk/core/ads/AdService.h"

namespace Harbleck {

struct ConversionLevel {
    std::string keyword, link;
    RECORD(keyword, link)
};

struct ConversionModel {
    std::string name, keyword, ad_type;
    std::vector<ConversionLevel> levels;
    RECORD(name, keyword, ad_type, levels)

    // Returns nothing if the text isn't valid JSON.
    static std::optional<ConversionModel> Parse(std::string_view json);
    std::string ToString() const;
};

}  // namespace Harbleck

namespace Harbleck::Ads {

// Static is an interstitial with a single image. Video is a rewarded video.
enum class AdFormat { Panel, Playable, Static, Video, VideoInterstitial };
inline constexpr size_t AD_FORMATS = 5;

// `NoFill` means that the ad network has no advert to show.
enum class AdEvent { Loaded, Cached, Opened, Clicked, Completed, Closed, NoFill, Error };

// The ad library's settings. `VemraAdsWrapper` sets them when the ad network starts.
// clang-format off
enum class AdSetting {
    SetDebugMode, SetCacheIdleTimeout, SetCacheFailedTimeout, SetCacheHandleTimeout, SetConnectionTimeout, SetVastUrl,
    SetCacheStaticLimit, SetCacheVideoLimit, SetCachePanelLimit, SetCachedAdsQueueLimit,
    SetAutoCacheStaticState, SetAutoCacheVideoState, SetAutoCachePanelState, SetCachedAdsQueueState,
    SetInstallTrackingUrl, SetCloseableVideo, InterstitialVideoDuration, SetSingularEnabled,
    SetCampaignCappingState, SetCreativeCappingState, SetGameCappingState,
    SetCampaignInRowCappingState, SetCreativeInRowCappingState, SetGameInRowCappingState,
    SetCampaignMaxLoadsCappingState, SetCreativeMaxLoadsCappingState, SetGameMaxLoadsCappingState,
    SetCampaignsCappedByAdType, SetCreativeCappedByAdType, SetGamesCappedByAdType,
    SetCampaignsInRowLimit, SetCreativeInRowLimit, SetGameInRowLimit,
    SetCappingPerCampaign, SetCappingPerCreative, SetCappingPerGame, SetInstalledAppTracking
};
// clang-format on
using AdSettingValue = std::variant<bool, int, std::string>;

// --- Listeners. They are called on the main thread, and must exist until the game ends.

class IAdEventListener {
public:
    virtual ~IAdEventListener() = default;
    // `error` is empty unless `event` is AdEvent::Error.
    virtual void OnAdEvent(AdEvent event, const std::string& error) = 0;
};

class ILoggerListener {
public:
    virtual ~ILoggerListener() = default;
    virtual void OnLog(const std::string& message) = 0;
};

class IOnConversionModelUpdate {
public:
    virtual ~IOnConversionModelUpdate() = default;
    virtual void OnConversionUpdate() = 0;
};

// Calls the functions of our ad library on one platform, such as Android.
class INativeBridge {
public:
    virtual ~INativeBridge() = default;

    virtual void InitNativeBridge() = 0;
    virtual void InitSharedData(const std::string& suiteName) = 0;
    virtual void Init() = 0;
    virtual void Set(AdSetting setting, const AdSettingValue& value) = 0;
    virtual void SetAdListener(AdFormat format, IAdEventListener* listener) = 0;
    virtual void SetLoggerListener(ILoggerListener* listener) = 0;
    virtual void SetConversionModelListener(IOnConversionModelUpdate* listener) = 0;

    virtual void Load(AdFormat format) = 0;
    virtual void Show(AdFormat format) = 0;
    virtual void ShowCached(AdFormat format) = 0;
    virtual void ShowPanel(bool animated, AdOffset offset) = 0;
    virtual void HidePanel(bool animated) = 0;

    virtual void AddFilter(const std::string& filter) = 0;
    virtual void RemoveFilter(const std::string& filter) = 0;
    virtual std::vector<std::string> GetFilters() = 0;
    virtual void SetTargetAdCampaign(const std::string& campaignId) = 0;
    virtual std::string GetTargetAdCampaign() = 0;
    virtual std::optional<ConversionModel> GetConversionModel() = 0;

    virtual void Print(const std::string& tag, const std::string& message) = 0;
    virtual void TrackInstall() = 0;
};

}  // namespace Harbleck::Ads
