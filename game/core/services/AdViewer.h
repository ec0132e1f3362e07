// The game's only way to adverts. There are none: what would follow an advert between scenes comes at once, and whoever
// is offered something for watching one learns that there is nothing to watch.
#pragma once

#include <functional>
#include <string_view>

class AdViewer {
public:
    // `category` and `type` say for the statistics what was offered.
    static void PlayAdRewarded(std::string_view location, std::function<void(bool)> callback, std::string_view category,
                               std::string_view type = "");
    // Always calls back, since the change of scene goes on there.
    static void PlayAdInterstitial(std::function<void()> onComplete, std::string_view fromScene,
                                   std::string_view toScene);
};
