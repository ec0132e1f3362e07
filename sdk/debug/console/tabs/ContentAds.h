// Two tabs that look into the adverts. "Ads" has a panel for each advert that is kept loaded; "Stats" counts those that
// were shown, and can let the test network serve them at short intervals. The game switches adverts off when its main
// room starts, so mostly they say just that.
#pragma once

#include <memory>

#include "engine/draw/text/Label.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Graphic.h"
#include "sdk/core/ads/AdData.h"

namespace Harbleck::Utils::Debug::Console {

class AdServiceData : public Component {
public:
    Needed<Label> titleText, adStateButtonText, disableButtonText;
    Needed<Image> adStateButtonImage, disableButtonImage;
    AUTHORED(Component, titleText, adStateButtonText, disableButtonText, adStateButtonImage, disableButtonImage)

    void Init(std::shared_ptr<AdData> ad);

    void ShowAd();
    void TogleAdService();
    OPERATIONS(ShowAd, TogleAdService)

protected:
    void OnUpdate() override;

private:
    std::shared_ptr<AdData> adData;
};

class ContentAds : public Component {
public:
    Needed<AdServiceData> panelTemplate;
    Needed<SceneObject> scrollPanel;
    Needed<Label> loadingAppConfigText, lastAdInfoText, consentAgeInfo;
    AUTHORED(Component, panelTemplate, scrollPanel, loadingAppConfigText, lastAdInfoText, consentAgeInfo)

    void UpdateInfo();

protected:
    void OnPlaced() override;
    void OnUpdate() override;

private:
    // Once: adverts that come later get no panel.
    void GenerateAdServicesData();

    bool waitingForAppConfig = true;
};

class ContentStats : public Component {
public:
    Needed<Label> counters, shortenedTimersText;
    AUTHORED(Component, counters, shortenedTimersText)

    void SetInterstitialTimer();
    OPERATIONS(SetInterstitialTimer)

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    bool shortenedTimers = false;
};

}  // namespace Harbleck::Utils::Debug::Console
