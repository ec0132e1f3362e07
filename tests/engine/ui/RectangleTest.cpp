/*
 * Checks where anchored rectangles end up, in pixels, with y counting upwards from the window's
 * lower edge. The anchor cases resize the window back and forth and compare one box at three
 * heights. The other tests share a scene with a corner inside a hidden panel and change it through
 * positions, offsets, parents and scale. They never call Advance, so the results must be right as
 * soon as a value is set.
 */
#include "engine/ui/Rectangle.h"

#include "engine/draw/Screen.h"
#include "engine/ui/Canvas.h"
#include "tests/TestRun.h"

namespace {

Rectangle* Find(std::string_view name) {
    return Scene::FindByName(name)->Get<Rectangle>();
}

void ExpectRect(const Rect& found, const Rect& wanted) {
    EXPECT_NEAR(found.x, wanted.x, 0.01);
    EXPECT_NEAR(found.y, wanted.y, 0.01);
    EXPECT_NEAR(found.width, wanted.width, 0.01);
    EXPECT_NEAR(found.height, wanted.height, 0.01);
}

// A rectangle's fields in a scene file, and the pixels that it must cover. One pixel is two canvas units.
struct AnchorCase {
    const char* name;
    // This text is pasted into the scene unchanged, as is `at`, so both must be valid JSON.
    const char* fields;
    const char* at;
    Rect narrow, usual, wide;  // expected pixels in windows of 1024 × 768, 1024 × 576 and 1024 × 439
};

class AnchorTest : public TestRun, public testing::WithParamInterface<AnchorCase> {};

TEST_P(AnchorTest, AnchorsKeepARectangleInPlaceWhenTheWindowIsResized) {
    const AnchorCase& test = GetParam();
    Screen::SetSize(1024, 768);
    Scene::Build(R"({"name": "Canvas", "Canvas": {}, "children": [{"name": "Box", "at": )" + std::string(test.at) +
                 R"(, "Rectangle": )" + test.fields + "}]}");
    int resizes = 0;
    Rect heard;
    // The handler reads the bounds during the event, so `heard` shows whether the box already has
    // its new place at that moment.
    Canvas::OnResized->Add([&] {
        resizes++;
        heard = Find("Box")->Bounds();
    });
    Advance(0);
    ExpectRect(Find("Box")->Bounds(), test.narrow);
    // Several rounds would reveal errors that add up from one resize to the next.
    for (int round = 0; round < 3; round++) {
        Screen::SetSize(1024, 576);
        Advance(0.1);
        ExpectRect(Find("Box")->Bounds(), test.usual);
        Screen::SetSize(1024, 439);
        Advance(0.1);
        ExpectRect(Find("Box")->Bounds(), test.wide);
        ExpectRect(heard, test.wide);
        Screen::SetSize(1024, 768);
        Advance(0.1);
        ExpectRect(Find("Box")->Bounds(), test.narrow);
    }
    // Three sizes in three rounds make 9. The first frame after building must not count as a
    // resize.
    EXPECT_EQ(resizes, 9);
}

// In the window 768 pixels high, Centre starts at x = 512 - 50 = 462 and y = 384 + 10 - 25 = 369.
// Where the two anchors differ, the size is added to the distance between them: with -40 units,
// BarAtTheRight is 768 - 20 = 748 pixels high.
const AnchorCase ANCHORS[] = {
    {"Centre", R"({"size": [200, 100]})", "[0, 20]", {462, 369, 100, 50}, {462, 273, 100, 50}, {462, 204.5, 100, 50}},
    {"UpperLeft",
     R"({"anchorMin": [0, 1], "anchorMax": [0, 1], "pivot": [0, 1], "size": [200, 100]})",
     "[20, -20]",
     {10, 708, 100, 50},
     {10, 516, 100, 50},
     {10, 379, 100, 50}},
    {"WholeWindow",
     R"({"anchorMin": [0, 0], "anchorMax": [1, 1]})",
     "[0, 0]",
     {0, 0, 1024, 768},
     {0, 0, 1024, 576},
     {0, 0, 1024, 439}},
    {"BarAtTheRight",
     R"({"anchorMin": [1, 0], "anchorMax": [1, 1], "pivot": [1, 0.5], "size": [100, -40]})",
     "[0, 0]",
     {974, 10, 50, 748},
     {974, 10, 50, 556},
     {974, 10, 50, 419}},
};

INSTANTIATE_TEST_SUITE_P(Anchors, AnchorTest, testing::ValuesIn(ANCHORS), [](auto& info) { return info.param.name; });

class RectangleTest : public TestRun {
protected:
    RectangleTest() {
        // At this size a canvas unit is one pixel, so units and screen positions compare directly.
        Screen::SetSize(2048, 1536);
        Scene::Build(R"({"name": "Canvas", "Canvas": {}, "children": [
            {"name": "Panel", "shown": false, "at": [100, 0], "Rectangle": {"size": [400, 300]}, "children": [
                {"name": "Corner", "at": [-10, -10], "Rectangle": {
                    "anchorMin": [1, 1], "anchorMax": [1, 1], "pivot": [1, 1], "size": [40, 40]}}]}]})");
    }
};

