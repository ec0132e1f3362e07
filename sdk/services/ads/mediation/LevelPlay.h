// The client of the mediation network, as far as the adapter speaks to it. A telephone brings its own; every other
// machine gets `LocalLevelPlay`. It is called on the main thread and answers on threads of its own.
#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>

namespace Harbleck::IronSourceMediation {

// What comes with an event; the code only with a failure.
struct LevelPlayAdInfo {
    std::string text;
    int ErrorCode = 0;
};

struct LevelPlayImpressionData {
    std::string AuctionId, Placement, AdNetwork, InstanceId, InstanceName, AdFormat;
    std::optional<double> Revenue;
};

// The last three are a banner's, which in turn is never closed or changed.
// clang-format off
enum class LevelPlayAdEvent {
    OnAdLoaded, OnAdLoadFailed, OnAdDisplayed, OnAdDisplayFailed, OnAdRewarded, OnAdClicked, OnAdClosed, OnAdInfoChanged,
    OnAdCollapsed, OnAdLeftApplication, OnAdExpanded
};
// clang-format on

struct LevelPlayAdListener {
    std::function<void(LevelPlayAdEvent, LevelPlayAdInfo)> OnEvent;
    std::function<void(LevelPlayImpressionData)> OnAdImpressionDataReady;
};

// An interstitial or a rewarded advert.
class LevelPlayFullScreenAd {
public:
    virtual ~LevelPlayFullScreenAd() = default;
    virtual bool IsAdReady() const = 0;
    virtual void LoadAd() = 0;
    virtual void ShowAd(const std::string& placementName) = 0;
};

enum class LevelPlayAdSize { BANNER, LARGE, ADAPTIVE };  // the last as wide as the screen
enum class LevelPlayBannerPosition { TopCenter, BottomCenter };

class LevelPlayBannerAd {
public:
    struct Config {
        std::string placementName;
        bool displayOnLoad = true, respectSafeArea = false;
        LevelPlayBannerPosition position = LevelPlayBannerPosition::BottomCenter;
        std::optional<LevelPlayAdSize> size;
    };

    virtual ~LevelPlayBannerAd() = default;
    virtual void LoadAd() = 0;
    virtual void ShowAd() = 0;
    virtual void HideAd() = 0;
    virtual void DestroyAd() = 0;
};

struct LevelPlaySegment {
    int64_t UserCreationDate = 0;  // Unix seconds
    std::map<std::string, std::string> custom;
};

class LevelPlay {
public:
    static LevelPlay& Current();
    // Before the network starts, for the rest of the run.
    static void Use(std::unique_ptr<LevelPlay> client);
    virtual ~LevelPlay() = default;

    // --- Before `Init`
    virtual void SetMetaData(const std::string& key, const std::string& value) = 0;
    virtual void SetGDPRConsent(bool consents) = 0;
    virtual void SetCCPA(bool doNotSell) = 0;
    virtual void SetCOPPA(bool isChildDirected) = 0;
    virtual void SetSegment(const LevelPlaySegment& segment) = 0;

    // Calls one of the two, once.
    virtual void Init(const std::string& appKey, std::function<void()> onInitSuccess,
                      std::function<void(std::string error)> onInitFailed) = 0;

    // --- For testers
    virtual void ValidateIntegration() = 0;
    virtual void LaunchTestSuite() = 0;

    // --- After it has started
    virtual std::unique_ptr<LevelPlayFullScreenAd> CreateInterstitialAd(const std::string& adUnitId,
                                                                        LevelPlayAdListener listener) = 0;
    virtual std::unique_ptr<LevelPlayFullScreenAd> CreateRewardedAd(const std::string& adUnitId,
                                                                    LevelPlayAdListener listener) = 0;
    virtual std::unique_ptr<LevelPlayBannerAd> CreateBannerAd(const std::string& adUnitId,
                                                              const LevelPlayBannerAd::Config& config,
                                                              LevelPlayAdListener listener) = 0;
};

}  // namespace Harbleck::IronSourceMediation
