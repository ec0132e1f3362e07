// Adapting the interface to the shape of the window.
#include "engine/draw/Camera.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Touches.h"
#include "game/core/widgets/AspectLayout.h"
#include "game/core/widgets/LayoutKeepers.h"
#include "tests/TestRun.h"

namespace {

class LayoutTest : public TestRun {
protected:
    static void Build(const std::string& objects) {
        Scene::Build(R"({"name": "Canvas", "Canvas": {}, "children": [)" + objects + "]}");
        // Time passes before a test looks at the result, so components that react during a frame
        // have had their turn. Resize waits for the same reason.
        Advance(0.1);
    }
    static void Resize(int width, int height) {
        Screen::SetSize(width, height);
        Advance(0.1);
    }
    static Rectangle& Area(const char* name) { return *Scene::FindByName(name)->Get<Rectangle>(); }
};

TEST_F(LayoutTest, BarAtTheSideMovesToTheBottomInNarrowWindows) {
    Resize(1280, 720);
    // The bar has one set of values for wide windows and one for narrow ones. Each stretches it
    // along one side: there the margins set its length, while size and position set its thickness
    // and place on the other axis.
    Build(R"({"name": "Bar", "Rectangle": {}, "UIAspectListener": {"rectTransform": ".",
        "targetSettings": {"anchorMin": [0, 0], "anchorMax": [0, 1], "size": [200, 0], "bottom": 20, "top": -20, "position": [110, 0]},
        "minAspectSettings": {"anchorMin": [0, 0], "anchorMax": [1, 0], "size": [0, 150], "left": 30, "right": -30, "top": 160, "bottom": 10, "position": [0, 85]}}})");
    // The canvas is 2048 units wide in every window, so its height follows from the shape: 1152
    // for 1280x720. Less two margins of 20, that leaves a bar 1112 high, and its left edge is at
    // 110 - 200 / 2 = 10. At 1024x768 the bar runs from 30 to 2018, which makes 1988. The first
    // shape comes again at the end to check the way back from the narrow layout.
    const struct {
        int width, height;
        Rect bar;  // expected area in canvas units
    } SHAPES[] = {
        {1280, 720, {10, 20, 200, 1112}},
        {1024, 768, {30, 10, 1988, 150}},
        {1680, 720, {10, 20, 200, 2048 / (1680 / 720.f) - 40}},
        {1280, 720, {10, 20, 200, 1112}},
    };
    for (const auto& [width, height, bar] : SHAPES) {
        Resize(width, height);
        // Bounds are in window pixels. At a width of 1280 one unit is 0.625 pixels, and dividing
        // by that gives canvas units again.
        const float scale = float(width) / Canvas::WIDTH;
        const Rect seen = Area("Bar").Bounds();
        const std::string shape = std::to_string(width) + "x" + std::to_string(height);
        EXPECT_NEAR(seen.x / scale, bar.x, 0.1) << shape;
        EXPECT_NEAR(seen.y / scale, bar.y, 0.1) << shape;
        EXPECT_NEAR(seen.width / scale, bar.width, 0.1) << shape;
        EXPECT_NEAR(seen.height / scale, bar.height, 0.1) << shape;
    }
}

TEST_F(LayoutTest, ListKeepsItsMarginsOnNarrowScreens) {
    Resize(1280, 720);
    Build(R"({"name": "List", "Rectangle": {"size": [2000, 500]}, "UIScrollRectContentScaler": {"rectTransform": ".",
        "canvasRectTransform": "Canvas", "defaultHorizontalSize": 2000, "leftAnchor": 200, "rightAnchor": 100,
        "objectToKeepTheSame": "Foot", "defaultHeight": 90}}, {"name": "Foot", "Rectangle": {}})");
    // The margins of 200 and 100 leave 2048 - 300 = 1748 units for a list 2000 wide, so it is
    // scaled to 0.874. Its middle moves right by half the difference of the margins, which is 50.
    // At 1024x768 both margins count at 0.9, and at 1280x720 the list keeps its full size and
    // place.
    const struct {
        int width, height;
        float scale, x;
    } SHAPES[] = {
        {1024, 768, (2048 - 0.9f * 300) / 2000, 45},
        {1100, 1000, (2048 - 300) / 2000.f, 50},
        {1280, 720, 1, 0},
    };
    for (const auto& [width, height, scale, x] : SHAPES) {
        Resize(width, height);
        EXPECT_NEAR(Scene::FindByName("List")->LocalScale().x, scale, 1e-3) << width;
        EXPECT_NEAR(Area("List").AnchoredPosition().x, x, 0.1) << width;
        // Foot has to look 90 units high after scaling, so its own height must grow as the list
        // shrinks: at a scale of 0.874 it is about 103.
        EXPECT_NEAR(Area("Foot").Height() * scale, 90, 0.1) << width;
    }
}

