/*
 * Runs the console's self-tests in two ways. The first tests let the controller work on its own
 * timer and read the rows, the status text and the tab button's warning. The later ones call
 * single self-tests through Judge, which hands them a made-up list of settings and packs the
 * results into a string of letters. The class sits inside the Harbleck namespace, so the self-test
 * types can be used without a prefix.
 */
#include "engine/system/Startup.h"
#include "sdk/debug/console/selftests/BuiltInTests.h"
#include "sdk/debug/console/selftests/IntegrationTestController.h"
#include "tests/sdk/debug/console/ConsoleRun.h"

namespace Harbleck {

using testing::Contains;

class SelfTestsTest : public ConsoleRun {
protected:
    // Starts the console with these self-tests in place of those in its data file.
    void StartWith(std::vector<IntegrationTestData> data) {
        // The data is replaced inside the restart, before the controller reads it at its first
        // attempt. The empty configuration is applied only after the start.
        ComeBack([&] {
            Offers<IntegrationTest>::Add<DummyTest>();
            Assets::Load<IntegrationTestDataRoot>("HarBleck/integration_tests")->data = data;
        });
        Apply("{}");
    }
    // The button is dereferenced without a check, so the console has to be up before this is
    // called.
    static ConsoleButton& TabButton() { return *Window().GetButtonForTab("Integration tests"); }
    static Lines Rows() {
        Lines rows;
        // With true, the search also finds rows in a tab that was not opened; several tests read
        // them without opening it.
        for (const auto* row : Scene::FindAll<IntegrationTestEntry>(true)) rows.push_back(row->FullText());
        return rows;
    }
    // Runs a self-test. Returns the first letters of the overall result and of each check's result, then the header of
    // its report: "FSF Ad Services Test" if the first check succeeded and the second one failed.
    static std::string Judge(IntegrationTest&& test, const Lines& settings) {
        auto root = std::make_shared<IntegrationTestDataRoot>();
        for (const std::string& setting : settings) root->data.push_back({setting, "", true});
        // The last entry is switched off. It must count as absent: a self-test that looked at the
        // name alone would take the package as installed in each case.
        root->data.push_back({"sfbx_consent", "", false});
        test.integration_data = root;
        const IntegrationTest::Results results = test.TestIntegration();
        std::string letters;
        // The first result sums up the whole test, so the first letter is the overall verdict and
        // the text comes from that same entry.
        for (const IntegrationTestResult& line : results) letters += NameOf(line.result).front();
        return letters + " " + results.front().text;
    }
};

TEST_F(SelfTestsTest, SelfTestsAreRepeatedUntilAllPass) {
    // The second class doesn't exist, but its entry is switched off and so causes no failing row.
    StartWith({{"", "Harbleck.DummyTest", true}, {"", "Harbleck.Nowhere", false}});
    // The first attempt comes five seconds after the start: there is nothing at 4.9 and a full
    // list at 5.1.
    Advance(4.9);
    EXPECT_THAT(Rows(), ElementsAre());
    Advance(0.2);
    EXPECT_EQ(Rows().size(), 7u);
    // An exception thrown by a self-test is caught and turned into a failed row with its type and
    // message.
    EXPECT_THAT(Rows(), Contains("<color=#FF0000FF>Dummy Test</color>\n"
                                 "<color=#FF0000FF>std::runtime_error: Test exception</color>\n"));
    // This brings the time to 15.2 seconds, just past the second attempt, which follows ten
    // seconds after the first.
    Advance(10.1);
    EXPECT_THAT(Rows(), Contains(testing::EndsWith("<color=#00FF00FF>Configs were loaded\nInfo:\nDEBUG KEY!</color>\n"
                                                   "<color=#FF0000FF>Packages were not initialised</color>\n")));
    EXPECT_EQ(Rows().back(), "<color=#00FF00FF>Scripting Define Symbols</color>\n<color=#00FF00FF>GEN_DEBUG</color>\n");
    EXPECT_EQ(TabButton().WarningColor(), RED);

    Open("Integration tests");
    Tap("Pause");
    const std::string paused = TextOf("Status");
    // The second wait lasts 20 seconds. The attempt at 15 seconds is 0.2 seconds old, so about
    // 19.8 remain.
    EXPECT_THAT(paused, StartsWith("Time till next attempt: 19."));
    // The pause covers more time than was left, so a countdown still running would have started
    // the third attempt.
    Advance(21);
    EXPECT_EQ(TextOf("Status"), paused);
    Tap("Pause");
    Advance(20);
    // The third attempt passes, and the warning goes out with it. There are still seven rows,
    // because each attempt replaces the rows of the one before.
    EXPECT_EQ(TextOf("Status"), "All integration tests passed");
    EXPECT_EQ(Rows().size(), 7u);
    EXPECT_FALSE(TabButton().WarningEnabled());
}

TEST_F(SelfTestsTest, DebugConsoleReportsAMissingSelfTestClass) {
    StartWith({{"", "Harbleck.Nowhere", true}, {"", "Nowhere", true}});
    Advance(5.1);
    // The missing class is reported as a failed row and doesn't stop the run. No row carries the
    // name with its namespace prefix.
    EXPECT_THAT(Rows(),
                Contains("<color=#FF0000FF>Nowhere</color>\n<color=#FF0000FF>Could not find test class</color>\n"));
    EXPECT_THAT(Rows(), testing::Not(Contains(HasSubstr("Harbleck.Nowhere"))));
    EXPECT_TRUE(TabButton().HasError);
}

TEST_F(SelfTestsTest, SelfTestsAreSkippedIfTheirDataFileIsMissing) {
    // The template is changed before the console is made from it, so the new console looks for a
    // data file that doesn't exist.
    ComeBack([] { Template::Find<IntegrationTestController>("Debug/Console")->dataFile = "Nothing"; });
    Advance(5.1);
    EXPECT_EQ(Count("No test integration data file found!"), 1);
    // The list of define symbols doesn't depend on the data file and is therefore the one row
    // left.
    EXPECT_THAT(Rows(), ElementsAre(HasSubstr("Scripting Define Symbols")));
}

TEST_F(SelfTestsTest, AllowedSdkPackagesDependOnTheCompanyThatPublishesTheGame) {
    const Lines networks{"ironsource_mediation_pangle", "ironsource_mediation_inmobi", "ironsource_mediation_facebook",
                         "ironsource_mediation_applovin"};
    Lines everything = networks;
    everything.insert(everything.end(),
                      {"ironsource_mediation", "sfbx_consent", "advertising_id", "engine_analytics", "singular"});
    // Each string starts with the overall letter, followed by one letter per check. "FFFFFF" is a
    // failure with five failed checks, and a lone "S" is a pass with no checks listed. The second
    // to fourth rows use the same settings, so their differences come from the application's
    // identifier alone. In the last row five settings give "SSSSSS": the overall pass and one per
    // package.
    const struct {
        const char* application;
        Lines settings;
        const char *compliance, *packages, *identifier;
    } CASES[] = {
        {"zumbles.unicorns", networks, "S Compliant test passed", "WWWWWW Missing some default packages", "SSS"},
        {"zumbles.unicorns", everything, "FFFFFF Compliant test failed", "FSWFWWW Missing required packages", "FFS"},
        {"com.pindrel.game", everything, "FFFF Compliant test failed", "FSWFWWW Missing required packages", "FFS"},
        {"games.tolvane.game", everything, "S Compliant test passed", "WSWSWWW Missing some default packages", "WSW"},
        {"games.tolvane.game",
         {"singular", "firebase_analytics", "vemra_pulse", "ironsource_mediation_superawesome",
          "ironsource_mediation_kidoz"},
         "S Compliant test passed",
         "SSSSSS All default packages are added",
         "WWW"}};
    for (const auto& each : CASES) {
        // The identifier has to be set before the self-tests are called, as it decides which rules
        // they apply.
        Run([&] { Device::This().applicationId = each.application; });
        EXPECT_EQ(Judge(CompliantIntegrationTest(), each.settings), each.compliance);
        EXPECT_EQ(Judge(DefaultPackagesIntegrationTest(), each.settings), each.packages);
        // Only the letters are compared here, because the table holds no header text for this
        // self-test.
        EXPECT_THAT(Judge(AdvertisingIDIntegrationTest(), each.settings), StartsWith(each.identifier));
    }
}

TEST_F(SelfTestsTest, AdSelfTestFailsForPlacesInTheGameThatHaveNoAdvert) {
    // Without a configuration there is a single check, and it fails.
    EXPECT_EQ(Judge(AdServicesIntegrationTest(), {}), "FF Ad Services Test");
    Configure(At("start", Ad(7, "video") + R"(, {"enabled": false})"));
    // Entry 0 is the summary, so the first place is entry 1. The advert that is switched off
    // counts in the total of 2 but not among the enabled ones.
    EXPECT_EQ(AdServicesIntegrationTest().TestIntegration().at(1).text, "Total: 2 Enabled: 1, Keyword: start");
    // The pattern allows one or more failures in a row near the end, so the number of places
    // without an advert isn't fixed here.
    EXPECT_THAT(Judge(AdServicesIntegrationTest(), {}), testing::MatchesRegex("FSFFWF+W .*"));
    // Switching adverts off on purpose is no failure: the result is a pass with one remark.
    AdServices::SetState(AdServices::STATE_DISABLED);
    EXPECT_EQ(Judge(AdServicesIntegrationTest(), {}), "SW Ad Services Test");
}

}  // namespace Harbleck
