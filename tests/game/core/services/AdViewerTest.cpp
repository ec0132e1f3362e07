// Tests the game's adverts with a fake ad network that always has an advert.
#include "game/core/services/AdViewer.h"

#include "engine/draw/Screen.h"
#include "engine/system/Preferences.h"
#include "engine/ui/Touches.h"
#include "game/core/MainConfig.h"
#include "game/core/flow/Scenes.h"
#include "game/core/popups/Notices.h"
#include "game/core/popups/PopupController.h"
#include "game/core/services/AnalyticsTracker.h"
#include "sdk/core/ads/TestAds.h"
#include "sdk/core/analytics/FirebaseWrapper.h"
#include "tests/sdk/core/ads/ScriptedNetworks.h"

namespace {
using Harbleck::AdServices;
using testing::ElementsAre;

// Starts the whole game from its first scene with a scripted ad network, then asks for adverts as
// the game does. The answers of the callbacks are collected in results, in the order in which they
// arrive.
class AdViewerTest : public Harbleck::AdRuns {
protected:
    void StartGame(const Prepare& prepare = {}) {
        Frame::EndRun();
        // Saved files of the previous start would otherwise carry over, which matters because one
        // test starts the game twice.
        Files::Delete(home);
        BeginWithoutScene();
        Screen::SetSize(1280, 720);
        // The network is registered, and the preparation is run, before the first scene loads, so
        // the services find both when they start.
        AdServices::Register(seven = std::make_shared<Harbleck::ScriptedNetwork>(7));
        if (prepare) prepare();
        Scene::Load(Scenes::HarbleckIntro);
        Advance(0.1);
    }
    static void AskForAdverts() {
        Configure(At("reward_coins", Ad(7, "video")) + "," + At("between_scenes", Ad(7, "interstitial")));
    }
    static void WaitForIntro() {
        // Waits at most 20 seconds of game time, one per step, so a game that hangs in its first
        // scene fails here instead of looping forever.
        for (int seconds = 0; seconds < 20 && Scene::ActiveName() != "Intro"; seconds++) Advance(1);
        ASSERT_EQ(Scene::ActiveName(), "Intro");
    }
    void AskForReward() {
        AdViewer::PlayAdRewarded(
            MainConfig::AD_LOCATION_GETCOINS, [this](bool success) { results.push_back(success); }, "Get Coins",
            "Gold");
    }
};

TEST_F(AdViewerTest, WithoutAServerTheGameUsesThePackagedConfiguration) {
    StartGame();
    WaitForIntro();
    EXPECT_TRUE(Harbleck::AppConfig::UsingEmbeddedConfig());
    EXPECT_EQ(Harbleck::ABTesting::State(), Harbleck::ABTesting::STATE_DISABLED);
    EXPECT_EQ(Client().IsCollecting(), false);
    // Loading the first scene again must not create the services a second time, hence exactly one
    // of each.
    Scene::Load(Scenes::HarbleckIntro);
    Advance(0.1);
    EXPECT_EQ(Scene::FindAll<Harbleck::FirebaseWrapper>().size(), 1u);
    EXPECT_EQ(Scene::FindAll<Harbleck::TestAdsController>().size(), 1u);
}

TEST_F(AdViewerTest, AdvertsStayOffEvenIfTheConfigurationEnablesThem) {
    // The configuration arrives once before and once after the intro, as it must not enable
    // adverts at either time.
    for (const bool isEarly : {true, false}) {
        StartGame(NoLoading);
        if (isEarly) AskForAdverts();
        // An early configuration does allow adverts for a moment. By the end of the intro they
        // must be off again.
        EXPECT_EQ(AdServices::CanShowAd(COINS), isEarly);
        WaitForIntro();
        if (!isEarly) AskForAdverts();
        AskForReward();
        Scene::Load(Scenes::Room);
        Advance(1);
        AdViewer::PlayAdInterstitial([&] { results.push_back(true); }, "Room", "Jumper");
        AskForReward();
        // The refused rewards answer false, but the interstitial still calls back, so the game can
        // go on without an advert. The exchange also empties the list for the second round.
        EXPECT_THAT(std::exchange(results, {}), ElementsAre(false, true, false));
        EXPECT_TRUE(GlobalMessage::Instance()->Object()->IsShown());
        EXPECT_FALSE(seven->ad_showing || Preferences::Has("FirstRewardedAd"));
    }
}

TEST_F(AdViewerTest, WatchedAdvertsAppearInTheStatistics) {
    Run();
    AskForAdverts();
    Lines told;
    AnalyticsTracker::OnTracked->Add(
        [&](const auto& event) { told.push_back(event.category + "/" + event.action + "/" + event.label); });
    const auto watch = [&] {
        seven->Close(true);
        Advance(0.1);
    };
    AskForReward();
    watch();
    // The first of these adverts is not to be tracked and adds no line, the second adds one. Both
    // have no callback, so results keeps its single entry.
    for (const bool isTracked : {false, true}) {
        AdViewer::PlayAdRewardedContinueToPlay(COINS, nullptr, "Jumper", isTracked, 3);
        watch();
    }
    EXPECT_THAT(results, ElementsAre(true));
    // The first rewarded advert gives two events, one for being the first and one as an ordinary
    // advert.
    EXPECT_THAT(told, ElementsAre("First Rewarded Ad/Get Coins/", "Rewarded Ads/Get Coins/Gold",
                                  "Rewarded Ads/Continue to play/Jumper"));

    Scene::Build(R"({"name": "offer", "PopupController": {"popupType": "WatchAdGetCoins"}})");
    Scene::Find<PopupController>(true)->ButtonPress();
    ASSERT_EQ(AdServices::State(), AdServices::STATE_SHOWING_AD);
    // Replaces the scene with the popup that asked for the advert while the advert is still
    // showing. Closing it must work without that popup and bring the service back to its enabled
    // state.
    Scene::Build(R"({"name": "elsewhere"})");
    watch();
    EXPECT_EQ(AdServices::State(), AdServices::STATE_ENABLED);
}

TEST_F(AdViewerTest, TestAdvertCanBeTappedWhileAnOverlayCoversTheGame) {
    StartGame();
    WaitForIntro();
    AdServices::SetupTestAds();
    AdServices::SetState(AdServices::STATE_ENABLED);
    Advance(0.6);
    AskForReward();
    Advance(0.1);
    // The scene changes under the open test advert, whose button must still exist and react.
    Scene::Build(R"({"name": "elsewhere"})");
    Advance(0.1);
    ASSERT_TRUE(IsCovered());
    const Vector2 button = Scene::FindByName("Completed")->Position();
    // Press and release are separated by a frame, so they are handled as two events of the same
    // finger.
    Touches::Press(1, button);
    Advance(0.1);
    Touches::Lift(1, button);
    Advance(0.1);
    EXPECT_THAT(results, ElementsAre(true));
    EXPECT_FALSE(IsCovered() || Scene::FindByName("TestAd"));
}

}  // namespace