TEST_F(LayoutTest, ObjectsAreShownOrHiddenByAspectRatio) {
    Resize(1024, 768);
    // The condition compares the rule's ratio with the window's, not the other way round. At
    // 1024x768, 16:9 is more than 4:3, so the first rule hides Wide. At 1600x800, 16:9 is less
    // than 2:1, so Wide is shown and Narrow is hidden.
    Build(R"({"name": "Wide", "Rectangle": {}}, {"name": "Narrow", "Rectangle": {}},
        {"name": "Rules", "DimensionChangeBehaviour": {"executeOnEnable": true, "properties": [
            {"target": "Wide", "aspectRatio": [16, 9], "condition": "MoreOrEqual", "actionToPerform": "Disable"},
            {"target": "Wide", "aspectRatio": [16, 9], "condition": "Less", "actionToPerform": "Enable"},
            {"target": "Narrow", "aspectRatio": [16, 9], "condition": "Less", "actionToPerform": "Disable"}]}})");
    EXPECT_FALSE(Scene::FindByPath("Canvas/Wide")->IsShown());
    EXPECT_TRUE(Scene::FindByPath("Canvas/Narrow")->IsShown());
    Resize(1600, 800);
    EXPECT_TRUE(Scene::FindByPath("Canvas/Wide")->IsShown());
    EXPECT_FALSE(Scene::FindByPath("Canvas/Narrow")->IsShown());
}

TEST_F(LayoutTest, WindowCanBeResizedAfterAnObjectWasDestroyed) {
    // The rule names no condition, and the default one holds for windows much narrower than 9:1.
    // The target is therefore destroyed early, and later resizes apply the rule to an object that
    // is gone.
    Build(R"({"name": "Extra"}, {"name": "Rules", "DimensionChangeBehaviour": {"executeOnEnable": true, "properties": [
        {"target": "Extra", "aspectRatio": [9, 1], "actionToPerform": "Destroy"}]}})");
    // The two widths differ so that each call is a real change of size. The rule's own object has
    // to survive both.
    Resize(1001, 700);
    Resize(1002, 700);
    EXPECT_FALSE(Scene::FindByName("Extra"));
    EXPECT_TRUE(Scene::FindByName("Rules"));
}

TEST_F(LayoutTest, CreateRuleAddsOneCopyOfTheObjectPerWindowResize) {
    // The rule has no target, so it copies the object it belongs to, and the copy carries the rule
    // as well.
    Build(R"({"name": "Star", "DimensionChangeBehaviour": {"executeOnEnable": true, "properties": [
        {"aspectRatio": [9, 1], "actionToPerform": "Create"}]}})");
    // Counting starts at 2 because the rule has already run once when the object was enabled. Each
    // resize may add just one star: if every copy copied itself too, the number would double from
    // 2 to 4 to 8. The counter also makes each window width new.
    for (size_t stars = 2; stars < 6; stars++) {
        EXPECT_EQ(Scene::FindAll<DimensionChangeBehaviour>().size(), stars);
        Resize(1000 + int(stars), 700);
    }
}

TEST_F(LayoutTest, BackgroundCoversTheWholeCanvas) {
    Build(R"({"name": "Back", "Rectangle": {}, "Image": {"picture": "Welcome/Meadow"},
        "BackgroundUI": {"rectTransform": ".", "canvasTransform": "Canvas", "img": "."}})");
    const Vector2 picture = Area("Back").Object()->Get<Image>()->Picture()->Size();
    for (const auto& [width, height] : {std::pair(1024, 768), {1280, 720}, {1680, 720}}) {
        Resize(width, height);
        const Vector2 canvas = Area("Canvas").Size(), back = Area("Back").Size();
        // The picture takes the height of the canvas and the width that its proportions give, so a
        // wide picture sticks out at the sides. If that width is too small for the canvas, the
        // picture is stretched to the canvas width instead.
        EXPECT_NEAR(back.y, canvas.y, 0.1);
        EXPECT_NEAR(back.x, std::max(canvas.x, canvas.y * picture.x / picture.y), 0.1);
    }
}

