/*
 * Drives immediate-mode buttons with simulated touches and checks which taps arrive, what lies
 * under a point and what is drawn. `TwoButtons` redraws its controls in each update and appends a
 * letter to `taps` when a button reports a tap. Input therefore needs an `Advance` before a test
 * can read its result. The fixture builds a fresh scene for each test, so `taps` starts empty.
 */
#include "engine/draw/Drawing.h"
#include "engine/draw/Screen.h"
#include "engine/ui/PointerEvents.h"
#include "engine/ui/Touches.h"
#include "engine/ui/developer/Gui.h"
#include "tests/TestRun.h"

namespace {

class TwoButtons : public Component {
public:
    AUTHORED(Component)

    std::string taps;

protected:
    void OnUpdate() override {
        if (Gui::Button({0, 0, 200, 100}, "Upper")) taps += "u";
        if (Gui::Button({0, 100, 200, 100}, "Lower")) taps += "l";
        Gui::Label({200, 0, 200, 100}, "MMM", {.fontSize = 48, .bold = true, .color = {1, 0, 0, 1}});
    }
};

// Touch positions count y from the bottom of the screen, while the button rectangles count it from
// the top. On a screen 300 high, `UPPER` at y 250 is 50 below the top edge, the middle of the
// upper button.
constexpr Vector2 UPPER{100, 250}, LOWER{100, 150}, BESIDE{300, 250};

class GuiTest : public TestRun {
protected:
    GuiTest() {
        Screen::SetSize(400, 300);
        Scene::Build(R"({"name": "Scene"})");
        buttons = Scene::FindByName("Scene")->Add<TwoButtons>();
        Advance(0.05);
    }
    // Both events are queued before any frame runs, so the button has to recognise a press and a
    // lift that arrive in the same frame.
    static void Stroke(int64_t finger, Vector2 from, Vector2 to) {
        Touches::Press(finger, from);
        Touches::Lift(finger, to);
        Advance(0.05);
    }

    Ref<TwoButtons> buttons;
};

TEST_F(GuiTest, ButtonIsTappedByAFingerThatGoesDownAndUpOnIt) {
    Stroke(1, UPPER, UPPER);
    Stroke(1, UPPER, LOWER);
    Stroke(1, BESIDE, LOWER);
    // Finger 1 stays down beside the buttons from here on, so the next stroke shows that a second
    // finger can still tap.
    Touches::Press(1, BESIDE);
    Stroke(2, LOWER, LOWER);
    Touches::Press(2, UPPER);
    Touches::Cancel(2);
    Advance(0.05);
    EXPECT_EQ(buttons->taps, "ul");
}

TEST_F(GuiTest, HiddenButtonsDoNotBlockTouches) {
    EXPECT_EQ(Pointers::Under(LOWER), Scene::FindByName("Lower"));
    EXPECT_TRUE(Pointers::Under(LOWER));
    EXPECT_FALSE(Pointers::Under(BESIDE));

    Touches::Move(Touches::MOUSE, UPPER);
    Touches::Press(Touches::MOUSE, UPPER);
    Advance(0.05);
    // The mouse goes down on a visible button but is lifted while the buttons are hidden. Showing
    // them again must not turn that old press into a tap.
    buttons->SetOn(false);
    Advance(0.05);
    EXPECT_FALSE(Pointers::Under(LOWER));
    Touches::Lift(Touches::MOUSE, UPPER);
    Advance(0.05);
    buttons->SetOn(true);
    Advance(0.05);
    EXPECT_EQ(buttons->taps, "");
}

TEST_F(GuiTest, HiddenButtonsAreNotDrawn) {
    const auto redPixels = [] {
        return std::ranges::count(Drawing::TakePicture()->GetPixels(), Pixel{255, 0, 0, 255});
    };
    EXPECT_GT(redPixels(), 500);
    EXPECT_GT(Drawing::TakePicture()->GetPixel(20, 280).b, 0.2f);
    buttons->SetOn(false);
    Advance(0);
    EXPECT_EQ(redPixels(), 0);
}

}  // namespace
