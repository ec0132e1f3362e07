// The game's only way to adverts. The room switches them off as it starts, so what would follow an advert between
// scenes comes at once, and whoever is offered something for watching one learns that there is nothing to watch.
#pragma once

#include <functional>
#include <string_view>

#include "sdk/core/ads/AdLocation.h"

class AdViewer {
public:
    // Hears false at once if there is no advert, else the result when it is over. By then the scene may be another:
    // it holds a `Ref`, never a bare `this`.
    using OnAdCompleted = std::function<void(bool success)>;

    // `category` and `type` say for the statistics what was offered.
    static void PlayAdRewarded(Harbleck::AdLocationKeyword location, OnAdCompleted callback, std::string_view category,
                               std::string_view type = "");
    // For going on with a minigame: `category` is its scene, `value` the level.
    static void PlayAdRewardedContinueToPlay(Harbleck::AdLocationKeyword location, OnAdCompleted callback,
                                             std::string_view category, bool trackAnalytics, int value);
    // Always calls back, since the change of scene goes on there.
    static void PlayAdInterstitial(std::function<void()> onComplete, std::string_view fromScene,
                                   std::string_view toScene);

private:
    static bool TryPlay(Harbleck::AdLocationKeyword location, const OnAdCompleted& callback, std::string_view category);
};
