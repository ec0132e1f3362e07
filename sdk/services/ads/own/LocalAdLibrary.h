// Replaces the phone's ad library on other machines. It shows each advert as an `AdCard`. The option `own-ads` decides
// whether loading and showing adverts succeeds. Listeners are called on a background thread. All settings are ignored
// except those for the debug mode and the caches.
#pragma once

#include <map>
#include <set>

#include "sdk/core/ads/AdCard.h"
#include "sdk/services/ads/own/NativeAdBridge.h"

namespace Harbleck::Ads {

class LocalAdLibrary : public NativeAdBridge {
public:
    void Init() override;
    void Set(AdSetting setting, const AdSettingValue& value) override { settings[setting] = value; }
    void AddAdListener(AdFormat format, AdListener listener) override { listeners.emplace(format, listener); }
    void SetLoggerListener(std::function<void(std::string)> listener) override { logger = std::move(listener); }

    void Load(AdFormat format) override;
    void Show(AdFormat format) override;
    void ShowCached(AdFormat format) override;
    void ShowPanel(bool animated, AdOffset offset) override;
    void HidePanel(bool animated) override;

    void AddFilter(const std::string& filter) override { filters.insert(filter); }
    void RemoveFilter(const std::string& filter) override { filters.erase(filter); }
    std::vector<std::string> GetFilters() override { return {filters.begin(), filters.end()}; }
    void SetTargetAdCampaign(const std::string& campaignId) override { campaign = campaignId; }
    std::string GetTargetAdCampaign() override { return campaign; }
    void Print(const std::string& tag, const std::string& message) override;

    void SetConversionModelListener(std::function<void()>) override {}
    std::string GetConversionModelJson() override { return ""; }

protected:
    void Tell(AdFormat format, AdEvent event, const std::string& error = "");

private:
    bool IsOn(AdSetting setting) const;
    // Returns whether the advert can be shown. If not, sends an error event.
    bool MayShow(AdFormat format, bool isThere);
    void Open(AdFormat format);
    std::string AdvertText(AdFormat format) const;

    std::map<AdSetting, AdSettingValue> settings;
    std::multimap<AdFormat, AdListener> listeners;
    std::function<void(std::string)> logger;
    std::set<AdFormat> loaded, cached;
    std::set<std::string> filters;
    std::string campaign;
    Ref<AdCard> panel;
};

}  // namespace Harbleck::Ads
