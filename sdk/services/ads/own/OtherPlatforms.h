// The connection to our ad library on iOS, and an empty one for platforms without adverts. This game uses neither of
// them.
#pragma once

#include <array>

#include "engine/system/PerRun.h"
#include "sdk/services/ads/own/AdLibrary.h"

namespace Harbleck::Ads {

// For platforms without an ad library.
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

// Receives the events of the ad library on iOS and passes them to the listeners.
class IOSDelegateParser {
public:
    struct Listeners {
        std::array<IAdEventListener*, AD_FORMATS> ofFormat;
        ILoggerListener* LoggerListener;
        IOnConversionModelUpdate* ConversionModelUpdateListener;
    };
    static inline PerRun<Listeners> listeners{};

    // `level` is the event's name, for example "REWARDED_VIDEO_NOFILL". May be called on any thread.
    static void DelegateEventHandler(std::string level, std::string message);

private:
    static void Dispatch(const std::string& level, const std::string& message);
};

// The connection to the ad library for iOS. This build doesn't contain that library, so most functions do nothing.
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
