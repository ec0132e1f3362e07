/*
 * Checks what a canvas really draws, by reading pixels from a picture, and how a tint fades. A
 * test builds a scene from JSON, changes it through its components and hands the expected colours
 * to ExpectRow, which runs a frame before it takes the picture. The window of 256 × 192 pixels
 * shows 2048 × 1536 units, so an object 800 units right of the middle has its centre at pixel 128
 * + 100 = 228.
 */
#include "engine/ui/Canvas.h"

#include "engine/draw/Drawing.h"
#include "engine/draw/Screen.h"
#include "engine/system/Clock.h"
#include "engine/ui/Graphic.h"
#include "tests/TestRun.h"

namespace {

const Color RED{1, 0, 0, 1}, GREEN{0, 1, 0, 1}, BLUE{0, 0, 1, 1}, BLACK{0, 0, 0, 1};

class CanvasPictureTest : public TestRun {
protected:
    // Checks colours in the middle row of the window, each at the given x in pixels. A pixel is 8 canvas units wide.
    static void ExpectRow(const std::vector<std::pair<int, Color>>& row) {
        Advance(0);
        const auto picture = Drawing::TakePicture();
        ASSERT_TRUE(picture);
        for (const auto& [x, color] : row) {
            const Color found = picture->GetPixel(x, 96);
            EXPECT_NEAR(found.r, color.r, 0.01) << "at pixel x = " << x;
            EXPECT_NEAR(found.g, color.g, 0.01) << "at pixel x = " << x;
            EXPECT_NEAR(found.b, color.b, 0.01) << "at pixel x = " << x;
        }
    }
};

TEST_F(CanvasPictureTest, LaterChildrenOfACanvasAreDrawnInFrontOfEarlierChildren) {
    Screen::SetSize(256, 192);
    Scene::Build(R"({"objects": [
        {"name": "Upper", "Canvas": {"order": 2}, "children": [
            {"name": "Blue", "at": [-800, 0], "Rectangle": {"size": [160, 160]}, "Image": {"color": "#0000FF"}}]},
        {"name": "Lower", "Canvas": {"order": 1}, "children": [
            {"name": "Group", "Rectangle": {"anchorMin": [0, 0], "anchorMax": [1, 1]}, "CanvasGroup": {}, "children": [
                {"name": "Red", "Rectangle": {"size": [1600, 800]}, "Image": {"color": "#FF0000"}, "Clip": {}, "children": [
                    {"name": "Green", "at": [800, 0], "Rectangle": {"size": [800, 400]}, "Image": {"color": "#00FF00"}}]},
                {"name": "Cover", "Rectangle": {"size": [160, 160]}, "Image": {"color": "#0000FF"}}]}]}]})");
    // Red covers pixels 28 to 228. Green would cover 178 to 278, but Red's clip ends it at 228, so
    // 240 is black. Cover, the later sibling, hides Red at 128, and the canvas with the higher
    // order puts Blue over Red's left edge.
    ExpectRow({{10, BLACK}, {28, BLUE}, {60, RED}, {128, BLUE}, {170, RED}, {190, GREEN}, {240, BLACK}});

    Scene::FindByName("Red")->Get<Clip>()->SetOn(false);
    Scene::FindByName("Cover")->SetSiblingIndex(0);
    ExpectRow({{128, RED}, {240, GREEN}});

    // Half of red over black gives 0.5. The group's alpha does not reach Blue, which is in the
    // other canvas, and Green with scale 0 uncovers Red at 190.
    Scene::FindByName("Group")->Get<CanvasGroup>()->alpha = 0.5f;
    Scene::FindByName("Green")->SetLocalScale(0);
    ExpectRow({{28, BLUE}, {60, {0.5f, 0, 0, 1}}, {190, {0.5f, 0, 0, 1}}, {240, BLACK}});
}

TEST_F(CanvasPictureTest, TintFadesEvenWhileTheGameIsPaused) {
    Screen::SetSize(256, 192);
    Scene::Build(R"({"name": "Canvas", "Canvas": {}, "children": [
        {"name": "Box", "Rectangle": {"size": [1000, 1000]}, "Image": {"color": "#FFFF00"}}]})");
    Clock::SetTimeScale(0);
    Scene::FindByName("Box")->Get<Image>()->FadeTint({0, 1, 0, 1}, 1);
    // Half of the one-second fade takes red from 1 to 0.5. The 0.6 seconds after that go past its
    // end.
    Advance(0.5);
    EXPECT_NEAR(Scene::FindByName("Box")->Get<Image>()->Tint().r, 0.5, 0.02);
    Advance(0.6);
    ExpectRow({{128, GREEN}});
}

}  // namespace
