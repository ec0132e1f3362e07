// The console's tab "VemraAds". It speaks to the library past the core: what it shows gives no reward.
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
    // Says one of the two.
    bool CheckInput(const TextField& field, std::string_view success, std::string_view failure);
    void Say(std::string_view message, bool isSuccess);
    void RefreshFilters();
    void RefreshCampaign();

    bool ad_services_initialized = false;
    std::vector<std::shared_ptr<AdData>> ads;  // of this network, as the core first had them
};

}  // namespace Harbleck::Ads
