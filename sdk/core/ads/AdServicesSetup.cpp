// Creates the ad services, locations and adverts that the configuration describes. If the debug console reads the
// configuration again, the new adverts are added to the existing ones.
#include <set>

#include "engine/system/Text.h"
#include "sdk/core/VemraLogger.h"
#include "sdk/core/ads/AdServices.h"
#include "sdk/core/ads/TestAds.h"
#include "sdk/core/config/AppConfig.h"
#include "sdk/core/config/PrivacySettings.h"

namespace Harbleck {
namespace {

// An unknown id gives null, which the callers take to mean that the ad network isn't available. If
// several services have the same id, the first in the list is used.
std::shared_ptr<AdService> FindService(const AdServices::List<AdService>& services, int id) {
    const auto found = std::ranges::find(services, id, &AdService::service_id);
    return found == services.end() ? nullptr : *found;
}

void Bind(const std::shared_ptr<AdData>& ad, AdService& service) {
    ad->SetAdService(service);
    service.ads.push_back(ad);
}

// Follows the chain of nested exceptions, outermost first. `rethrow_if_nested` returns without
// throwing when nothing is nested, and that ends the recursion.
void LogInnerErrors(const std::exception& error) {
    try {
        std::rethrow_if_nested(error);
    } catch (const std::exception& inner) {
        VemraLogger::Log(std::string("Inner Exception: ") + inner.what());
        LogInnerErrors(inner);
    }
}

}  // namespace

// The move comes last, because it leaves `adapter` empty. Registering doesn't start the service:
// `ReadNetwork` does that once the configuration names its id.
void AdServices::Register(std::shared_ptr<AdService> adapter) {
    Introduce(adapter);
    core->unintialized_ad_services.push_back(std::move(adapter));
}

// The handlers hold their own `shared_ptr`, so the adapter lives at least as long as they do. Call
// this once for each adapter, since a second call would add a second pair of handlers.
void AdServices::Introduce(const std::shared_ptr<AdService>& adapter) {
    adapter->LogSDKVersions();
    OnAddInGameAdUnit->Add([adapter](InGameAdUnit& unit) { adapter->OnAddInGameAdUnit(unit); });
    OnRemoveInGameAdUnit->Add([adapter](InGameAdUnit& unit) { adapter->OnRemoveInGameAdUnit(unit); });
}

// Called by `Update` when `MayReadAppConfig` agrees. It ends in STATE_DISABLED or STATE_ENABLED,
// and in neither of them is the configuration read again until the state is set back to loading.
void AdServices::ReadAppConfig() {
    // Set before the early return, so it is also true when the configuration turns adverts off.
    core->ad_services_initialized = true;
    const PrivacySettings::Values& privacy = PrivacySettings::Current();
    VemraLogger::LogFormat(LogKind::Log, "Initializing AdServices with age over {0}, age {1}, data {2}",
                           {Text::Of(privacy.age_over_kids_protection_limit), std::to_string(privacy.user_age),
                            Text::Of(privacy.consent_to_collect_data)});
    const std::shared_ptr<AppConfigData> config = AppConfig::Data();
    if (!config->settings.ads_enabled) return SetState(STATE_DISABLED);

    // Each map entry points into `config` and shares its ownership, which keeps the vector alive
    // without copying it. `SelectLocations` therefore erases from the configuration's own list.
    for (AppConfigAdPriorities& entry : config->settings.ad_priorities)
        core->ad_priorities[entry.type] = {config, &entry.ad_networks};
    // The order matters: `BindAds` needs the running services from `ReadNetwork` and the adverts
    // from `ReadLocations`.
    for (const AppConfigAdNetwork& network : config->ad_networks) ReadNetwork(network);
    ReadLocations();
    BindAds();
    // Replaces the timeout outright, whereas `ResetForcedAdTimeout` can only raise it. With a
    // first delay of 30, forced adverts are refused until `Update` has counted the 30 down to
    // below 0.
    forced_ads_timeout = config->settings.first_ad_delay;
    next_ad_delay = config->settings.next_ad_delay;

    if (core->unique_ads.empty()) SetState(STATE_DISABLED);
    // Also stops here if the state was set to disabled while the networks were being set up, so
    // that it isn't enabled again.
    if (State() == STATE_DISABLED) return;
    VemraLogger::Log("AdServices.ReadAppConfig 3");
    SetState(STATE_ENABLED);
}

void AdServices::ReadNetwork(const AppConfigAdNetwork& network) {
    if (!network.settings.enabled) return;
    if (PrivacySettings::Current().age_over_kids_protection_limit && !network.settings.allow_no_comp) return;
    // A service that already runs only gets the new settings. It must not be initialised or listed
    // a second time.
    const std::shared_ptr<AdService> running = FindService(core->ad_services, network.ad_network_id);
    const std::shared_ptr<AdService> service =
        running ? running : FindService(core->unintialized_ad_services, network.ad_network_id);
    if (!service) return;

    try {
        service->SetData(network);
        service->SetAdImpressionRate(GetAdImpressionRate(AppConfig::Info().country, network.ad_network_id));
        if (running) return;
        // Listed only after `Init` has succeeded. If it throws, `BindAds` finds no running service
        // and drops this network's adverts, while the other networks carry on.
        service->Init();
        core->ad_services.push_back(service);
    } catch (const std::exception& error) {
        VemraLogger::Log("Failed to add ad service ID: " + network.title + " with error: " + error.what());
        LogInnerErrors(error);
    }
}

void AdServices::ReadLocations() {
    // Locations with the same network, key and type share one advert, so it is loaded once for all
    // of them. Two such entries give two `AdLocation`s but one `AdData`.
    const auto sharedAd = [](const AppConfigAd& entry) {
        for (const auto& ad : core->unique_ads)
            if (ad->ad_network_id == entry.ad_network_id && ad->key == entry.key && ad->type == entry.type) return ad;
        return core->unique_ads.emplace_back(
            std::make_shared<AdData>(entry.ad_network_id, entry.key, entry.key_no_comp, entry.type, nullptr));
    };
    for (const AppConfigLocation& place : AppConfig::Ads()) {
        for (const AppConfigAd& entry : place.ad) {
            if (!entry.enabled) continue;
            // The reference refers to the object on the heap, not to the vector's element, so it
            // stays valid when the vector grows.
            AdLocation& location = *core->ad_locations.emplace_back(std::make_shared<AdLocation>(place.keyword));
            location.location_id = place.location_id;
            location.campaign_id = entry.campaign_id;
            location.ad_id = entry.ad_id;
            location.fill_rate = entry.fill_rate;
            location.priority = entry.priority;
            location.ad = sharedAd(entry);
            location.ad->UpdateAdLocation(location);
        }
    }
}

// Connects each advert with its ad network. Drops the adverts whose network isn't available, and the entries of
// `ad_locations` that refer to them.
void AdServices::BindAds() {
    // The old list is moved out first, so that the loop can refill `unique_ads` while it walks
    // through the old one.
    for (const auto& ad : std::exchange(core->unique_ads, {})) {
        const auto service = FindService(core->ad_services, ad->ad_network_id);
        if (!service) continue;
        Bind(ad, *service);
        core->unique_ads.push_back(ad);
    }
    // The locations still own the dropped adverts, so their missing service can be tested here.
    std::erase_if(core->ad_locations, [](const auto& location) { return !location->ad->ad_service; });
}

void AdServices::SetupTestAds() {
    if (!TestAdsController::Instance())
        return VemraLogger::LogError("AdServices.SetupTestAds: there is no TestAdsController");
    const auto testAds = std::make_shared<TestAdsWrapper>();
    testAds->title = "Test ads";
    Introduce(testAds);
    testAds->Init();
    core->ad_services.push_back(testAds);

    // Emptied first, so that `ReadLocations` creates new adverts instead of finding the old ones.
    // The old adverts live on through their locations.
    core->unique_ads.clear();
    ReadLocations();
    std::set<std::string> types;
    // `insert` reports false for a type it has already seen, so the first advert of each type
    // stays. The others keep their locations but are no longer in the list that `Update` loads.
    std::erase_if(core->unique_ads, [&](const auto& ad) { return !types.insert(ad->type).second; });
    // The test network is the last of these services, so each advert ends up with it.
    for (const auto& ad : core->unique_ads)
        for (const auto& service : core->ad_services) Bind(ad, *service);
}

// A rate that names the country wins over one for "all", whatever their order. With "all" first
// and "de;at" second, "AT" gets the second rate and "FR" the first. Without either, the result is
// empty.
std::optional<AppConfigAdImpressionRate> AdServices::GetAdImpressionRate(std::string_view country, int adServiceId) {
    std::optional<AppConfigAdImpressionRate> forAll;
    for (const auto& network : AppConfig::Settings().ad_rates_by_ad_network) {
        if (network.ad_service_id != adServiceId) continue;
        for (const AppConfigAdImpressionRate& rate : network.rates_by_country) {
            const std::string countries = Text::Lower(rate.country);
            if (!countries.empty() && Text::Lists(countries, ';', Text::Lower(country))) return rate;
            if (!forAll && countries == "all") forAll = rate;
        }
    }
    return forAll;
}

}  // namespace Harbleck
