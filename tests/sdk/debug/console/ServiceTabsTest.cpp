// The console's tabs for adverts and A/B tests.
#include "engine/app/Desktop.h"
#include "sdk/core/ads/TestAds.h"
#include "sdk/core/config/ABTesting.h"
#include "sdk/core/config/PrivacySettings.h"
#include "sdk/debug/console/tabs/ContentAB.h"
#include "sdk/debug/console/tabs/ContentAds.h"
#include "tests/sdk/debug/console/ConsoleRun.h"

using Harbleck::ABTesting;
using Harbleck::AdServices;
using ServiceTabsTest = ConsoleRun;

TEST_F(ServiceTabsTest, AdsTabShowsTheStateOfEachAdvert) {
    Open("Ads");
    // Before the configuration arrives, the tab can't tell whether adverts are enabled, so it has
    // to say that it is waiting.
    EXPECT_EQ(TextOf("Status"), "Loading AppConfig...");
    Apply(R"({"settings": {"ads_enabled": false}})");
    Advance(0.1);
    EXPECT_EQ(TextOf("Status"), "Ad services are disabled.");

    ComeBack();
    Open("Ads");
    // Seven's loads are made to fail before the configuration starts them. With at most two
    // attempts, both outcomes can be seen: a retry is waiting after one second, and no load is
    // left three seconds later.
    seven->loading = Does::Fails;
    Configure(At("reward_coins", Ad(7, "video") + "," + Ad(17, "video")), "", R"(, "max_rewarded_video_attempts": 2)");
    // The status text gives way to the panels.
    EXPECT_FALSE(Scene::FindByName("Status"));
    const std::vector<AdServiceData*> panels = Scene::FindAll<AdServiceData>();
    ASSERT_EQ(panels.size(), 2u);
    Advance(1);
    // The pattern accepts one or two seconds with or without decimals, since the exact rest
    // depends on when the first load failed.
    EXPECT_THAT(panels[0]->title_text->Text(),
                testing::MatchesRegex(
                    R"(Seven, type: video, max load attempts: 2, loads left: 1, next load: [12](\...?)?s\.)"));
    Advance(3);
    EXPECT_THAT(panels[0]->title_text->Text(), testing::EndsWith("loads left: 0, next load: next session."));
    EXPECT_EQ(panels[1]->title_text->Text(),
              "Seventeen, type: video, max load attempts: unlimited, loads left: unlimited, next load: 0.00s.");

    // Seven has nothing loaded, so tapping its state button must not start an advert. The same
    // button on the second panel does, because that one shows "Loaded".
    Tap(*panels[0]->ad_state_button_image->Object());
    EXPECT_FALSE(AdServices::ActiveService());
    EXPECT_EQ(panels[1]->ad_state_button_text->Text(), "Loaded");
    Tap(*panels[1]->ad_state_button_image->Object());
    EXPECT_EQ(AdServices::ActiveService(), seventeen.get());
    // Closing with true grants the reward, which the tab then reports along with the network and
    // the type.
    seventeen->Close(true);
    EXPECT_EQ(TextOf("LastAd"), "Last completed ad info:\nAd network: Seventeen\nAd type: video\nReward given: True\n");

    Tap(*panels[1]->disable_button_image->Object());
    EXPECT_EQ(seventeen->state, Harbleck::AdService::STATE_DISABLED);
    EXPECT_EQ(panels[1]->disable_button_text->Text(), "Enable");
}

TEST_F(ServiceTabsTest, GameSoundReturnsWhenAnAdvertFromTheDebugConsoleEnds) {
    Configure(At("reward_coins", Ad(7, "video")));
    Open("Ads");
    // The services are disabled first, yet an advert started from the console must still play. It
    // mutes the listener, and 5.1 seconds later the volume must be back at 1.
    AdServices::SetState(AdServices::STATE_DISABLED);
    Tap("Seven video");
    EXPECT_EQ(Audio::ListenerVolume(), 0);
    Advance(5.1);
    EXPECT_EQ(Audio::ListenerVolume(), 1);
}

TEST_F(ServiceTabsTest, EarlierPrivacyAnswersAppearInTheAdsTab) {
    // Both answers are given before the tab exists, so the tab has to look them up when it opens
    // and can't rely on being told of a change.
    Harbleck::PrivacySettings::WaitForPrivacySettings(false, false);
    Harbleck::PrivacySettings::SetDataCollectionConsent(true);
    Open("Ads");
    EXPECT_EQ(TextOf("Privacy"), "Age over kids protection limit: False\nConsent to collect data: True");
}

