// Interface to the makers' own ad library. A phone has the real library; other machines use `LocalAdLibrary`. It is
// called on the main thread and calls its listeners on other threads.
#pragma once

#include <functional>
#include <memory>

#include "sdk/services/ads/own/AdLibrary.h"

namespace Harbleck::Ads {

class NativeAdBridge {
public:
    using AdListener = std::function<void(AdEvent event, std::string error)>;

    static NativeAdBridge& Current();
    // Must be called before the ad network starts. The library is used until the game ends.
    static void Use(std::unique_ptr<NativeAdBridge> library);
    virtual ~NativeAdBridge() = default;

    // Throws if the ad library can't start.
    virtual void Init() = 0;
    virtual void Set(AdSetting setting, const AdSettingValue& value) = 0;
    virtual void AddAdListener(AdFormat format, AdListener listener) = 0;
    virtual void SetLoggerListener(std::function<void(std::string message)> listener) = 0;
    virtual void SetConversionModelListener(std::function<void()> listener) = 0;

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
    virtual std::string GetConversionModelJson() = 0;
    virtual void Print(const std::string& tag, const std::string& message) = 0;
};

}  // namespace Harbleck::Ads
