// Runs the self-tests five seconds after the start, and again after ever longer waits, until none fails. It stands
// beside the debug console and tells its "Integration tests" tab. A build without the data file has no tests.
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
    // True if none failed; warnings and missing symbols don't count.
    bool RunTests();

    Ref<Utils::Debug::Console::ContentIntegrationTest> tab;
    std::vector<std::unique_ptr<IntegrationTest>> integration_tests;
    float timer = 5, next_timer = 10;
};

}  // namespace Harbleck
