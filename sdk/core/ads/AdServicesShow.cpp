// Decides whether an advert may be shown at a location, and which one.
#include "engine/system/Text.h"
#include "sdk/core/VemraLogger.h"
#include "sdk/core/ads/AdServices.h"
#include "sdk/core/analytics/VemraPulse.h"
#include "sdk/core/config/AppConfig.h"
#include "sdk/core/config/PrivacySettings.h"
#include "sdk/debug/console/DebugErrorText.h"

namespace Harbleck {

// One switch covers three types and the other covers TYPE_VIDEO. Types not named here, such as
// panels, are never switched off by this function.
static bool IsSwitchedOff(std::string_view type) {
    if (type == AdData::TYPE_INTERSTITIAL || type == AdData::TYPE_INTERSTITIAL_VIDEO || type == AdData::TYPE_STATIC)
        return !AppConfig::Settings().interstitial_ads_enabled;
    return type == AdData::TYPE_VIDEO && !AppConfig::Settings().rewarded_ads_enabled;
}

bool AdServices::CanShowAd(AdLocationKeyword location, bool /*skipNoFill*/) {
    const std::string_view keyword = location.getKeyword();
    // STATE_SHOWING_AD is refused too, so a second advert can't start over one that is still
    // running.
    if (State() != STATE_ENABLED) return false;
    // Only forced locations wait for the pause between adverts; the others ignore the timeout.
    if (AdLocation::IsLocationForced(keyword) && !CanShowForcedAd(keyword)) return false;
    if (AppConfig::BundleIdPostfix() == AppConfig::BUNDLE_ID_POSTFIX_FULL && !AdLocation::IsLocationSoft(keyword))
        return false;
    for (const auto& each : core->ad_locations)
        if (each->keyword == location && each->ad->IsReady() && !IsSwitchedOff(each->ad->type)) return true;
    // Reached when no usable advert was found, which is normal while adverts are loading. The
    // check reports only the case where the configuration is the cause.
    CheckIfLocationIsCorrect(keyword);
    return false;
}

// False for any location that isn't forced, so ask `CanShowAd` about those. The comparison is
// strict: after a reset to 90, a timeout that has come down to exactly 0 still refuses.
bool AdServices::CanShowForcedAd(std::string_view keyword) {
    return AdLocation::IsLocationForced(keyword) && *forced_ads_timeout < 0;
}

// Until there is configuration data, the answer is yes unless the ad system is disabled.
bool AdServices::RewardedAdsEnabled() {
    return State() != STATE_DISABLED && (!AppConfig::HasData() || AppConfig::Settings().rewarded_ads_enabled);
}

bool AdServices::ShowAd(AdLocationKeyword location, OnAdFinished onAdFinishedCallback,
                        const AdShowParameters& parameters) {
    // Call the previous advert's callback if it is still pending, since the new advert's callback will replace it.
    if (State() == STATE_ENABLED) InvokeAdFinishedCallback();
    // Checked after the pending callback has run, because that callback may change the state or
    // start an advert itself. When this function returns false, the new callback is dropped
    // without being called.
    if (!CanShowAd(location)) return false;
    for (const AdLocation* candidate : SelectLocations(location)) {
        if (!TryShow(*candidate, parameters)) continue;
        // An advert inside the scene leaves the state alone, so the game isn't muted and other
        // adverts can still start.
        if (parameters.in_game_ad_unit) return true;

        // The service, callback and timer must be in place before `SetState`, which notifies
        // listeners at once. Without an active service, `WatchAdvert` would end the advert in the
        // next update.
        core->active_service = candidate->ad->ad_service;
        core->onAdFinishedCallback = std::move(onAdFinishedCallback);
        core->adShowingStateTimer = LONGEST_ADVERT;
        const PrivacySettings::Values& privacy = PrivacySettings::Current();
        VemraLogger::LogFormat(
            LogKind::Log, "AdServices.ShowAd, service: {0}, no_comp: {1}, data: {2}",
            {std::to_string(core->active_service->service_id), Text::Of(privacy.age_over_kids_protection_limit),
             Text::Of(privacy.consent_to_collect_data)});
        SetState(STATE_SHOWING_AD);
        return true;
    }
    return false;
}

// An exception counts as a refusal, so `ShowAd` goes on to the next candidate.
bool AdServices::TryShow(const AdLocation& candidate, const AdShowParameters& parameters) {
    AdData& ad = *candidate.ad;
    // Several locations can share this advert, so it is told which one it is being shown for.
    ad.UpdateAdLocation(candidate);
    try {
        return parameters.in_game_ad_unit ? ad.ad_service->ShowInGameAd(ad, parameters) : ad.ad_service->ShowAd(ad);
    } catch (const std::exception& error) {
        VemraLogger::Log("Failed to show ad from ad service ID: " + ad.ad_service->title +
                         " with error: " + error.what());
        return false;
    }
}

// Suppose networks 7, 5 and 9 have priorities 2, 1 and 1. Sorting gives 5, 9, 7. If the preferred
// list is 9, 5, then 9 is swapped to the front, giving 9, 5, 7, and the list shrinks to 5. Once
// the list is empty, the priorities alone decide.
std::vector<AdLocation*> AdServices::SelectLocations(AdLocationKeyword keyword) {
    std::vector<AdLocation*> candidates;
    for (const auto& each : core->ad_locations)
        if (each->keyword == keyword && each->ad->IsReady()) candidates.push_back(each.get());
    if (candidates.size() < 2) return candidates;
    // Lower numbers come first, and equal ones keep the order of the configuration.
    std::ranges::stable_sort(candidates, {}, &AdLocation::priority);

    const auto list = core->ad_priorities.find(candidates.front()->ad->type);
    if (list == core->ad_priorities.end()) return candidates;
    std::vector<int>& networks = *list->second;
    for (auto network = networks.begin(); network != networks.end(); ++network) {
        const auto preferred =
            std::ranges::find(candidates, *network, [](const AdLocation* each) { return each->ad->ad_network_id; });
        // A network without a ready advert stays in the list for a later call.
        if (preferred == candidates.end()) continue;
        std::iter_swap(candidates.begin(), preferred);
        networks.erase(network);  // so that the next call uses the next network in the list
        // `erase` has invalidated `network`, so the loop must not continue.
        break;
    }
    return candidates;
}

void AdServices::CheckIfLocationIsCorrect(std::string_view keyword) {
    const auto place = std::ranges::find(AppConfig::Ads(), keyword, &AppConfigLocation::keyword);
    // An unknown location is ignored, and one enabled entry is enough to pass. A location with an
    // empty list of adverts is reported, because `any_of` is false for an empty range.
    if (place == AppConfig::Ads().end() || std::ranges::any_of(place->ad, &AppConfigAd::enabled)) return;
    DisplayError(keyword);
    VemraPulseListener::TrackAdMisconfiguration(keyword, place->ad);
}

void AdServices::DisplayError(std::string_view keyword) {
    VemraLogger::LogError("App config does not contain any enabled ads for '" + std::string(keyword) + "' keyword");
    Utils::Debug::DebugErrorText::Show("Ad Services Error. Check Console!");
}

// Asks each running service, whether or not it is the one that shows the panel.
void AdServices::HidePanelAd(bool showAnimation) {
    for (const auto& service : core->ad_services) service->HidePanelAd(showAnimation);
}

void AdServices::HideBannerAd() {
    for (const auto& service : core->ad_services) service->HideBannerAd();
}

}  // namespace Harbleck