TEST_F(LayoutTest, ContainerIsAsHighAsItsContent) {
    Build(R"({"name": "Box", "Rectangle": {"size": [300, 10]}, "CanvasContainerResize": {"contentTransform": "."},
        "children": [{"name": "a", "at": [0, 100], "Rectangle": {}}, {"name": "b", "at": [0, -50], "Rectangle": {}},
                     {"name": "c", "at": [0, -300], "Rectangle": {}}]})");
    // The highest child is at 100 and the lowest at -300, so the height becomes 100 + 300 = 400 in
    // place of 10. The width is left alone.
    EXPECT_EQ(Area("Box").Size(), Vector2(300, 400));
}

TEST_F(LayoutTest, ArrowScrollsAListWhileItIsPressed) {
    // At this size a unit is a pixel, so the arrow in the middle of the canvas lies under the
    // touch at (1024, 512). The view is 300 units higher, out of the finger's way.
    Resize(2048, 1024);
    Build(R"({"name": "View", "at": [0, 300], "Rectangle": {"size": [100, 100]}, "ScrollView": {"content": "Content"},
        "children": [{"name": "Content", "Rectangle": {"size": [100, 1100]}}]},
        {"name": "Arrow", "Rectangle": {"size": [100, 100]}, "Image": {},
         "ArrowScroll": {"scrollRect": "View", "scrollSpeed": [0, 0.5]}})");
    auto* view = Scene::Find<ScrollView>();
    view->SetPosition({0, 0});
    Touches::Press(1, {1024, 512});
    Advance(1);
    // The speed is a share of the scroll range per second: one second at 0.5 leads from 0 to 0.5.
    // The tolerance leaves room for the length of single frames.
    EXPECT_NEAR(view->Position().y, 0.5, 0.03);
    EXPECT_NEAR(Scene::FindByName("Arrow")->LocalScale().x, 0.75, 1e-3);
    Touches::Lift(1, {1024, 512});
    Advance(1);
    // Another second has passed since the release, and the list must not have moved on.
    EXPECT_NEAR(view->Position().y, 0.5, 0.03);
    EXPECT_NEAR(Scene::FindByName("Arrow")->LocalScale().x, 1, 1e-3);
}

// The window changes from a tablet's shape to that of a long phone and back.
TEST_F(LayoutTest, InterfaceFillsWindowsOfAnyShape) {
    // The same point serves as both anchors and as pivot, which puts the square exactly into that
    // corner of the canvas.
    const auto corner = [](const char* anchor) {
        return R"(, {"name": "Corner", "Rectangle": {"anchorMin": )" + std::string(anchor) + R"(, "anchorMax": )" +
               anchor + R"(, "pivot": )" + anchor + R"(, "size": [180, 180]}, "Image": {"color": "#FF0000"}})";
    };
    Scene::Build(R"({"objects": [{"name": "Camera", "Camera": {}}, {"name": "Canvas", "Canvas": {}, "children": [
        {"name": "Back", "Rectangle": {}, "Image": {"picture": "Welcome/Meadow"},
         "BackgroundUI": {"rectTransform": ".", "canvasTransform": "Canvas", "img": "."}})" +
                 corner("[0, 0]") + corner("[1, 0]") + corner("[0, 1]") + corner("[1, 1]") + "]}]}");
    // The ratio goes from 4:3 up to 7:3 and down again, so the layout is also tested when it
    // returns from a wider shape.
    for (const int width : {960, 1120, 1280, 1500, 1680, 1200, 960}) {
        Screen::SetSize(width, 720);
        // No time passes between the resize and the picture, so the layout has to fit at once and
        // can't glide into place.
        Advance(0);
        const auto picture = Drawing::TakePicture();
        ASSERT_TRUE(picture);
        // In the narrowest window a square of 180 units is 180 * 960 / 2048 = 84 pixels wide, so a
        // point 20 pixels from the edges is well inside it.
        for (const int x : {20, width - 20})
            for (const int y : {20, 700}) EXPECT_EQ(picture->GetPixel(x, y), Color(1, 0, 0, 1)) << width;
        // These points are in the middle of the four edges, away from the red squares. Red has no
        // green in it, so enough green shows that the background picture is there.
        for (const auto& [x, y] : {std::pair(0, 360), {width - 1, 360}, {width / 2, 0}, {width / 2, 719}})
            EXPECT_GT(picture->GetPixel(x, y).g, 0.2f)
                << "the background does not reach the window's edge at width " << width;
    }
}

}  // namespace
