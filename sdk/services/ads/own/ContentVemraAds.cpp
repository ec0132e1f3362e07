/*
 * Connects the tab's controls to the ad library. `OnCreate` fills the labels and toggles,
 * `OnUpdate` colours the buttons of cached adverts, and the click handlers send requests to the
 * library. After a change to the filters or the campaign, the labels are read back from the
 * library instead of being copied from the text field.
 */
#include "sdk/services/ads/own/ContentVemraAds.h"

#include "engine/system/Text.h"
#include "sdk/core/ads/AdServices.h"
#include "sdk/core/config/AppConfig.h"
#include "sdk/debug/console/Console.h"
#include "sdk/services/ads/own/VemraAds.h"

namespace Harbleck::Ads {

using Utils::Debug::Console::GREEN, Utils::Debug::Console::RED;

void ContentVemraAds::OnCreate() {
    RefreshCampaign();
    RefreshFilters();
    const VemraAdsSettings& config = AppConfig::Settings();
    using enum AdSetting;
    // The toggles start with the values of the app's configuration. They aren't read from the
    // library.
    Connect(*campaign_capping_toggle, SetCampaignCappingState, config.vemra_ads_capping_campaign_capping_enabled);
    Connect(*creative_capping_toggle, SetCreativeCappingState, config.vemra_ads_capping_creative_capping_enabled);
    Connect(*game_capping_toggle, SetGameCappingState, config.vemra_ads_capping_game_capping_enabled);
}

void ContentVemraAds::Connect(Toggle& toggle, AdSetting setting, bool configured) {
    toggle.SetChecked(configured);
    // The handler is added after the initial value is set, so that only later changes are sent to
    // the library.
    toggle.OnChanged.Add(this, [setting](bool isOn) { VemraAds::Set(setting, isOn); });
}

// --- Cached adverts

void ContentVemraAds::OnUpdate() {
    if (!AdServices::AdServicesInitialized()) return;
    // The exchange makes this copy happen once. Without it, each update would append the same
    // adverts again.
    if (!std::exchange(ad_services_initialized, true))
        std::ranges::copy_if(AdServices::UniqueAds(), std::back_inserter(ads), [](const auto& ad) {
            // An advert may have no service, so the pointer is tested before its id is read.
            return ad->ad_service && ad->ad_service->service_id == AdService::SERVICE_VEMRAADS;
        });
    for (const auto& ad : ads) {
        const Color color = ad->is_ad_cached ? GREEN : WHITE;
        if (ad->type == AdData::TYPE_INTERSTITIAL) cached_interstitial_button_image->SetColor(color);
        if (ad->type == AdData::TYPE_PLAYABLE) cached_playable_button_image->SetColor(color);
        // From here on only the two video types remain. Either of them colours both video buttons,
        // because both formats use the same cached video.
        if (ad->type != AdData::TYPE_VIDEO && ad->type != AdData::TYPE_INTERSTITIAL_VIDEO) continue;
        cached_interstitial_video_button_image->SetColor(color);
        cached_rewarded_video_button_image->SetColor(color);
    }
}

void ContentVemraAds::OnClickCachedButton(AdFormat format) {
    // The button's colour doesn't matter here: the request is sent even if nothing is cached.
    VemraAds::ShowCached(format);
}

// --- Filters and the campaign

void ContentVemraAds::OnAddFilter() {
    // The message depends only on whether the field is filled, and it is displayed before the
    // library is called.
    if (CheckInput(*input_ad_filter, "Successfully added filter.", "Ad Filter cannot be empty."))
        VemraAds::AddFilter(input_ad_filter->Text());
    RefreshFilters();
}

void ContentVemraAds::OnRemoveFilter() {
    if (CheckInput(*input_ad_filter, "Successfully removed filter.", "Ad Filter cannot be empty."))
        VemraAds::RemoveFilter(input_ad_filter->Text());
    RefreshFilters();
}

void ContentVemraAds::OnSetTargetCampaign() {
    if (CheckInput(*input_target_campaign, "Successfully set the target campaign.", "Ad Campaign cannot be empty."))
        VemraAds::SetTargetAdCampaign(input_target_campaign->Text());
    RefreshCampaign();
}

void ContentVemraAds::OnClearTargetCampaign() {
    // `CheckInput` isn't used, since clearing doesn't read the text field.
    VemraAds::SetTargetAdCampaign("");
    Say("Cleared target ad campaign.", true);
    RefreshCampaign();
}

bool ContentVemraAds::CheckInput(const TextField& field, std::string_view success, std::string_view failure) {
    // A text of spaces alone counts as blank, so it gives the failure message and no library call.
    const bool isFilled = !Text::IsBlank(field.Text());
    Say(isFilled ? success : failure, isFilled);
    return isFilled;
}

void ContentVemraAds::Say(std::string_view message, bool isSuccess) {
    action_message->SetText(message);
    action_message->SetColor(isSuccess ? GREEN : RED);
}

void ContentVemraAds::RefreshFilters() {
    // The callback holds a `Ref` to the label instead of `this`, so a late answer doesn't touch
    // this component. The label is tested before use. Filters "a" and "b" appear on a line each.
    VemraAds::GetFilters([label = Ref<Label>(ad_filters_list_text)](const std::vector<std::string>& filters) {
        std::string text;
        for (const std::string& filter : filters) text += filter + "\n";
        if (label) label->SetText(text);
    });
}

void ContentVemraAds::RefreshCampaign() {
    // As with the filters, only the label is captured and it may be gone when the answer arrives.
    VemraAds::GetTargetAdCampaign([label = Ref<Label>(target_campaign_text)](const std::string& campaign) {
        if (label) label->SetText(campaign + "\n");
    });
}

}  // namespace Harbleck::Ads
