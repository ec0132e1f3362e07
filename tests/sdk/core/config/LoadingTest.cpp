// Which configuration the game uses, depending on the answers of the servers and on the cache.
#include "sdk/core/SystemUtils.h"
#include "sdk/core/TimeUtils.h"
#include "sdk/core/config/ABTesting.h"
#include "tests/LoopbackServer.h"
#include "tests/sdk/core/SdkRuns.h"

namespace Harbleck {
namespace {
using testing::ElementsAre;
using testing::EndsWith;

std::string Titled(const std::string& title) {
    return R"({"info": {"title": ")" + title + R"(", "production_app_id": "2001", "country": "LT"}})";
}

class LoadingTest : public SdkRuns {
protected:
    static void UseHosts(const std::string& first, const std::string& second = "") {
        // A loopback server needs no more than the local network, and the culture fixes the "lang"
        // and "cl" parts of the requested address. Setting a value returns an empty text on
        // success.
        Device::This().SetNetwork(NetworkKind::Local);
        Culture::SetCurrent("en-US");
        ASSERT_EQ(SettingBase::Set("config-host", first), "");
        ASSERT_EQ(SettingBase::Set("config-host-2", second), "");
    }
    // Waits for the server's answer without advancing the game's clock.
    static void AwaitAnswers() {
        while (AppConfig::State() == AppConfig::STATE_LOADING) {
            // Frames of zero length let the game take in the answer while no time-out can run
            // down. The loop ends only when the state changes, so a server that never answers has
            // to be tested with Advance.
            Frame::Run(0);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }
    // A new player asks with the id 1449, even when the cached JSON file names 2001.
    const std::string file = "/" + SystemUtils::GetBundleID() + ".android.json?lang=en&cl=en-US&production_app_id=1449";
};

TEST_F(LoadingTest, OnlyAValidDownloadReplacesTheCachedConfiguration) {
    const std::string fresh = Titled("fresh"), ok = "HTTP/1.1 200 OK\r\n\r\n";
    // Apart from "/up", each answer is wrong in one way: a valid text under an error status, HTML,
    // JSON cut after 30 characters, an object without content, 200,000 extra spaces, and fewer
    // bytes than Content-Length promises.
    LoopbackServer server({
        {"/up" + file, ok + fresh},
        {"/error" + file, "HTTP/1.1 503 Busy\r\n\r\n" + fresh},
        {"/rubbish" + file, ok + "<html>Log in to the hotel's network</html>"},
        {"/half" + file, ok + fresh.substr(0, 30)},
        {"/empty" + file, ok + "{}"},
        {"/huge" + file, ok + fresh.substr(0, 1) + std::string(200'000, ' ') + fresh.substr(1)},
        {"/cut" + file, "HTTP/1.1 200 OK\r\nContent-Length: 9999\r\n\r\n" + fresh},
    });
    // This server is gone at the end of the statement, so its address is one where nobody listens.
    const std::string down = LoopbackServer({}).url;
    // Only the first cache is usable. A cut text, an empty object and a missing file must all lead
    // to the built-in configuration.
    const struct {
        std::optional<std::string> text;
        std::string title, source;
    } caches[] = {{Titled("old"), "old", "cached"},
                  {"{\"info\": {", "Zumbles", "embedded"},
                  {"{}", "Zumbles", "embedded"},
                  {{}, "Zumbles", "embedded"}};

    for (const std::string host : {"up", "error", "rubbish", "half", "empty", "huge", "cut", "down", "slow"}) {
        for (const auto& cache : caches) {
            SCOPED_TRACE("server " + host + ", cache " + cache.text.value_or("empty"));
            NewPlayer([&] {
                // Written during preparation, so that the file is there when the SDK starts.
                if (cache.text) Files::Write(File("app_config.json"), *cache.text);
                UseHosts(host == "down" ? down : server.url + "/" + host);
            });
            if (host == "slow") {
                // The time-out lies at 30 seconds of game time: still loading at 29.9, finished at
                // 30.1.
                Advance(29.9);
                EXPECT_EQ(AppConfig::State(), AppConfig::STATE_LOADING);
                Advance(0.2);
            } else {
                AwaitAnswers();
            }
            const bool isUp = host == "up";
            EXPECT_EQ(AppConfig::State(), AppConfig::STATE_LOADED);
            EXPECT_EQ(AppConfig::Info().title, isUp ? "fresh" : cache.title);
            EXPECT_EQ(AppConfig::UsingEmbeddedConfig(), !isUp && cache.source == "embedded");
            EXPECT_THAT(pulse, ElementsAre("config " + (isUp ? server.url + "/up" + file : cache.source)));
            // The cache is written in the background, so reading it earlier could find the old
            // file.
            Background::WaitForAll();
            // A failed download leaves the cache as it was, even an unusable or missing one.
            EXPECT_EQ(Files::Read(File("app_config.json")), isUp ? fresh : cache.text);
            EXPECT_EQ(Exists("app_config.xml"), isUp);
        }
    }
}

TEST_F(LoadingTest, SecondHostIsAskedWhenTheFirstOneFails) {
    LoopbackServer server(
        {{"/a" + file, "HTTP/1.1 404 Not Found\r\n\r\n"}, {"/b" + file, "HTTP/1.1 200 OK\r\n\r\n" + Titled("second")}});
    // Hosts may end in a slash; it must not be doubled, since the server knows only paths with a
    // single one.
    NewPlayer([&] { UseHosts(server.url + "/a/", server.url + "/b/"); });
    AwaitAnswers();
    EXPECT_EQ(AppConfig::ProductionAppId(), "2001");

    // The second run has no network, so both hosts fail and the configuration cached by the first
    // run is used.
    NextRun([&] {
        UseHosts(server.url + "/a/", server.url + "/b/");
        Device::This().SetNetwork(NetworkKind::None);
    });
    EXPECT_EQ(
        Files::Read(File("app_config.xml")),
        R"(<?xml version="1.0" encoding="utf-8"?><data><settings><production_app_id>2001</production_app_id></settings></data>)");
    Advance(2 / 60.0);
    EXPECT_EQ(AppConfig::Info().title, "second");
    Device::This().SetNetwork(NetworkKind::Local);
    Advance(70);
    // Log counts start anew with each run, so these are the two hosts asked at the start. With a
    // cached configuration in use, the return of the network brings no further attempt within 70
    // seconds.
    EXPECT_EQ(Count("Loading config: "), 2);
    EXPECT_EQ(Count("Config failed to load"), 2);
}

TEST_F(LoadingTest, BuiltInConfigurationIsUsedIfNoServerIsConfigured) {
    int requests = 0;
    NewPlayer([&] {
        // Counts the request and then gives no answer; the count shows that nothing is asked when
        // no host is set.
        Http::SetStandIn([&](const HttpRequest&) { return requests++, std::nullopt; });
        // A folder in place of the cache file makes the cache unreadable.
        std::filesystem::create_directories(File("app_config.json"));
    });
    EXPECT_FALSE(AppConfig::HasData());
    EXPECT_EQ(ABTesting::State(), ABTesting::STATE_INITIALIZING);
    // Choosing the built-in configuration takes one more frame but no game time.
    Advance(0);
    EXPECT_TRUE(AppConfig::UsingEmbeddedConfig());
    EXPECT_EQ(ABTesting::State(), ABTesting::STATE_DISABLED);
    EXPECT_EQ(requests, 0);
}

TEST_F(LoadingTest, LoadingIsRepeatedHalfAMinuteAfterAFailure) {
    Lines asked;
    std::vector<int> states;
    NewPlayer([&] {
        Device::This().platform = "steam";  // a platform without a packaged configuration
        UseHosts("https://one.test", "https://two.test");
        // Added during preparation, so that the first change of state is heard as well.
        AppConfig::OnStateChanged->Add([&](int state) { states.push_back(state); });
        Http::SetStandIn([&](const HttpRequest& request) {
            asked.push_back(request.url.substr(8, 3));
            // The list already includes the current request, so the first two get "[]", which is
            // valid JSON but no configuration, and the third gets a usable one.
            return Http::Prepared{HttpAnswer::Of(200, asked.size() < 3 ? "[]" : Titled("third"))};
        });
    });
    Advance(29.9);
    EXPECT_THAT(asked, ElementsAre("one", "two"));
    // Game time is now 30.4 seconds; the repeat is due at 30 and starts again with the first host.
    Advance(0.5);
    EXPECT_THAT(asked, ElementsAre("one", "two", "one"));
    EXPECT_THAT(states, ElementsAre(AppConfig::STATE_FAILED, AppConfig::STATE_LOADING, AppConfig::STATE_LOADED));
}

TEST_F(LoadingTest, VersionAndPlatformDecideWhichServerIsAsked) {
    const auto urls = [&](const char* version, const char* platform) {
        NextRun([&] {
            Device::This().platform = platform;
            UseHosts("https://legacy.test");
            SettingBase::Set("config-service", "https://prod.test/");
            SettingBase::Set("config-service-dev", "https://dev.test/");
            Http::SetStandIn([](const HttpRequest&) { return std::nullopt; });
        });
        // The "dev" case has the id 0, and its expected address carries no version_id; "prod" has
        // 7 and ends in "version_id=7".
        Apply(R"({"info": {"production_app_id": ")" + std::string(version == std::string("dev") ? "0" : "7") + "\"}}");
        return dynamic_cast<AppConfigLoadStrategyBase&>(*AppConfigLoadStrategySelector::Create(version))
            .BuildConfigUrls();
    };
    const std::string api = ".test/api/app-config?bundle_id=" + SystemUtils::GetBundleID();
    EXPECT_THAT(urls("prod", "android"),
                ElementsAre("https://prod" + api + "&platform_id=2&lang=en&cl=en-US&version_id=7"));
    EXPECT_THAT(urls("dev", "amazon"), ElementsAre("https://dev" + api + "&platform_id=3&lang=en&cl=en-US"));
    // This platform gets the address of a packaged file even with the version "prod".
    EXPECT_THAT(urls("prod", "steam"), ElementsAre(EndsWith(".steam.json?lang=en&cl=en-US&production_app_id=7")));
    EXPECT_THAT(urls("next", "ios"), ElementsAre(testing::StartsWith("https://legacy.test/")));
    EXPECT_EQ(Count("AppConfig: unknown generator version `next`, using legacy load strategy"), 1);
}

TEST_F(LoadingTest, InvalidConfigurationChangesNothing) {
    NewPlayer(NoLoading);
    Lines heard;
    AppConfig::OnStateChanged->Add([&](int) { heard.push_back("state"); });
    // A configuration passed in while another is being applied must be refused, so "applied twice"
    // may never appear.
    AppConfig::OnConfigInitialized->Add(
        [&] { heard.push_back(AppConfig::InitData("{}") ? "applied twice" : "applied"); });
    // Faulty parts don't spoil the rest: the unknown key is skipped and "yes", which is no bool,
    // leaves ads_enabled false, while the other settings are taken over.
    Apply(R"({"info": {"title": "one"}, "unknown": 1, "ad_networks": [{"settings": {"max_panel_attempts": 2}}],
              "settings": {"ads_enabled": "yes", "vemra_ads_queue_limit": 4, "kidoz_enabled": true,
                           "ad_rates_by_ad_network": [{"rates_by_country": [{"static": 0.5}]}]}})");
    // A leading space is enough for a refusal. Of the four texts only one leaves an error in the
    // log.
    for (const char* refused : {"", "[]", " {}", "{\"info\": "}) EXPECT_FALSE(AppConfig::InitData(refused)) << refused;
    EXPECT_EQ(Count("AppConfig: Failed to initialize AppConfig with error: "), 1);
    EXPECT_EQ(AppConfig::Info().title, "one");
    EXPECT_FALSE(AppConfig::Settings().ads_enabled);
    EXPECT_TRUE(AppConfig::Settings().kidoz_enabled);
    EXPECT_EQ(AppConfig::Settings().vemra_ads_queue_limit, 4);
    EXPECT_EQ(AppConfig::Settings().ad_rates_by_ad_network.at(0).rates_by_country.at(0).static_, 0.5);
    // The network's settings give only the attempts for panels, so those for banners keep their
    // default of -1.
    EXPECT_EQ(AppConfig::AdNetworks().at(0).settings.max_banner_attempts, -1);

    // An empty object is accepted here and replaces everything, so nothing of the former networks
    // remains. The state was already loaded, which is why "state" is heard only once.
    Apply("{}");
    EXPECT_TRUE(AppConfig::AdNetworks().empty());
    EXPECT_EQ(Count("App config rewarded_ads_enabled: False"), 2);
    EXPECT_THAT(heard, ElementsAre("applied", "state", "applied"));
}

TEST_F(LoadingTest, ReportedFrameTimeNeverExceedsTheConfiguredMaximum) {
    NewPlayer(NoLoading);
    // A frame of 10 seconds is cut to the configured 2; zero and negative limits fall back to 5.
    for (const auto& [cap, seconds] : {std::pair{"2", 2}, {"0", 5}, {"-1", 5}}) {
        Apply(std::string(R"({"settings": {"unscaled_delta_time_cap": )") + cap + "}}");
        Frame::Run(10);
        EXPECT_EQ(TimeUtils::UnscaledDeltaTime(), seconds) << cap;
    }
}

TEST_F(LoadingTest, PublisherIsFoundByApplicationId) {
    const struct {
        const char* id;
        int account;
        const char* postfix;
    } cases[] = {{"com.harbleck.app.ponies.full", 0, ".full"}, {"com.pindrel.cats", 1, ".cats"},
                 {"com.merrowby.x.free", 2, ".free"},          {"games.tolvane.dogs", 3, ".dogs"},
                 {"com.pindrel.listed", 3, ".listed"},         {"nodots", 0, ".free"}};
    for (const auto& each : cases) {
        NextRun([&] {
            Device::This().applicationId = each.id;
            SettingBase::Set("tolvane-apps", "org.other;com.pindrel.listed");
        });
        EXPECT_EQ(AppConfig::Account(), each.account) << each.id;
        EXPECT_EQ(AppConfig::BundleIdPostfix(), each.postfix) << each.id;
    }
}

}  // namespace
}  // namespace Harbleck
