// One advert format of the ad network VemraAds. It requests adverts from the ad library, and converts the library's
// events to the states, results and statistics that the SDK's core expects.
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
    const std::string_view type;  // for example `AdData::TYPE_VIDEO`

    bool LoadAd(AdData& ad);
    void ShowAd(AdData& ad);
    void OnAdEvent(AdEvent event, const std::string& error) override;

private:
    // A loaded video can be shown as a rewarded video or as an interstitial. Other adverts have only one type.
    std::span<const std::string_view> ServedTypes() const;
    std::string WordsFor(AdEvent event, const std::string& error) const;
    void OnOpened();
    void Track(std::string_view event, const std::optional<ImpressionData>& impression = {});

    VemraAdsWrapper& wrapper;
    const std::string kind;  // name in log messages, such as "interstitial video"
    const AdData* lastAdData = nullptr;
    bool completed = false;  // whether the current or last advert has earned its reward
};

}  // namespace Harbleck::Ads
