/*
 * Tests text labels inside a scene: their measured size, their place within a rectangle, their
 * font and their colours. A label takes its rectangle from another component on the same object,
 * and its unit depends on whether it is below a canvas. The last test paints a label into a
 * texture and reads single pixels.
 */
#include "engine/draw/text/Label.h"

#include "engine/draw/Graphics.h"
#include "engine/scene/SceneObject.h"
#include "tests/TestRun.h"
#include "tests/engine/draw/TestOverlay.h"

// Gives a label on the same object a rectangle that the test can choose freely.
class TestArea : public Component, public IArea {
public:
    Rect area;
    AUTHORED(Component)
    Rect Area() override { return area; }
};

namespace {

class LabelTest : public TestRun {
protected:
    static Label* Make(std::string_view text, SceneObject* parent = nullptr) {
        auto* label = SceneObject::Make("Label", parent)->Add<Label>();
        label->SetSize(50);
        label->SetText(text);
        return label;
    }
};

TEST_F(LabelTest, TextOnACanvasIsMeasuredInPixels) {
    const Label* inWorld = Make("Sun Drop");
    SceneObject* canvas = SceneObject::Make("Canvas");
    canvas->Add<TestOverlay>();
    const Label* onCanvas = Make("Sun Drop", canvas);
    // One unit in the world equals 100 pixels on a canvas.
    EXPECT_NEAR(inWorld->MeasuredSize().x * 100, onCanvas->MeasuredSize().x, 0.01);
    // A width of 130 pixels is too narrow for both words, so the second one must move to a new
    // line.
    EXPECT_GT(onCanvas->MeasuredSize(130).y, onCanvas->MeasuredSize().y * 1.9f)
        << "the text is not wrapped into two lines";
    EXPECT_NEAR(inWorld->Bounds().Center().x, 0, 0.01);
}

TEST_F(LabelTest, TextIsAlignedWithinItsRectangle) {
    Label* label = Make("x");
    // The rectangle spans -2 to 4 across and 1 to 5 upwards, so its centre is (1, 3). The corners
    // expected below are the lower left ones of the text.
    label->Object()->Add<TestArea>()->area = {-2, 1, 6, 4};
    const Vector2 size = label->MeasuredSize();
    struct Case {
        TextAlign align;
        TextHeight height;
        Vector2 corner;
    };
    const Case cases[] = {{TextAlign::Left, TextHeight::Top, {-2, 5 - size.y}},
                          {TextAlign::Center, TextHeight::Middle, {1 - size.x / 2, 3 - size.y / 2}},
                          {TextAlign::Right, TextHeight::Bottom, {4 - size.x, 1}}};
    for (const Case& one : cases) {
        label->SetAlign(one.align);
        label->SetHeight(one.height);
        EXPECT_LT(glm::distance(label->Bounds().Min(), one.corner), 0.01f) << int(one.align);
    }
}

TEST_F(LabelTest, TextFitsIntoItsMeasuredSize) {
    for (int size = 11; size < 60; size += 7) {
        Label* label = Make("Sun Drop and Moon Beam");
        label->SetSize(float(size));
        const Vector2 measured = label->MeasuredSize();
        // The rectangle is exactly as wide as the text. If rounding made the text seem wider, it
        // would wrap and the height would grow.
        label->Object()->Add<TestArea>()->area = {0, 0, measured.x, measured.y};
        EXPECT_NEAR(label->Bounds().height, measured.y, 1e-4) << size;
    }
}

TEST_F(LabelTest, UnknownFontIsReplacedByTheDefaultFont) {
    Label* label = Make("Sun Drop");
    const float width = label->MeasuredSize().x;
    label->SetFont("Arial.ttf");
    EXPECT_EQ(label->MeasuredSize().x, width);
    // A font that exists must change the width, or the check above would also pass if SetFont did
    // nothing.
    label->SetFont("FredokaBold");
    EXPECT_NE(label->MeasuredSize().x, width);
}

TEST_F(LabelTest, TextAndOutlineAreDrawnInTheirColours) {
    ASSERT_TRUE(Graphics::Ready());
    const auto picture = Texture::Target(300, 100);
    Painter& painter = Graphics::ThePainter();
    // The view is 3 by 1 units on 300 by 100 pixels, so one pixel equals one pixel of text size.
    painter.Begin(View::Of({-1.5f, -0.5f, 3, 1}, 300, 100), picture.get());
    painter.Clear({0, 0, 0, 1});
    Label* label = Make("<mspace=1em>I<color=#00FF00>I</color>I");
    label->SetSize(90);
    label->SetColor({1, 0, 0, 1});
    label->SetOutline({0, 0, 1, 1}, 10);
    label->Paint(painter);
    painter.End();
    // Each letter is 1em = 90 pixels wide, so the text takes up 270 pixels, from 15 to 285. The
    // middles are at 15 + 45 = 60, then 150 and 240.
    const int letterMiddle[] = {60, 150, 240};
    const Color expected[] = {{1, 0, 0, 1}, {0, 1, 0, 1}, {1, 0, 0, 1}};
    for (int i = 0; i < 3; i++) EXPECT_EQ(picture->GetPixel(letterMiddle[i], 50), expected[i]) << i;
    // Walks right from the middle of the green letter to where its green ends and the outline
    // begins. The outline is 10 pixels wide, so 4 pixels further is still blue and 20 pixels
    // further is background.
    int x = 150;
    while (picture->GetPixel(x, 50).g > 0.02f) x++;
    EXPECT_EQ(picture->GetPixel(x + 4, 50), (Color{0, 0, 1, 1}));
    EXPECT_EQ(picture->GetPixel(x + 20, 50), (Color{0, 0, 0, 1}));
}

}  // namespace
