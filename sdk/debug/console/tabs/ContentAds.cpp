/*
 * Shows the state of the adverts and lets a tester control them. "Ads" waits until both the
 * configuration and the ad services are ready, then creates its panels once; each panel afterwards
 * reads its shared `AdData` in every update. "Stats" rewrites its counters in the same way. The
 * buttons change the state of the ad services directly, and the next update shows the effect.
 */
#include "sdk/debug/console/tabs/ContentAds.h"

#include <array>
#include <cmath>

#include "engine/system/Culture.h"
#include "engine/system/Text.h"
#include "sdk/core/ads/AdServices.h"
#include "sdk/core/config/AppConfig.h"
#include "sdk/core/config/PrivacySettings.h"
#include "sdk/debug/console/Console.h"

namespace Harbleck::Utils::Debug::Console {

static bool AreAdsReady() {
    return AppConfig::State() == AppConfig::STATE_LOADED && AdServices::State() == AdServices::STATE_ENABLED;
}

// For example, 1.239 becomes 123.9, is rounded to 124 and written as 1.24.
static std::string AtMostTwoDecimals(double number) {
    return Culture::Current().Write(std::round(number * 100) / 100);
}

// --- "Ads"

static std::string_view WhyAdsAreNotReady() {
    // The configuration comes first; the ad services are named as the reason only if none of its
    // three states applies.
    if (AppConfig::State() == AppConfig::STATE_LOADING) return "Loading AppConfig...";
    if (AppConfig::State() == AppConfig::STATE_FAILED) return "Failed to load AppConfig.";
    if (AppConfig::State() == AppConfig::STATE_DISABLED) return "AppConfig is disabled.";
    return AdServices::State() == AdServices::STATE_DISABLED ? "Ad services are disabled." : "Loading ad services";
}

// Subscribe to the privacy answers here, because `OnCreate` is only called when the tab is opened.
void ContentAds::OnPlaced() {
    PrivacySettings::OnAnswered->Add(this, &ContentAds::UpdateInfo);
}

void ContentAds::OnUpdate() {
    if (!waitingForAppConfig) return;
    if (!AreAdsReady()) return loadingAppConfigText->SetText(WhyAdsAreNotReady());
    // Makes the steps below run only once; a second pass would add every panel again.
    waitingForAppConfig = false;
    loadingAppConfigText->Object()->Hide();
    UpdateInfo();
    GenerateAdServicesData();
}

// Runs when the adverts become ready and again whenever the privacy questions are answered.
void ContentAds::UpdateInfo() {
    const PrivacySettings::Values& privacy = PrivacySettings::Current();
    consentAgeInfo->SetText("Age over kids protection limit: " + Text::Of(privacy.age_over_kids_protection_limit) +
                            "\nConsent to collect data: " + Text::Of(privacy.consent_to_collect_data));
}

void ContentAds::GenerateAdServicesData() {
    // Panels use `ad_service` without checking it, so adverts without one must be left out here.
    for (const std::shared_ptr<AdData>& ad : AdServices::UniqueAds())
        if (ad->ad_service) Copy(panelTemplate, scroll_panel)->Init(ad);
}

// --- The panel of an advert

static std::string TitleOf(const AdData& ad) {
    // A negative maximum means that there is no limit.
    const bool isUnlimited = ad.max_attempts < 0;
    const std::string most = isUnlimited ? "unlimited" : std::to_string(ad.max_attempts);
    // With a maximum of 3, attempt 1 leaves 2 loads. A negative attempt counts as 0, so no more
    // than the maximum is shown.
    const std::string left = isUnlimited ? "unlimited" : std::to_string(ad.max_attempts - std::max(ad.attempt, 0));
    std::string next = "0.00s";
    // Only an empty advert waits for a load; in the other states the time stays at "0.00s".
    if (ad.state == AdData::STATE_EMPTY)
        next = ad.CanLoadAd() ? AtMostTwoDecimals(ad.preload_timeout) + "s" : "next session";
    return ad.ad_service->title + ", type: " + ad.type + ", max load attempts: " + most + ", loads left: " + left +
           ", next load: " + next + ".";
}

void AdServiceData::Init(std::shared_ptr<AdData> ad) {
    ad_data = std::move(ad);
    // Written visits tap this button by its name, such as "IronSource video".
    ad_state_button_image->Object()->SetName(ad_data->ad_service->title + " " + ad_data->type);
    // Fills in the texts now, so that the new panel doesn't first show those of the template.
    OnUpdate();
}

void AdServiceData::OnUpdate() {
    // Indexed by the advert's state, so the order must match the values of the `AdData` states.
    static constexpr std::pair<const char*, Color> STATES[] = {
        {"Empty", WHITE}, {"Loading", YELLOW}, {"Loaded", GREEN}};
    // A panel has no advert until `Init` is called.
    if (!ad_data) return;
    title_text->SetText(TitleOf(*ad_data));
    ad_state_button_text->SetText(STATES[ad_data->state].first);
    ad_state_button_image->SetColor(STATES[ad_data->state].second);
    const bool isEnabled = ad_data->ad_service->state == AdService::STATE_ENABLED;
    disable_button_text->SetText(isEnabled ? "Disable" : "Enable");
    disable_button_image->SetColor(isEnabled ? WHITE : RED);
}

void AdServiceData::ShowAd() {
    AdService& network = *ad_data->ad_service;
    // The service is asked to show only a loaded advert. Active service and location change only
    // if it reports success, so a failed attempt leaves both as they were.
    if (ad_data->state != AdData::STATE_LOADED || !network.ShowAd(*ad_data)) return;
    AdServices::SetActiveService(network);
    network.location_showing = ad_data->ad_location;
}

// Changes the service, not just this advert, so all panels that share the service switch together.
// Any state other than enabled becomes enabled.
void AdServiceData::TogleAdService() {
    int& state = ad_data->ad_service->state;
    state = state == AdService::STATE_ENABLED ? AdService::STATE_DISABLED : AdService::STATE_ENABLED;
}

// --- "Stats"

static constexpr std::array COUNTERS = {"Forced Ads Timeout: ", "Interstitials Shown: ", "Interstitial Videos Shown: ",
                                        "Rewarded Videos Shown: ", "Total Ads Shown: "};

static std::string ForcedAdsTimeout() {
    // Once the pause has run out, a text replaces the number.
    if (AdServices::forced_ads_timeout <= 0) return "Ready To Show";
    const std::string seconds = AtMostTwoDecimals(AdServices::forced_ads_timeout);
    // Drops the zero before the decimal sign, so 0.35 is shown as ".35" where a point is used.
    return seconds.starts_with('0') ? seconds.substr(1) : seconds;
}

void ContentStats::OnStart() {
    std::string text;
    for (const std::string counter : COUNTERS) text += counter + "AdServices Not Initialized\n";
    counters->SetText(text);
}

void ContentStats::OnUpdate() {
    // Until the adverts are ready, the text from `OnStart` stays.
    if (!AreAdsReady()) return;
    const AdServices::Counts& shown = AdServices::shown;
    // Must have the order and number of `COUNTERS`, since the loop below pairs the two by index.
    const std::array values = {ForcedAdsTimeout(), std::to_string(shown.interstitials_shown),
                               std::to_string(shown.interstitial_videos_shown),
                               std::to_string(shown.rewarded_videos_shown), std::to_string(shown.total_shown)};
    std::string text;
    for (size_t i = 0; i < values.size(); i++) text += COUNTERS[i] + values[i] + "\n";
    counters->SetText(text);
}

void ContentStats::SetInterstitialTimer() {
    // Flipped first, so that the label names what the next press will do.
    shortened_timers = !shortened_timers;
    shortened_timers_text->SetText(shortened_timers ? "Restore Timers" : "Shorten Timers");
    // Restore the configured delays and ad networks by reading the configuration again.
    if (!shortened_timers) return AdServices::SetState(AdServices::STATE_LOADING_CONFIG);
    AdServices::next_ad_delay = 1;
    // Replaces the rest of the running pause with five seconds; otherwise the shorter delay would
    // have to wait for it.
    AdServices::forced_ads_timeout = 5;
    AdServices::SetupTestAds();
}

}  // namespace Harbleck::Utils::Debug::Console
