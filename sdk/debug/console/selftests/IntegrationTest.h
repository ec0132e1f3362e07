// A self-test that checks in the running game whether a package of the SDK was integrated correctly. A package derives
// its own test, overrides some of the four checks, registers the class (`Offers<IntegrationTest>::Add<AdsTest>()`) and
// lists it in data/HarBleck/integration_tests.json.
#pragma once

#include <memory>
#include <span>
#include <string>
#include <vector>

#include "engine/scene/Assets.h"

namespace Harbleck {

struct IntegrationTestResult {
    enum class Result { Succeeded, Warning, Failed };

    std::string text;
    Result result = Result::Succeeded;
};

// An entry of integration_tests.json, which the build tools write.
struct IntegrationTestData {
    std::string argument;    // a setting or package of this build, for example "firebase_analytics"
    std::string test_class;  // for example "Harbleck.DummyTest"; may be empty
    bool enabled = false;
    RECORD(argument, test_class, enabled)
};

struct IntegrationTestDataRoot : DataFile<IntegrationTestDataRoot> {
    std::vector<IntegrationTestData> data;
    RECORD(data)
};

class IntegrationTest {
public:
    using Result = IntegrationTestResult::Result;
    // The first entry is a header with the test's overall result. The console finds the test's row by the header's
    // text, so a test that changes this text gets a second row.
    using Results = std::vector<IntegrationTestResult>;

    explicit IntegrationTest(std::string name = "") : name(std::move(name)) {}
    virtual ~IntegrationTest() = default;

    std::string name;
    bool class_not_found = false;
    std::shared_ptr<const IntegrationTestDataRoot> integration_data;

    // Runs the test. If it throws an exception, the test counts as failed and is run again later.
    virtual Results TestIntegration();
    // For each build symbol that the test needs, whether the build has it.
    Results GetScriptingSymbolsResults() const;
    // The worst of these results.
    static Result GetGlobalResult(std::span<const IntegrationTestResult> lines);

protected:
    virtual Result CheckIfPackagesWereAdded() { return Result::Succeeded; }
    virtual Result CheckIfScriptingSymbolsWereAdded() { return Result::Succeeded; }
    virtual Result CheckIfConfigsWereLoaded() { return Result::Succeeded; }
    virtual Result CheckIfPackagesInitialised() { return Result::Succeeded; }

    bool IsSettingEnabled(std::string_view argument) const;

    std::vector<std::string> scripting_define_symbols, needed_scripting_symbols;
    // details that `CheckIfConfigsWereLoaded` adds to its result, such as API keys
    std::vector<std::string> network_ids;
    std::string LastResultMessage;  // a check can set it to add a message to its result

private:
    struct Step;
    IntegrationTestResult ProcessTestStep(const Step& step);
};

}  // namespace Harbleck
