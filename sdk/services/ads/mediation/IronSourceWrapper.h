// The adapter to the mediation network, which lets other ad networks bid for each advert. Without an app key, or if the
// network's client can't start, the adapter stays disabled for the whole session.
#pragma once

#include "sdk/services/ads/mediation/AdUnits.h"

namespace Harbleck {

class IronSourceWrapper : public AdService {
public:
    // Must be called before the first scene.
    static void RegisterAdService();
    // Null in a build without this ad network.
    static IronSourceWrapper* Instance();

    IronSourceWrapper() : AdService(SERVICE_IRONSOURCE) {}

    void SetData(const AppConfigAdNetwork& network) override;
    void Init() override;
    bool LoadAd(AdData& ad, const AdPreferences& preferences) override;
    bool ShowAd(AdData& ad) override;
    void HideBannerAd() override;

    // `SetPrivacyMetaData` and `UpdateUserSegment` must be called before the client starts, since it ignores later
    // changes.
    static void SetPrivacyMetaData();
    static void UpdateUserSegment();

private:
    void SdkInitializationCompletedEvent();
    IronSourceMediation::AdImplementation* UnitOf(const AdData& ad) const;

    std::string appKey, interstitalAdUnitKey, rewardedAdUnitKey;
    // Null until the client has started.
    std::unique_ptr<IronSourceMediation::FullScreenAd> interstitialAd, rewardedVideoAd;
    std::unique_ptr<IronSourceMediation::BannerAd> bannerAd;
};

}  // namespace Harbleck
