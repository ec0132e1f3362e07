// A fake ad network for testing adverts. Each advert is loaded after half a second and is shown as a card with two
// buttons. The debug console switches to it with `AdServices::SetupTestAds`.
#pragma once

#include "engine/draw/text/Label.h"
#include "engine/scene/SceneObject.h"
#include "engine/system/PerRun.h"
#include "sdk/core/ads/AdService.h"

namespace Harbleck {

class TestAdsWrapper : public AdService {
public:
    static constexpr int TRIES_LIMIT = 5;
    static constexpr float RandomLoadTime = 0.5f;

    TestAdsWrapper() : AdService(SERVICE_TEST_ADS) {}
    static AppConfigAdNetwork GetAdnetworkParameters();

    void Init() override;
    bool LoadAd(AdData& ad, const AdPreferences& preferences) override;
    bool ShowAd(AdData& ad) override;
    void HidePanelAd(bool showAnimation) override;
    // Doesn't call `AdService::Update`, which would end each test advert after five seconds.
    void Update() override;

private:
    Sequence FinishLoading(AdData* ad);
    void TryShowAd();

    int tries_counter = 0;
    bool try_show_ad = false;
};

// The labels on the card of a test advert.
class TestAdsReferences : public Component {
public:
    Needed<Label> textAdLocationName, textAdTypeName;
    AUTHORED(Component, textAdLocationName, textAdTypeName)
};

// Handles the two buttons on the card of a test advert.
class TestAdsEvents : public Component {
public:
    AUTHORED(Component)

    void CloseCompleted();
    void CloseNotCompleted();
    OPERATIONS(CloseCompleted, CloseNotCompleted)
};

// Shows test adverts. The first scene contains this component.
class TestAdsController : public Component {
public:
    Needed<TestAdsReferences> test_ad_template;
    Vector2 panelAdSize{85, 110};
    Vector2 offset{10, 10};  // distance of the panel from the screen's lower right corner
    AUTHORED(Component, test_ad_template, panelAdSize, offset)

    static TestAdsController* Instance() { return *instance; }

    void SetCloseCallback(std::function<void(bool completed)> callback) { close_callback = std::move(callback); }
    void ShowAd(std::string_view adType, std::string_view adLocation);
    void CloseAd(bool completed);

    // Nothing is drawn: the panel only counts as shown.
    void ShowPanelAd() { showPanel = true; }
    void HidePanelAd() { showPanel = false; }
    bool IsPanelShown() const { return showPanel; }
    // Distance of the panel's upper left corner from the screen's upper left corner.
    Vector2 PanelPosition() const { return position; }

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    void PlacePanel(float multiplier);

    static inline PerRun<Ref<TestAdsController>> instance{};
    Ref<TestAdsReferences> testAdsReferences;
    std::function<void(bool)> close_callback;
    bool showPanel = false;
    Vector2 position{0};
};

}  // namespace Harbleck
