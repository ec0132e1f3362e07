/*
 * Builds the list of self-tests once at the start, then counts down and runs the whole list again
 * until no header reports a failure. Each test's report goes to the console's tab, and the build
 * symbols of all tests are gathered in one extra report. The tests keep their objects between
 * runs, so a test may carry state from one attempt to the next.
 */
#include "sdk/debug/console/selftests/IntegrationTestController.h"

#include <cxxabi.h>

#include "engine/system/Background.h"
#include "engine/system/Startup.h"
#include "engine/system/Text.h"
#include "sdk/core/TimeUtils.h"
#include "sdk/core/VemraLogger.h"
#include "sdk/debug/console/DebugConsole.h"
#include "sdk/debug/console/selftests/BuiltInTests.h"

namespace Harbleck {

using Utils::Debug::Console::ContentIntegrationTest;

// Turns a listed name such as "Harbleck.DummyTest" into "Harbleck::DummyTest" to look it up. An
// unknown class gets a plain test that reports the failure, so the mistake shows up in the
// console.
static std::unique_ptr<IntegrationTest> MakeTest(const std::string& className) {
    if (auto offered = Offers<IntegrationTest>::Make(Text::Replace(className, ".", "::"))) return offered;
    auto missing = std::make_unique<IntegrationTest>(className);
    missing->class_not_found = true;
    return missing;
}

// Describes the exception that is being caught, for example "std::runtime_error: message".
static std::string ExceptionText() {
    // Works only inside a catch block, because there is no current exception type elsewhere.
    const char* type = abi::__cxa_current_exception_type()->name();
    // The demangled name is allocated with malloc, hence `std::free`. If demangling fails, the raw
    // type name is used.
    const std::unique_ptr<char, void (*)(void*)> readable(abi::__cxa_demangle(type, nullptr, nullptr, nullptr),
                                                          std::free);
    return std::string(readable ? readable.get() : type) + ": " + Describe(std::current_exception());
}

void IntegrationTestController::OnStart() {
    if (const auto* console = Utils::Debug::Console::DebugConsole::Instance())
        tab = console->console->Content<ContentIntegrationTest>(ContentIntegrationTest::TAB_NAME);
    LoadTests();
}

void IntegrationTestController::LoadTests() {
    if (!Assets::Exists("data/" + dataFile + ".json")) return VemraLogger::Log("No test integration data file found!");
    const auto root = Assets::Load<IntegrationTestDataRoot>(dataFile);
    if (!root) return;
    integration_tests = MakeBuiltInTests();
    for (const IntegrationTestData& entry : root->data)
        if (entry.enabled && !entry.test_class.empty()) integration_tests.push_back(MakeTest(entry.test_class));
    // Comes after both groups are in the list, so that the built-in tests get the data, too.
    for (const auto& test : integration_tests) test->integration_data = root;
}

void IntegrationTestController::OnUpdate() {
    if (!tab || tab->IsPaused()) return;
    timer -= TimeUtils::CappedUnscaledDeltaTime();
    if (timer >= 0) return tab->UpdateTimer(timer);
    // The first run comes after 5 seconds; failures then lead to pauses of 10, 20, 40 and so on.
    timer = std::exchange(next_timer, next_timer * 2);
    if (!RunTests()) return;
    tab->UpdateTimer(ContentIntegrationTest::ALL_PASSED);
    SetOn(false);
}

bool IntegrationTestController::RunTests() {
    using enum IntegrationTest::Result;
    bool passed = true;
    IntegrationTest::Results symbols{{"Scripting Define Symbols"}};
    for (const auto& test : integration_tests) {
        IntegrationTest::Results report;
        // Catching per test lets the remaining tests run. A test that throws adds no symbols to
        // the shared report.
        try {
            report = test->TestIntegration();
            std::ranges::copy(test->GetScriptingSymbolsResults(), std::back_inserter(symbols));
        } catch (...) {
            report = {{test->name.empty() ? "Failed test" : test->name, Failed}, {ExceptionText(), Failed}};
        }
        // Only the header decides, so a derived test must put its overall result there.
        if (!report.empty() && report.front().result == Failed) passed = false;
        tab->UpdateTestResult(report);
    }
    symbols.front().result = IntegrationTest::GetGlobalResult(symbols);
    tab->UpdateTestResult(symbols);
    return passed;
}

}  // namespace Harbleck
