// Tests which A/B test and variant a player gets, and how the player's privacy settings are stored.
#include "sdk/core/ads/AdServices.h"
#include "sdk/core/config/ABTesting.h"
#include "sdk/core/config/PrivacySettings.h"
#include "tests/sdk/core/SdkRuns.h"

namespace Harbleck {
namespace {

// Applies configuration JSON to simulated players and checks which A/B test they draw and which
// privacy answers are in force. The A/B cases switch the feature on for ALL countries and leave
// the limits to each test's own enabled_countries; the privacy cases pass answers to
// PrivacySettings and compare what it holds with child or grownUp. State carries over from one run
// to the next with NextRun, while NewPlayer starts afresh. The order around Apply matters: answers
// given after it are saved but count only from the next run.
std::string WithTests(const std::string& country, const std::string& tests) {
    return R"({"info": {"country": ")" + country +
           R"("}, "settings": {"ab_tests": {"enabled_countries": "ALL", "tests": [)" + tests + "]}}}";
}

using ABTestingTest = SdkRuns;

// A test is drawn only for a country that its list names exactly. Test 9 has no list, and test 8
// has " LV" with a space and "ee" in small letters, so neither may be drawn here although their
// percentage is 1.
TEST_F(ABTestingTest, PlayersAreSplitAmongVariantsAsConfigured) {
    const std::string tests = R"(
        {"test_id": 9, "percentage": 1, "variants": [{"variant_id": 1}]},
        {"test_id": 8, "percentage": 1, "enabled_countries": "LT; LV;ee", "variants": [{"variant_id": 1}]},
        {"test_id": 1, "percentage": 0.3, "enabled_countries": "ALL", "variants": [{"variant_id": 1}, {"variant_id": 2}]},
        {"test_id": 2, "percentage": 0.5, "enabled_countries": "LT;LV", "variants": [{"variant_id": 1}]})";
    // Keys are the test id times 10 plus the variant id, and 0 means no test. In LV, test 1 splits
    // its 0.3 between variants 11 and 12, test 2 takes 0.5, and 0.2 remain without a test. In EE,
    // test 2 is out, so 0.7 remain.
    const std::pair<const char*, std::map<int, double>> cases[] = {
        {"LV", {{0, 0.2}, {11, 0.15}, {12, 0.15}, {21, 0.5}}}, {"EE", {{0, 0.7}, {11, 0.15}, {12, 0.15}}}};
    NewPlayer(NoLoading);
    for (const auto& [country, shares] : cases) {
        Apply(WithTests(country, tests));
        constexpr int PLAYERS = 2000;
        std::map<int, int> drawn;
        for (int player = 0; player < PLAYERS; player++) {
            // Each player draws at a different clock time. The run and the applied configuration
            // are shared; only Init and AssignTest are repeated.
            Clock::SetNow(*DateTime::Of(2024, 6, 1) + player);
            ABTesting::Init();
            ABTesting::AssignTest();
            drawn[ABTesting::State() == ABTesting::STATE_ENABLED ? ABTesting::TestId() * 10 + ABTesting::VariantId()
                                                                 : 0]++;
        }
        // Must come before the loop below, because drawn[variant] adds a missing key. An
        // unexpected key, such as 81 for test 8, is noticed only here.
        EXPECT_EQ(drawn.size(), shares.size()) << country;
        // The tolerance of 0.035 is 70 of 2000 players, so a share of 0.15 passes with 230 to 370
        // players.
        for (const auto& [variant, share] : shares)
            EXPECT_NEAR(drawn[variant] / double(PLAYERS), share, 0.035) << country << variant;
    }
}

TEST_F(ABTestingTest, VariantIsChosenOnlyInTheFirstSession) {
    // A percentage of 1 takes every player in LT, so nothing in this test depends on chance.
    const auto sure = [](const char* id) {
        return WithTests(
            "LT",
            R"({"percentage": 1, "enabled_countries": "LT", "variants": [{"variant_id": 2, "parameters": "P"}], "test_id": )" +
                std::string(id) + "}");
    };
    NewPlayer(NoLoading);
    Apply(sure("7"));
    NextRun(NoLoading);
    Apply(sure("8"));
    EXPECT_EQ(ABTesting::State(), ABTesting::STATE_ENABLED);
    // Both configurations offer variant 2 with parameters P, so it is the id 7 that proves that
    // the second run kept the first choice.
    EXPECT_EQ(std::tuple(ABTesting::TestId(), ABTesting::VariantId(), ABTesting::VariantParameters()),
              std::tuple(7, 2, "P"));

    // This player's first run ends without a configuration. In the second run it is too late, even
    // for a test that takes everybody.
    NewPlayer(NoLoading);
    NextRun(NoLoading);
    Apply(sure("7"));
    EXPECT_EQ(ABTesting::State(), ABTesting::STATE_DISABLED);
}

