// The contents of the configuration file. The fields are named like its JSON keys, and a missing key leaves the
// default.
#pragma once

#include <string>
#include <vector>

#include "engine/system/Fields.h"
#include "sdk/core/config/PackageSettings.h"

namespace Harbleck {

struct AppConfigInfo {
    std::string bundle_id, title, updated, updated_readable, production_app_id, app_id, app_version, platform;
    std::string country;  // the device's country according to the configuration server
    RECORD(bundle_id, title, updated, updated_readable, production_app_id, app_id, app_version, platform, country)
};

// --- Adverts

struct AppConfigAd {
    int campaign_id = 0, ad_id = 0, ad_network_id = 0, fill_rate = 0, priority = 0;
    bool enabled = false;
    std::string key, key_no_comp, type;
    RECORD(campaign_id, ad_id, ad_network_id, fill_rate, priority, enabled, key, key_no_comp, type)
};

struct AppConfigLocation {
    std::string keyword;
    int location_id = 0;
    std::vector<AppConfigAd> ad;
    RECORD(keyword, location_id, ad)
};

// The values with "no_comp" are for players above the age limit of child protection.
struct AppConfigAdNetworkSettings {
    bool enabled = false;
    std::string key1, key2, key3, key1_no_comp, key2_no_comp, key3_no_comp;
    int test_mode = 0;
    bool allow_no_comp = false;
    // The maximum number of failed loads in a row, for each type of advert. Below 0 there is no limit.
    int max_interstitial_attempts = -1, max_interstitial_video_attempts = -1, max_rewarded_video_attempts = -1;
    int max_panel_attempts = -1, max_banner_attempts = -1, max_in_game_attempts = -1;
    RECORD(enabled, key1, key2, key3, key1_no_comp, key2_no_comp, key3_no_comp, test_mode, allow_no_comp,
           max_interstitial_attempts, max_interstitial_video_attempts, max_rewarded_video_attempts, max_panel_attempts,
           max_banner_attempts, max_in_game_attempts)
};

struct AppConfigAdNetwork {
    int ad_network_id = 0;
    std::string keyword, title;
    AppConfigAdNetworkSettings settings;
    RECORD(ad_network_id, keyword, title, settings)
};

struct AppConfigAdPriorities {
    std::string type;
    int campaign_id = 0;
    std::string campaign_title;
    int campaign_priority = 0;
    std::vector<int> ad_networks;  // ids of preferred ad networks; each entry is used for one advert and then removed
    RECORD(type, campaign_id, campaign_title, campaign_priority, ad_networks)
};

struct AppConfigAdImpressionRate {
    std::string country;  // codes such as "LT;LV", or "all"
    double interstitial = 0, interstitial_video = 0, static_ = 0, video = 0, banner = 0, more_apps = 0, panel = 0,
           playable = 0;

    // Lists the JSON keys here instead of using RECORD, because no C++ field can be called "static".
    void VisitFields(FieldVisitor& visitor) {
        visitor.Visit("country, interstitial, interstitial_video, static, video, banner, more_apps, panel, playable",
                      country, interstitial, interstitial_video, static_, video, banner, more_apps, panel, playable);
    }
};

struct AppConfigSettingsAdImpressionRateByNetwork {
    int ad_service_id = -1;
    std::vector<AppConfigAdImpressionRate> rates_by_country;
    RECORD(ad_service_id, rates_by_country)
};

// --- A/B tests

struct AppConfigABTestVariant {
    int variant_id = 0;
    std::string parameters;
    RECORD(variant_id, parameters)
};

struct AppConfigABTest {
    int test_id = 0;
    double percentage = 0;          // share of the players that take part in this A/B test, from 0 to 1
    std::string enabled_countries;  // codes such as "LT;LV", or "ALL"
    std::vector<AppConfigABTestVariant> variants;
    RECORD(test_id, percentage, enabled_countries, variants)
};

struct AppConfigABTests {
    std::string enabled_countries;  // unused, since each A/B test lists its own countries
    std::vector<AppConfigABTest> tests;
    RECORD(enabled_countries, tests)
};

// --- The whole configuration

struct BaseSettings {
    std::vector<AppConfigAdPriorities> ad_priorities;
    AppConfigABTests ab_tests;
    std::vector<AppConfigSettingsAdImpressionRateByNetwork> ad_rates_by_ad_network;
    bool ads_enabled = false;
    // seconds until the first forced advert is allowed, and pause after each advert
    int first_ad_delay = 0, next_ad_delay = 0;
    bool rewarded_ads_enabled = false, interstitial_ads_enabled = false, ad_requests_tracker_enabled = false;
    float ad_reward_time = 10;  // in seconds; an advert that was open for longer counts as completed
    float unscaled_delta_time_cap = 5;
    bool override_privacy_comp = false, override_data_settings = false, override_age_settings = false;
    bool ga_disabled = false;
    std::string ga_disabled_countries;
    std::string privacy_policy_link, terms_of_use_link;
    bool allow_webview_navigation = false;
    std::string singular_api_key, singular_api_secret;
    RECORD(ad_priorities, ab_tests, ad_rates_by_ad_network, ads_enabled, first_ad_delay, next_ad_delay,
           rewarded_ads_enabled, interstitial_ads_enabled, ad_requests_tracker_enabled, ad_reward_time,
           unscaled_delta_time_cap, override_privacy_comp, override_data_settings, override_age_settings, ga_disabled,
           ga_disabled_countries, privacy_policy_link, terms_of_use_link, allow_webview_navigation, singular_api_key,
           singular_api_secret)
};

struct AppConfigSettings : BaseSettings, VemraAdsSettings, OtherGamesSettings {
    void VisitFields(FieldVisitor& visitor) {
        BaseSettings::VisitFields(visitor);
        VemraAdsSettings::VisitFields(visitor);
        OtherGamesSettings::VisitFields(visitor);
    }
};

struct AppConfigData {
    AppConfigInfo info;
    std::vector<AppConfigLocation> ads;
    AppConfigSettings settings;
    std::vector<AppConfigAdNetwork> ad_networks;
    RECORD(info, ads, settings, ad_networks)
};

}  // namespace Harbleck
