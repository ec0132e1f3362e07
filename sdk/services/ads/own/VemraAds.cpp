/*
 * Forwards requests to a single bridge object and decides what happens to those that come too
 * early. Load, show and hide calls check a flag and are lost while it is unset, whereas filter and
 * campaign calls go through `WhenInitialized`, which queues them. `Init` starts the bridge, sets
 * the flag and then hands the queue to the main thread in order of arrival.
 */
#include "sdk/services/ads/own/VemraAds.h"

#include "sdk/core/MainThreadExecutor.h"
#include "sdk/core/ads/AdServices.h"
#include "sdk/services/ads/own/VemraAdsAndroid.h"

namespace Harbleck::Ads {
namespace {

struct Facade {
    std::unique_ptr<INativeBridge> vemraAds;
    bool is_initialized = false;
    std::vector<std::function<void()>> waiting;
};
PerRun<Facade> facade;

}  // namespace

INativeBridge& VemraAds::Bridge() {
    if (!facade->vemraAds) facade->vemraAds = std::make_unique<VemraAdsAndroid>();
    return *facade->vemraAds;
}

void VemraAds::Init() {
    if (facade->is_initialized) return;
    Bridge().Init();
    // Set only after the bridge has started, so if that throws, `Init` can be called again.
    facade->is_initialized = true;
    // `std::exchange` leaves an empty queue behind, so each request is handed over once. A request
    // made right after `Init` runs immediately and can thus overtake these.
    for (auto& request : std::exchange(facade->waiting, {})) MainThreadExecutor::Execute(std::move(request));
}

// --- Adverts

void VemraAds::Load(AdFormat format) {
    if (facade->is_initialized) Bridge().Load(format);
}

void VemraAds::Show(AdFormat format) {
    if (facade->is_initialized) Bridge().Show(format);
}

void VemraAds::ShowCached(AdFormat format) {
    if (facade->is_initialized) Bridge().ShowCached(format);
}

void VemraAds::ShowPanel(bool animated) {
    // The offset is read at the moment of showing, not stored earlier.
    if (facade->is_initialized) Bridge().ShowPanel(animated, AdServices::GetPanelAdOffset());
}

void VemraAds::HidePanel(bool animated) {
    if (facade->is_initialized) Bridge().HidePanel(animated);
}

// --- Filters and the campaign

void VemraAds::WhenInitialized(std::function<void()> request) {
    if (facade->is_initialized) return request();
    facade->waiting.push_back(std::move(request));
}

void VemraAds::AddFilter(std::string filter) {
    WhenInitialized([filter = std::move(filter)] { Bridge().AddFilter(filter); });
}

void VemraAds::RemoveFilter(std::string filter) {
    WhenInitialized([filter = std::move(filter)] { Bridge().RemoveFilter(filter); });
}

void VemraAds::GetFilters(std::function<void(const std::vector<std::string>&)> answer) {
    WhenInitialized([answer = std::move(answer)] { answer(Bridge().GetFilters()); });
}

void VemraAds::SetTargetAdCampaign(std::string campaignId) {
    WhenInitialized([campaignId = std::move(campaignId)] { Bridge().SetTargetAdCampaign(campaignId); });
}

void VemraAds::GetTargetAdCampaign(std::function<void(const std::string&)> answer) {
    WhenInitialized([answer = std::move(answer)] { answer(Bridge().GetTargetAdCampaign()); });
}

}  // namespace Harbleck::Ads
