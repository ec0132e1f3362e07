// A line graph of a value over the last minute, such as the frame rate. The coloured bands behind the line show which
// values are good or bad.
#pragma once

#include <vector>

#include "engine/draw/text/Label.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Graphic.h"

namespace Harbleck::PerformanceMonitor::Graph {

struct GraphVerticalSection {
    Color color, indicatorColor;
    int size = 0;   // height of this coloured band, in units
    int value = 0;  // value at the upper edge of this band
    Ref<Label> textElement{};
    RECORD(color, indicatorColor, size, value, textElement)
};

// The bands of a graph, the lowest first. Heights are shares of the whole graph, from 0 to 1.
class Sections {
public:
    explicit Sections(std::vector<GraphVerticalSection> inAnyOrder = {});

    std::vector<GraphVerticalSection> bands;

    int TotalSize() const;
    float HeightOf(float value) const;
    Color IndicatorColorAt(float height) const;
};

// Draws the graph's background: coloured bands with their values, and the time axis with its seconds.
class BackgroundRenderer : public Graphic {
public:
    std::vector<Ref<Label>> horizontalSection;  // labels of the time axis, from left to right
    Ref<Label> textPrefab;                      // template for the labels of the vertical axis
    AUTHORED(Graphic, horizontalSection, textPrefab)

    void SetSections(Sections sections);
    void SetSecondsToSave(float seconds);

protected:
    void Shape(const Rect& area, GraphicShape& shape) const override;

private:
    Sections sections;
};

// Draws the graph's line through a fixed number of points, which move to the left as time passes.
class UILineRenderer : public Graphic {
public:
    int dataLength = 120;
    float lineWidth = 3;
    float startValue = 0;  // the initial height of all points
    AUTHORED(Graphic, dataLength, lineWidth, startValue)

    void Init(float secondsToSave, Sections sections);
    // Must be called in every frame. Adds a point to the graph if the previous one is old enough.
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
    float bottomPadding = 30;              // space for the labels of the time axis
    bool useMaxValueForIndicator = false;  // true for values such as memory, for which a high value is bad
    AUTHORED(Graphic, sections, backgroundRenderer, lineRenderer, secondsToSave, bottomPadding, useMaxValueForIndicator)

    void Init();
    void AddValue(float value) { lineRenderer->AddValue(value); }
    // The colour of the worst visible point.
    Color GetColorForIndicator() const;
};

}  // namespace Harbleck::PerformanceMonitor::Graph
