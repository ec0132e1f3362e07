/*
 * Runs a package's four checks from a fixed table and turns each outcome into a line of text,
 * below a header that gets the worst result. The checks are virtual, so a derived test replaces
 * just those it needs and the rest succeed. They pass details back through two members,
 * `LastResultMessage` for one check and `network_ids` for one run.
 */
#include "sdk/debug/console/selftests/IntegrationTest.h"

#include <algorithm>

namespace Harbleck {

// Calling `check` through the member pointer is still a virtual call, so the derived test's
// override runs.
struct IntegrationTest::Step {
    Result (IntegrationTest::*check)();
    std::string subject, deed;
    bool appendsInfo = false;
};

IntegrationTest::Results IntegrationTest::TestIntegration() {
    static const Step STEPS[] = {
        {&IntegrationTest::CheckIfPackagesWereAdded, "Packages", "added"},
        {&IntegrationTest::CheckIfScriptingSymbolsWereAdded, "Scripting symbols", "added"},
        {&IntegrationTest::CheckIfConfigsWereLoaded, "Configs", "loaded", true},
        {&IntegrationTest::CheckIfPackagesInitialised, "Packages", "initialised"},
    };
    // The same object is run again after a failure, so old details would otherwise pile up.
    network_ids.clear();
    if (class_not_found) return {{name, Result::Failed}, {"Could not find test class", Result::Failed}};
    Results results{{name}};
    for (const Step& step : STEPS) results.push_back(ProcessTestStep(step));
    // The header still counts as succeeded here, so it can't change the maximum.
    results.front().result = GetGlobalResult(results);
    return results;
}

IntegrationTestResult IntegrationTest::ProcessTestStep(const Step& step) {
    // Without this, a check that sets no message would show the previous check's message.
    LastResultMessage.clear();
    const Result result = (this->*step.check)();
    std::string text = step.subject + (result == Result::Failed ? " were not " : " were ") + step.deed;
    if (result == Result::Warning) text += " with warnings";
    if (!LastResultMessage.empty()) text += "\n" + LastResultMessage;
    if (step.appendsInfo && !network_ids.empty()) {
        text += "\nInfo:";
        for (const std::string& line : network_ids) text += "\n" + line;
    }
    return {text, result};
}

IntegrationTest::Results IntegrationTest::GetScriptingSymbolsResults() const {
    Results results;
    for (const std::string& symbol : needed_scripting_symbols)
        results.push_back(
            {symbol, std::ranges::count(scripting_define_symbols, symbol) ? Result::Succeeded : Result::Failed});
    return results;
}

IntegrationTest::Result IntegrationTest::GetGlobalResult(std::span<const IntegrationTestResult> lines) {
    Result worst = Result::Succeeded;
    // This relies on the enum's order: Succeeded, Warning and Failed give Failed.
    for (const IntegrationTestResult& line : lines) worst = std::max(worst, line.result);
    return worst;
}

// Without integration data, every setting counts as disabled.
bool IntegrationTest::IsSettingEnabled(std::string_view argument) const {
    return integration_data && std::ranges::any_of(integration_data->data, [&](const IntegrationTestData& entry) {
               return entry.enabled && entry.argument == argument;
           });
}

}  // namespace Harbleck
