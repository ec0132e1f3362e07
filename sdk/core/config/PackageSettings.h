// Two parts of the configuration: the settings of the ad service VemraAds, and settings that only other games use.
#pragma once

#include <string>

#include "engine/system/Fields.h"

namespace Harbleck {

// Settings of the ad service VemraAds, which reads them when it starts.
struct VemraAdsSettings {
    // The only switch here that starts as true. It takes an explicit false to turn the tracking of
    // installed apps off.
    bool vemra_ads_installed_apps_tracking_enabled = true;
    bool vemra_ads_debug_enabled = false;
    int vemra_ads_cache_idle_timeout = 0;
    int vemra_ads_cache_failed_timeout = 0;
    int vemra_ads_cache_handle_timeout = 0;
    int vemra_ads_connection_timeout = 0;
    // Not the same setting as `vemra_ads_vast_url` in `OtherGamesSettings`: the names differ only
    // by `get_`, but the fields belong to different records.
    std::string vemra_ads_get_vast_url;
    // These three limits and the three switches below them follow the same order: static, video,
    // panel. A fresh record has no automatic caching enabled for any of them.
    int vemra_ads_cache_static_limit = 0;
    int vemra_ads_cache_video_limit = 0;
    int vemra_ads_cache_panel_limit = 0;
    bool vemra_ads_auto_cache_static_enabled = false;
    bool vemra_ads_auto_cache_video_enabled = false;
    bool vemra_ads_auto_cache_panel_enabled = false;
    std::string vemra_ads_install_tracking_url;
    bool vemra_ads_closable_video_enabled = false;
    int vemra_ads_video_interstitial_duration = 0;
    // A switch and its number are separate fields. The counterpart of this one, by name, is
    // `vemra_ads_capping_by_campaign_limit`, which starts at zero, so set both when enabling it.
    bool vemra_ads_capping_campaign_capping_enabled = false;
    bool vemra_ads_capping_creative_capping_enabled = false;
    bool vemra_ads_capping_game_capping_enabled = false;
    // The names aren't built alike: this one lacks the `capping_` that the next two have after
    // `vemra_ads_`, so a search for that prefix misses it.
    bool vemra_ads_campaigns_in_a_row_capping_enabled = false;
    bool vemra_ads_capping_creative_in_a_row_capping_enabled = false;
    bool vemra_ads_capping_game_in_a_row_capping_enabled = false;
    // Unlike the switches before them, these three per-session ones have no number with a matching
    // name in this record.
    bool vemra_ads_capping_max_campaigns_per_session_capping_enabled = false;
    bool vemra_ads_capping_max_creatives_per_session_capping_enabled = false;
    bool vemra_ads_capping_max_game_per_session_capping_enabled = false;
    bool vemra_ads_capping_campaigns_capped_by_ad_type = false;
    bool vemra_ads_capping_creatives_capped_by_ad_type = false;
    bool vemra_ads_capping_games_by_ad_type = false;
    // The numbers that go by name with the three `in_a_row` switches above. The third is spelled
    // `in_row`, without the `a`, here and in `RECORD`.
    int vemra_ads_capping_limit_campaigns_in_a_row = 0;
    int vemra_ads_capping_limit_creatives_in_a_row = 0;
    int vemra_ads_capping_limit_games_in_row = 0;
    int vemra_ads_capping_by_campaign_limit = 0;
    int vemra_ads_capping_by_creative_limit = 0;
    int vemra_ads_capping_by_game_limit = 0;
    bool vemra_ads_singular_enabled = false;
    bool vemra_ads_queue_enabled = false;
    int vemra_ads_queue_limit = 0;
    // Names each of the 37 fields above, in the order of their declaration. The macro knows just
    // what is listed, so a new setting has to be added in both places. Records are filled by field
    // name, as the parameters of deep links are, so a renamed field would be looked up under its
    // new name.
    RECORD(vemra_ads_installed_apps_tracking_enabled, vemra_ads_debug_enabled, vemra_ads_cache_idle_timeout,
           vemra_ads_cache_failed_timeout, vemra_ads_cache_handle_timeout, vemra_ads_connection_timeout,
           vemra_ads_get_vast_url, vemra_ads_cache_static_limit, vemra_ads_cache_video_limit,
           vemra_ads_cache_panel_limit, vemra_ads_auto_cache_static_enabled, vemra_ads_auto_cache_video_enabled,
           vemra_ads_auto_cache_panel_enabled, vemra_ads_install_tracking_url, vemra_ads_closable_video_enabled,
           vemra_ads_video_interstitial_duration, vemra_ads_capping_campaign_capping_enabled,
           vemra_ads_capping_creative_capping_enabled, vemra_ads_capping_game_capping_enabled,
           vemra_ads_campaigns_in_a_row_capping_enabled, vemra_ads_capping_creative_in_a_row_capping_enabled,
           vemra_ads_capping_game_in_a_row_capping_enabled, vemra_ads_capping_max_campaigns_per_session_capping_enabled,
           vemra_ads_capping_max_creatives_per_session_capping_enabled,
           vemra_ads_capping_max_game_per_session_capping_enabled, vemra_ads_capping_campaigns_capped_by_ad_type,
           vemra_ads_capping_creatives_capped_by_ad_type, vemra_ads_capping_games_by_ad_type,
           vemra_ads_capping_limit_campaigns_in_a_row, vemra_ads_capping_limit_creatives_in_a_row,
           vemra_ads_capping_limit_games_in_row, vemra_ads_capping_by_campaign_limit,
           vemra_ads_capping_by_creative_limit, vemra_ads_capping_by_game_limit, vemra_ads_singular_enabled,
           vemra_ads_queue_enabled, vemra_ads_queue_limit)
};

// Settings for other games that use this SDK.
struct OtherGamesSettings {
    // All of these are texts and start empty, even `target_age`, `push_notifications` and
    // `app_version_live`. Code that needs a number or a switch has to convert the text and cope
    // with an empty one.
    std::string adjust_app_token, vemra_ads_vast_url, vemra_ads_shared_data_suite_name, ad_tracker_link,
        gift_box_item_frequent, gift_box_item_infrequent, gift_box_item_special, gift_box_item_very_rare,
        kidoz_app_token, target_age, target_gender, tracker_link, app_key, amazon_app_key, flurry_app_key, flurry_id,
        ga_id, global_ga_id, push_notifications, soomla_app_key, fb_app_id, fb_client_token, app_version_live,
        update_image_live, iron_source_analytics_app_key, mintegral_api_key, mintegral_interstitial_placement_id,
        mintegral_rewarded_placement_id, vemra_pulse_config_endpoint, ump_enabled_countries, sfbx_app_key,
        custom_game_settings, scheduled_notifications_data;
    // An initializer belongs to one name only, so each switch carries its own `= false`. Without
    // it, a new one could start with an indeterminate value.
    bool ad_tracker_enabled = false, branch_tracker_enabled = false, disable_external_ads = false,
         kidoz_enabled = false, more_apps_enabled = false, players_tracker_enabled = false,
         promo_tracker_enabled = false, show_privacy_policy = false, stats_tracker_enabled = false,
         tracker_enabled = false, super_awesome_skipable_ads = false, scheduled_notifications_enabled = false;
    // `show_rate_us` is a number, although `show_privacy_policy` above is a switch. As with the
    // switches, each name needs its own initializer.
    int branch_lock_with_video_ad_timeout = 0, branch_video_ad_count = 0, first_banner_delay = 0,
        forced_video_ad_interval = 0, kidoz_publisher_id = 0, next_banner_delay = 0, ownership = 0,
        rate_dialog_interval = 0, rewarded_video_reward = 0, show_rate_us = 0, unlock_all_video_ad_count = 0,
        sk_ad_network_controller_type = 0, sk_ad_network_controller_measurement_period = 0;
    // Starts at 1, while the whole numbers above start at 0.
    double ga_track_amount = 1;
    // Lists the 59 fields grouped by type, as they are declared: 33 texts, 12 switches, 13 whole
    // numbers and one `double`. A new field belongs both in the declaration of its type and here.
    RECORD(adjust_app_token, vemra_ads_vast_url, vemra_ads_shared_data_suite_name, ad_tracker_link,
           gift_box_item_frequent, gift_box_item_infrequent, gift_box_item_special, gift_box_item_very_rare,
           kidoz_app_token, target_age, target_gender, tracker_link, app_key, amazon_app_key, flurry_app_key, flurry_id,
           ga_id, global_ga_id, push_notifications, soomla_app_key, fb_app_id, fb_client_token, app_version_live,
           update_image_live, iron_source_analytics_app_key, mintegral_api_key, mintegral_interstitial_placement_id,
           mintegral_rewarded_placement_id, vemra_pulse_config_endpoint, ump_enabled_countries, sfbx_app_key,
           custom_game_settings, scheduled_notifications_data, ad_tracker_enabled, branch_tracker_enabled,
           disable_external_ads, kidoz_enabled, more_apps_enabled, players_tracker_enabled, promo_tracker_enabled,
           show_privacy_policy, stats_tracker_enabled, tracker_enabled, super_awesome_skipable_ads,
           scheduled_notifications_enabled, branch_lock_with_video_ad_timeout, branch_video_ad_count,
           first_banner_delay, forced_video_ad_interval, kidoz_publisher_id, next_banner_delay, ownership,
           rate_dialog_interval, rewarded_video_reward, show_rate_us, unlock_all_video_ad_count,
           sk_ad_network_controller_type, sk_ad_network_controller_measurement_period, ga_track_amount)
};

}  // namespace Harbleck
