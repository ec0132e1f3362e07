// The events that the SDK reports automatically: to which analytics services, and how often.
#include "engine/draw/text/Label.h"
#include "engine/scene/Template.h"
#include "sdk/core/ads/AdServices.h"
#include "sdk/core/analytics/AnalyticsHelper.h"
#include "sdk/core/analytics/FPSTrackers.h"
#include "sdk/core/analytics/FirebaseWrapper.h"
#include "sdk/core/analytics/GoogleAnalytics.h"
#include "sdk/core/analytics/PlayTimeTrackers.h"
#include "sdk/core/save/PerGame.h"
#include "sdk/debug/console/DebugConsole.h"
#include "tests/sdk/core/SdkRuns.h"

namespace Harbleck {
namespace {
using testing::ElementsAre;
using testing::IsEmpty;
using Words = std::string_view;

// Checks the events sent by the SDK from two sides: Tracker objects joined to the helper's lists
// write what they are told into `heard`, and ClientEvents turns what reached the analytics client
// into short texts. Tests start a run, move the clock or play whole minutes in long frames, and
// compare these texts and the `pulse` list. Saved counts and milestones carry over from one run to
// the next, so several tests use more than one run, and the order of runs matters.
struct Tracker : AnalyticsHelper::IOnTrackAdImpressionEvent,
                 AnalyticsHelper::IOnTrackAdRevenueEvent,
                 AnalyticsHelper::IOnTrackAdDayImpressionEvents,
                 AnalyticsHelper::IOnFirst30MinutesGameplayEvent {
    Tracker(AnalyticsHelper::Trackers bit, std::vector<std::string>& heard) : bit(bit), heard(heard) {}
    // The bit leads each line, so that reports of two trackers can be told apart: the tracker with
    // bit 2 writes "2 day 0".
    void Hear(const std::string& what) { heard.push_back(std::to_string(bit) + " " + what); }

    AnalyticsHelper::Trackers GetTracker() const override { return bit; }
    void TrackAdImpressionEvent(Words, Words, Words count, Words keyword, const ImpressionData*) override {
        Hear("no. " + std::string(count) + " at " + std::string(keyword));
    }
    void TrackAdRevenueEvent(Words, Words, Words, Words, const ImpressionData& data) override {
        Hear("earned " + data.currency);
    }
    void TrackAdDayImpressionEvents(int days, Words, Words, Words) override { Hear("day " + std::to_string(days)); }
    void TrackFirst30MinutesGameplay() override { Hear("half an hour"); }

    AnalyticsHelper::Trackers bit;
    // Refers to the fixture's list, so that all trackers of a test write into one sequence; the
    // list must outlive them.
    std::vector<std::string>& heard;
};

class AnalyticsTest : public SdkRuns {
protected:
    void Join(AnalyticsHelper::Trackers bit) {
        // One object goes into all four lists, so it hears each kind of event under the same bit.
        const auto tracker = std::make_shared<Tracker>(bit, heard);
        AnalyticsHelper::onTrackAdImpressionEvents->push_back(tracker);
        AnalyticsHelper::onTrackAdRevenueEvents->push_back(tracker);
        AnalyticsHelper::onTrackAdDayImpressionEvents->push_back(tracker);
        AnalyticsHelper::onTrackFirst30GameplayTimeEvents->push_back(tracker);
    }
    // Empties the list as it returns it, so each check sees only what was reported since the
    // previous one.
    Lines Heard() { return std::exchange(heard, {}); }
    // Each event as its name, the number of its parameters, and the values of those that are integers.
    static Lines ClientEvents() {
        Lines events;
        for (const auto& [name, parameters] : Client().Events()) {
            // Parameters that aren't integers count in the number but their values are left out:
            // "ads_in_30_mins/3 2 1 0" has three parameters, all integers, while "ad_finished/9"
            // has nine and no integer.
            events.push_back(name + "/" + std::to_string(parameters.size()));
            for (const auto& parameter : parameters)
                if (const auto* number = std::get_if<int64_t>(&parameter.second))
                    events.back() += " " + std::to_string(*number);
        }
        return events;
    }
    static void PlayMinutes(int minutes) {
        // Each minute is played as a single frame of 60 seconds, which needs the limit on the
        // length of a frame to be raised first.
        Clock::SetLongestFrame(60);
        while (minutes--) Frame::Run(60);
        Advance(0.1);
    }

