// The last minute of a number, as a line over coloured bands. Each band has a height of its own, so that the few bad
// frame rates can have as much room as the many good ones.
#pragma once

#include <vector>

#include "engine/draw/text/Label.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Graphic.h"

namespace Harbleck::PerformanceMonitor::Graph {

struct GraphVerticalSection {
    Color color, indicatorColor;
    int size = 0;   // its height
    int value = 0;  // at its upper edge
    Ref<Label> textElement{};
    RECORD(color, indicatorColor, size, value, textElement)
};

// The bands of a graph, the lowest first. Heights are shares of the whole, from 0 to 1.
class Sections {
public:
    explicit Sections(std::vector<GraphVerticalSection> inAnyOrder = {});

    std::vector<GraphVerticalSection> bands;

    int TotalSize() const;
    float HeightOf(float value) const;
    // White where there is no band.
    Color IndicatorColorAt(float height) const;
};

// Paints the bands, and writes their values and the seconds beside them.
class BackgroundRenderer : public Graphic {
public:
    std::vector<Ref<Label>> horizontalSection;  // from left to right
    Ref<Label> textPrefab;                      // for bands that bring no label
    AUTHORED(Graphic, horizontalSection, textPrefab)

    void SetSections(Sections sections);
    void SetSecondsToSave(float seconds);

protected:
    void Shape(const Rect& area, GraphicShape& shape) const override;

private:
    Sections sections;
};

// A fixed number of points, which move to the left as time passes. It fills the same area as the bands.
class UILineRenderer : public Graphic {
public:
    int dataLength = 120;
    float lineWidth = 3;
    float startValue = 0;  // the height of all points at first
    AUTHORED(Graphic, dataLength, lineWidth, startValue)

    void Init(float secondsToSave, Sections sections);
    // Once a frame; it is kept only when a point's time has passed.
    void AddValue(float value);

    const std::vector<float>& Heights() const { return data; }
    Color MinValueColor() const { return minValueColor; }
    Color MaxValueColor() const { return maxValueColor; }

protected:
    void Shape(const Rect& area, GraphicShape& shape) const override;

private:
    Sections sections;
    std::vector<float> data;
    double minTimeForElement = 0, lastUpdated = 0;
    Color minValueColor, maxValueColor;
};

class Graph : public Graphic {
public:
    std::vector<GraphVerticalSection> sections;
    Needed<BackgroundRenderer> backgroundRenderer;
    Needed<UILineRenderer> lineRenderer;
    float secondsToSave = 60;
    float bottomPadding = 30;              // for the seconds
    bool useMaxValueForIndicator = false;  // where much is bad, as with memory
    AUTHORED(Graphic, sections, backgroundRenderer, lineRenderer, secondsToSave, bottomPadding, useMaxValueForIndicator)

    void Init();
    void AddValue(float value) { lineRenderer->AddValue(value); }
    // That of the worst point in sight.
    Color GetColorForIndicator() const;
};

}  // namespace Harbleck::PerformanceMonitor::Graph
