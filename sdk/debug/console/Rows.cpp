/*
 * Keeps a list at its end while new rows arrive, and lets a row switch between its first line and
 * its full text. `Follow` and `OnEnable` only set a frame counter, and `OnLateUpdate` does the
 * scrolling while it runs down. Rows measure their height in `ShowText`, which runs again when a
 * row is enabled.
 */
#include "sdk/debug/console/Rows.h"

#include "engine/app/Desktop.h"
#include "engine/draw/Screen.h"
#include "engine/system/Text.h"

namespace Harbleck::Utils::Debug::Console {

// A list scrolls to its new rows only if it is at most this many units away from its end.
static constexpr float NEAR_THE_BOTTOM = 40;
static constexpr float UPRIGHT_TEXT_SIZE = 12, UPRIGHT_WIDTH = 0.7f;

void FollowingList::Follow() {
    if (!IsRunning()) return;
    const bool fits = scrollRect->content->Height() <= scrollRect->Get<Rectangle>()->Height();
    // The position is a fraction of the height. In a list 600 high, 0.05 is 30 units from the end
    // and still follows, while 0.1 is 60 and doesn't.
    if (fits || scrollRect->Position().y * Get<Rectangle>()->Height() <= NEAR_THE_BOTTOM)
        shouldScrollDown = SETTLING_FRAMES;
}

void FollowingList::OnLateUpdate() {
    if (shouldScrollDown == 0) return;
    shouldScrollDown--;
    scrollRect->SetPosition({0, 0});
}

std::string_view FoldingRow::FirstLine(std::string_view text) {
    return text.starts_with('\n') ? text : text.substr(0, text.find('\n'));
}

void FoldingRow::OnPointerClick(const PointerEvent&) {
    showFull = !showFull;
    ShowText();
}

// The height of a hidden row isn't measured, since most hidden rows are dropped before anybody sees them.
void FoldingRow::ShowText() {
    text->SetText(showFull ? fullText : shortText);
    if (IsRunning()) Get<Rectangle>()->SetHeight(text->MeasuredSize(text->Get<Rectangle>()->Width()).y + margin);
}

void LogEntry::Init(std::string whole, Color color) {
    fullText = std::move(whole);
    // This is a view into `fullText`, which must not change until `shortText` is built.
    const std::string_view line = FirstLine(fullText);
    shortText = std::string(Text::Cut(line, LONGEST_LINE)) + (Text::Length(line) >= LONGEST_LINE ? "..." : "");
    if (Screen::Aspect() < 1) {
        text->SetSize(UPRIGHT_TEXT_SIZE);
        // Each call narrows the row again, so call `Init` once per row. The width must be set
        // before `ShowText` measures the height.
        Get<Rectangle>()->SetWidth(Get<Rectangle>()->Width() * UPRIGHT_WIDTH);
    }
    text->SetColor(color);
    ShowText();
}

void LogEntry::IncreaseCounter() {
    // The count starts at 1 for the row itself, so the first repeat shows 2.
    if (counter_text) counter_text->SetText(std::to_string(++counter));
}

void LogEntry::UpdateText(std::string whole) {
    fullText = std::move(whole);
    ShowText();
}

void LogEntry::CopyToClipboard() {
    if (copy_button_text) copy_button_text->SetText("Coppied!");
    Desktop::SetClipboard(fullText);
    CallLater(3, [this] { EndCopied(); });
}

void LogEntry::EndCopied() {
    if (copy_button_text) copy_button_text->SetText("Copy");
}

}  // namespace Harbleck::Utils::Debug::Console