TEST_F(ABTestingTest, TestWithoutVariantsIsSwitchedOff) {
    NewPlayer(NoLoading);
    Apply(WithTests("LT", R"({"test_id": 7, "percentage": 1, "enabled_countries": "ALL"})"));
    EXPECT_EQ(ABTesting::State(), ABTesting::STATE_DISABLED);
    // Nothing may be saved for the rejected test, and the configuration must still finish
    // initializing.
    EXPECT_FALSE(SavedData::HasKey("ab_test_id"));
    EXPECT_FALSE(AppConfig::InitializingAppConfigData());
}

TEST_F(ABTestingTest, BuiltInConfigurationCanStartAnABTest) {
    struct Packaged : IAppConfigLoadStrategy {
        void Init(IAppConfigDataReceiver& to) override { receiver = &to; }
        void Update(float) override {
            receiver->TryApplyConfig(
                WithTests("LT", R"({"test_id": 7, "percentage": 1, "enabled_countries": "LT", "variants": [{}]})"),
                "embedded");
        }
        IAppConfigDataReceiver* receiver = nullptr;
    };
    // The strategy must be in place while the run starts. The frame run by Advance(0) then calls
    // Update, which needs the receiver that Init stored.
    NewPlayer([] { AppConfigLoadStrategySelector::SetStrategyOverride(std::make_shared<Packaged>()); });
    Advance(0);
    EXPECT_EQ(ABTesting::TestId(), 7);
    // The test is open to LT only and was assigned, yet Info doesn't take over the LT of this
    // embedded configuration.
    EXPECT_EQ(AppConfig::Info().country, "XX");
}

class PrivacyTest : public SdkRuns {
protected:
    // Copies the three values, so a result doesn't change with later answers. Their order must
    // match child and grownUp.
    static auto Answers() {
        const PrivacySettings::Values& values = PrivacySettings::Current();
        return std::tuple(values.age_over_kids_protection_limit, values.user_age, values.consent_to_collect_data);
    }
    static void AnswerAsAGrownUp() {
        PrivacySettings::SetAgeOverKidsProtectionLimit(true);
        PrivacySettings::SetUserAge(30);
        PrivacySettings::SetDataCollectionConsent(true);
        PrivacySettings::PrivacySettingsCollected();
    }
    // The values of child also apply as long as no answer has been accepted.
    const std::tuple<bool, int, bool> child{false, 1, false}, grownUp{true, 30, true};
};

TEST_F(PrivacyTest, PrivacyAnswersAreIgnoredUnlessTheGameWaitsForThem) {
    NewPlayer(NoLoading);
    AnswerAsAGrownUp();
    Apply("{}");
    // Waiting must be requested before the configuration is applied. This call comes too late and
    // logs the failure, so the second round of answers is dropped like the first, which came
    // without any request.
    PrivacySettings::WaitForPrivacySettings(false, false);
    AnswerAsAGrownUp();
    EXPECT_EQ(Answers(), child);
    EXPECT_FALSE(SavedData::HasKey("age_privacy"));
    EXPECT_EQ(Count("WaitForPrivacySettings: Failed to initialize."), 1);
}

TEST_F(PrivacyTest, SavedPrivacyAnswersOverrideTheConfiguration) {
    const std::string forcing =
        R"({"settings": {"override_privacy_comp": true, "override_age_settings": true, "override_data_settings": true}})";
    NewPlayer(NoLoading);
    PrivacySettings::WaitForPrivacySettings(false, true);
    Apply(forcing);
    AnswerAsAGrownUp();
    EXPECT_EQ(Answers(), child);
    NextRun(NoLoading);
    Apply(forcing);
    // The saved answers win although the configuration sets all three override flags.
    EXPECT_EQ(Answers(), grownUp);
    EXPECT_TRUE(PrivacySettings::Current().is_privacy_settings_collected);
}

TEST_F(PrivacyTest, ChildCannotConsentToDataCollection) {
    NewPlayer([] {
        NoLoading();
        PrivacySettings::WaitForPrivacySettings(true, true);
    });
    PrivacySettings::SetAgeOverKidsProtectionLimit(false);
    // The consent is refused because the answer about the age limit was false, so "0" is saved
    // instead.
    PrivacySettings::SetDataCollectionConsent(true);
    EXPECT_FALSE(PrivacySettings::Current().ShowNativePrivacyPopup);
    Apply("{}");
    EXPECT_EQ(Answers(), child);
    EXPECT_EQ(SavedData::GetString("gave_consent_to_collect_data"), "0");
    Advance(1);
    // A second has passed, but AdServices keeps waiting until UnlockPrivacyInit is called. The age
    // 1 in the log line below is the default, since this test doesn't set an age.
    EXPECT_EQ(AdServices::State(), AdServices::STATE_WAITING_FOR_PRIVACY_SETTINGS);
    PrivacySettings::UnlockPrivacyInit();
    Advance(0);
    EXPECT_EQ(Count("Initializing AdServices with age over False, age 1, data False"), 1);
}

}  // namespace
}  // namespace Harbleck
