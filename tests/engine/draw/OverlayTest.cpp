// Overlays are drawn over the finished world, and handlers of `OnScreenDrawn` paint over the overlays.
#include "engine/draw/Painter.h"
#include "tests/engine/draw/PictureRun.h"

// An overlay that draws a coloured rectangle on the screen, and its child objects on top.
class Pane : public Component, public IOverlay {
public:
    int order = 0;
    Color color;
    Rect area{20, 20, 60, 60}, clip{0, 0, 100, 100};
    AUTHORED(Component, order, color, area, clip)

    int OverlayOrder() const override { return order; }
    void PaintOverlay(Painter& painter) override {
        painter.PushClip({0, 0, 100, 50});
        painter.PushClip(clip);
        painter.Quad(area, {.tint = color});
        painter.PopClip();
        painter.PopClip();
        for (const Renderer* renderer : Object()->GetAllInChildren<Renderer>()) renderer->Paint(painter);
    }
};

using OverlayTest = PictureRun;

static Color PixelAt(int x, int y) {
    return Drawing::TakePicture()->GetPixel(x, y);
}

TEST_F(OverlayTest, OverlayWithTheHigherOrderValueIsDrawnOnTop) {
    Show(Square("World", RED, 100, -100, R"(, "scale": [5, 5, 1])") + R"(
        {"name": "Upper", "Pane": {"order": 2, "color": "#0000FF"}},
        {"name": "Lower", "Pane": {"order": 1, "color": "#00FF00", "area": [10, 10, 60, 60]}})");
    EXPECT_EQ(PixelAt(15, 15), GREEN);
    EXPECT_EQ(PixelAt(25, 25), BLUE);
    EXPECT_EQ(PixelAt(25, 55), RED);  // outside the outer clipping rectangle, which ends at y = 50
    EXPECT_EQ(PixelAt(5, 5), RED);
}

TEST_F(OverlayTest, ClippingRectanglesCanBeNested) {
    Show(R"({"name": "Pane", "Pane": {"color": "#0000FF", "clip": [30, 0, 20, 100]}})");
    EXPECT_EQ(PixelAt(25, 30), BLACK);
    EXPECT_EQ(PixelAt(35, 30), BLUE);
    EXPECT_EQ(PixelAt(35, 55), BLACK);
    EXPECT_EQ(PixelAt(55, 30), BLACK);
}

TEST_F(OverlayTest, ChildrenOfAnOverlayAreNotDrawnByCameras) {
    Show(R"({"name": "Pane", "Pane": {"area": [0, 0, 0, 0]}, "children": [)" +
         List(Square("Thing", GREEN, 0, 0, R"(, "scale": [10, 10, 1])")) + "]}");
    EXPECT_EQ(ColorAt(0, 0), BLACK);  // the camera doesn't draw the green square
    EXPECT_EQ(PixelAt(5, 5), GREEN);  // the overlay draws the green square, in pixel coordinates
}

TEST_F(OverlayTest, EventHandlersCanDrawInFrontOfOverlays) {
    Show(R"({"name": "Pane", "Pane": {"color": "#00FF00"}})");
    Drawing::OnScreenDrawn->Add([](Painter& painter) { painter.Quad({30, 30, 10, 10}, {.tint = BLUE}); });
    EXPECT_EQ(PixelAt(35, 35), BLUE);
    EXPECT_EQ(PixelAt(45, 35), GREEN);
}
