// Simulates the mediation service, which chooses an ad network for each advert, on machines that aren't phones. Each
// advert is an `AdCard`. The option `mediated-ads` decides whether loading and showing adverts succeeds. Listeners are
// called on a background thread.
#pragma once

#include <vector>

#include "sdk/services/ads/mediation/LevelPlay.h"

namespace Harbleck::IronSourceMediation {

class LocalLevelPlay : public LevelPlay {
public:
    void SetMetaData(const std::string& key, const std::string& value) override { told.push_back(key + "=" + value); }
    void SetGDPRConsent(bool consents) override { Note("GDPR", consents); }
    void SetCCPA(bool doNotSell) override { Note("CCPA", doNotSell); }
    void SetCOPPA(bool isChildDirected) override { Note("COPPA", isChildDirected); }
    void SetSegment(const LevelPlaySegment& segment) override;
    void Init(const std::string& appKey, std::function<void()> onInitSuccess,
              std::function<void(std::string)> onInitFailed) override;
    void ValidateIntegration() override { told.push_back("ValidateIntegration"); }
    void LaunchTestSuite() override { told.push_back("LaunchTestSuite"); }

    std::unique_ptr<LevelPlayFullScreenAd> CreateInterstitialAd(const std::string& adUnitId,
                                                                LevelPlayAdListener listener) override;
    std::unique_ptr<LevelPlayFullScreenAd> CreateRewardedAd(const std::string& adUnitId,
                                                            LevelPlayAdListener listener) override;
    std::unique_ptr<LevelPlayBannerAd> CreateBannerAd(const std::string& adUnitId,
                                                      const LevelPlayBannerAd::Config& config,
                                                      LevelPlayAdListener listener) override;

    // For tests: the calls that this object has received, in order, such as "COPPA=true" and "Init=key".
    const std::vector<std::string>& Told() const { return told; }

private:
    void Note(const std::string& key, bool value) { SetMetaData(key, value ? "true" : "false"); }

    std::vector<std::string> told;
};

}  // namespace Harbleck::IronSourceMediation
