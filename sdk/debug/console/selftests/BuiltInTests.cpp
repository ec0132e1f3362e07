/*
 * Checks the project's settings, adverts and Android values against the rules for the account it
 * is built for. `MakeBuiltInTests` creates the tests, and each `TestIntegration` returns rows of
 * text with a result. The first row names the test or sums up its outcome, and the rows after it
 * give the details. Several tests therefore collect the details first and set the first row's
 * result last. `DummyTest` is an example that works through separate check methods instead, and it
 * isn't in the list.
 */
#include "sdk/debug/console/selftests/BuiltInTests.h"

#include "engine/system/Clock.h"
#include "sdk/core/BuildConstants.h"
#include "sdk/core/ads/AdServices.h"
#include "sdk/core/config/AppConfig.h"
#include "sdk/core/native/VemraTools.h"

namespace Harbleck {

using enum IntegrationTest::Result;

static bool IsTolvane() {
    return AppConfig::Account() == AppConfig::ACCOUNT_TOLVANE;
}

// The caller owns the tests. A new test has to be added here to be in the list.
std::vector<std::unique_ptr<IntegrationTest>> MakeBuiltInTests() {
    std::vector<std::unique_ptr<IntegrationTest>> tests;
    tests.push_back(std::make_unique<CompliantIntegrationTest>());
    tests.push_back(std::make_unique<DefaultPackagesIntegrationTest>());
    tests.push_back(std::make_unique<AdServicesIntegrationTest>());
    tests.push_back(std::make_unique<AdvertisingIDIntegrationTest>());
    tests.push_back(std::make_unique<AndroidApiLevelTest>());
    return tests;
}

IntegrationTest::Results CompliantIntegrationTest::TestIntegration() {
    // Without mediation, the four rules for its networks can't fail. The rule for `sfbx_consent`
    // applies regardless.
    const bool mediates = IsSettingEnabled("ironsource_mediation");
    const bool isOwn = AppConfig::Account() == AppConfig::ACCOUNT_HARBLECK;
    const bool isOwnOnIos = isOwn && AppConfig::PlatformName() == AppConfig::PLATFORM_NAME_IOS;
    // Each rule's condition is worked out here, and the loop below then checks whether the
    // forbidden setting is enabled. For Harbleck on iOS, Pangle is allowed but inMobi, Facebook
    // and AppLovin are forbidden. For an account that is neither Harbleck nor Tolvane, inMobi is
    // allowed and the other three are forbidden.
    const struct {
        const char* setting;
        bool isForbidden;
        const char* complaint;
    } rules[] = {
        {"ironsource_mediation_pangle", mediates && !IsTolvane() && !isOwnOnIos,
         "Make sure IS Pangle is only allowed on Tolvane games and Harbleck games for iOS"},
        {"ironsource_mediation_inmobi", mediates && isOwn, "IS inMobi is only allowed on non Harbleck"},
        {"ironsource_mediation_facebook", mediates && !IsTolvane(),
         "Make sure IS Facebook is only enabled on Tolvane games"},
        {"ironsource_mediation_applovin", mediates && !IsTolvane(),
         "Make sure IS AppLovin is only enabled on Tolvane games"},
        {"sfbx_consent", isOwn, "SFBX Consent should not be added to Harbleck games"},
    };
    Results results{{"Compliant test passed"}};
    for (const auto& [setting, isForbidden, complaint] : rules)
        if (isForbidden && IsSettingEnabled(setting)) results.push_back({complaint, Failed});
    // The list starts with the header alone, so a second row means that at least one rule was
    // broken.
    if (results.size() > 1) results.front() = {"Compliant test failed", Failed};
    return results;
}

IntegrationTest::Results DefaultPackagesIntegrationTest::TestIntegration() {
    // The header for each result: Succeeded, Warning and Failed.
    static constexpr const char* HEADERS[] = {"All default packages are added", "Missing some default packages",
                                              "Missing required packages"};
    // Reserves the first row for the header, which is known only after all other rows have been
    // added.
    Results results(1);
    // A missing package is only a warning. In this test, just the engine analytics below can add a
    // failed row.
    const auto expect = [&](const char* setting, const char* added, const char* missing) {
        const bool isAdded = IsSettingEnabled(setting);
        results.push_back({isAdded ? added : missing, isAdded ? Succeeded : Warning});
    };
    expect("singular", "Singular package is added", "Singular package is not added");
    expect("firebase_analytics", "Firebase Analytics is added", "Firebase Analytics package is not added");
    // Adds no row when the setting is off, since these analytics aren't expected in a game.
    if (IsSettingEnabled("engine_analytics"))
        results.push_back({IsTolvane() ? "Engine analytics is added for tolvane on a kids' game"
                                       : "Engine analytics is enabled on a non-tolvane account for a kids' game",
                           IsTolvane() ? Succeeded : Failed});
    expect("vemra_pulse", "VemraPulse is added", "VemraPulse is not added");
    expect("ironsource_mediation_superawesome", "Superawesome is added via LevelPlay",
           "Superawesome is not added via LevelPlay");
    expect("ironsource_mediation_kidoz", "Kidoz is added via LevelPlay", "Kidoz is not added via LevelPlay");
    const Result worst = GetGlobalResult(results);
    // The result is used as an index, so `HEADERS` must keep the order of the enum. If only
    // Firebase Analytics is missing, the worst result is Warning and the header is "Missing some
    // default packages".
    results.front() = {HEADERS[int(worst)], worst};
    return results;
}

// --- Adverts

static IntegrationTestResult GetLocationResult(AdLocationKeyword keyword) {
    // Locations where a missing advert is only a warning, since many games show none there.
    static constexpr AdLocationKeyword WARNING_LOCATIONS[] = {AdLocation::KEYWORD_IN_GAME,
                                                              AdLocation::KEYWORD_SCENE_BANNER};
    const auto location = std::ranges::find(AppConfig::Ads(), keyword.getKeyword(), &AppConfigLocation::keyword);
    // A location that the configuration doesn't list counts as one without adverts and gives
    // "Total: 0 Enabled: 0".
    const auto ads = location == AppConfig::Ads().end() ? std::span<const AppConfigAd>() : std::span(location->ad);
    const auto enabled = std::ranges::count(ads, true, &AppConfigAd::enabled);
    // Used only if no advert is enabled. One enabled advert is enough to succeed: with two
    // adverts, one of them enabled, the row reads "Total: 2 Enabled: 1" and succeeds.
    const auto withoutAds = std::ranges::count(WARNING_LOCATIONS, keyword) ? Warning : Failed;
    return {"Total: " + std::to_string(ads.size()) + " Enabled: " + std::to_string(enabled) +
                ", Keyword: " + std::string(keyword.getKeyword()),
            enabled > 0 ? Succeeded : withoutAds};
}

IntegrationTest::Results AdServicesIntegrationTest::TestIntegration() {
    if (AdServices::State() == AdServices::STATE_DISABLED) return {{name}, {"Ad Services Disabled", Warning}};
    Results results = TestEnabledAdLocations();
    // Warnings for single locations leave the header at Succeeded. The header goes into a copy of
    // the cached rows, so it doesn't pile up there when the test runs again.
    results.insert(results.begin(), {name, GetGlobalResult(results) == Failed ? Failed : Succeeded});
    return results;
}

IntegrationTest::Results AdServicesIntegrationTest::TestEnabledAdLocations() {
    // Once the locations have been checked, later calls return the same rows, even if the
    // configuration has changed since.
    if (!cachedLocationsResults.empty()) return cachedLocationsResults;
    // This failure isn't cached, so a later call checks again and can find adverts that were
    // loaded in the meantime.
    if (AppConfig::Ads().empty()) return {{"Ads not initialized disabled", Failed}};
    for (const AdLocationKeyword keyword : AdLocation::all_locations)
        cachedLocationsResults.push_back(GetLocationResult(keyword));
    return cachedLocationsResults;
}

IntegrationTest::Results AdvertisingIDIntegrationTest::TestIntegration() {
    Results results{{name}};
    // Tolvane games should have the item and all others should not. If it is missing from a
    // Tolvane game, that is a warning, but if it is present in another game, the test fails.
    const auto judge = [&](bool isThere, const char* correct, const char* recommended, const char* forbidden) {
        if (isThere == IsTolvane()) return results.push_back({correct});
        results.push_back({isThere ? forbidden : recommended, isThere ? Failed : Warning});
    };
    judge(IsSettingEnabled("advertising_id"), "Advertising ID setting is set correctly in Generator settings",
          "It is recommended to enable Advertising ID in Generator settings for Tolvane games",
          "Advertising ID setting should be disabled in Generator settings");
    VemraTools* tools = VemraTools::Instance();
    // Without an instance of `VemraTools`, the permission counts as absent.
    judge(tools && tools->ContainsDataInPackage("com.google.android.gms.permission.AD_ID"),
          "AD_ID permission is set correctly in Android Manifest settings",
          "It is recommended to add AD_ID permission in Android Manifest for Tolvane games",
          "AD_ID permission should not be present in Android Manifest");
    results.front().result = GetGlobalResult(results);
    return results;
}

IntegrationTest::Results AndroidApiLevelTest::TestIntegration() {
    // The level is compared as text and must match an entry exactly. For level 35, the message
    // reads "Android SDK API (Current: 35) must be one of these: 36". To allow another level, add
    // it here, and the message will list it too.
    static constexpr std::string_view ALLOWED_VERSIONS[] = {"36"};
    const std::string level(GeneratorConstants::ANDROID_SDK_VERSION);
    if (std::ranges::count(ALLOWED_VERSIONS, level)) return {{"Android API Level " + level}};
    std::string allowed;
    for (const std::string_view version : ALLOWED_VERSIONS)
        allowed += (allowed.empty() ? "" : ", ") + std::string(version);
    return {{"Android SDK API (Current: " + level + ") must be one of these: " + allowed, Failed}};
}

// --- Example

DummyTest::DummyTest() : IntegrationTest("Dummy Test") {
    scripting_define_symbols = needed_scripting_symbols = {"GEN_DEBUG"};
}

IntegrationTest::Result DummyTest::CheckIfPackagesWereAdded() {
    // The outcomes change with the clock, so the example shows several states in one run. Below 10
    // this check throws. At 12 it succeeds while `CheckIfPackagesInitialised` still fails, and
    // above 25 both succeed.
    if (Clock::Time() < 10) throw std::runtime_error("Test exception");
    return Succeeded;
}

IntegrationTest::Result DummyTest::CheckIfConfigsWereLoaded() {
    network_ids = {"DEBUG KEY!"};
    return Succeeded;
}

IntegrationTest::Result DummyTest::CheckIfPackagesInitialised() {
    return Clock::Time() > 25 ? Succeeded : Failed;
}

}  // namespace Harbleck
