/*
 * Converts values into heights on a graph whose bands can have different scales, and draws the
 * bands, the labels and the line. Graph::Init() sorts the bands once and gives the same order to
 * the background and the line, so that both agree on where a value lies. The line stores heights
 * instead of values, and takes its indicator colours from its lowest and highest points. Until
 * Init() has run, added values are ignored.
 */
#include "sdk/debug/performance/Graph.h"

#include "engine/system/Clock.h"
#include "engine/ui/Rectangle.h"

namespace Harbleck::PerformanceMonitor::Graph {

// Sorts the bands by value. Of two bands with the same value, the one that was listed first is drawn above the other.
Sections::Sections(std::vector<GraphVerticalSection> inAnyOrder) : bands(std::move(inAnyOrder)) {
    // A stable sort keeps the order of equal values, so the list is reversed first to put the one
    // listed first on top.
    std::ranges::reverse(bands);
    std::ranges::stable_sort(bands, {}, &GraphVerticalSection::value);
}

int Sections::TotalSize() const {
    int total = 0;
    for (const GraphVerticalSection& band : bands) total += band.size;
    return total;
}

// Each band has its own linear scale. Example: the bands end at 30 and 60 and have the sizes 50
// and 150. The value 45 fills the lower band and half of the upper one, which gives (50 + 15 / 30
// * 150) / 200 = 0.625.
float Sections::HeightOf(float value) const {
    const float top = float(std::max(1, bands.empty() ? 0 : bands.back().value));
    if (value >= top) return 1;
    // Written as a negation so that NaN also ends here, with height 0.
    if (!(value > 0)) return 0;
    if (bands.size() < 2 || TotalSize() <= 0) return value / top;
    float below = 0, bottom = 0;
    for (const GraphVerticalSection& band : bands) {
        const float edge = float(band.value), size = float(band.size);
        // The divisor is positive, because the value is above `bottom` and not above `edge`.
        if (edge >= value) return (below + (value - bottom) / (edge - bottom) * size) / float(TotalSize());
        below += size;
        bottom = edge;
    }
    return 1;
}

// Takes a height from HeightOf(), not a value. With band sizes 50 and 150, the lower band ends at
// 0.25, so 0.625 gets the colour of the upper one. A height exactly on an edge belongs to the band
// below it. The result is white if there are no bands or their sizes are all 0.
Color Sections::IndicatorColorAt(float height) const {
    const int total = TotalSize();
    int edge = 0;
    for (const GraphVerticalSection& band : bands) {
        edge += band.size;
        if (edge > 0 && total > 0 && float(edge) / float(total) >= height) return band.indicatorColor;
    }
    return WHITE;
}

// --- Bands

void BackgroundRenderer::SetSections(Sections sorted) {
    sections = std::move(sorted);
    Rectangle* area = Get<Rectangle>();
    area->SetHeight(float(sections.TotalSize()));
    Reshape();
    float edge = area->Area().y;
    for (GraphVerticalSection& band : sections.bands) {
        edge += float(band.size);
        if (!band.textElement && textPrefab) band.textElement = Copy(textPrefab, Object());
        // The edge has been moved up already, so a band without a label still takes up its space.
        if (!band.textElement) continue;
        SceneObject* label = band.textElement->Object();
        const float height = label->Get<Rectangle>()->Height();
        label->SetLocalPosition({label->LocalPosition().x, edge - height / 2, 0});
        band.textElement->SetText(std::to_string(band.value));
    }
}

void BackgroundRenderer::SetSecondsToSave(float seconds) {
    const Rect area = Get<Rectangle>()->Area();
    // At least 1, to avoid a division by zero with a single label. Example: four labels have three
    // gaps, and with 60 seconds they read -60s, -40s, -20s and -0s.
    const float gaps = std::max(1.f, float(horizontalSection.size()) - 1);
    float place = 0;
    for (const Ref<Label>& text : horizontalSection) {
        if (!text) continue;
        SceneObject* label = text->Object();
        label->Get<Rectangle>()->Settle();
        label->SetLocalPosition({area.x + area.width * place / gaps, label->LocalPosition().y, 0});
        text->SetText("-" + std::to_string(int(seconds * (gaps - place) / gaps)) + "s");
        place++;
    }
}

void BackgroundRenderer::Shape(const Rect& area, GraphicShape& shape) const {
    float y = area.y;
    for (const GraphVerticalSection& band : sections.bands) {
        shape.Add({area.x, y, area.width, float(band.size)}, band.color);
        y += float(band.size);
    }
}

// --- Line

void UILineRenderer::Init(float secondsToSave, Sections sorted) {
    sections = std::move(sorted);
    data.assign(size_t(std::max(dataLength, 0)), startValue);
    // With 60 seconds and 120 points, a point stands for 0.5 seconds. The value 0 makes AddValue()
    // return at once, which also protects it from empty data.
    minTimeForElement = data.empty() ? 0 : double(secondsToSave) / double(data.size());
    Reshape();
}

void UILineRenderer::AddValue(float value) {
    if (minTimeForElement <= 0) return;
    // A slow frame may cover several points: after 1.3 seconds at 0.5 seconds per point, the line
    // moves by two points, and both get the new value. The limit keeps at least one old point,
    // even after a long break.
    const int points = int(std::min((Clock::RealTime() - lastUpdated) / minTimeForElement, double(data.size() - 1)));
    if (points <= 0) return;
    // shift_left() returns the end of the points it moved, so exactly the freed ones at the right
    // are filled.
    std::fill(std::shift_left(data.begin(), data.end(), points), data.end(), sections.HeightOf(value));
    const auto [lowest, highest] = std::ranges::minmax(data);
    minValueColor = sections.IndicatorColorAt(lowest);
    maxValueColor = sections.IndicatorColorAt(highest);
    lastUpdated = Clock::RealTime();
    Reshape();
}

// Draws the graph's line as a strip of triangles.
void UILineRenderer::Shape(const Rect& area, GraphicShape& shape) const {
    // A single point would cause a division by zero below.
    if (data.size() < 2) return;
    for (size_t i = 0; i < data.size(); i++) {
        const Vector2 point = area.Min() + area.Size() * Vector2(float(i) / float(data.size() - 1), data[i]);
        for (const float side : {0.5f, -0.5f}) shape.points.push_back({point + side * lineWidth, {0, 0}});
        if (i == 0) continue;
        // Each point adds two corners. A segment joins the previous point's corners 0 and 1 to the
        // current point's 2 and 3 with two triangles. The indices have 16 bits, which is enough
        // for 32768 points.
        for (const int corner : {0, 1, 2, 2, 1, 3}) shape.triangles.push_back(uint16_t(2 * (i - 1) + corner));
    }
}

// --- Graph

void Graph::Init() {
    const Sections sorted(sections);
    backgroundRenderer->SetSections(sorted);
    backgroundRenderer->SetSecondsToSave(secondsToSave);
    Get<Rectangle>()->SetHeight(float(sorted.TotalSize()) + bottomPadding);
    lineRenderer->Init(secondsToSave, sorted);
}

Color Graph::GetColorForIndicator() const {
    return useMaxValueForIndicator ? lineRenderer->MaxValueColor() : lineRenderer->MinValueColor();
}

}  // namespace Harbleck::PerformanceMonitor::Graph
