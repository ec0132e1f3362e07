// What the console's lists are made of: rows that show their first line, and all of their text after a tap.
#pragma once

#include <optional>
#include <string>

#include "engine/draw/text/Label.h"
#include "engine/ui/ScrollView.h"
#include "sdk/core/SDKDebug.h"

namespace Harbleck::Utils::Debug::Console {

// A tab with a list that follows its newest rows, unless the reader has scrolled away from them.
class FollowingList : public Component {
public:
    Needed<ScrollView> scrollRect;
    AUTHORED(Component, scrollRect)

    SceneObject* List() const { return scrollRect->content->Object(); }

protected:
    void OnEnable() override { shouldScrollDown = SETTLING_FRAMES; }
    void OnLateUpdate() override;
    // To be called when a row has come or grown.
    void Follow();

private:
    static constexpr int SETTLING_FRAMES = 3;
    int shouldScrollDown = 0;
};

class FoldingRow : public Component, public IPointerClickHandler {
public:
    Needed<Label> text;
    float margin = 10;  // how much higher it is than its text
    AUTHORED(Component, text, margin)

    const std::string& FullText() const { return fullText; }
    void OnPointerClick(const PointerEvent&) override;

protected:
    static constexpr size_t LONGEST_LINE = 100;  // characters

    // A text that begins with a line break counts as one line.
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

    // Of a row of the SDK's own log: the service whose switch shows and hides it.
    std::optional<SDKDebug::ServiceName> filter;

    void Init(std::string text, Color color = WHITE);
    // The same message has come again.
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
