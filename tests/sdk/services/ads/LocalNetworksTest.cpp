// Tests both ad networks with their simulated libraries, which show placeholder adverts.
#include "engine/app/App.h"
#include "sdk/core/ads/AdCard.h"
#include "tests/sdk/services/ads/NetworkRuns.h"

namespace Harbleck {
namespace {

using LocalNetworksTest = NetworkRuns;
// The number is the network's id in the ad configuration, and the text is the setting that chooses
// a simulated failure.
constexpr std::pair<int, const char*> NETWORKS[] = {{17, "own-ads"}, {7, "mediated-ads"}};

// Shows three adverts per network: one closed early, one left with the back button and one watched
// to the end. `results` collects all three outcomes, so only the last may be true.
TEST_F(LocalNetworksTest, OnlyACompletelyWatchedAdvertGivesAReward) {
    for (const auto& [network, setting] : NETWORKS) {
        SCOPED_TRACE(setting);
        Begin();
        Serve(Ad(network, "video"));
        ASSERT_TRUE(Show());
        Pass(5.5);  // longer than the mediation's time limit for the start of an advert
        EXPECT_TRUE(results.empty() && IsCovered());
        Tap("CloseAd");
        Pass(0.2);

        ASSERT_TRUE(Show());
        App::PressBack();
        Pass(0.2);
        // A handler left behind would swallow the next press of the back button.
        EXPECT_FALSE(App::OnBackCaught->HasHandlers());

        ASSERT_TRUE(Show());
        // The advert has to run on even when the game has stopped its own time.
        Clock::SetTimeScale(0);
        Pass(6.3);
        EXPECT_THAT(results, ElementsAre(false, false, true));
        EXPECT_FALSE(Scene::Find<AdCard>() || IsCovered());
        EXPECT_THAT(pulse, testing::Contains(StartsWith("show")).Times(3));
        Open("Ads");
        EXPECT_THAT(TextOf("LastAd"), HasSubstr("Reward given: True"));
        DebugConsole::Instance()->Close();
    }
}

TEST_F(LocalNetworksTest, FailureChosenInTheSettingsIsSimulated) {
    for (const auto& [network, setting] : NETWORKS) {
        for (const std::string supply : {"NoFill", "LoadError", "StartError", "ShowError"}) {
            SCOPED_TRACE(setting + supply);
            Begin([&, setting = setting] { ASSERT_EQ(SettingBase::Set(setting, supply), ""); });
            Serve(Ad(network, "video"));
            const bool begins = Show();
            Pass(0.1);
            // Only "ShowError" lets an advert load and begin. With the other three there is
            // nothing to show.
            EXPECT_EQ(begins, supply == "ShowError");
            // The first argument is the length: one false result if the advert began, otherwise an
            // empty list.
            EXPECT_EQ(results, std::vector<bool>(begins, false));
            EXPECT_FALSE(Scene::Find<AdCard>());
        }
    }
}

TEST_F(LocalNetworksTest, PanelAndBannerAdvertsStayVisibleUntilTheGameHidesThem) {
    Begin();
    // `Serve` would put the advert at the reward location, so the panel's location is configured
    // directly.
    Configure(At("map_panel", Ad(17, "panel")), "", KEYS);
    Pass(0.1);
    AdServices::HideBannerAd();  // has no effect, since no banner was loaded
    EXPECT_TRUE(Show(AdLocation::KEYWORD_MAP_PANEL));
    Pass(0.1);
    EXPECT_TRUE(Scene::Find<AdCard>() && !IsCovered());
    AdServices::HidePanelAd(true);
    EXPECT_FALSE(Scene::Find<AdCard>());

    Begin();
    Serve(Ad(7, "banner"));
    // The banner isn't ready yet, but it has to appear by itself once it is loaded.
    EXPECT_FALSE(Show());
    Pass(1.5);
    Tap("Sheet");
    Pass(0.1);
    EXPECT_THAT(pulse, ElementsAre("click Seven local banner reward_coins"));
    Advert().SetEmpty();  // makes the SDK load another advert
    Pass(0.1);
    EXPECT_FALSE(Scene::Find<AdCard>());
    Show();
    EXPECT_TRUE(Scene::Find<AdCard>());
    AdServices::HideBannerAd();
    EXPECT_FALSE(Scene::Find<AdCard>());
}

}  // namespace
}  // namespace Harbleck
