// The tab "Integration tests", with a row for each self-test and the time until they run again.
// `IntegrationTestController` runs the tests even while the tab is hidden, unless they are paused here.
#pragma once

#include <vector>

#include "sdk/debug/console/Rows.h"
#include "sdk/debug/console/selftests/IntegrationTest.h"

namespace Harbleck::Utils::Debug::Console {

class IntegrationTestEntry : public FoldingRow {
public:
    AUTHORED(FoldingRow)

    void Init(std::string text);
    // The first line of the row's text, including its colour tags.
    const std::string& TestName() const { return shortText; }
};

class ContentIntegrationTest : public FollowingList {
public:
    Needed<IntegrationTestEntry> rowTemplate;
    Needed<Label> status;
    Ref<Label> pauseButtonText;
    AUTHORED(FollowingList, rowTemplate, status, pauseButtonText)

    static constexpr const char* TAB_NAME = "Integration tests";
    static constexpr float ALL_PASSED = -1;

    bool IsPaused() const { return paused; }
    // Sets the seconds until the tests run again, or ALL_PASSED if they needn't.
    void UpdateTimer(float seconds);
    void UpdateTestResult(const IntegrationTest::Results& report);

    void TogglePause();
    void ClearWarningIndicator();
    OPERATIONS(TogglePause, ClearWarningIndicator)

protected:
    void OnUpdate() override;

private:
    std::vector<Ref<IntegrationTestEntry>> entries;
    float timer = 0;
    bool paused = false;
};

}  // namespace Harbleck::Utils::Debug::Console
