// Interface to the client library of the mediation network, with the functions that the adapter needs. A phone has the
// real library; other machines use `LocalLevelPlay`. It is called on the main thread and calls back on other threads.
#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>

namespace Harbleck::IronSourceMediation {

// Details of an event. The error code is set only if something has failed.
struct LevelPlayAdInfo {
    std::string text;
    int ErrorCode = 0;
};

struct LevelPlayImpressionData {
    std::string AuctionId, Placement, AdNetwork, InstanceId, InstanceName, AdFormat;
    std::optional<double> Revenue;
};

// Banners never raise OnAdClosed or OnAdInfoChanged.
// clang-format off
enum class LevelPlayAdEvent {
    OnAdLoaded, OnAdLoadFailed, OnAdDisplayed, OnAdDisplayFailed, OnAdRewarded, OnAdClicked, OnAdClosed, OnAdInfoChanged,
    OnAdCollapsed, OnAdLeftApplication, OnAdExpanded  // only raised by banners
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

enum class LevelPlayAdSize { BANNER, LARGE, ADAPTIVE };  // ADAPTIVE is as wide as the screen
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
    // Sets the client that is used until the game ends. Must be called before the ad network starts.
    static void Use(std::unique_ptr<LevelPlay> client);
    virtual ~LevelPlay() = default;

    // --- Must be called before `Init`
    virtual void SetMetaData(const std::string& key, const std::string& value) = 0;
    virtual void SetGDPRConsent(bool consents) = 0;
    virtual void SetCCPA(bool doNotSell) = 0;
    virtual void SetCOPPA(bool isChildDirected) = 0;
    virtual void SetSegment(const LevelPlaySegment& segment) = 0;

    // Calls one of the two callbacks, once.
    virtual void Init(const std::string& appKey, std::function<void()> onInitSuccess,
                      std::function<void(std::string error)> onInitFailed) = 0;

    // --- For testers
    virtual void ValidateIntegration() = 0;
    virtual void LaunchTestSuite() = 0;

    // --- May only be called after `Init` has succeeded
    virtual std::unique_ptr<LevelPlayFullScreenAd> CreateInterstitialAd(const std::string& adUnitId,
                                                                        LevelPlayAdListener listener) = 0;
    virtual std::unique_ptr<LevelPlayFullScreenAd> CreateRewardedAd(const std::string& adUnitId,
                                                                    LevelPlayAdListener listener) = 0;
    virtual std::unique_ptr<LevelPlayBannerAd> CreateBannerAd(const std::string& adUnitId,
                                                              const LevelPlayBannerAd::Config& config,
                                                              LevelPlayAdListener listener) = 0;
};

}  // namespace Harbleck::IronSourceMediation
