/*
 * Writes the current frame rate and memory use into two fixed texts in each frame, and passes them
 * to indicators, which feed their graphs and take their colours from them. When the window is
 * expanded or collapsed, the indicators change their heights first, and the window then fits
 * itself around its children.
 */
#include "sdk/debug/performance/PerformancePopUp.h"

#include "engine/ui/Layout.h"
#include "sdk/core/TimeUtils.h"
#include "sdk/core/native/VemraTools.h"

namespace Harbleck::PerformanceMonitor {

static constexpr float PANEL_MARGINS = 50;

void VemraDragableUI::OnCreate() {
    expandCollapseButton->OnClick.Add(this, &VemraDragableUI::ExpandCollapse);
    expandCollapseButtonText->SetText("Expand");
}

void VemraDragableUI::ExpandCollapse() {
    expanded = !expanded;
    expandCollapseButtonText->SetText(expanded ? "Collapse" : "Expand");
    // Must come before the sum below, because it changes the heights of the children.
    expanded ? OnExpand() : OnCollapse();
    float height = PANEL_MARGINS;
    for (const SceneObject* child : Object()->Children())
        if (Rectangle* area = child->Get<Rectangle>()) height += area->Height();
    Get<Rectangle>()->SetHeight(height);
}

void VemraDragableUI::OnBeginDrag(const PointerEvent& event) {
    // Keeps the distance between the window and the pointer, so that the window doesn't jump to
    // the pointer when a drag begins.
    offset = Vector2(Object()->Position()) - event.startPosition;
}

void VemraDragableUI::OnDrag(const PointerEvent& event) {
    Object()->SetPosition({event.position + offset, 0});
}

// --- Lines

void Indicator::OnStart() {
    if (graph) graph->Init();
}

void Indicator::SetValue(std::string_view text, float value) {
    // Comes before the colour is read, so that the new value can already affect it. Without a
    // graph, the image keeps its colour.
    if (graph) graph->AddValue(value);
    SetValue(graph ? graph->GetColorForIndicator() : image->GetColor(), text);
}

void Indicator::SetValue(Color color, std::string_view text) {
    textLabel->SetText(text);
    image->SetColor(color);
}

void Indicator::Resize(bool expand) {
    if (!graph) return;
    graph->Object()->SetShown(expand);
    Rectangle* area = Get<Rectangle>();
    // Changes the height relative to the current one, so calls must alternate, beginning with an
    // expansion. The `expanded` flag of VemraDragableUI ensures this.
    area->SetHeight(area->Height() + graph->Get<Rectangle>()->Height() * (expand ? 1 : -1));
}

// --- Window

// Some characters of a text that are replaced by a number. If the number is too long, only its last digits are written.
struct Digits {
    size_t first, count;
    // the minimum number of digits: with 2, the number 7 is written as "07"
    size_t alwaysShown = 1;

    void Write(std::string& text, int number) const {
        // Fills the digits from right to left. Negative numbers are written as 0.
        for (size_t i = count; i-- > 0; number /= 10) text[first + i] = char('0' + std::max(number, 0) % 10);
        // Replaces leading zeros by spaces, so the text keeps its length. FPS has three digits of
        // which two are always shown: 7 becomes "007" and then " 07".
        for (size_t i = first; i < first + count - alwaysShown && text[i] == '0'; i++) text[i] = ' ';
    }
};

// The first number of each is a position in `frameData` or `memoryData`, and must be adapted if
// those texts change.
static constexpr Digits FPS{5, 3, 2}, USED{8, 5}, TOTAL{19, 5}, PERCENT{29, 2}, TENTHS{32, 1};

void PerformancePopUp::OnStart() {
    if (VemraTools* tools = VemraTools::Instance()) totalMemory = tools->GetTotalAvailableMemory();
    // Written only once, as OnUpdate() leaves these digits alone.
    TOTAL.Write(memoryData, totalMemory);
}

void PerformancePopUp::OnUpdate() {
    const int fps = TimeUtils::FramesPerSecond();
    FPS.Write(frameData, fps);
    frameIndicator->SetValue(frameData, float(fps));

    const int used = VemraTools::Instance() ? VemraTools::Instance()->GetCurrentlyUsedMemory() : 0;
    const float share = totalMemory > 0 ? float(used) / float(totalMemory) : 0;
    // The limit keeps the conversion to int from overflowing. Example: 1536 of 4096 MB is a share
    // of 0.375, or 375 thousandths. PERCENT gets 37, and TENTHS has room only for the last digit,
    // 5, which gives "37.5".
    const int thousandths = int(std::min(share * 1000, 1e9f));
    USED.Write(memoryData, used);
    PERCENT.Write(memoryData, thousandths / 10);
    TENTHS.Write(memoryData, thousandths);
    memoryIndicator->SetValue(memoryData, share * 100);
}

void PerformancePopUp::OnExpand() {
    frameIndicator->Expand();
    memoryIndicator->Expand();
}

void PerformancePopUp::OnCollapse() {
    frameIndicator->Collapse();
    memoryIndicator->Collapse();
}

}  // namespace Harbleck::PerformanceMonitor
