// Connects `VemraAds` with the ad library on an Android phone, and passes the library's events on to the main thread.
// On other machines, `LocalAdLibrary` replaces that library.
#pragma once

#include "sdk/services/ads/own/NativeAdBridge.h"

namespace Harbleck::Ads {

class VemraAdsAndroid : public INativeBridge {
public:
    // Not needed on Android, where the library finds the window itself.
    void InitNativeBridge() override {}
    void InitSharedData(const std::string&) override {}
    void TrackInstall() override {}

    void Init() override { library.Init(); }
    void Set(AdSetting setting, const AdSettingValue& value) override { library.Set(setting, value); }
    void SetAdListener(AdFormat format, IAdEventListener* listener) override;
    void SetLoggerListener(ILoggerListener* listener) override;
    void SetConversionModelListener(IOnConversionModelUpdate* listener) override;

    void Load(AdFormat format) override { library.Load(format); }
    void Show(AdFormat format) override { library.Show(format); }
    void ShowCached(AdFormat format) override { library.ShowCached(format); }
    void ShowPanel(bool animated, AdOffset offset) override { library.ShowPanel(animated, offset); }
    void HidePanel(bool animated) override { library.HidePanel(animated); }

    void AddFilter(const std::string& filter) override { library.AddFilter(filter); }
    void RemoveFilter(const std::string& filter) override { library.RemoveFilter(filter); }
    std::vector<std::string> GetFilters() override { return library.GetFilters(); }
    void SetTargetAdCampaign(const std::string& campaignId) override { library.SetTargetAdCampaign(campaignId); }
    std::string GetTargetAdCampaign() override { return library.GetTargetAdCampaign(); }
    std::optional<ConversionModel> GetConversionModel() override {
        return ConversionModel::Parse(library.GetConversionModelJson());
    }
    void Print(const std::string& tag, const std::string& message) override { library.Print(tag, message); }

private:
    NativeAdBridge& library = NativeAdBridge::Current();
};

}  // namespace Harbleck::Ads
