/*
 * Renders small scenes with the "shapes" setting off and on, and samples colours where an outline
 * should or should not appear.
 */
#include "engine/physics/Physics.h"
#include "engine/system/Setting.h"
#include "tests/engine/draw/PictureRun.h"

class ShapeViewTest : public PictureRun {
protected:
    // The setting outlives the test, so it is switched off again here, or later tests would get
    // outlines in their pictures.
    ~ShapeViewTest() override { SettingBase::Set("shapes", "false"); }
};

TEST_F(ShapeViewTest, TouchShapesAreOutlinedOverTheScene) {
    const std::string objects =
        Square("Picture", GREEN, 9, -3) + R"({"name": "Touch", "TouchBox": {"size": [1, 1]}},)" +
        R"({"name": "Toy", "at": [3, 0, 0], "BodySphere": {"radius": 1, "surface": {"bounce": 1}, "trigger": false}},)";
    Show(objects);
    EXPECT_EQ(ColorAt(0.5f, 0.2f), GREEN);
    SettingBase::Set("shapes", "true");
    Show(objects);
    // The touch box is 1 wide around x = 0, so 0.5 is its right edge. The ball at 3 with radius 1
    // ends at 4.
    EXPECT_GT(ColorAt(0.5f, 0.2f).r, 0.5f) << "the edge of the touch shape has no outline";
    EXPECT_GT(ColorAt(4, 0).b, 0.5f) << "the edge of the ball has no outline";
    EXPECT_EQ(ColorAt(0, 0), GREEN);
}

TEST_F(ShapeViewTest, DebugViewDrawsOutlinesOnlyAroundTouchableImages) {
    SettingBase::Set("shapes", "true");
    Show(R"({"name": "Canvas", "Canvas": {"scaled": false}, "children": [
        {"name": "Button", "at": [-20, 0], "Rectangle": {"size": [20, 20]}, "Image": {}},
        {"name": "Picture", "at": [20, 0], "Rectangle": {"size": [20, 20]}, "Image": {"catchesTouches": false}}]})");
    const auto picture = Drawing::TakePicture();
    // With pixel 50 in the middle, the button's left edge is at 50 - 20 - 10 = 20 and the
    // picture's at 50 + 20 - 10 = 60.
    EXPECT_LT(picture->GetPixel(20, 50).r, 0.5f) << "the left edge of the button has no outline";
    EXPECT_EQ(picture->GetPixel(60, 50), WHITE);
}