TEST_F(RectangleTest, PositionIsCorrectBeforeTheFirstFrame) {
    // The panel's centre is at (1124, 768), its upper right corner at (1324, 918).
    SceneObject* corner = Scene::FindByPath("Canvas/Panel/Corner");
    EXPECT_EQ(Vector2(corner->Position()), Vector2(1314, 908));
    // The panel's pivot is its centre, so 200 more units move the right edge by 100, from 1324 to
    // 1424. The corner is anchored to that edge and goes along, while its anchored position stays.
    Scene::FindByPath("Canvas/Panel")->Get<Rectangle>()->SetSize({600, 300});
    EXPECT_EQ(Vector2(corner->Position()), Vector2(1414, 908));
    EXPECT_EQ(corner->Get<Rectangle>()->AnchoredPosition(), Vector2(-10, -10));
}

TEST_F(RectangleTest, PositionAndAnchoredPositionChangeTogether) {
    Scene::FindByPath("Canvas/Panel")->Show();
    Rectangle* corner = Find("Corner");
    corner->Object()->SetPosition({1000, 700, 0});
    EXPECT_EQ(corner->AnchoredPosition(), Vector2(1000 - 1324, 700 - 918));
    corner->SetAnchoredPosition({0, 0});
    EXPECT_EQ(Vector2(corner->Object()->Position()), Vector2(1324, 918));
    // Moves only the lower left corner. The upper right one stays at (1324, 918), which makes the
    // size 100 × 80.
    corner->SetOffsetMin({-100, -80});
    ExpectRect(corner->Bounds(), {1224, 838, 100, 80});
    EXPECT_EQ(corner->OffsetMax(), Vector2(0, 0));
    // With the anchors at the panel's opposite corners, zero offsets make both rectangles equal.
    corner->SetAnchors({0, 0}, {1, 1});
    corner->SetOffsetMin({0, 0});
    corner->SetOffsetMax({0, 0});
    ExpectRect(corner->Bounds(), Find("Panel")->Bounds());
}

TEST_F(RectangleTest, ObjectKeepsItsScreenPositionUnderANewParent) {
    Scene::FindByPath("Canvas/Panel")->Show();
    SceneObject* corner = Scene::FindByName("Corner");
    corner->SetParent(Scene::FindByName("Canvas"));
    EXPECT_EQ(Vector2(corner->Position()), Vector2(1314, 908));
    SceneObject* copy = corner->Copy();
    EXPECT_EQ(copy->Position(), corner->Position());
    // The position is given in screen coordinates, not relative to the new parent.
    SceneObject* put = corner->CopyAt({5, 6, 0}, Scene::FindByName("Panel"));
    EXPECT_EQ(Vector2(put->Position()), Vector2(5, 6));
    EXPECT_EQ(put->Get<Rectangle>()->Size(), Vector2(40, 40));
}

TEST_F(RectangleTest, RectangleWithScaleZeroCoversNothing) {
    Scene::FindByPath("Canvas/Panel")->Show();
    Rectangle* panel = Find("Panel");
    EXPECT_EQ(*panel->FromScreen({1134, 778}), Vector2(10, 10));
    // A scale of zero cannot be undone, so FromScreen has no answer, not even for the panel's own
    // centre.
    panel->Object()->SetLocalScale(0);
    EXPECT_FALSE(panel->FromScreen({1124, 768}));
    EXPECT_FALSE(panel->Covers({1124, 768}));
}

}  // namespace
