// The adapter to the mediation network, behind which other networks bid for each advert. It tells the client who the
// player is, starts it, and from then on hands each request of the core to the unit that it is for. Without an app key,
// or if the client fails to start, it stays disabled for the run.
#pragma once

#include "sdk/services/ads/mediation/AdUnits.h"

namespace Harbleck {

class IronSourceWrapper : public AdService {
public:
    // Before the first scene.
    static void RegisterAdService();
    // None in a build that has left that out.
    static IronSourceWrapper* Instance();

    IronSourceWrapper() : AdService(SERVICE_IRONSOURCE) {}

    void SetData(const AppConfigAdNetwork& network) override;
    void Init() override;
    bool LoadAd(AdData& ad, const AdPreferences& preferences) override;
    bool ShowAd(AdData& ad) override;
    void HideBannerAd() override;

    // Call both before the client starts: it ignores later changes.
    static void SetPrivacyMetaData();
    static void UpdateUserSegment();

private:
    void SdkInitializationCompletedEvent();
    IronSourceMediation::AdImplementation* UnitOf(const AdData& ad) const;

    std::string appKey, interstitalAdUnitKey, rewardedAdUnitKey;
    // None until the client has started.
    std::unique_ptr<IronSourceMediation::FullScreenAd> interstitialAd, rewardedVideoAd;
    std::unique_ptr<IronSourceMediation::BannerAd> bannerAd;
};

}  // namespace Harbleck
