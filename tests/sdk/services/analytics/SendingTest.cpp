/*
 * Checks when events reach the analytics server, in what form, and what becomes of those that are
 * refused or fail. Each test gives the fake host its rules, starts the game, tracks events and
 * compares the bodies in `posts` or the results in `heard`. Launch stops before the app
 * configuration arrives, so a test can track events or change saved data before Settle goes on.
 * Later starts within a test find the data that earlier ones have saved.
 */
#include "engine/app/App.h"
#include "engine/app/Desktop.h"
#include "engine/system/Clock.h"
#include "tests/sdk/services/analytics/PulseRuns.h"

namespace Harbleck::VemraPulsePackage {
namespace {

using SendingTest = PulseRuns;
using enum SendResult;

TEST_F(SendingTest, CallbackTellsWhyAnEventWasRefused) {
    // This rule fails several checks at once, so the result shows which check comes first. The
    // order is session length, event type, enabled, percentage, track limit and parameter count.
    const std::string allBad = R"(, "en": false, "p": 0.4, "mts": 0, "mp": 0)";
    const std::string throttled =
        R"(, "eventThrottlingEnabled": true, "eventThrottlingThreshold": 2, "eventThrottlingWindow": )";
    // A refused event does not use up the track limit: with "mts" 1, two events with too many
    // parameters both fail for that reason. A parameter without a value counts, too. With a
    // maximum session of 1.9 seconds, events at about 0.3 and 1.3 pass and the one at 2.3 is
    // refused.
    const struct {
        std::string rule, config;
        // The expected results if an event with two parameters is sent several times, once per second. A rule with a
        // "p" below 0.5 refuses the event, since this player's `UserPercentage` is 0.5.
        std::vector<SendResult> results;
        EventType type = EventType::defaultEvent;
    } cases[] = {
        {allBad, R"(, "maxSessionLength": 0.1, "defaultEventsEnabled": false)", {FailedSessionTooLong}},
        {allBad, R"(, "defaultEventsEnabled": false)", {FailedEventTypeDisabled}},
        {allBad, R"(, "customEventsEnabled": false)", {FailedEventTypeDisabled}, EventType::customEvent},
        {R"(, "ev": "E")", "", {FailedEventConfigDoesNotExist}},
        {allBad, R"(, "customEvents": [)" + Rule("e") + "]", {FailedEventDisabled}, EventType::customEvent},
        {R"(, "p": 0.4, "mts": 0, "mp": 0)", "", {FailedEventPercentage}},
        {R"(, "mts": 0, "mp": 0)", "", {FailedEventTrackLimitsReached}},
        {R"(, "mts": 1, "mp": 1)", "", {FailedParameterCountExceeded, FailedParameterCountExceeded}},
        {R"(, "mts": 2, "mp": 2, "p": 0.5)", "", {Success, Success, FailedEventTrackLimitsReached}},
        {"", R"(, "maxSessionLength": 1.9)", {Success, Success, FailedSessionTooLong}},
        {"", throttled + "10", {Success, Success, FailedThrottleLimitsReached}},
        {"", throttled + "0", {Success, Success, Success}},
    };
    for (const auto& [rule, config, expected, type] : cases) {
        SCOPED_TRACE(rule + config);
        Start(Rules(Rule("e", rule), config));
        VemraPulseWrapper::SetUserEventsPercentage(0.5);
        for (size_t i = 0; i < expected.size(); i++) {
            Track("e", {{"a", "1"}, {"b", std::nullopt}}, type);
            Advance(1);
        }
        // Emptied here because Start clears `posts` but not `heard`.
        EXPECT_EQ(std::exchange(heard, {}), expected);
        EXPECT_EQ(std::ssize(posts), std::ranges::count(expected, Success));
    }
}

TEST_F(SendingTest, AnalyticsRequestContainsAllFieldsInValidJson) {
    Launch(Rules(Rule("e"), R"(, "value_schema": "s\"1")"), [] {
        Device::This().model = "Android SDK built for x86";
        // The percent codes give a quote, a backslash, a control character and the byte FF, which
        // is not valid UTF-8. The request has to escape the first three and replace the last by
        // U+FFFD.
        SettingBase::Set("install-referrer", "utm_source=a%22b%5C&utm_medium=%01%FF&utm_campaign=c");
    });
    SavedData::SetString("vemra_pulse_pseudo_id_long", "-7");
    std::string device;
    DeviceIdWrapper::OnDeviceIDReceived->Add([&](const std::string& id) { device = id; });
    Settle(R"({"settings": {"ab_tests": {"tests": [
        {"test_id": 4, "percentage": 1, "enabled_countries": "ALL", "variants": [{"variant_id": 3}]}]}}})");
    DeviceIdWrapper::Request();
    EXPECT_THAT(gets, ElementsAre(StartsWith(
                          "http://host/api/v1/config?bundle_id=zumbles.unicorns&app_id=867&platform=android&cl=")));

    // Taken directly before Track with no frame in between, so that both see the same running
    // time. It is added to the server's timestamp in milliseconds: 1.5 seconds give 1700000001500.
    const auto time = 1700000000000 + int64_t(VemraPulseWrapper::RealtimeSinceStartup() * 1000);
    Track("e", {{"x", "line\n"}, {"y", std::nullopt}, {"z", ""}});
    EXPECT_THAT(posts,
                ElementsAre(R"({"value_schema": "s\"1","records": [{"value":{"ev":"e","t":")" + std::to_string(time) +
                            R"(","it":"1700000000000","uid":"-7","sn":"1","aid":"867","av":"1002003","c":"LT",)"
                            R"("p":"2","did":")" +
                            device +
                            R"(","tpmaj":"2","tpmin":"1","istn":"c","istm":"\u0001)"
                            "\uFFFD"
                            R"(","ists":"a\"b\\",)"
                            R"("abid":"4","abv":"3","dt":"desktop","ep":{"x":"line\n","z":""},"up":{"m":"sp"}}}]})"));
}

