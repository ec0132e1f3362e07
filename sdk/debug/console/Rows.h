// The rows in the debug console's lists. A row shows only its first line until it is tapped.
#pragma once

#include <optional>
#include <string>

#include "engine/draw/text/Label.h"
#include "engine/ui/ScrollView.h"
#include "sdk/core/SDKDebug.h"

namespace Harbleck::Utils::Debug::Console {

// A tab with a list that scrolls to new rows automatically, unless the reader has scrolled away from the end.
class FollowingList : public Component {
public:
    Needed<ScrollView> scrollRect;
    AUTHORED(Component, scrollRect)

    SceneObject* List() const { return scrollRect->content->Object(); }

protected:
    void OnEnable() override { shouldScrollDown = SETTLING_FRAMES; }
    void OnLateUpdate() override;
    // Scrolls to a row that was added or has grown, unless the reader has scrolled up.
    void Follow();

private:
    static constexpr int SETTLING_FRAMES = 3;
    int shouldScrollDown = 0;
};

class FoldingRow : public Component, public IPointerClickHandler {
public:
    Needed<Label> text;
    float margin = 10;  // the row's height in addition to its text
    AUTHORED(Component, text, margin)

    const std::string& FullText() const { return fullText; }
    void OnPointerClick(const PointerEvent&) override;

protected:
    static constexpr size_t LONGEST_LINE = 100;  // in characters

    // Returns the text up to the first line break. A text that begins with a line break is returned whole, since its
    // row would be empty otherwise.
    static std::string_view FirstLine(std::string_view text);
    void OnEnable() override { ShowText(); }
    void ShowText();

    std::string fullText, shortText;

private:
    bool showFull = false;
};

class LogEntry : public FoldingRow {
public:
    Ref<Label> copy_button_text, counter_text;
    AUTHORED(FoldingRow, copy_button_text, counter_text)

    // The SDK service that has logged this row. The service's switch shows and hides the row. Empty for rows that don't
    // belong to the SDK's own log.
    std::optional<SDKDebug::ServiceName> filter;

    void Init(std::string text, Color color = WHITE);
    // Counts another occurrence of the same message.
    void IncreaseCounter();
    void UpdateText(std::string text);

    void CopyToClipboard();
    OPERATIONS(CopyToClipboard)

protected:
    void OnDisable() override { EndCopied(); }

private:
    void EndCopied();

    int counter = 1;
};

}  // namespace Harbleck::Utils::Debug::Console
