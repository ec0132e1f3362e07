/*
 * Checks the adapter between the game's ad services and the mediation library, with a fake client
 * in place of the library. `BeginScripted` installs the client, `Serve` makes the adapter create
 * its adverts, and the client keeps the listener of each one by its id. A test then raises events
 * through these listeners and lets frames pass, since the outcome in `results` and the reports in
 * `pulse` may depend on waiting times. Other tests read what the client was told before it
 * started, or the report of the integration self-test.
 */
#include "sdk/core/config/PrivacySettings.h"
#include "sdk/services/ads/mediation/IronSourceTest.h"
#include "sdk/services/ads/mediation/IronSourceWrapper.h"
#include "sdk/services/ads/mediation/LocalLevelPlay.h"
#include "tests/sdk/services/ads/NetworkRuns.h"

namespace Harbleck::IronSourceMediation {
namespace {

using enum LevelPlayAdEvent;

// A fake client of the ad mediation service. Its adverts raise only the events that the test sends.
struct ScriptedClient : LocalLevelPlay {
    // Holds a reference to the client's flag and not a copy, so a test can make an advert expire
    // after it was created. The client therefore has to outlive its adverts.
    struct Unit : LevelPlayFullScreenAd {
        explicit Unit(const bool& isReady) : isReady(isReady) {}
        bool IsAdReady() const override { return isReady; }
        void LoadAd() override {}
        void ShowAd(const std::string&) override {}
        const bool& isReady;
    };
    std::unique_ptr<LevelPlayFullScreenAd> CreateInterstitialAd(const std::string& id,
                                                                LevelPlayAdListener listener) override {
        // Both kinds behave alike here. Only the id under which the listener is kept tells them
        // apart.
        return CreateRewardedAd(id, listener);
    }
    std::unique_ptr<LevelPlayFullScreenAd> CreateRewardedAd(const std::string& id,
                                                            LevelPlayAdListener listener) override {
        units[id] = listener;
        return std::make_unique<Unit>(isReady);
    }

    bool isReady = true;
    std::map<std::string, LevelPlayAdListener> units;
};

class MediationAdapterTest : public NetworkRuns {
protected:
    void BeginScripted(const Prepare& prepare = {}) {
        // The unique pointer owns the client, and `client` merely observes it. `prepare` runs
        // after the client is installed but before `Serve`, so it can still change what the
        // library is told at its start.
        Begin([&] { LevelPlay::Use(std::unique_ptr<LevelPlay>(client = new ScriptedClient)); });
        if (prepare) prepare();
    }

