/*
 * Checks the performance display from the arithmetic up to the overlay. Sections turns a value
 * into a height and a height into a colour; the line graph stores such heights and shifts them as
 * time passes. The pop-up adds texts of fixed length, folding and dragging. The last test runs the
 * overlay over two scenes. Time passes through Frame::Run or Advance, so a frame's length, and
 * with it the frame rate, is chosen by the test.
 */
#include <gmock/gmock.h>

#include "engine/draw/Screen.h"
#include "engine/scene/Template.h"
#include "engine/system/Device.h"
#include "engine/ui/Rectangle.h"
#include "engine/ui/Touches.h"
#include "sdk/core/native/VemraTools.h"
#include "sdk/debug/performance/PerformanceMonitor.h"
#include "sdk/debug/performance/PerformancePopUp.h"
#include "tests/TestRun.h"

namespace {

using Harbleck::PerformanceMonitor::PerformancePopUp;
using namespace Harbleck::PerformanceMonitor::Graph;
using testing::ElementsAre;

constexpr Color GOOD{0, 1, 0, 1}, FAIR{1, 1, 0, 1}, POOR{1, 0, 0, 1};
// The last two numbers are a section's share of the height and its upper value. Sorted by value,
// poor reaches 15 at height 0.2, fair 30 at 0.5 and good 60 at 1. The entries are given out of
// order on purpose, as Sections has to sort them.
const Sections THREE({{{}, FAIR, 30, 30}, {{}, GOOD, 50, 60}, {{}, POOR, 20, 15}});

TEST(SectionsTest, GraphShowsPoorFairAndGoodValuesInDifferentColours) {
    // Shares count in relation to their sum, so a single share of 10 fills the whole height. In
    // flat the sum is 0, and the height is then the value divided by the largest bound: 15 / 60 =
    // 0.25.
    const Sections none, one({{{}, GOOD, 10, 50}}), flat({{{}, GOOD, 0, 60}, {{}, POOR, 0, 30}});
    const struct {
        const Sections& sections;
        float value, height;
        // Between bounds the height grows evenly: 20 lies a third of the way from 15 to 30, so it
        // gets 0.2 + 0.3 / 3 = 0.3. A value on a bound belongs to the lower section. NaN and
        // negative values end at 0, and large ones at 1. Without usable sections the colour is
        // white.
        Color color;
    } CASES[] = {{THREE, -1, 0, POOR},      {THREE, NAN, 0, POOR},    {THREE, 15, 0.2f, POOR}, {THREE, 20, 0.3f, FAIR},
                 {THREE, 30, 0.5f, FAIR},   {THREE, 45, 0.75f, GOOD}, {THREE, 99, 1, GOOD},    {one, 10, 0.2f, GOOD},
                 {none, 0.5f, 0.5f, WHITE}, {none, 7, 1, WHITE},      {flat, 15, 0.25f, WHITE}};
    for (const auto& [sections, value, height, color] : CASES) {
        EXPECT_FLOAT_EQ(sections.HeightOf(value), height) << value;
        EXPECT_EQ(sections.IndicatorColorAt(sections.HeightOf(value)), color) << value;
    }
}

class PerformanceTest : public TestRun {
protected:
    PerformanceTest() {
        Screen::SetSize(2048, 1024);
        Scene::Build(R"({"name": "Canvas", "Canvas": {}})");
    }
    static PerformancePopUp* PopUp() {
        return Template::Find("Debug/PerformancePopUp")->Copy(Scene::FindByName("Canvas"))->Get<PerformancePopUp>();
    }
    // Equal points make a tap, different ones a drag. The step at the end lets the scene react
    // before the test goes on.
    static void Stroke(Vector2 from, Vector2 to) {
        Touches::Press(1, from);
        Touches::Move(1, to);
        Touches::Lift(1, to);
        Advance(0.05);
    }
};

TEST_F(PerformanceTest, GraphScrollsWithTime) {
    auto* line = Scene::FindByName("Canvas")->Add<UILineRenderer>();
    line->dataLength = 4;
    line->startValue = 0.75f;
    // Four points for four seconds make one point per second.
    line->Init(4, THREE);
    const auto after = [&](float seconds, float value) {
        Frame::Run(seconds);
        line->AddValue(value);
        return line->Heights();
    };
    // Half a second isn't enough for a new point, so the start value still fills the graph, and
    // there is no colour for a lowest value yet.
    EXPECT_THAT(after(0.5f, 60), ElementsAre(0.75f, 0.75f, 0.75f, 0.75f));
    EXPECT_EQ(line->MinValueColor(), WHITE);
    // Now a full second has passed and the graph moves by one point, which takes the latest value,
    // 0.
    EXPECT_THAT(after(0.5f, 0), ElementsAre(0.75f, 0.75f, 0.75f, 0));
    // Two seconds move the graph by two points, and both take the new value.
    EXPECT_THAT(after(2, 60), ElementsAre(0.75f, 0, 1, 1));
    EXPECT_EQ(line->MinValueColor(), POOR);
    // However long the gap, the shift ends at one point less than the length, so the previous
    // newest value is kept at the left.
    EXPECT_THAT(after(100, 30), ElementsAre(1, 0.5f, 0.5f, 0.5f));
    EXPECT_EQ(line->MinValueColor(), FAIR);
    EXPECT_EQ(line->MaxValueColor(), GOOD);

    line->dataLength = 1;
    line->Init(4, THREE);
    // By the same rule a graph with a single point never shifts and keeps its start value. A
    // length of 0 must give an empty list.
    EXPECT_THAT(after(100, 30), ElementsAre(0.75f));
    line->dataLength = 0;
    line->Init(4, THREE);
    EXPECT_THAT(after(100, 30), ElementsAre());
}

TEST_F(PerformanceTest, FrameRateAndMemoryTextsAlwaysHaveTheSameLength) {
    const struct {
        float frame;
        int used, total;
        const char *frames, *memory;
    } CASES[] = {{0.03125f, 412, 3721, "FPS:  32", "Memory:   412 MB /  3721 MB (11.0 %)"},
                 {1 / 30.f, 5, 10, "FPS:  29", "Memory:     5 MB /    10 MB (50.0 %)"},
                 {0.125f, 753, 10000, "FPS:  08", "Memory:   753 MB / 10000 MB ( 7.5 %)"},
                 {0.0078125f, 12345, 10000, "FPS: 128", "Memory: 12345 MB / 10000 MB (23.4 %)"},
                 {0, 5, 0, "FPS:  00", "Memory:     5 MB /     0 MB ( 0.0 %)"}};
    SceneObject::Make("Tools")->Add<Harbleck::VemraTools>();
    for (const auto& [frame, used, total, frames, memory] : CASES) {
        Device::This().SetMemory(used, total);
        PerformancePopUp* popUp = PopUp();
        Frame::Run(frame);
        EXPECT_EQ(popUp->frameIndicator->textLabel->Text(), frames);
        EXPECT_EQ(popUp->memoryIndicator->textLabel->Text(), memory);
    }
}

TEST_F(PerformanceTest, PopUpUnfoldsAndCanBeDragged) {
    PerformancePopUp* popUp = PopUp();
    Advance(0);
    Rectangle* area = popUp->Get<Rectangle>();
    const Rect folded = area->Bounds();
    popUp->expandCollapseButton->Click();
    Graph* graph = popUp->frameIndicator->graph;
    // Unfolding adds the height of two graphs, one for the frame rate and one for memory.
    EXPECT_EQ(area->Height(), folded.height + 2 * graph->Get<Rectangle>()->Height());
    std::vector<std::string> legend;
    for (const Label* label : graph->Object()->GetAllInChildren<Label>()) legend.push_back(label->Text());
    EXPECT_THAT(legend, ElementsAre("-60s", "-40s", "-20s", "-0s", "25", "45", "70"));
    popUp->expandCollapseButton->Click();
    // Folding must restore the exact bounds, as the drag below starts from the centre of the
    // folded area.
    EXPECT_EQ(area->Bounds(), folded);

    Advance(0);
    Stroke(folded.Center(), folded.Center() + Vector2(-300, -200));
    EXPECT_EQ(area->Bounds().Center(), folded.Center() + Vector2(-300, -200));
}

TEST_F(PerformanceTest, SecondSceneReusesTheOverlay) {
    for (int scene = 0; scene < 2; scene++) {
        Scene::Build(R"({"name": "Anything", "PerformanceMonitor": {}})");
        // 160 frames of 0.02 seconds make 3.2 seconds per scene, enough for the average to settle
        // near 1 / 0.02 = 50.
        for (int i = 0; i < 160; i++) Frame::Run(0.02f);
    }
    ASSERT_EQ(Scene::FindAll<PerformanceMonitor>().size(), 1u);
    EXPECT_NEAR(Scene::Find<PerformanceMonitor>()->Fps(), 50, 1);

    // The bar of this frame must be at the right edge, and half as high as the graph.
    Frame::Run(0.05f);
    const FrameTimeStrip* strip = Scene::FindAll<FrameTimeStrip>().front();
    // The strip scrolls by moving its object, so the column at the right edge depends on its
    // position: at x = 0 it is column 299, at x = 5 column 294.
    const int newest = 299 - int(strip->Object()->LocalPosition().x);
    // Rows 299 and 301 lie on either side of the bar's expected top.
    EXPECT_EQ(strip->texture->GetPixel(newest, 299), GOOD);
    EXPECT_NE(strip->texture->GetPixel(newest, 301), GOOD);

    for (const bool shown : {false, true}) {
        // Both ends are the same point, so this is a tap: the first hides the overlay and the
        // second shows it again.
        Stroke({200, 980}, {200, 980});
        EXPECT_EQ(strip->Object()->IsShown(), shown);
    }
}

}  // namespace
