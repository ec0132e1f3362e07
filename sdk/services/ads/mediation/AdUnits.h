// The three kinds of adverts that the mediation network serves. Each one requests its adverts from the network's
// client, and converts the client's events to the states, results and statistics that the SDK's core expects.
#pragma once

#include "engine/scene/Sequence.h"
#include "sdk/core/ads/AdService.h"
#include "sdk/services/ads/mediation/LevelPlay.h"

namespace Harbleck::IronSourceMediation {

void DebugLog(const std::string& message);
ImpressionData ToBaseImpressionData(const LevelPlayImpressionData& data);

// One kind of advert. The object exists until the game ends, so callbacks may refer to it.
class AdImplementation {
public:
    // Each shown advert is tracked once: with its impression data if that arrives within this time after the display,
    // otherwise without it.
    static constexpr int IMPRESSION_WAIT_TIME_MS = 1000;

    AdImplementation(AdService& adService, std::string adUnitId, std::string_view adType)
        : adService(adService), adUnitId(std::move(adUnitId)), adType(adType) {}
    AdImplementation(const AdImplementation&) = delete;
    virtual ~AdImplementation() = default;

    virtual bool LoadAd(AdData& ad, const AdPreferences& preferences) = 0;
    virtual bool ShowAd(AdData& ad) = 0;

protected:
    // Returns a listener for the ad network's events. It calls `OnEvent` on the main thread.
    LevelPlayAdListener Listener();
    virtual void OnEvent(LevelPlayAdEvent event, const LevelPlayAdInfo& info) = 0;
    Sequence AwaitImpression();
    void Track(std::string_view event, const std::optional<ImpressionData>& impression);

    AdService& adService;
    const std::string adUnitId;
    const std::string_view adType;
    std::optional<ImpressionData> impressionData;
    bool canTrackImpressionEvent = false;

private:
    void OnImpressionReadyEvent(const LevelPlayImpressionData& data);
    void TryTrackEvent(const std::optional<ImpressionData>& impression);
};

// An interstitial or rewarded advert. A rewarded advert counts as completed only after the event `OnAdRewarded`.
class FullScreenAd : public AdImplementation {
public:
    // `adType` is "interstitial" or "video".
    FullScreenAd(AdService& adService, std::string adUnitId, std::string_view adType);

    bool LoadAd(AdData& ad, const AdPreferences& preferences) override;
    bool ShowAd(AdData& ad) override;

private:
    void OnEvent(LevelPlayAdEvent event, const LevelPlayAdInfo& info) override;
    void LogEvent(LevelPlayAdEvent event, const LevelPlayAdInfo& info) const;

    const bool isRewarded = adType == AdData::TYPE_VIDEO;
    std::unique_ptr<LevelPlayFullScreenAd> adUnit;
    const AdData* lastLoadData = nullptr;
    bool completed = false;
};

class BannerAd : public AdImplementation {
public:
    BannerAd(AdService& adService, std::string adUnitId)
        : AdImplementation(adService, std::move(adUnitId), AdData::TYPE_BANNER) {}

    bool LoadAd(AdData& ad, const AdPreferences& preferences) override;
    // Always returns false: the game continues beside a banner, so `AdServices` must not wait for the banner's end.
    bool ShowAd(AdData& ad) override;
    void Hide();

private:
    static LevelPlayBannerAd::Config BuildBannerAdConfig(const AdData& ad, const AdPreferences& preferences);
    void OnEvent(LevelPlayAdEvent event, const LevelPlayAdInfo& info) override;

    std::unique_ptr<LevelPlayBannerAd> adUnit;  // created anew for each load; null before the first one
};

}  // namespace Harbleck::IronSourceMediation
