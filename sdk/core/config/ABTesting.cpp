/*
 * Gives a new player at most one A/B test and restores it in later sessions. In the first session
 * `Init` only marks the state as initializing. `AssignTest`, which `AppConfig::InitData` calls
 * once the new settings are in place, then draws a test and a variant and saves them, or disables
 * testing. In later sessions `Init` reads the saved values, and `AssignTest` does nothing.
 */
#include "sdk/core/config/ABTesting.h"

#include "engine/system/Clock.h"
#include "engine/system/PerRun.h"
#include "engine/system/Random.h"
#include "engine/system/Text.h"
#include "sdk/core/VemraLogger.h"
#include "sdk/core/config/AppConfig.h"
#include "sdk/core/save/SavedData.h"

namespace Harbleck {
namespace {

struct Assignment {
    int state = ABTesting::STATE_DISABLED;
    int testId = 0;
    AppConfigABTestVariant variant;
};
PerRun<Assignment> assignment;

// Stores the state before raising the event, so that subscribers already see the new one.
void SetTestState(int state) {
    if (std::exchange(assignment->state, state) != state) ABTesting::OnStateChanged(state);
}

// Chooses a test at random. Each test that is enabled in the player's country occupies its percentage of the range from
// 0 to 1. If the random number is beyond all of them, the player gets no test.
const AppConfigABTest* DrawTest(Random& random) {
    constexpr int STEPS = 1 << 30;
    const double drawn = random.Int(0, STEPS) / double(STEPS);
    // With shares of 0.2 and 0.3, a draw of 0.35 passes the first test (sum 0.2) and hits the
    // second (sum 0.5), while 0.6 hits none. Tests of other countries add nothing to the sum.
    double sum = 0;
    for (const AppConfigABTest& test : AppConfig::Settings().ab_tests.tests)
        if (ABTesting::CountriesStringHasCurrentCountry(test.enabled_countries) && drawn < (sum += test.percentage))
            return &test;
    return nullptr;
}

}  // namespace

void ABTesting::Init() {
    if (SavedData::FirstRun()) return SetTestState(STATE_INITIALIZING);
    assignment->testId = SavedData::GetInt(KEY_AB_TEST_ID);
    if (TestId() == 0) return DisableTest();
    // Filled in before the state changes, because subscribers may read the variant as soon as the
    // test is enabled.
    assignment->variant = {SavedData::GetInt(KEY_AB_TEST_VARIANT_ID),
                           SavedData::GetString(KEY_AB_TEST_VARIANT_PARAMETERS)};
    SetTestState(STATE_ENABLED);
}

void ABTesting::AssignTest() {
    // The first configuration ends the initializing state, so a later one can't change the
    // player's test.
    if (State() != STATE_INITIALIZING) return;
    Random random(uint64_t(Clock::UtcNow().Ticks()));
    const AppConfigABTest* test = DrawTest(random);
    if (!test || test->variants.empty()) return DisableTest();

    const AppConfigABTestVariant& variant = test->variants[size_t(random.Int(0, int(test->variants.size())))];
    Assign(test->test_id, variant.variant_id, variant.parameters);
    SetTestState(STATE_ENABLED);
    VemraLogger::Log("ABTesting selected test: " + std::to_string(TestId()) +
                     ", variant: " + std::to_string(VariantId()));
}

void ABTesting::Assign(int testId, int variantId, std::string variantParameters) {
    assignment->testId = testId;
    assignment->variant = {variantId, std::move(variantParameters)};
    SavedData::SetInt(KEY_AB_TEST_ID, TestId());
    SavedData::SetInt(KEY_AB_TEST_VARIANT_ID, VariantId());
    SavedData::SetString(KEY_AB_TEST_VARIANT_PARAMETERS, VariantParameters());
}

void ABTesting::DisableTest() {
    SetTestState(STATE_DISABLED);
}

bool ABTesting::CountriesStringHasCurrentCountry(std::string_view countries) {
    return !countries.empty() && (countries == "ALL" || Text::Lists(countries, ';', AppConfig::Info().country));
}

int ABTesting::State() {
    return assignment->state;
}
int ABTesting::TestId() {
    return assignment->testId;
}
int ABTesting::VariantId() {
    return assignment->variant.variant_id;
}
const std::string& ABTesting::VariantParameters() {
    return assignment->variant.parameters;
}

}  // namespace Harbleck
