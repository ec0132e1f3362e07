// The tab "VemraAds" of the debug console. It calls the ad library directly instead of the SDK's core, so its adverts
// give no reward.
#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/TextField.h"
#include "sdk/services/ads/own/AdLibrary.h"

namespace Harbleck::Ads {

class ContentVemraAds : public Component {
public:
    Needed<Toggle> campaign_capping_toggle, creative_capping_toggle, game_capping_toggle;
    Needed<TextField> input_ad_filter, input_target_campaign;
    Needed<Label> ad_filters_list_text, target_campaign_text, action_message;
    Needed<Image> cached_interstitial_button_image, cached_interstitial_video_button_image,
        cached_rewarded_video_button_image, cached_playable_button_image;
    AUTHORED(Component, campaign_capping_toggle, creative_capping_toggle, game_capping_toggle, input_ad_filter,
             input_target_campaign, ad_filters_list_text, target_campaign_text, action_message,
             cached_interstitial_button_image, cached_interstitial_video_button_image,
             cached_rewarded_video_button_image, cached_playable_button_image)

    void OnClickCachedButton(AdFormat format);
    void OnAddFilter();
    void OnRemoveFilter();
    void OnSetTargetCampaign();
    void OnClearTargetCampaign();
    OPERATIONS(OnClickCachedButton, OnAddFilter, OnRemoveFilter, OnSetTargetCampaign, OnClearTargetCampaign)

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    void Connect(Toggle& toggle, AdSetting setting, bool configured);
    // Checks that the field contains a text, and displays one of the two messages.
    bool CheckInput(const TextField& field, std::string_view success, std::string_view failure);
    void Say(std::string_view message, bool isSuccess);
    void RefreshFilters();
    void RefreshCampaign();

    bool ad_services_initialized = false;
    // This network's adverts at the time when the ad services were initialised.
    std::vector<std::shared_ptr<AdData>> ads;
};

}  // namespace Harbleck::Ads
