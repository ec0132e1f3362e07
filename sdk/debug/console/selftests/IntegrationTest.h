// A check, while the game runs, that a package of the SDK was built in properly. A package derives its own, overrides
// some of the four checks, offers the class (`Offers<IntegrationTest>::Add<AdsTest>()`) and names it in
// data/HarBleck/integration_tests.json.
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

// Named as the makers' build tools write them.
struct IntegrationTestData {
    std::string argument;    // a setting or package of the build
    std::string test_class;  // "Harbleck.DummyTest", or none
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
    // The first line is the header, by whose text the console finds the test's row again.
    using Results = std::vector<IntegrationTestResult>;

    explicit IntegrationTest(std::string name = "") : name(std::move(name)) {}
    virtual ~IntegrationTest() = default;

    std::string name;
    bool class_not_found = false;
    std::shared_ptr<const IntegrationTestDataRoot> integration_data;

    // May throw, which fails the test for this run.
    virtual Results TestIntegration();
    // A line for each symbol that the build needs.
    Results GetScriptingSymbolsResults() const;
    // The worst of them.
    static Result GetGlobalResult(std::span<const IntegrationTestResult> lines);

protected:
    virtual Result CheckIfPackagesWereAdded() { return Result::Succeeded; }
    virtual Result CheckIfScriptingSymbolsWereAdded() { return Result::Succeeded; }
    virtual Result CheckIfConfigsWereLoaded() { return Result::Succeeded; }
    virtual Result CheckIfPackagesInitialised() { return Result::Succeeded; }

    bool IsSettingEnabled(std::string_view argument) const;

    std::vector<std::string> scripting_define_symbols, needed_scripting_symbols;
    std::vector<std::string> network_ids;  // shown below the result of the configuration's check
    std::string LastResultMessage;         // a check may leave it for its own line

private:
    struct Step;
    IntegrationTestResult ProcessTestStep(const Step& step);
};

}  // namespace Harbleck