    ScriptedClient* client = nullptr;
};

TEST_F(MediationAdapterTest, AdLibraryEventsDecideWhetherAnAdvertWasCompleted) {
    // Marks the arrival of impression data, which comes through its own callback and not as an
    // event.
    struct Data {};
    using Step = std::variant<LevelPlayAdEvent, Data, double>;  // the number is a wait in seconds
    const std::string withData = "show video IronSource 0.5", finished = "finished Seven bidder video reward_coins";
    // The impression report waits about a second for its data. Data 0.8 seconds after the display
    // is included, but after 1.1 seconds the report has already gone out without it. Data that
    // comes before the display is kept, and a second arrival causes no second report. A video
    // needs the reward event for a true result, while an interstitial only has to be closed. If no
    // event comes at all for 5.1 seconds, the result is true and nothing is reported.
    const struct {
        const char* type;
        std::vector<Step> steps;
        bool result;
        Lines tracked;
    } cases[] = {
        {"video", {OnAdDisplayed, 0.8, Data(), 1.0, OnAdRewarded, OnAdClosed}, true, {withData, finished}},
        {"video", {Data(), OnAdDisplayed, Data(), 1.5, OnAdClosed}, false, {withData, finished}},
        {"video",
         {OnAdDisplayed, 1.1, Data(), OnAdClicked, OnAdClosed},
         false,
         {"show video", "click Seven bidder video reward_coins", finished}},
        {"video", {OnAdDisplayFailed, 1.5}, false, {}},
        {"video", {5.1}, true, {}},
        {"interstitial",
         {OnAdDisplayed, OnAdClosed, 1.1},
         true,
         {"finished Seven  interstitial reward_coins", "show interstitial"}},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(testing::Message() << "case at index " << &each - cases);
        BeginScripted();
        Serve(Ad(7, each.type));
        ASSERT_TRUE(Show());
        // These ids are the values of "key3" and "key2" in `KEYS`.
        const LevelPlayAdListener& unit = client->units.at(each.type == AdData::TYPE_VIDEO ? "r" : "i");
        for (const Step& step : each.steps) {
            if (const auto* event = std::get_if<LevelPlayAdEvent>(&step)) unit.OnEvent(*event, {});
            if (std::holds_alternative<Data>(step)) unit.OnAdImpressionDataReady({"", "", "bidder", "", "", "", 0.5});
            // An event is followed by a wait of 0, which still runs one frame, so the adapter
            // handles each step before the next.
            Pass(std::holds_alternative<double>(step) ? std::get<double>(step) : 0);
        }
        EXPECT_THAT(results, ElementsAre(each.result));
        EXPECT_EQ(pulse, each.tracked);
    }
}

TEST_F(MediationAdapterTest, ExpiredAdvertIsLoadedAgain) {
    BeginScripted();
    Serve(Ad(7, "video") + "," + Ad(7, "panel"));
    EXPECT_EQ(Advert(1).attempt, 1);
    // The advert was loaded but has now expired. `Show` has to refuse it and request another,
    // which the loading state below shows.
    client->isReady = false;
    EXPECT_FALSE(Show());
    Pass(0.1);
    EXPECT_EQ(Advert().state, AdData::STATE_LOADING);
    client->units.at("r").OnEvent(OnAdLoadFailed, {"", 509});
    Pass(0.1);
    EXPECT_EQ(Advert().state, AdData::STATE_EMPTY);
    // The number at the end is 0 for a failed load. A successful one is reported with 1.
    EXPECT_THAT(pulse, ElementsAre("loaded Seven video 0"));
}

TEST_F(MediationAdapterTest, AdvertisingLibraryReceivesPrivacySettingsBeforeStarting) {
    // For a child this text is the same with and without consent, so consent must not loosen any
    // of these settings.
    const std::string child =
        "GDPR=false CCPA=true COPPA=true is_deviceid_optout=true Google_Family_Self_Certified_SDKS=true "
        "AdMob_TFCD=true AdMob_TFUA=true Chartboost_Coppa=true AppLovin_AgeRestrictedUser=true "
        "AdMob_MaxContentRating=MAX_AD_CONTENT_RATING_G EngineAds_coppa=true Vungle_coppa=true Pangle_COPPA=1 "
        "InMobi_AgeRestricted=true META_Mixed_Audience=true";
    const std::string adult =
        " Google_Family_Self_Certified_SDKS=false AdMob_TFCD=false AdMob_TFUA=false Chartboost_Coppa=false "
        "AppLovin_AgeRestrictedUser=false EngineAds_coppa=false Vungle_coppa=false Pangle_COPPA=0 "
        "InMobi_AgeRestricted=false META_Mixed_Audience=false";
    // The runs build on each other, because the saved data stays between them. Only the first is a
    // new user, and the fourth no longer counts as under three sessions. Adding or reordering runs
    // changes these expectations.
    const struct {
        bool isAdult, consents;
        std::string privacy, rest;
    } runs[] = {
        {false, false, child, "newUser=1 under3SessionsUser=1 Init=kids"},
        {false, true, child, "newUser=0 under3SessionsUser=1 Init=kids"},
        {true, true, "GDPR=true CCPA=true COPPA=false is_deviceid_optout=false" + adult,
         "newUser=0 under3SessionsUser=1 Init=adults"},
        {true, false, "GDPR=false CCPA=true COPPA=false is_deviceid_optout=true" + adult,
         "newUser=0 under3SessionsUser=0 Init=adults"},
    };
    // The run begun before the test has to end before its files are deleted. Otherwise the first
    // run below wouldn't be that of a new user.
    Frame::EndRun();
    Files::Delete(home);
    for (const auto& run : runs) {
        BeginScripted([&] {
            PrivacySettings::WaitForPrivacySettings(false, false);
            PrivacySettings::SetAgeOverKidsProtectionLimit(run.isAdult);
            PrivacySettings::SetDataCollectionConsent(run.consents);
            PrivacySettings::PrivacySettingsCollected();
        });
        Serve(Ad(7, "video"));
        std::string told;
        for (const std::string& line : client->Told()) told += line + " ";
        // `Begin` sets the clock to this date, so it is also the day on which the user was
        // created.
        const std::string created = std::to_string(int64_t(DateTime::Of(2024, 6, 1)->ToUnix()));
        // The text is compared in order, so every privacy setting has to come before "Init".
        // Children and adults also start with different app keys.
        EXPECT_EQ(told, run.privacy + " UserCreationDate=" + created + " " + run.rest + " ");
    }
}

TEST_F(MediationAdapterTest, NetworkWithoutAKeyStaysOff) {
    BeginScripted();
    Configure(At("reward_coins", Ad(7, "video") + "," + Ad(7, "banner")));
    AdServices::HideBannerAd();
    // Even if the state claims that the network is enabled, nothing may be shown and the library
    // must not be told anything.
    IronSourceWrapper::Instance()->state = AdService::STATE_ENABLED;
    Pass(0.1);
    EXPECT_FALSE(Show());
    EXPECT_THAT(client->Told(), testing::IsEmpty());
}

TEST_F(MediationAdapterTest, SelfTestReportsAnIncompleteAdNetworkSetup) {
    // Runs the self-test as if the given network were wanted, and joins its lines with "|" so that
    // one comparison covers their texts and order.
    const auto report = [](const char* wantedNetwork) {
        IronSourceTest test;
        const auto data = std::make_shared<IntegrationTestDataRoot>();
        data->data = {{wantedNetwork, "", true}};
        test.integration_data = data;
        std::string text;
        for (const auto& line : test.TestIntegration()) text += line.text + "|";
        return text;
    };
    Begin();
    EXPECT_EQ(report("ironsource_mediation_inmobi"),
              "Iron Source|Packages were added|Scripting symbols were not added|Configs were not loaded\nInfo:\n"
              "Ad network data is missing from app config.|Packages were not initialised|");
    Serve(Ad(7, "video"));
    EXPECT_EQ(report("ironsource_mediation_vungle"),
              "Iron Source|Packages were added|Scripting symbols were added|Configs were loaded\nInfo:\nApp key: kids\n"
              "Interstitial Placement ID: i\nRewarded Placement ID: r|Packages were initialised|");
    // Only the first key is given now, and the ad services are switched off, so the report has to
    // list the gap and end with warnings.
    Configure("", "", R"(, "key1": "alone")");
    AdServices::SetState(AdServices::STATE_DISABLED);
    EXPECT_THAT(report(""), testing::AllOf(HasSubstr("Keys are missing from app config!\nKids App key: alone\n"),
                                           testing::EndsWith("initialised with warnings|")));
}

}  // namespace
}  // namespace Harbleck::IronSourceMediation
