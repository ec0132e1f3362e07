// A small window with the frame rate and the memory in use, and, unfolded, a graph of each. The console's "General" tab
// shows it; it is dragged to wherever it is not in the way.
#pragma once

#include <string>

#include "engine/ui/Button.h"
#include "sdk/debug/performance/Graph.h"

namespace Harbleck::PerformanceMonitor {

// A debug panel that follows the finger, even off the screen, and has a button to unfold it.
class VemraDragableUI : public Component, public IDragHandler {
public:
    Needed<Button> expandCollapseButton;
    Needed<Label> expandCollapseButtonText;
    AUTHORED(Component, expandCollapseButton, expandCollapseButtonText)

    void OnBeginDrag(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;

protected:
    void OnCreate() override;
    virtual void OnExpand() {}
    virtual void OnCollapse() {}

private:
    void ExpandCollapse();

    Vector2 offset{0};
    bool expanded = false;
};

// One line of the window. Its swatch has the colour of the worst moment in its graph.
class Indicator : public Component {
public:
    Needed<Label> textLabel;
    Needed<Image> image;
    Ref<Graph::Graph> graph;
    AUTHORED(Component, textLabel, image, graph)

    void SetValue(std::string_view text, float value);
    void SetValue(Color color, std::string_view text);
    void Expand() { Resize(true); }
    void Collapse() { Resize(false); }

protected:
    void OnStart() override;

private:
    void Resize(bool expand);
};

class PerformancePopUp : public VemraDragableUI {
public:
    Needed<Indicator> frameIndicator, memoryIndicator;
    AUTHORED(VemraDragableUI, frameIndicator, memoryIndicator)

protected:
    void OnStart() override;
    void OnUpdate() override;
    void OnExpand() override;
    void OnCollapse() override;

private:
    // Only their digits change, so that watching the frames costs them no memory.
    std::string frameData = "FPS: ___", memoryData = "Memory: _____ MB / _____ MB (__._ %)";
    int totalMemory = 0;  // megabytes
};

}  // namespace Harbleck::PerformanceMonitor
