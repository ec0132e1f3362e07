// Runs the built-in self-tests and those that `dataFile` lists: five seconds after the start, and again after longer
// and longer pauses, until none fails. Without the data file, no test runs. The results are shown in the debug
// console's tab "Integration tests".
#pragma once

#include <memory>
#include <vector>

#include "engine/scene/Component.h"
#include "sdk/debug/console/tabs/ContentIntegrationTest.h"

namespace Harbleck {

class IntegrationTestController : public Component {
public:
    std::string dataFile = "HarBleck/integration_tests";  // in data/
    AUTHORED(Component, dataFile)

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    void LoadTests();
    // Returns true if no test has failed. Warnings and missing build symbols don't count as failures.
    bool RunTests();

    Ref<Utils::Debug::Console::ContentIntegrationTest> tab;
    std::vector<std::unique_ptr<IntegrationTest>> integration_tests;
    float timer = 5, next_timer = 10;
};

}  // namespace Harbleck
