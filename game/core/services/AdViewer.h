// Shows adverts for the game. The rooms switch adverts off, so whatever should follow an advert between scenes happens
// immediately, and offers for watching an advert report that none is available.
#pragma once

#include <functional>
#include <string_view>

#include "sdk/core/ads/AdLocation.h"

class AdViewer {
public:
    // Called with false immediately if there is no advert, otherwise with the result at its end. The scene may have
    // changed by then, so capture a `Ref` instead of `this`.
    using OnAdCompleted = std::function<void(bool success)>;

    // `category` and `type` describe the offer in the statistics.
    static void PlayAdRewarded(Harbleck::AdLocationKeyword location, OnAdCompleted callback, std::string_view category,
                               std::string_view type = "");
    // For continuing a minigame: `category` is its scene, `value` its level.
    static void PlayAdRewardedContinueToPlay(Harbleck::AdLocationKeyword location, OnAdCompleted callback,
                                             std::string_view category, bool trackAnalytics, int value);
    // Always calls the function, since the change of scene continues there.
    static void PlayAdInterstitial(std::function<void()> onComplete, std::string_view fromScene,
                                   std::string_view toScene);

private:
    static bool TryPlay(Harbleck::AdLocationKeyword location, const OnAdCompleted& callback, std::string_view category);
};
