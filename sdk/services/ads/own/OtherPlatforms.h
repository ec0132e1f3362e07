// The ways to the ad library that builds for other platforms take. This game creates neither.
#pragma once

#include <array>

#include "engine/system/PerRun.h"
#include "sdk/services/ads/own/AdLibrary.h"

namespace Harbleck::Ads {

// Where there is no library.
class VemraAdsDummy : public INativeBridge {
public:
    void InitNativeBridge() override {}
    void InitSharedData(const std::string&) override {}
    void Init() override {}
    void Set(AdSetting, const AdSettingValue&) override {}
    void SetAdListener(AdFormat, IAdEventListener*) override {}
    void SetLoggerListener(ILoggerListener*) override {}
    void SetConversionModelListener(IOnConversionModelUpdate*) override {}

    void Load(AdFormat) override {}
    void Show(AdFormat) override {}
    void ShowCached(AdFormat) override {}
    void ShowPanel(bool, AdOffset) override {}
    void HidePanel(bool) override {}

    void AddFilter(const std::string&) override {}
    void RemoveFilter(const std::string&) override {}
    std::vector<std::string> GetFilters() override { return {}; }
    void SetTargetAdCampaign(const std::string&) override {}
    std::string GetTargetAdCampaign() override { return ""; }
    std::optional<ConversionModel> GetConversionModel() override { return std::nullopt; }

    void Print(const std::string&, const std::string&) override {}
    void TrackInstall() override {}

    void SetConnectionSpeedLimit(int) {}
    void SetSpeedTestPacketUrl(const std::string&) {}
    void SetSpeedTestPacketSize(int) {}
};

// On iOS the library has one callback for all its events, which it tells by name: "REWARDED_VIDEO_NOFILL".
class IOSDelegateParser {
public:
    struct Listeners {
        std::array<IAdEventListener*, AD_FORMATS> ofFormat;
        ILoggerListener* LoggerListener;
        IOnConversionModelUpdate* ConversionModelUpdateListener;
    };
    static inline PerRun<Listeners> listeners{};

    // On any thread. An unknown name, or one that nobody listens to yet, is dropped.
    static void DelegateEventHandler(std::string level, std::string message);

private:
    static void Dispatch(const std::string& level, const std::string& message);
};

// The library's entry points are linked into a build for iOS only; here they are as empty as the dummy's.
class VemraAdsIOS : public VemraAdsDummy {
public:
    void SetAdListener(AdFormat format, IAdEventListener* listener) override {
        IOSDelegateParser::listeners->ofFormat[size_t(format)] = listener;
    }
    void SetLoggerListener(ILoggerListener* listener) override {
        IOSDelegateParser::listeners->LoggerListener = listener;
    }
    void SetConversionModelListener(IOnConversionModelUpdate* listener) override {
        IOSDelegateParser::listeners->ConversionModelUpdateListener = listener;
    }
    std::optional<ConversionModel> GetConversionModel() override;

private:
    static std::string GetConversionModelJson() { return ""; }
};

}  // namespace Harbleck::Ads
