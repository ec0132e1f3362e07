// Shows adverts for which the player gets a reward. This game switches adverts off, so every call reports that no
// advert is available. Adverts between scenes are always skipped.
#pragma once

#include <functional>
#include <string_view>

#include "sdk/core/ads/AdLocation.h"

class AdViewer {
public:
    // Called with the result when the advert has ended, or immediately with false if none is available. The scene may
    // have changed during the advert, so capture a `Ref` instead of `this`.
    using OnAdCompleted = std::function<void(bool success)>;

    // `category` and `type` describe the offer in the statistics.
    static void PlayAdRewarded(Harbleck::AdLocationKeyword location, OnAdCompleted callback, std::string_view category,
                               std::string_view type = "");
    // Shows an advert that lets the player continue a lost minigame. `category` is the minigame's scene, `value` its
    // level.
    static void PlayAdRewardedContinueToPlay(Harbleck::AdLocationKeyword location, OnAdCompleted callback,
                                             std::string_view category, bool trackAnalytics, int value);
    // Always calls `onComplete`, since that function loads the next scene.
    static void PlayAdInterstitial(std::function<void()> onComplete, std::string_view fromScene,
                                   std::string_view toScene);

private:
    static bool TryPlay(Harbleck::AdLocationKeyword location, const OnAdCompleted& callback, std::string_view category);
};
