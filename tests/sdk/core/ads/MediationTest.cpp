// Choosing, loading and showing adverts. For each advert, the caller's callback must run exactly once.
#include "sdk/core/config/PrivacySettings.h"
#include "tests/sdk/core/ads/ScriptedNetworks.h"

namespace Harbleck {
namespace {
using testing::ElementsAre;
using testing::IsEmpty;
using MediationTest = AdRuns;

TEST_F(MediationTest, EachAdvertReportsItsEndOnce) {
    // Some endings below use this as their event. The test also calls it after every ending, to
    // check that switching off does not report an advert a second time.
    const auto off = [] { AdServices::SetState(AdServices::STATE_DISABLED); };
    // Lets time pass while the game is in the background, as happens when an advert covers it. The
    // clock is moved without running frames, so timeouts get no chance to act before the game is
    // back.
    const auto away = [](double seconds) {
        Lives::Tell(Handler::Pause, true);
        Clock::SetNow(Clock::UtcNow() + seconds);
        Lives::Tell(Handler::Pause, false);
    };
    // One way for an advert to end: what happens, which result the callback must get, and which
    // state must follow. The limits lie between the tested times. Nine seconds away earn no reward
    // but eleven do. An advert that shows nothing ends as completed after about 5 seconds, and a
    // silent one ends as failed after about 60.
    const struct {
        const char* what;
        std::function<void()> happens;
        bool completed;
        int state = AdServices::STATE_ENABLED;
    } endings[] = {
        {"watched", [&] { seven->Close(true); }, true},
        {"closed early", [&] { away(9), seven->Close(false); }, false},
        {"closed after the time that earns the reward", [&] { away(11), seven->Close(false); }, true},
        {"reports that it is shown, but shows nothing", [&] { Advance(5.1); }, true},
        {"never reports its end", [&] { seven->showing = Does::KeepsSilent, Advance(60.1); }, false},
        {"reports its end after the timeout",
         [&] { seven->showing = Does::KeepsSilent, Advance(60.1), seven->Close(true); }, false},
        {"adverts switched off", off, false, 0},
        {"adverts switched off while the game is in the background",
         [&] { Lives::Tell(Handler::Pause, true), off(), away(30); }, false, 0},
        {"adverts switched off, then closed", [&] { off(), seven->Close(true); }, false, 0},
        {"watched, then adverts switched off", [&] { seven->Close(true), off(); }, true, 0},
        {"configuration loaded again", [] { AdServices::SetState(AdServices::STATE_LOADING_CONFIG); }, false},
    };
    for (const auto& ending : endings) {
        // The ending comes before the first frame, right after it, or well into the advert.
        for (const int frames : {0, 1, 20}) {
            SCOPED_TRACE(std::string(ending.what) + ", after this number of frames: " + std::to_string(frames));
            Run();
            Configure(At("reward_coins", Ad(7, "video")));
            // First show another advert with the opposite result, which must not be reported again.
            ASSERT_TRUE(AdServices::ShowAd(COINS));
            seven->Close(!ending.completed);
            Advance(0.1);

            ASSERT_TRUE(Show());
            // A second advert is refused while one is showing, and its callback must not run, or
            // `results` would have two entries.
            EXPECT_FALSE(Show());
            for (int frame = 0; frame < frames; frame++) Advance(0);
            // The game is silenced and covered in the first frame after the call, not in the call
            // itself. An ending without any frame must still leave both as they were.
            EXPECT_EQ(Audio::ListenerVolume(), frames ? 0 : 1);
            EXPECT_EQ(IsCovered(), frames > 0);
            ending.happens();
            Advance(0);
            EXPECT_THAT(results, ElementsAre(ending.completed));
            EXPECT_EQ(Audio::ListenerVolume(), 1);
            EXPECT_FALSE(IsCovered() || AdServices::ActiveService());
            // Loading the configuration again ends the advert, but the state is back at enabled
            // after one frame, because the configuration is already there.
            EXPECT_EQ(AdServices::State(), ending.state);
            // Waits longer than the 5 seconds allowed for an advert that shows nothing, so that a
            // forgotten timer would report a second result.
            Advance(6);
            off();
            Advance(0.1);
            EXPECT_EQ(results.size(), 1u);
        }
    }
}

TEST_F(MediationTest, ExceptionInAnAdvertsCallbackDoesNotBlockTheNextAdvert) {
    Run();
    Configure(At("reward_coins", Ad(7, "video")));
    // The exception is logged and goes no further, so the advert still counts as finished and the
    // next one can be shown.
    AdServices::ShowAd(COINS, [](bool) { throw std::runtime_error("bad reward"); });
    seven->Close(true);
    Advance(0.1);
    EXPECT_EQ(Count("bad reward"), 1);
    // A callback may change the state itself. Finishing the advert must not set it back to enabled
    // afterwards.
    ASSERT_TRUE(AdServices::ShowAd(COINS, [](bool) { AdServices::SetState(AdServices::STATE_DISABLED); }));
    seven->Close(true);
    Advance(0.1);
    EXPECT_EQ(AdServices::State(), AdServices::STATE_DISABLED);
}

TEST_F(MediationTest, InterruptedAdvertReportsFailureBeforeTheNextAdvertStarts) {
    Run();
    Configure(At("reward_coins", Ad(7, "video") + "," + Ad(17, "video")));
    Show();
    // Setting the state that is already active still ends the running advert. Its failure must be
    // first in the results, before that of the second advert, which comes from network 17.
    AdServices::SetState(AdServices::STATE_ENABLED);
    ASSERT_TRUE(Show());
    seventeen->Close(true);
    Advance(0);
    EXPECT_THAT(results, ElementsAre(false, true));
}

// A failed load is repeated after 3, 6 and 12 seconds, which gives loads at 0, 3, 9 and 21. The
// next one would come at 45, after the 30 seconds of the test. A silent network first uses up 10
// seconds of waiting: 0 + 10 + 3 = 13 and 13 + 10 + 6 = 29. The attempt limit counts the first
// load too, so a limit of 2 gives loads at 0 and 3, and a limit of 0 prevents loading.
TEST_F(MediationTest, PausesBetweenFailedLoadsGetLonger) {
    const struct {
        Does loading;
        const char* limit;
        std::vector<int> seconds;
    } cases[] = {
        {Does::Well, "", {0}},
        {Does::Fails, "", {0, 3, 9, 21}},
        {Does::KeepsSilent, "", {0, 13, 29}},
        {Does::Fails, R"(, "max_rewarded_video_attempts": 2)", {0, 3}},
        {Does::Well, R"(, "max_rewarded_video_attempts": 0)", {}},
    };
    for (const auto& each : cases) {
        Run([&] { seven->loading = each.loading; });
        // Both locations use the same advert, so it is loaded once for the two of them and is then
        // ready in both.
        Configure(At("reward_coins", Ad(7, "video")) + "," + At("double_coins", Ad(7, "video")), "", each.limit);
        Advance(30);
        std::vector<int> seconds;
        for (const double time : seven->loads) seconds.push_back(int(time));
        EXPECT_EQ(seconds, each.seconds);
        const bool isLoaded = each.loading == Does::Well && !seconds.empty();
        EXPECT_EQ(AdServices::CanShowAd(AdLocation::KEYWORD_DOUBLE_COINS), isLoaded);
        EXPECT_EQ(Show(), isLoaded);
    }
    // The pause doubles with each attempt, and after 1000 attempts it must not have overflowed to
    // zero or below.
    EXPECT_GT(AdData::GetTimeoutLenght(1000), 0);
}

TEST_F(MediationTest, AdvertThatFailsToLoadInEveryFrameIsLoggedOnce) {
    // Unlike a load that fails later, one that throws or is refused at once is tried again without
    // a pause. That gives 61 loads within a second, so the message must not be repeated each time.
    Run([&] { seven->loading = Does::Throws, seventeen->loading = Does::Refuses; });
    Configure(At("reward_coins", Ad(7, "video") + "," + Ad(17, "video")));
    Advance(1);
    EXPECT_EQ(seven->loads.size(), 61u);
    EXPECT_EQ(seventeen->loads.size(), 61u);
    EXPECT_EQ(Count("Failed to load ad from ad service ID: Seven with error: broken load"), 1);
}

TEST_F(MediationTest, PrioritiesDecideWhichNetworkShowsAnAdvert) {
    Run();
    // The list of networks is used up from the front: 17, 7, 17. Network 99 has no advert here, so
    // it is passed over and remains in the list. After that the numbers of the adverts decide, and
    // 1 goes before 2, which gives 7 twice.
    Configure(
        At("reward_coins", Ad(17, "video", 2) + "," + Ad(7, "video", 1)) + "," + At("timed_gift", Ad(17, "video")),
        R"(, "ad_priorities": [{"type": "video", "ad_networks": [99, 17, 7, 17]}])");
    // Returns the network that showed the advert, or 0 if none did. The advert is closed at once,
    // since the next one would otherwise be refused.
    const auto shownBy = [&](AdLocationKeyword location = COINS) {
        if (!Show(location)) return 0;
        const int id = AdServices::ActiveService()->service_id;
        EXPECT_EQ(AdServices::ActiveService()->location_showing->keyword, location);
        (id == 7 ? seven : seventeen)->Close(true);
        Advance(0.1);
        return id;
    };
    // A location with a single choice leaves the list untouched, so 17 is still first in the next
    // line.
    EXPECT_EQ(shownBy(AdLocation::KEYWORD_TIMED_GIFT), 17);  // only network 17 has an advert for this location
    for (const int network : {17, 7, 17, 7, 7}) EXPECT_EQ(shownBy(), network);
    EXPECT_THAT(AppConfig::Settings().ad_priorities[0].ad_networks, ElementsAre(99));

    // If the preferred network refuses or throws, the next one is tried within the same call.
    for (const Does failure : {Does::Refuses, Does::Throws}) {
        seven->showing = failure;
        EXPECT_EQ(shownBy(), 17);
    }
    EXPECT_EQ(Count("Failed to show ad from ad service ID: Seven with error: broken show"), 1);
    results.clear();
    seventeen->showing = Does::Refuses;
    // When no network can show anything, the call returns false and the callback does not run. The
    // caller has to handle this case from the return value.
    EXPECT_EQ(shownBy(), 0);
    Advance(1);
    EXPECT_THAT(results, IsEmpty());
}

TEST_F(MediationTest, ForcedAdvertIsNotShownTooSoonAfterAnother) {
    Run();
    // KEYWORD_BRANCH_END is served by the location "forced". The first forced advert is allowed
    // after 2 seconds, so it is refused at 1.8 and shown at 2.1.
    Configure(At("forced", Ad(7, "interstitial")) + "," + At("start_panel", Ad(7, "panel")),
              R"(, "first_ad_delay": 2, "next_ad_delay": 4)");
    Advance(1.8);
    EXPECT_FALSE(Show(AdLocation::KEYWORD_BRANCH_END));
    Advance(0.3);
    EXPECT_TRUE(Show(AdLocation::KEYWORD_BRANCH_END));
    seven->Close(true);
    Advance(2);
    // Only 2 of the 4 seconds have passed, but the delay does not hold back a panel.
    EXPECT_TRUE(Show(AdLocation::KEYWORD_START_PANEL));
    Advance(3.9);
    // The panel gets its result, false, although nothing closes it. It also starts the delay anew:
    // 5.9 seconds after the forced advert the next one is still refused, and it is allowed 4.1
    // seconds after the panel.
    EXPECT_THAT(results, ElementsAre(true, false));
    EXPECT_FALSE(AdServices::CanShowAd(AdLocation::KEYWORD_BRANCH_END));
    Advance(0.2);
    EXPECT_TRUE(AdServices::CanShowAd(AdLocation::KEYWORD_BRANCH_END));
}

TEST_F(MediationTest, ConfigurationOrAPaidEditionCanDisableAdverts) {
    // Starts a run under the given application identifier and returns the locations that can show
    // an advert. They come in the order of all_locations, not in that of the configuration.
    const auto showable = [&](const char* id, const std::string& settings) {
        Run([&] { Device::This().applicationId = id; });
        Configure(At("reward_coins", Ad(7, "video")) + "," + At("start", Ad(7, "static")) + "," +
                      At("map_panel", Ad(7, "panel")),
                  settings);
        Lines keywords;
        for (const AdLocationKeyword& keyword : AdLocation::all_locations)
            if (AdServices::CanShowAd(keyword)) keywords.emplace_back(keyword.getKeyword());
        return keywords;
    };
    EXPECT_THAT(showable("a.free", ""), ElementsAre("start", "map_panel", "reward_coins"));
    // The paid edition keeps the panel but loses the interstitial and the rewarded advert.
    EXPECT_THAT(showable("a.full", ""), ElementsAre("map_panel"));
    EXPECT_THAT(showable("a.free", R"(, "interstitial_ads_enabled": false)"), ElementsAre("map_panel", "reward_coins"));
    EXPECT_THAT(showable("a.free", R"(, "rewarded_ads_enabled": false)"), ElementsAre("start", "map_panel"));
    EXPECT_THAT(showable("a.free", R"(, "ads_enabled": false)"), IsEmpty());
    // With adverts disabled as a whole, the network is not even started.
    EXPECT_EQ(seven->inits, 0);
}

TEST_F(MediationTest, AdLocationWithoutEnabledAdvertsIsReported) {
    Run();
    // The entry for reward_coins is not marked as enabled. It still counts in the report, hence
    // the 1 at its end. A location that is missing from the configuration, such as the timed gift,
    // is not reported.
    Configure(At("reward_coins", R"({"ad_network_id": 7, "type": "video"})") + "," + At("map_panel", Ad(7, "panel")));
    EXPECT_FALSE(Show(AdLocation::KEYWORD_TIMED_GIFT) || Show());
    EXPECT_THAT(pulse, ElementsAre("misconfigured reward_coins 1"));
    EXPECT_EQ(Count("App config does not contain any enabled ads for 'reward_coins' keyword"), 1);
}

TEST_F(MediationTest, OnlyAllowedNetworksThatCanStartAreUsed) {
    const std::string both = At("reward_coins", Ad(7, "video") + "," + Ad(17, "video") + "," + Ad(99, "video"));
    // A network that throws at its start is logged and left out. The location stays, because
    // network 17 can still serve it, and pause and resume reach network 17 alone.
    Run([&] { seven->starting = Does::Throws; });
    Configure(both);
    EXPECT_EQ(Count("Failed to add ad service ID: Seven with error: no library"), 1);
    EXPECT_EQ(AdServices::AdLocations().size(), 1u);
    Lives::Tell(Handler::Pause, true);
    Lives::Tell(Handler::Pause, false);
    EXPECT_THAT(seventeen->heard, ElementsAre("pause", "resume"));
    EXPECT_THAT(seven->heard, IsEmpty());

    Run();
    Configure(At("reward_coins", Ad(7, "video")), "", R"(, "enabled": false)");
    EXPECT_EQ(AdServices::State(), AdServices::STATE_DISABLED);

    Run();
    // Must be set before the configuration arrives, because that starts the networks. With this
    // value network 7 is not started, but 17 is.
    SavedData::SetInt("age_over_kids_protection_limit", 1);
    Configure(both);
    EXPECT_EQ(std::pair(seven->inits, seventeen->inits), std::pair(0, 1));
}

TEST_F(MediationTest, AdNetworksWaitWhileTheGameBlocksTheirStart) {
    // Holds the networks back for the first second of the run.
    struct Blocker : IAdServiceInitBlocker {
        bool ShouldBlock() override { return Clock::RealTime() < 1; }
    };
    Run([] { AdServices::AddInitBlocker(std::make_shared<Blocker>()); });
    std::vector<int> states;
    AdServices::OnStateChange->Add([&](int state) { states.push_back(state); });
    Configure(At("reward_coins", Ad(7, "video")));
    EXPECT_EQ(seven->inits, 0);
    Advance(1);
    AdServices::SetState(AdServices::STATE_LOADING_CONFIG);
    AdServices::SetState(AdServices::STATE_LOADING_CONFIG);
    Advance(0);
    // The first 3 comes when the blocker lets the networks start. Setting the loading state twice
    // is reported as a single 1, and the next frame returns to 3. The network is not started again
    // for this.
    EXPECT_THAT(states, ElementsAre(3, 1, 3));
    EXPECT_EQ(seven->inits, 1);
    EXPECT_EQ(AdServices::AdLocations().size(), 2u);
    EXPECT_EQ(AdServices::UniqueAds().size(), 1u);
}

TEST_F(MediationTest, CallerGetsTheRevenuePerAdvertForThePlayersCountry) {
    Run();
    // A rate for the player's own country goes before the one for all countries, wherever it
    // stands in the list, so network 7 gives 2 and not 1. One entry can name several countries,
    // separated by semicolons, and upper and lower case do not matter. Network 17 has no entry for
    // this country and falls back to "All".
    Configure(At("reward_coins", Ad(7, "video")), R"(, "ad_rates_by_ad_network": [
        {"ad_service_id": 7, "rates_by_country": [{"country": "ALL", "video": 1}]},
        {"ad_service_id": 7, "rates_by_country": [{"country": "lv;lt", "video": 2}]},
        {"ad_service_id": 17, "rates_by_country": [{"country": "EE", "static": 3}, {"country": "All", "static": 4}]}])");
    EXPECT_EQ(seven->TryGetImpressionRate("video"), 2);
    EXPECT_EQ(seventeen->TryGetImpressionRate("static"), 4);
    // Without a rate for the type or the network the result is empty, which differs from a rate of
    // zero.
    EXPECT_FALSE(seven->TryGetImpressionRate("in_game"));
    EXPECT_FALSE(AdServices::GetAdImpressionRate("LT", 99));
}

}  // namespace
}  // namespace Harbleck