TEST_F(ServiceTabsTest, TesterCanShortenTheTimersOfAdverts) {
    Harbleck::Harbleck::Instance()->Object()->Add<Harbleck::TestAdsController>();
    Open("Stats");
    EXPECT_THAT(TextOf("Counters"), StartsWith("Forced Ads Timeout: AdServices Not Initialized\n"));
    Configure(At("reward_coins", Ad(7, "video")), R"(, "next_ad_delay": 70)");
    // The total stays 0 in the expected text although three videos are set here: it is a counter
    // of its own and not a sum.
    AdServices::shown->rewarded_videos_shown = 3;
    Advance(0);
    EXPECT_EQ(TextOf("Counters"),
              "Forced Ads Timeout: Ready To Show\nInterstitials Shown: 0\nInterstitial Videos Shown: 0\n"
              "Rewarded Videos Shown: 3\nTotal Ads Shown: 0\n");
    // The first tap shortens the delay from 70 to 1 and puts the test adverts first. The second
    // tap must bring back the configured 70.
    Tap("Timers");
    EXPECT_EQ(*AdServices::next_ad_delay, 1);
    EXPECT_EQ(AdServices::UniqueAds().at(0)->ad_service->title, "Test ads");
    Advance(4.5);
    // A remaining time below one second is written without its leading zero.
    EXPECT_THAT(TextOf("Counters"), StartsWith("Forced Ads Timeout: .4"));
    Tap("Timers");
    EXPECT_EQ(*AdServices::next_ad_delay, 70);

    Open("Logs");
    // The copied text holds more than the log lines: the values of the configuration and the state
    // of the ad services are added to it.
    Tap("CopyLogs");
    EXPECT_THAT(Desktop::Clipboard(), HasSubstr("AppConfig.settings.ads_enabled: True\n"));
    EXPECT_THAT(Desktop::Clipboard(), HasSubstr("AdServices.state: 3\n"));
}

TEST_F(ServiceTabsTest, ForcedAbTestStaysForcedAtTheNextStart) {
    // Joins test, variant and parameters with slashes. Empty parameters leave a slash at the end,
    // as in "5/0/".
    const auto assigned = [] {
        return std::to_string(ABTesting::TestId()) + "/" + std::to_string(ABTesting::VariantId()) + "/" +
               ABTesting::VariantParameters();
    };
    Open("A/B");
    // The groups are built from the configuration, so there are none before it is applied, and a
    // frame is run afterwards to let them appear.
    EXPECT_FALSE(Scene::Find<ABTestGroup>());
    Apply(R"({"settings": {"ab_tests": {"tests": [
        {"test_id": 4, "percentage": 0.5, "enabled_countries": "LV", "variants": [{"variant_id": 1}, {"variant_id": 2, "parameters": "fast"}]},
        {"test_id": 5}]}}})");
    Advance(0);
    const std::vector<ABTestGroup*> tests = Scene::FindAll<ABTestGroup>();
    ASSERT_EQ(tests.size(), 2u);
    // A share of 0.5 is shown as 50 percent. The pattern leaves the digits after the second
    // decimal open.
    EXPECT_THAT(tests[0]->text_label->Text(),
                testing::MatchesRegex("Test 4, countries: LV, players: 50.00.*%, variants: 2"));
    Tap(*tests[0]->expand_button->Object());
    // Test 5 has no variants, so assigning it gives variant 0.
    Tap(*tests[1]->assign_test_button->Object());
    EXPECT_EQ(assigned(), "5/0/");
    // Index 1 is the second variant of test 4. Assigning it also changes the test from 5 back to
    // 4, and the two labels "4" and "2" joined give "42".
    Tap(*Scene::FindAll<ABTestVariantGroup>().at(1)->assign_button->Object());
    EXPECT_EQ(TextOf("CurrentTest") + TextOf("CurrentVariant"), "42");

    // No configuration is applied after this restart, so the test, the variant and the parameters
    // "fast" must all come from what was stored.
    ComeBack();
    EXPECT_EQ(assigned(), "4/2/fast");
    Open("A/B");
    Enter("9", "CustomTest");
    // "x" is no number. The whole assignment is refused, the old one stays, and the valid entry in
    // the other field isn't lost.
    Enter("x", "CustomVariant");
    Tap("AssignCustom");
    EXPECT_EQ(assigned(), "4/2/fast");
    EXPECT_EQ(TextOf("CustomTest"), "9");
    Enter("3", "CustomVariant");
    Tap("AssignCustom");
    // Test 9 isn't in any configuration, so it can be forced but has no parameters. The button is
    // then disabled, since its fields hold what is already assigned.
    EXPECT_EQ(assigned(), "9/3/");
    EXPECT_FALSE(Aim::Find("AssignCustom")->Get<Button>()->IsUsable());
}
