// The adapter to the ad network VemraAds, in which games from the same developers advertise each other. It starts the
// ad library with the settings from the configuration, and passes each request of the SDK's core to the right advert
// format.
#pragma once

#include <array>

#include "engine/scene/Sequence.h"
#include "sdk/core/ads/AdService.h"
#include "sdk/services/ads/own/AdImplementation.h"

namespace Harbleck::Ads {

class VemraAdsWrapper : public AdService, public ILoggerListener, public IOnConversionModelUpdate {
public:
    // Must be called before the first scene.
    static void RegisterAdService();
    // Null in a build without this ad network.
    static VemraAdsWrapper* Instance();

    static inline PerRun<Event<const std::optional<ConversionModel>&>> ConversionModelUpdatedEvent{};
    // Name of the storage in which several games share the data of the ad library. Must be set before the ad network
    // starts. Not used on Android.
    static inline PerRun<std::string> shared_data_name{};

    VemraAdsWrapper() : AdService(SERVICE_VEMRAADS) {}

    void Init() override;
    bool LoadAd(AdData& ad, const AdPreferences& preferences) override;
    bool ShowAd(AdData& ad) override;
    void HidePanelAd(bool showAnimation) override;

    void OnLog(const std::string& message) override;
    void OnConversionUpdate() override;

    static void DebugLog(const std::string& message);
    // Returns the revenue from showing an advert of this type, or nothing if the configuration doesn't contain it for
    // the player's country.
    std::optional<ImpressionData> GetImpressionData(std::string_view adType) const;

private:
    static void PushSettings();
    static Sequence AddDebugConsoleTab(int attempts);
    AdImplementation* ImplementationOf(const AdData& ad);

    std::array<AdImplementation, AD_FORMATS> implementations{{
        {*this, AdFormat::Panel, AdData::TYPE_PANEL, "panel"},
        {*this, AdFormat::Playable, AdData::TYPE_PLAYABLE, "playable"},
        {*this, AdFormat::Static, AdData::TYPE_INTERSTITIAL, "interstitial"},
        {*this, AdFormat::Video, AdData::TYPE_VIDEO, "video"},
        {*this, AdFormat::VideoInterstitial, AdData::TYPE_INTERSTITIAL_VIDEO, "interstitial video"},
    }};
};

}  // namespace Harbleck::Ads