    Lines heard;
};

TEST_F(AnalyticsTest, AdvertIsReportedOnlyToTheChosenAnalyticsServices) {
    NewPlayer([] { Clock::SetNow(*DateTime::Of(2024, 6, 1)); });
    Join(AnalyticsHelper::singular);
    Join(AnalyticsHelper::vemrapulse);
    AdServices::OnAdImpression->Add([&] { heard.push_back("impression"); });
    AdService network(7);
    network.title = "Net";
    const AdLocation start("start");
    ImpressionData data;
    data.currency = "EUR";
    data.ad_source = "src";

    // None of these three calls may reach a tracker: a panel, a show with the last argument false,
    // and revenue without impression data.
    network.TrackEvent("show", &start, "panel", nullptr, true);
    network.TrackEvent("show", &start, "video", nullptr, false);
    network.TrackEvent("revenue", &start, "video", nullptr, true);
    EXPECT_THAT(Heard(), IsEmpty());
    network.TrackEvent("show", &start, "video", nullptr, true);
    // The number is 3 because the two earlier shows were counted although nobody heard of them.
    // Trackers are told in the order in which they joined, and the day is 0 because the clock
    // hasn't moved since the player's first run.
    EXPECT_THAT(Heard(), ElementsAre("2 no. 3 at start", "4 no. 3 at start", "impression", "2 day 0", "4 day 0"));
    // With impression data the revenue is passed on even though the last argument is false.
    network.TrackEvent("revenue", &start, "video", &data, false);
    EXPECT_THAT(Heard(), ElementsAre("2 earned EUR", "4 earned EUR"));
    network.TrackEvent("click", &start, "video", &data, true);
    network.TrackEvent("finished", &start, "video", nullptr, true);
    network.TrackEvent("finished", nullptr, "video", nullptr, true);
    // An event without a place is dropped. Without impression data the source stays empty, which
    // leaves two spaces after "Net".
    EXPECT_THAT(pulse, ElementsAre("click Net src video start", "finished Net  video start"));

    Clock::SetNow(*DateTime::Of(2024, 6, 3) + 60);
    // The mask 5 is 4 + 1, so the tracker with bit 4 hears it and the one with bit 2 doesn't. The
    // date is two days after the first run. The number stays 3, since this call goes past the
    // network that does the counting.
    AnalyticsHelper::TrackAdImpressions("Net", "show", &start, "banner", nullptr, 5);
    EXPECT_THAT(Heard(), ElementsAre("4 no. 3 at start", "4 day 2"));
    // A clock set back to before the first run gives no day event, while the impression itself is
    // still reported.
    Clock::SetNow(*DateTime::Of(2024, 5, 1));
    AnalyticsHelper::TrackAdImpressions("Net", "show", &start, "playable", nullptr, 2);
    EXPECT_THAT(Heard(), ElementsAre("2 no. 3 at start", "impression"));
}

TEST_F(AnalyticsTest, DataIsCollectedOnlyWhereTheConfigurationAllowsIt) {
    NewPlayer(NoLoading);
    EXPECT_FALSE(GoogleAnalytics::CanSendEvent());
    // The country is LV in all cases. The list is compared without regard to case, so "lv"
    // excludes it; an empty list stops collection altogether, and ga_disabled wins over a list
    // that would allow it.
    const std::pair<std::string, bool> cases[] = {
        {R"("ga_disabled_countries": "LT;lv")", false},
        {R"("ga_disabled_countries": "LT;EE")", true},
        {R"("ga_disabled_countries": "")", false},
        {R"("ga_disabled_countries": "LT", "ga_disabled": true)", false},
    };
    for (const auto& [settings, collects] : cases) {
        NextRun(NoLoading);
        Scene::Build(R"({"name": "Firebase", "Harbleck::FirebaseWrapper": {}})");
        // Of the three early events this one is lost, while the other two are kept and sent once
        // the configuration allows collection.
        FirebaseWrapper::TrackGenericEvent("too_early");
        FirebaseWrapper::TrackAdImpressionDay("0");
        FirebaseWrapper::TrackEvent("a", "b", "", 1);
        Advance(2.5);
        EXPECT_FALSE(FirebaseWrapper::IsInitialized());
        Apply(R"({"info": {"country": "LV"}, "settings": {)" + settings + "}}");
        Advance(1);
        EXPECT_EQ(Client().IsCollecting(), collects) << settings;
        EXPECT_EQ(ClientEvents(), collects ? Lines({"ad_impression_day/1", "custom_event/4"}) : Lines()) << settings;
    }
}

TEST_F(AnalyticsTest, NumberOfAdvertsIsReportedOnlyAtMilestones) {
    NewPlayer(NoLoading);
    // A list of countries has to be given, because an empty one would stop collection.
    Apply(R"({"settings": {"ga_disabled_countries": "LT"}})");
    Scene::Build(R"({"name": "Firebase", "Harbleck::FirebaseWrapper": {}})");
    const ImpressionData data;
    FirebaseWrapper::TrackAdImpressionEvent("Net", "video", "10", &data);
    FirebaseWrapper::TrackAdImpressionEvent("Net", "video", "11", nullptr);
    // Only the first pair makes an event: 15 adverts on day 0. The number 16, day 1 and an empty
    // number give none.
    for (const auto& [day, count] : {std::pair{0, "15"}, {0, "16"}, {1, "2"}, {0, ""}})
        FirebaseWrapper::TrackAdFirst24hImpressions(day, count);
    Advance(0.1);
    // Impression data brings the parameters from three to nine. The tenth advert adds an event of
    // its own, the eleventh doesn't.
    EXPECT_THAT(ClientEvents(),
                ElementsAre("ad_finished/9", "ad_finished_10/0", "ad_finished/3", "ad_finished_24h_15/0"));
}

TEST_F(AnalyticsTest, FailingAnalyticsServiceIsLoggedOnce) {
    // Fails in two ways: the check of dependencies answers at once that the service is
    // unavailable, and sending an event throws.
    struct Broken : LocalAnalyticsClient {
        void CheckAndFixDependencies(OnChecked answer) override { answer(DependencyStatus::UnavailableOther); }
        void LogEvent(Words, const Parameters&) override { throw std::runtime_error("no service"); }
    };
    NewPlayer([] { AnalyticsClient::Use(std::make_unique<Broken>()); });
    Scene::Build(R"({"name": "Firebase", "Harbleck::FirebaseWrapper": {}})");
    // Goes past the half-hour mark, where an event is due; the exception from sending it must be
    // logged and not end the run.
    PlayMinutes(31);
    EXPECT_FALSE(FirebaseWrapper::IsInitialized());
    EXPECT_EQ(Count("Could not resolve all Firebase dependencies: UnavailableOther"), 1);
    EXPECT_EQ(Count("Could not send event:\nno service"), 1);
}

TEST_F(AnalyticsTest, AdvertCountsAreReportedOnceAtEachPlayTimeMilestone) {
    NewPlayer([&] { Join(AnalyticsHelper::firebase); });
    AdServices::shown->rewarded_videos_shown = 2;
    AdServices::shown->interstitial_videos_shown = 1;
    PlayMinutes(29);
    EXPECT_THAT(Heard(), IsEmpty());
    // Play time reaches 31 minutes and so crosses the mark at 30; the 29 minutes before it must
    // stay silent.
    PlayMinutes(2);
    EXPECT_THAT(Heard(), ElementsAre("1 half an hour"));
    EXPECT_THAT(ClientEvents(), ElementsAre("ads_in_30_mins/3 2 1 0"));

    AdServices::shown->playables_shown = 5;
    // A tracker listens in the second run too, so that an empty list proves that the half-hour
    // event isn't repeated.
    NextRun([&] { Join(AnalyticsHelper::firebase); });
    AdServices::shown->interstitials_shown = 3;
    PlayMinutes(31);
    EXPECT_THAT(Heard(), IsEmpty());
    // Play time is now 62 minutes over both runs. The values are 2 rewarded videos, 1 + 3 = 4
    // interstitials of both kinds, and 5 playables.
    EXPECT_THAT(ClientEvents(), ElementsAre("ads_in_60_mins/3 2 4 5"));
    AdServices::shown->rewarded_videos_shown = 1;
    Lives::Tell(Handler::Pause, true);
    // The saved order differs from that of the event: interstitials come before rewarded videos.
    // The latter are 2 from the first run and 1 from this one, which makes 3.
    EXPECT_EQ(SavedData::GetJSON("AdsPerMinute"), "1|60|4|3|5");

    // Another saved game has its own numbers of shown adverts, which must be continued after it is loaded.
    SavedData::SetJSON("AdsPerMinute", "1|60|9|9|9");
    PerGameBase::ForgetAll();
    Advance(0);
    AdServices::shown->rewarded_videos_shown++;
    Lives::Tell(Handler::Pause, true);
    // Only the advert shown after loading is added, so rewarded videos go from 9 to 10; those
    // shown earlier in this run belong to the other game.
    EXPECT_EQ(SavedData::GetJSON("AdsPerMinute"), "1|60|9|10|9");
}

TEST_F(AnalyticsTest, InvalidSavedAdvertCountsAreNotReported) {
    // The first two are quietly ignored. The others begin with 1 but are malformed: four fields, a
    // letter, and a number too large for 32 bits.
    for (const std::string saved : {"", "0|0|0|0|0", "1|0|0|0", "1|0|x|0|0", "1|0|0|0|99999999999"}) {
        NextRun([&] {
            SavedData::Init();
            SavedData::SetJSON("AdsPerMinute", saved);
        });
        PlayMinutes(31);
        EXPECT_THAT(ClientEvents(), IsEmpty()) << saved;
        // The bool is compared as 0 or 1, so each malformed text must be logged exactly once.
        EXPECT_EQ(Count("expected five numbers"), saved.starts_with("1")) << saved;
    }
}

TEST_F(AnalyticsTest, FrameRateIsReportedEveryMinute) {
    struct Listener : IFPSTrackerListener {
        bool CanSendEvent() override { return told.size() < 2; }
        void Track(int second, int total, int minute) override { told.push_back({second, total, minute}); }
        std::vector<std::vector<int>> told;
    };
    NewPlayer();
    const auto listener = std::make_shared<Listener>();
    FPSTrackerController::SetFpsTracker(listener);
    // A second tracker must not replace the first, whose list is checked below.
    FPSTrackerController::SetFpsTracker(std::make_shared<Listener>());
    // Three minutes at 4, 1 and 2 frames a second. Frames of 0.25, 1 and 0.5 seconds are exact in
    // binary, so their sums hit the full minute without rounding errors.
    for (const int rate : {4, 1, 2})
        for (int frame = 0; frame < rate * 60; frame++) Frame::Run(1.f / float(rate));
    EXPECT_THAT(listener->told,
                // (4 + 1) / 2 = 2.5 is rounded to the even number 2
                ElementsAre(ElementsAre(60, 4, 4), ElementsAre(120, 2, 1)));
    // The third minute is counted although the listener refuses events after two reports.
    EXPECT_EQ(FPSTrackerController::MinutesPassed(), 3);
}

TEST_F(AnalyticsTest, FrameRateOfAPlaceInTheGameIsReportedOnlyOnce) {
    // Each visit is a new run with two trackers in the scene, of which only "Pond" is measured and
    // reported.
    const auto visit = [&](bool isConsoleOpen) {
        NextRun(NoLoading);
        Scene::Build(R"({"objects": [{"name": "a", "Harbleck::SceneFPSTracker": {"locationName": "Pond"}},
                                     {"name": "b", "Harbleck::SceneFPSTracker": {"locationName": "Twin"}}]})");
        if (isConsoleOpen) Template::Find("Debug/Console")->Copy()->Get<Utils::Debug::Console::DebugConsole>()->Show();
        Advance(15.2);
    };
    // With the console open the result goes to a label instead. It doesn't use up the single
    // report, which the next visit still sends.
    visit(true);
    EXPECT_THAT(pulse, IsEmpty());
    const Ref<Label> label = Scene::FindByName("FPS measure container")->GetInChildren<Label>();
    ASSERT_TRUE(label);
    EXPECT_EQ(label->Text(), "'Pond' average FPS: 60. Measure duration: 10s.");
    Advance(10);
    EXPECT_FALSE(label->Object()->IsShown());
    visit(false);
    EXPECT_THAT(pulse, ElementsAre("fps Pond 60"));
    visit(false);
    EXPECT_THAT(pulse, IsEmpty());

    // A measurement that is stopped before its first frame reports nothing.
    SceneFPSTracker::Instance()->StartMeasuring(0.1f, "Hill");
    while (!Count("Started measuring FPS for 'Hill'")) Advance(0);
    SceneFPSTracker::Instance()->StopMeasuring(true);
    EXPECT_THAT(pulse, IsEmpty());
}

}  // namespace
}  // namespace Harbleck
