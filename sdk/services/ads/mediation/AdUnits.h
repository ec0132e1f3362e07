// The three kinds of adverts that the mediation network serves. Each asks the client for its own, and turns what the
// client says of it into the states, results and statistics that the core expects.
#pragma once

#include "engine/scene/Sequence.h"
#include "sdk/core/ads/AdService.h"
#include "sdk/services/ads/mediation/LevelPlay.h"

namespace Harbleck::IronSourceMediation {

void DebugLog(const std::string& message);
ImpressionData ToBaseImpressionData(const LevelPlayImpressionData& data);

// A unit stays for the whole run.
class AdImplementation {
public:
    // A show is tracked once: with its impression data if these come within so long after the display, else without.
    static constexpr int IMPRESSION_WAIT_TIME_MS = 1000;

    AdImplementation(AdService& adService, std::string adUnitId, std::string_view adType)
        : adService(adService), adUnitId(std::move(adUnitId)), adType(adType) {}
    AdImplementation(const AdImplementation&) = delete;
    virtual ~AdImplementation() = default;

    virtual bool LoadAd(AdData& ad, const AdPreferences& preferences) = 0;
    virtual bool ShowAd(AdData& ad) = 0;

protected:
    // Carries all that the client says over to the main thread.
    LevelPlayAdListener Listener();
    virtual void OnEvent(LevelPlayAdEvent event, const LevelPlayAdInfo& info) = 0;
    Sequence AwaitImpression();
    void Track(std::string_view event, const std::optional<ImpressionData>& impression);

    AdService& adService;
    const std::string adUnitId;
    const std::string_view adType;
    std::optional<ImpressionData> impressionData;  // the last that came, however late
    bool canTrackImpressionEvent = false;

private:
    void OnImpressionReadyEvent(const LevelPlayImpressionData& data);
    void TryTrackEvent(const std::optional<ImpressionData>& impression);
};

// An interstitial counts however it is closed; a rewarded advert only if the client has granted the reward.
class FullScreenAd : public AdImplementation {
public:
    // Of the type "interstitial" or "video".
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
    // Always false: the game goes on beside a banner, so the core must not wait for its end.
    bool ShowAd(AdData& ad) override;
    void Hide();

private:
    static LevelPlayBannerAd::Config BuildBannerAdConfig(const AdData& ad, const AdPreferences& preferences);
    void OnEvent(LevelPlayAdEvent event, const LevelPlayAdInfo& info) override;

    std::unique_ptr<LevelPlayBannerAd> adUnit;  // a new one for each load; none before the first
};

}  // namespace Harbleck::IronSourceMediation
