/*
 * Turns the reports of the self-tests into folding rows and signals warnings and failures on the
 * tab's button in the console. The first line of a report decides both the button's state and
 * which row is updated. While the tab is paused, new reports and timer values are dropped, not
 * stored for later.
 */
#include "sdk/debug/console/tabs/ContentIntegrationTest.h"

#include <cmath>

#include "engine/system/Culture.h"
#include "engine/system/Text.h"
#include "sdk/debug/console/Console.h"

namespace Harbleck::Utils::Debug::Console {

using Result = IntegrationTestResult::Result;

// The colour of each result: green for Succeeded, yellow for Warning, red for Failed.
static constexpr const char* COLOR_TAGS[] = {"<color=#00FF00FF>", "<color=#FFEB04FF>", "<color=#FF0000FF>"};

static ConsoleButton& ButtonOf(const ContentIntegrationTest& tab) {
    return *tab.GetInParents<Console>()->GetButtonForTab(ContentIntegrationTest::TAB_NAME);
}

void IntegrationTestEntry::Init(std::string text) {
    fullText = std::move(text);
    shortText = Text::Cut(FirstLine(fullText), LONGEST_LINE);
    ShowText();
}

void ContentIntegrationTest::UpdateTimer(float seconds) {
    if (paused) return;
    timer = seconds;
    // A countdown leaves an earlier signal on the button. Only ALL_PASSED, which is -1, or a lower
    // value goes on to clear it.
    if (timer > ALL_PASSED) return;
    ButtonOf(*this).HasError = false;
    ClearWarningIndicator();
}

void ContentIntegrationTest::OnUpdate() {
    if (timer <= ALL_PASSED) return status->SetText("All integration tests passed");
    status->SetText("Time till next attempt: " + Culture::Current().Write(std::nearbyint(timer * 100.0) / 100));
}

void ContentIntegrationTest::UpdateTestResult(const IntegrationTest::Results& report) {
    if (paused || report.empty()) return;
    const IntegrationTestResult& header = report.front();
    ConsoleButton& button = ButtonOf(*this);
    // While HasError is set, a later warning doesn't change the button.
    if (header.result == Result::Warning && !button.HasError) button.ShowWarning(YELLOW, false);
    if (header.result == Result::Failed) button.ShowWarning(RED, true);

    std::string text;
    for (const IntegrationTestResult& line : report) text += COLOR_TAGS[int(line.result)] + line.text + "</color>\n";
    // Searches within the name instead of comparing it, because TestName() also contains the
    // colour tag that was written in front of the header's text.
    auto row = std::ranges::find_if(
        entries, [&](const auto& entry) { return entry->TestName().find(header.text) != std::string::npos; });
    // insert() returns the new row's place, so `row` is valid below in both cases.
    if (row == entries.end()) row = entries.insert(row, Copy(rowTemplate, List()));
    (*row)->Init(std::move(text));
    Follow();
}

void ContentIntegrationTest::TogglePause() {
    paused = !paused;
    if (pauseButtonText) pauseButtonText->SetText(paused ? "Continue" : "Pause");
}

void ContentIntegrationTest::ClearWarningIndicator() {
    ButtonOf(*this).HideWarning();
}

}  // namespace Harbleck::Utils::Debug::Console
