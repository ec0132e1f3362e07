// A small window with the frame rate and the used memory, which can be expanded to show a graph of each. It is switched
// on in the debug console's tab "General", and can be dragged out of the way.
#pragma once

#include <string>

#include "engine/ui/Button.h"
#include "sdk/debug/performance/Graph.h"

namespace Harbleck::PerformanceMonitor {

// A debug panel that can be dragged, even off the screen, and has a button that expands it.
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

// A line of text with a coloured image, and a graph that appears when the window is expanded.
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
    // Digits replace the underscores. The same texts are changed in each frame, to avoid memory allocations.
    std::string frameData = "FPS: ___", memoryData = "Memory: _____ MB / _____ MB (__._ %)";
    int totalMemory = 0;  // in megabytes
};

}  // namespace Harbleck::PerformanceMonitor