TEST_F(SendingTest, EventTimestampsStayCorrectAfterTheGameWasMinimised) {
    const auto minimise = [](double seconds) {
        App::SetMinimised(true);
        // The clock jumps while the game is minimised, so no frame sees the time pass.
        Clock::SetNow(Clock::UtcNow() + seconds);
        App::SetMinimised(false);
    };
    Launch(Rules(Rule("e") + "," + Rule("vemrapulse_config")));
    minimise(100);  // before the server's configuration has arrived
    Settle();
    const int64_t begin = 1700000000000;
    const Json config = Json::parse(posts.back())["records"][0]["value"];
    // The 100 seconds before the answer count in the time reported here, but the event dates
    // checked next start from the server's timestamp without them.
    EXPECT_GT(std::stoi(config["ep"]["t"].get<std::string>()), 100'000);
    const auto dateOfNextEvent = [&] {
        posts.clear();
        Track("e");
        return std::stoll(Posted("t").at(0));
    };
    EXPECT_LT(dateOfNextEvent(), begin + 5'000);
    minimise(3600);
    EXPECT_NEAR(double(dateOfNextEvent()), double(begin + 3'600'000), 5'000);
    // Setting the clock back two hours must not move event dates back.
    minimise(-7200);
    EXPECT_GE(dateOfNextEvent(), begin + 3'600'000);
}

TEST_F(SendingTest, EventSentOncePerSessionHasTheNewestValues) {
    Launch(Rules(Rule("once", R"(, "mts": 1)") + "," + Rule("greeting") + "," + Rule("vemrapulse_config")));
    Track("once", {{"n", "old"}});
    Track("once", {{"n", "new"}});
    // There is no rule for this event, so it fails, and its callback tracks another event while
    // the first is still being dealt with.
    VemraPulseWrapper::TryTrackEvent("unknown", {}, EventType::defaultEvent,
                                     {.callback = [&](SendResult) { Track("greeting"); }});
    VemraPulseWrapper::OnInitialized->Add([&] { Track("greeting"); });
    Advance(1);
    EXPECT_THAT(posts, testing::IsEmpty()) << "events were sent before the group of the A/B test was drawn";
    Settle();
    EXPECT_THAT(posts.back(), HasSubstr(R"({"n":"new"})"));
    // `once` was tracked first but goes out in the last post, after both greetings. Posted empties
    // `posts`, so the check of the values has to come before it.
    EXPECT_THAT(Posted(), ElementsAre("greeting", "greeting", "once vemrapulse_config"));
}

TEST_F(SendingTest, FailedEventsAreSentWithTheNextPost) {
    for (const bool caches : {true, false}) {
        Start(Rules(Rule("a") + "," + Rule("b"), caches ? "" : R"(, "sessionEventCachingEnabled": false)"));
        postStatus = 500;
        Track("a");
        Advance(0.1);
        postStatus = 200;
        Track("b");
        Advance(0.1);
        EXPECT_THAT(Posted(), ElementsAre("a", caches ? "a b" : "b"));
        // With caching, the second post delivers "a" after all, yet its callback is not called
        // again.
        EXPECT_THAT(std::exchange(heard, {}), ElementsAre(FailedServerError, Success));
    }
    // These are more events than are kept: the 20 oldest are dropped and the 100 newest go out in
    // one post.
    std::vector<CustomEventData> events(20, CustomEventData("a"));
    events.resize(120, CustomEventData("b"));
    DefaultEvents::TrackCustomEvents(events);
    EXPECT_THAT(Posted(), ElementsAre(testing::MatchesRegex("b( b){99}")));
}

TEST_F(SendingTest, SdkResendsTheFirstLaunchEventUntilTheServerAcceptsIt) {
    const std::string config = Rules(Rule("first_open"));
    postStatus = 500;
    Start(config, [] { SettingBase::Set("install-referrer", "utm_source=a%22b%5C"); });
    const Lines first = posts;
    // The body must equal the first one although the server now gives a later time, so the event
    // is resent as it was saved and not built anew.
    Start(Rules(Rule("first_open"), R"(, "timestamp": 1800000000000)"));
    EXPECT_EQ(posts, first);
    EXPECT_EQ(VemraPulseWrapper::GetEmptyEvent()->installTimeStamp, 1700000000000);

    // A saved event that is cut off cannot be resent. It is built again and still carries session
    // 1, though this is the third start.
    SavedData::SetString("vemra_pulse_cached_event_first_open", R"({"ev":"first)");
    postStatus = 200;
    Start(config);
    EXPECT_THAT(Posted("sn"), ElementsAre("1"));
    EXPECT_FALSE(SavedData::HasKey("vemra_pulse_cached_event_first_open"));
    Start(config);
    EXPECT_THAT(posts, testing::IsEmpty());
}

TEST_F(SendingTest, EventsAreSentEvenIfTheInstallReferrerIsUnreadable) {
    Start(Rules(Rule("e")), [] { SettingBase::Set("install-referrer", "utm_source=a&"); });
    Track("e");
    EXPECT_THAT(posts, ElementsAre(testing::Not(HasSubstr("ists"))));
}

TEST_F(SendingTest, WithoutValidRulesNothingIsSent) {
    const std::string good = Rules(Rule("app_open"));
    // Invalid JSON, a configuration without rules and an endpoint that is not a web address each
    // end after the one request for the configuration.
    for (const std::string& config : {std::string("<html>"), std::string(R"({"trackingEndpoint": "http://host/"})"),
                                      Rules(Rule("app_open"), R"(, "trackingEndpoint": "file:///etc/passwd")")}) {
        Start(config);
        EXPECT_TRUE(gets.size() == 1 && posts.empty() && !VemraPulseWrapper::IsInitialized()) << config;
    }
    // With no host, or with a different application id, not even the configuration is requested.
    for (const Prepare& prepare : {Prepare([] { SettingBase::Set("analytics-host", ""); }),
                                   Prepare([] { Device::This().applicationId = "a.copy"; })}) {
        Start(good, prepare);
        EXPECT_TRUE(gets.empty() && posts.empty());
    }
    // The game takes the install time, the field "it", from the server's first valid answer that contains a time.
    Start(Rules(Rule("app_open"), R"(, "timestamp": 0)"));
    Start(good);
    EXPECT_THAT(Posted("it"), ElementsAre("1700000000000"));
}

TEST_F(SendingTest, AnalyticsTabShowsPlayerIdAndEventSettings) {
    Launch(Rules(Rule("never", R"(, "mts": 0, "p": 0.25, "pr": [{"k": "a", "v": "b"}])")));
    // This id is not a number, so it is replaced by the time the tab is open; the new one is read
    // after that.
    SavedData::SetString("vemra_pulse_pseudo_id_long", "12x");
    // Shown with eight decimals, cut rather than rounded: rounding would give 0.12345679.
    SavedData::SetDouble("vemra_pulse_percentage", 0.123456789012);
    Open("VemraPulse");
    const std::string id = SavedData::GetString("vemra_pulse_pseudo_id_long");
    EXPECT_NE(id, "12x");
    EXPECT_EQ(TextOf("UserId") + " " + TextOf("Share"), "User ID: " + id + " 0.12345678");
    EXPECT_FALSE(Scene::Find<LogEntry>());
    Settle();
    Open("Ads");
    Open("VemraPulse");
    ASSERT_EQ(Scene::FindAll<LogEntry>().size(), 1u);
    EXPECT_EQ(Scene::Find<LogEntry>()->FullText(),
              "never\nEnabled: True\nMaximum times event can be tracked: infinite\nMaximum amount of additional "
              "parameters: -1\nPercentage of events tracked: 0.25\nCustom Parameters: \n  'a': 'b'\n");

    Tap("UserId");
    EXPECT_EQ(Desktop::Clipboard() + TextOf("UserId"), id + "User ID copied");
    // An entry above 1 is stored as exactly 1.
    Enter("1,5", "Share");
    Tap("SetShare");
    EXPECT_EQ(VemraPulseWrapper::UserPercentage(), 1);
    Advance(1);
    EXPECT_EQ(TextOf("UserId"), "User ID: " + id);
}

}  // namespace
}  // namespace Harbleck::VemraPulsePackage
