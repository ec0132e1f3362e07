// Two tabs about adverts. "Ads" has a panel for each advert that is kept loaded. "Stats" counts the adverts that were
// shown, and can switch to the test network with short pauses between adverts. The game switches adverts off when its
// main room starts, so usually the tabs only say that adverts are disabled.
#pragma once

#include <memory>

#include "engine/draw/text/Label.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Graphic.h"
#include "sdk/core/ads/AdData.h"

namespace Harbleck::Utils::Debug::Console {

class AdServiceData : public Component {
public:
    Needed<Label> title_text, ad_state_button_text, disable_button_text;
    Needed<Image> ad_state_button_image, disable_button_image;
    AUTHORED(Component, title_text, ad_state_button_text, disable_button_text, ad_state_button_image,
             disable_button_image)

    void Init(std::shared_ptr<AdData> ad);

    void ShowAd();
    void TogleAdService();
    OPERATIONS(ShowAd, TogleAdService)

protected:
    void OnUpdate() override;

private:
    std::shared_ptr<AdData> ad_data;
};

class ContentAds : public Component {
public:
    Needed<AdServiceData> panelTemplate;
    Needed<SceneObject> scroll_panel;
    Needed<Label> loadingAppConfigText, lastAdInfoText, consentAgeInfo;
    AUTHORED(Component, panelTemplate, scroll_panel, loadingAppConfigText, lastAdInfoText, consentAgeInfo)

    void UpdateInfo();

protected:
    void OnPlaced() override;
    void OnUpdate() override;

private:
    // Creates a panel for each advert. Called only once, so adverts that are added later get no panel.
    void GenerateAdServicesData();

    bool waitingForAppConfig = true;
};

class ContentStats : public Component {
public:
    Needed<Label> counters, shortened_timers_text;
    AUTHORED(Component, counters, shortened_timers_text)

    void SetInterstitialTimer();
    OPERATIONS(SetInterstitialTimer)

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    bool shortened_timers = false;
};

}  // namespace Harbleck::Utils::Debug::Console
