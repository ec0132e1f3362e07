// The events that the three analytics services receive from the trackers and the SDK.
#include "engine/app/App.h"
#include "sdk/services/analytics/FirebaseAdTrackingListener.h"
#include "sdk/services/analytics/SingularTest.h"
#include "tests/sdk/services/analytics/PulseRuns.h"

namespace Harbleck::VemraPulsePackage {
namespace {

class EventsTest : public PulseRuns {
protected:
    static constexpr const char* CREDENTIALS =
        R"({"settings": {"singular_api_key": "k", "singular_api_secret": "hush"}})";

    // Four frames make one second. A quarter has an exact binary form, so the frame times add up
    // without rounding errors and a full second is reached exactly.
    static void PlayFor(int seconds) {
        Clock::SetLongestFrame(0.25f);
        for (int frame = 0; frame < seconds * 4; frame++) Frame::Run(0.25f);
    }
    static LocalSingularSDK& Singular() { return dynamic_cast<LocalSingularSDK&>(*SingularSDK::Instance()); }
    // `data` may be null. The service object is new on each call, yet the show counts go on, so
    // they are kept outside it.
    static void ShowAdvert(const ImpressionData* data) {
        AdService network(7);
        network.title = "Seven";
        const AdLocation location("here");
        network.TrackEvent(AdService::EVENT_SHOW, &location, "video", data, true);
    }
};

// The key "x-9" gives no ping. Up to 20 seconds one is due every 10; after that the expected times
// are 60 and 90, so neither 30 nor 50 counts.
TEST_F(EventsTest, PlayTimeIsReportedAtTheConfiguredIntervals) {
    Start(Rules(
        Rule("ping", R"(, "pr": [{"k": "x-9", "v": "1"}, {"k": "0-20", "v": "10"}, {"k": "20-99", "v": "30"}])")));
    PlayFor(100);
    Lines pings = Posted("ep");
    for (std::string& ping : pings) ping = Json::parse(ping)["t"];
    EXPECT_THAT(pings, ElementsAre("10", "20", "60", "90"));
}

TEST_F(EventsTest, FrameRateIsReportedAtTheConfiguredTimes) {
    // The unreadable "x" is skipped, and the report for 170 carries the time 180.
    Start(Rules(Rule("fps", R"(, "pr": [{"k": "tracked_on", "v": "60;x;170"}])")));
    PlayFor(250);
    EXPECT_THAT(Posted("ep"), ElementsAre(HasSubstr(R"("t":"60")"), R"({"t":"180","sf":"4","mf":"4"})"));
}

TEST_F(EventsTest, SessionIsReportedAfterEnoughTouchesAndTime) {
    const std::string config = Rules(Rule("session_start", R"(, "pr": [{"k": "minClicks", "v": "2"}])") + "," +
                                     Rule("first_session_30min") + "," + Rule("gameplay_time"));
    Launch(config);
    Tap(Vector2(100, 100), 2);  // taps before the server has answered must count, too
    Settle();
    PlayFor(4);
    EXPECT_THAT(Posted(), testing::IsEmpty());
    PlayFor(1800);
    App::SetMinimised(true);
    App::SetMinimised(false);
    EXPECT_THAT(Posted(), ElementsAre("session_start", "first_session_30min", "gameplay_time"));

    // This run has the same saved data but one tap instead of two, so session_start stays out. The
    // 30 minutes count only in the first session.
    Start(config);
    Tap(Vector2(100, 100));
    PlayFor(1801);
    EXPECT_THAT(Posted(), testing::IsEmpty());
}

TEST_F(EventsTest, EventSentToTheServerContainsAllReportedDetails) {
    std::string rules = Rule("own");
    for (const char* name :
         {"ad_impression", "ad_load", "ad_click", "ad_misconfiguration", "crosspromo_install", "page_view"})
        rules += "," + Rule(name);
    // German numbers have a decimal comma. The texts expected below have a point, so a number
    // formatted by the current culture would fail here.
    Start(Rules(rules), [] { Culture::SetCurrent("de-DE"); });
    ImpressionData data;
    data.ad_source = "bidder";
    data.value = 0.00125;
    InstallTrackerData install;
    install.source = "other.game;0;4;0;-1";
    install.referrer = "a\"b";
    std::vector<int> outcomes;
    const auto note = [&](int result) { outcomes.push_back(result); };

    // Each row holds an action and the exact text of the details it must post. Numbers keep at
    // most seven decimals, so -1e-12 becomes 0 without a sign. Text is cut after 80 characters,
    // not bytes: 79 letters and "ä" remain, although "ä" takes two bytes.
    const std::pair<std::function<void()>, std::string> cases[] = {
        {[&] { ShowAdvert(&data); },
         R"({"n":"Seven","s":"bidder","f":"video","i":"1","t":"1","st":"0","tt":"0","l":"here","r":"0.00125"})"},
        {[] { ShowAdvert(nullptr); }, R"({"n":"Seven","f":"video","i":"2","t":"2","st":"0","tt":"0","l":"here"})"},
        {[] { VemraPulseListener::TrackAdLoaded(30, true, "", -1, "N", "video"); },
         R"({"t":"30","s":"1","a":"-1","n":"N","f":"video"})"},
        {[] { VemraPulseListener::TrackAdClick("N", "", "video", "here"); }, R"({"n":"N","f":"video","l":"here"})"},
        {[] {
             // Both null campaigns count towards "ta", which is 4, but "hasNullCampaign" is
             // written once.
             VemraPulseListener::TrackAdMisconfiguration(
                 "here",
                 FromJson<std::vector<AppConfigAd>>(
                     R"([{"campaign_id": 12, "type": "video"}, null, {"campaign_id": 7, "type": "video"}, null])"));
         },
         R"({"l":"here","ta":"4","acd":"12;hasNullCampaign;7;"})"},
        {[&] { VemraPulseListener::TrackInstall(install); },
         R"({"t":"0","k":"","sa":"other.game","ta":"","r":"a\"b","sabid":"4"})"},
        {[] { PlayFor(3), VemraPulse::TrackPageView("p"); }, R"({"l":"p","t":"3"})"},
        {[] { PlayFor(2), VemraPulse::TrackPageView("p"); }, R"({"l":"p","t":"2"})"},
        {[&] { VemraPulse::TrackEvent("own", "", "", "", {}, note); }, "none"},
        {[&] { VemraPulse::TrackEvent("own", "", "a", "", 1234.56789012345, note); },
         R"({"a":"a","v":"1234.5678901"})"},
        {[&] { VemraPulse::TrackEvent("own", std::string(79, 'c') + "äö", "", "", 12345678.1, note); },
         R"({"c":")" + std::string(79, 'c') + R"(ä","v":"12345678.1"})"},
        {[] { VemraPulse::TrackEvent("own", "", "", "", -1e-12); }, R"({"v":"0"})"},
    };
    // The rows share one run and depend on their order: the show count goes from 1 to 2, and the
    // second page view reports the 2 seconds since the first.
    for (const auto& [report, parameters] : cases) {
        report();
        EXPECT_THAT(Posted("ep"), ElementsAre(parameters));
    }
    Advance(0.1);
    EXPECT_THAT(outcomes, ElementsAre(0, 1, 1));
    EXPECT_THROW(VemraPulse::TrackEvent("", "c", "", ""), std::invalid_argument);
}

TEST_F(EventsTest, AttributionClientTreatsThePlayerAsAChild) {
    Launch("", [] { Device::This().SetMemory(1, 2560); });
    PlayFor(10);
    Settle(CREDENTIALS);
    PlayFor(4);
    // The two privacy calls have to come before InitializeSingularSDK. The ten seconds played
    // before the credentials arrived do not count for first_open, which is still missing after
    // four more.
    EXPECT_THAT(Singular().Calls(),
                ElementsAre("ram=2", "LimitDataSharing", "TrackingUnder13", "InitializeSingularSDK", "app_open"));
    PlayFor(3);
    // The next advert is the tenth, which adds the two events ending in "_10"; the eleventh adds
    // none.
    SavedData::SetInt(AnalyticsHelper::TOTAL_ADS_SHOWED_SAVE_KEY, 9);
    ImpressionData data;
    data.ad_source = "bidder";
    ShowAdvert(&data);
    ShowAdvert(nullptr);
    const std::string finished = "ad_finished ad_network=Seven ad_type=video finished_count=";
    EXPECT_THAT(Lines(Singular().Calls().begin() + 5, Singular().Calls().end()),
                ElementsAre("first_open", finished + "10", "ad_finished_10", "ad_finished_24h_10", finished + "11"));
    ASSERT_EQ(Singular().Revenues().size(), 1u);
    EXPECT_TRUE(Singular().Revenues()[0].networkName == "bidder" && !Singular().Revenues()[0].adUnitId);
    const auto report = SingularTest().TestIntegration();
    EXPECT_EQ(report.front().result, IntegrationTest::Result::Succeeded);
    EXPECT_EQ(report[3].text + "|" + report.back().text,
              "Configs were loaded\nInfo:\nk|Package added to Harbleck game");

    Launch("");
    Settle(CREDENTIALS);
    PlayFor(6);
    EXPECT_EQ(Singular().Calls().back(), "app_open");
}

TEST_F(EventsTest, TrackingServiceStaysOffIfItsApiKeyIsMissing) {
    const ImpressionData data;
    Start("");
    ShowAdvert(&data);
    EXPECT_TRUE(Singular().IsAllTrackingStopped() && Singular().Calls().empty());
    EXPECT_EQ(SingularTest().TestIntegration().front().result, IntegrationTest::Result::Failed);

    // Without an SDK object, the advert and the gameplay event must do no harm, and the message is
    // logged once rather than for each of them.
    Launch("", [] { SingularSDK::Use(nullptr); });
    Settle(CREDENTIALS);
    ShowAdvert(&data);
    AnalyticsHelper::TrackFirst30MinutesGameplay(AnalyticsHelper::ALL_TRACKERS);
    EXPECT_EQ(Count("Singular SDK instance is null"), 1);
}

TEST_F(EventsTest, RevenueIsReportedOnlyInASupportedCurrency) {
    Start("");
    ShowAdvert(nullptr);
    for (const char* currency : {"eur", "ZMW", "XYZ", ""}) {
        ImpressionData data;
        data.currency = currency;
        ShowAdvert(&data);
    }
    Lines currencies;
    // Reads the currency by position, so it has to stay the fifth parameter. The advert without
    // data adds no entry, "eur" is raised to upper case, and an unknown or empty currency becomes
    // USD.
    for (const auto& [name, parameters] : Client().Events())
        if (name == "ad_impression") currencies.push_back(std::get<std::string>(parameters.at(4).second));
    EXPECT_THAT(currencies, ElementsAre("EUR", "ZMW", "USD", "USD"));
}

}  // namespace
}  // namespace Harbleck::VemraPulsePackage
