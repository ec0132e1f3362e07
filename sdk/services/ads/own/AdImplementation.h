// One format of the makers' own network: asks the library for its adverts, and turns what the library says of them into
// the states, results and statistics that the core expects.
#pragma once

#include <span>

#include "sdk/services/ads/own/AdLibrary.h"

namespace Harbleck::Ads {

class VemraAdsWrapper;

class AdImplementation : public IAdEventListener {
public:
    AdImplementation(VemraAdsWrapper& wrapper, AdFormat format, std::string_view type, std::string kind)
        : format(format), type(type), wrapper(wrapper), kind(std::move(kind)) {}

    const AdFormat format;
    const std::string_view type;  // as the core calls it

    bool LoadAd(AdData& ad);
    void ShowAd(AdData& ad);
    void OnAdEvent(AdEvent event, const std::string& error) override;

private:
    // The types that one loaded advert serves.
    std::span<const std::string_view> ServedTypes() const;
    std::string WordsFor(AdEvent event, const std::string& error) const;
    void OnOpened();
    void Track(std::string_view event, const std::optional<ImpressionData>& impression = {});

    VemraAdsWrapper& wrapper;
    const std::string kind;  // as the log calls it
    const AdData* lastAdData = nullptr;
    bool completed = false;  // the advert that is on the screen, or was last, has earned its reward
};

}  // namespace Harbleck::Ads
