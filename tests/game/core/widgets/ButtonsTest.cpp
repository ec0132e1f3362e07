// Buttons: their reaction to a press, their events, and groups in which one button stays selected.
#include "engine/draw/Screen.h"
#include "engine/scene/TreeReader.h"
#include "engine/ui/Touches.h"
#include "game/core/touch/InputManager.h"
#include "game/core/widgets/CurveButtons.h"
#include "game/core/widgets/LockableButtons.h"
#include "game/core/widgets/RoomButtons.h"
#include "game/core/widgets/UIAnimatedButton.h"
#include "tests/TestRun.h"

namespace {

// Shows a canvas where a unit is a pixel and (0, 0) is in the middle of the window.
class ButtonsTest : public TestRun {
protected:
    // The helpers below rely on this size: they add half of it, 1024 and 512, to turn canvas
    // positions into window positions.
    ButtonsTest() { Screen::SetSize(2048, 1024); }

    static void Build(const std::string& objects) {
        Scene::Build(R"({"name": "Canvas", "Canvas": {}, "children": [)" + objects + "]}");
        Advance(0);
    }
    // The components are pasted into the object as they are, so they must be written as JSON
    // members without outer braces or a comma at the end. A list of children can be passed in the
    // same way.
    static std::string At(const char* name, float x, const std::string& components) {
        return R"({"name": ")" + std::string(name) + R"(", "at": [)" + std::to_string(x) +
               R"(, 0], "Rectangle": {"size": [100, 100]}, "Image": {}, )" + components + "}";
    }
    static void Press(float x) {
        Touches::Press(1, {1024 + x, 512});
        // The wait lets the press animation finish, so that tests can compare the final size and
        // not one on the way.
        Advance(0.7);
    }
    static void Lift(float x) {
        Touches::Lift(1, {1024 + x, 512});
        Advance(0.7);
    }
    static void Tap(float x) {
        Press(x);
        Lift(x);
    }
    static float ScaleOf(const char* name) { return Scene::FindByName(name)->LocalScale().x; }
    template <class T>
    static T* Find(const char* name) {
        return Scene::FindByName(name)->Get<T>();
    }
};

TEST_F(ButtonsTest, ButtonShrinksUnderTheFingerAndSpringsBack) {
    const std::string CASES[] = {
        R"("AnimatableButton": {})",
        R"("AnimatableButtonWithCurve": {"curvesPrefab": "@AnimationCurves"})",
        R"("AnimatableButtonWithCurve": {"curvesPrefab": "@AnimationCurves", "curve": "BoomBox"})",
    };
    for (const std::string& button : CASES) {
        Build(At("Play", 0, button));
        int clicks = 0;
        // The handler counts in a local variable, so the button must not be tapped after this
        // round of the loop. The next round builds a new button with a new counter.
        Find<AnimatableButton>("Play")->AddTriggerAction(nullptr, [&] { clicks++; });
        Press(0);
        EXPECT_NEAR(ScaleOf("Play"), 0.9, 1e-3) << button;
        Lift(0);
        EXPECT_NEAR(ScaleOf("Play"), 1, 1e-3) << button;
        EXPECT_EQ(clicks, 1) << button;

        // While input is off, neither the size nor the number of clicks may change, although the
        // touch itself is still sent.
        InputManager::DisableInput();
        Press(0);
        EXPECT_NEAR(ScaleOf("Play"), 1, 1e-3) << button;
        Lift(0);
        EXPECT_EQ(clicks, 1) << button;
        InputManager::EnableInput();
        // The button reaches 50 units to each side, but only 45 when it has shrunk to 0.9. The
        // finger at 48 is therefore inside when it goes down and outside the shrunken image when
        // it is lifted.
        Tap(48);
        EXPECT_EQ(clicks, 2) << button
                             << ": a tap near the edge was lost because the button shrinks away from the finger";
    }
}

TEST_F(ButtonsTest, PressedControlsReturnToTheirOriginalSize) {
    const std::string CASES[] = {R"("AnimatableButton": {})", R"("PressFeedback": {}, "Button": {})",
                                 R"("DressUpPressable": {}, "Button": {})", R"("PressFeedback": {}, "LerpScale": {})",
                                 R"("AnimatableButtonWithCurve": {"curvesPrefab": "@AnimationCurves"})"};
    for (const std::string& button : CASES) {
        Build(At("Play", 0, button));
        SceneObject* play = Scene::FindByName("Play");
        // The check inside makes sure that the button really shrank. Without it, a button that
        // ignores presses would pass the tests for size 1 below.
        const auto hold = [&] {
            Press(0);
            EXPECT_LT(ScaleOf("Play"), 0.95) << button;
        };
        hold();
        InputManager::DisableInput();
        Lift(0);
        EXPECT_NEAR(ScaleOf("Play"), 1, 1e-3)
            << button << ": wrong size after the finger was lifted while input was off";
        InputManager::EnableInput();

        hold();
        // Hiding comes while the finger is still down, so the button gets no lift that could
        // restore its size. It has to do so by itself before or after it is shown again.
        play->Hide();
        Advance(0.1);
        play->Show();
        Advance(0.7);
        EXPECT_NEAR(ScaleOf("Play"), 1, 1e-3)
            << button << ": wrong size after the button was hidden while it was pressed";
        // The finger from before the hiding is still down and must be lifted before the next hold
        // presses with the same touch number.
        Lift(0);

        hold();
        // This step comes last because it leaves the button at size 0. The tween ends while the
        // finger is down, and the release that follows must not bring back the size from before
        // the press.
        Tween::Scale(play, 0, 0.2f);
        Advance(0.3);
        Lift(0);
        EXPECT_NEAR(ScaleOf("Play"), 0, 1e-3)
            << button << ": a button that shrank to nothing under the finger must not grow back";
    }
}

// Checks all visible controls in the game's scenes and templates, except those for developers and testers.
TEST_F(ButtonsTest, EveryVisibleButtonShrinksWhenPressed) {
    // The words are looked for in file names and also in object paths, so a cheat panel inside an
    // ordinary scene is skipped too.
    const auto isForPlayers = [](const std::string& path) {
        return std::ranges::none_of(std::initializer_list{"Debug", "Cheats", "DevMenu", "EmergencyExit"},
                                    [&](const char* part) { return path.find(part) != path.npos; });
    };
    int controls = 0;
    for (const std::string kind : {"scenes", "templates"})
        for (const std::string& name : Assets::Names(kind)) {
            const std::string file = kind + "/" + name + ".json";
            if (!isForPlayers(file)) continue;
            SceneObject* tree = TreeReader::ReadText(Assets::ReadText(file), file);
            for (const Control* control : tree->GetAllInChildren<Control>(true)) {
                const std::string path = control->Object()->Path();
                const Graphic* graphic = control->Get<Graphic>();
                // Only a graphic on the control's own object counts. A control with a fully
                // transparent graphic, or with none, has nothing of its own that could be seen to
                // shrink.
                const bool isSeen = graphic && graphic->GetColor().a > 0;
                if (!isSeen || !isForPlayers(path)) continue;
                // Nothing is pressed here: the test only asks whether the component that shrinks
                // the control is present.
                EXPECT_TRUE(control->Get<PressFeedback>())
                    << file << ": " << path << " does not shrink when it is pressed";
                controls++;
            }
            // The path and the graphic belong to the tree, so it may go only after its controls
            // have been checked.
            tree->DestroyNow();
        }
    // If no files or controls were found, the loops would check nothing and the test would pass.
    // This lower limit prevents that.
    EXPECT_GT(controls, 50);
}

TEST_F(ButtonsTest, PressedButtonKeepsItsColour) {
    Build(At("Card", 0, R"("PressFeedback": {}, "Button": {})"));
    Press(0);
    // With PressFeedback the size alone shows the press, so the image stays white and does not
    // take the pressed colour.
    EXPECT_EQ(Find<Image>("Card")->Tint(), WHITE);
    // The button is disabled while the finger is down, so the new colour is expected after the
    // release. The next press must then leave the size alone.
    Find<Button>("Card")->interactable = false;
    Lift(0);
    EXPECT_EQ(Find<Image>("Card")->Tint(), ControlColors().disabled);
    Press(0);
    EXPECT_EQ(ScaleOf("Card"), 1);
}

TEST_F(ButtonsTest, PressingAButtonDoesNotStopItsScaleTween) {
    Build(At("Play", 0, R"("AnimatableButtonWithCurve": {"curvesPrefab": "@AnimationCurves"})"));
    // The tween takes 0.5 seconds and Press waits 0.7, so both animations of the scale run at the
    // same time and the tween ends while the button is held.
    Tween::Scale(Scene::FindByName("Play"), 2, 0.5f);
    Press(0);
    // The press takes 0.1 off the size that the tween has reached: 2 - 0.1 = 1.9, and not 2 * 0.9
    // = 1.8.
    EXPECT_NEAR(ScaleOf("Play"), 1.9, 1e-3);
    Lift(0);
    EXPECT_NEAR(ScaleOf("Play"), 2, 1e-3);
}

TEST_F(ButtonsTest, ButtonThatHidesWhenTappedStaysHidden) {
    Build(At("Gift", 0, R"("AnimatableButtonWithCurve": {"curvesPrefab": "@AnimationCurves"})"));
    Find<AnimatableButton>("Gift")->Initialize(
        nullptr, [] {}, true, false, false);
    Advance(0.3);
    Tap(0);
    // A normal release makes the button grow back to 1. Tap waits long enough for that to show if
    // it won over the hiding.
    EXPECT_NEAR(ScaleOf("Gift"), 0, 1e-5);
}

TEST_F(ButtonsTest, SingleUseButtonDisappearsAfterItsClick) {
    Build(At("Gift", 0, R"("AnimatableButton": {})"));
    auto* gift = Find<AnimatableButton>("Gift");
    int clicks = 0;
    gift->Initialize(
        nullptr, [&] { clicks++; }, true, true, true);
    Advance(0.3);
    Tap(0);
    EXPECT_EQ(ScaleOf("Gift"), 0);
    // Showing the button with a time of 0 restores its size at once, with no need to advance.
    gift->Show(0);
    EXPECT_EQ(ScaleOf("Gift"), 1);
    Tap(0);
    // Neither Show nor Enable makes a used button work again: of the three taps only the first one
    // counts.
    gift->Enable();
    Tap(0);
    EXPECT_EQ(clicks, 1);
}

TEST_F(ButtonsTest, SelectingATabDeselectsThePreviousTab) {
    const auto tab = [](const char* name, float x, const char* other) {
        return At(name, x,
                  R"("AnimatableButtonToggle": {"curvesPrefab": "@AnimationCurves", "reverseToggle": [")" +
                      std::string(other) + R"("]})");
    };
    // Each tab names the other as the one to switch off, so both have to be in the same scene.
    Build(tab("Toys", -200, "Beds") + "," + tab("Beds", 200, "Toys"));
    auto *toys = Find<AnimatableButtonToggle>("Toys"), *beds = Find<AnimatableButtonToggle>("Beds");
    int clicks = 0;
    toys->AddTriggerAction(nullptr, [&] { clicks++; });
    // This selects the tab without a touch, so it starts out selected when the finger comes down
    // on it.
    toys->SimulateClick();
    EXPECT_TRUE(toys->isToggled);
    Press(-200);
    EXPECT_EQ(ScaleOf("Toys"), 1) << "a tab that is already selected must not react to a press";
    Lift(-200);
    // The simulated click and the touch together must give one click, so touching a selected tab
    // adds none.
    EXPECT_EQ(clicks, 1);
    Tap(200);
    EXPECT_TRUE(beds->isToggled);
    EXPECT_FALSE(toys->isToggled);
}

TEST_F(ButtonsTest, TouchOnAChildOfAButtonPressesTheButton) {
    // The spring has a positive amplitude, so this button grows under the finger, from 1 to 1 +
    // 0.2 = 1.2, where the others shrink.
    const std::string SPRING = R"("UIAnimatedButton": {"curvesPrefab": "@AnimationCurves", "amplitude": 0.2})";
    // The child has the same size as its parent and an image of its own, so it receives the touch.
    // The trigger component has to hand it on to the parent. The text begins with a comma because
    // it follows another component.
    const auto child = [](const char* trigger) {
        return R"(, "children": [{"name": "Area", "Rectangle": {"size": [100, 100]}, "Image": {}, ")" +
               std::string(trigger) + R"(": {}}])";
    };
    Build(At("Buy", -200, SPRING + R"(, "Button": {})" + child("UIAnimatedButtonEventTrigger")) + "," +
          At("Locked", 200, SPRING + R"(, "Toggle": {"interactable": false})" + child("UIAnimatedToggleEventTrigger")));
    int clicks = 0;
    Find<Button>("Buy")->OnClick.Add([&] { clicks++; });
    Press(-200);
    EXPECT_NEAR(ScaleOf("Buy"), 1.2, 1e-3);
    // Disabling the button in the middle of a press cancels the click but not the way back to the
    // normal size, or it would stay at 1.2.
    Find<Button>("Buy")->interactable = false;
    Lift(-200);
    EXPECT_NEAR(ScaleOf("Buy"), 1, 1e-3) << "a button that was disabled while it was pressed must return to its size";
    EXPECT_EQ(clicks, 0);
    Find<Button>("Buy")->interactable = true;
    Tap(-200);
    EXPECT_EQ(clicks, 1);

    Press(200);
    EXPECT_NEAR(ScaleOf("Locked"), 1, 1e-3);
    Lift(200);
    // The toggle is not interactable, so the tap must not change its state. One that got through
    // would have cleared the check mark.
    EXPECT_TRUE(Find<Toggle>("Locked")->IsChecked());
}

TEST_F(ButtonsTest, AllImagesOfAButtonAreTintedTogether) {
    for (const bool tints : {true, false}) {
        Build(At("Shop", 0,
                 R"("MultipleImageButton": {"tints": )" + std::string(tints ? "true" : "false") +
                     R"(}, "children": [{"name": "Coin", "Rectangle": {"size": [9, 9]}, "Image": {}}])"));
        // The scene sets no colours, so the default pressed colour is expected on the button and
        // its child alike. Without tints both must stay white.
        Press(0);
        for (const char* name : {"Shop", "Coin"})
            EXPECT_EQ(Find<Image>(name)->Tint(), tints ? ControlColors().pressed : WHITE) << name;
        // The finger is lifted before the next round, which presses a new button with the same
        // touch number.
        Lift(0);
    }
}

TEST_F(ButtonsTest, MachineIsStartedByATapButNotByASwipe) {
    struct Case {
        int windowHeight;
        float way;
        bool clicked;
    };
    // The limit grows with the window: height * 50 / 720 pixels, which is 50, 25 and 150 here. A
    // finger that has moved exactly that far no longer taps, so each height is tried on the limit
    // and one pixel below it.
    for (const auto& [windowHeight, way, clicked] : {Case{720, 49, true},
                                                     {720, 50, false},
                                                     {360, 24, true},
                                                     {360, 25, false},
                                                     {2160, 149, true},
                                                     {2160, 150, false}}) {
        SCOPED_TRACE(testing::Message() << way << " pixels in a window of height " << windowHeight);
        Screen::SetSize(windowHeight * 16 / 9, windowHeight);
        Build(R"({"name": "Start", "MachineButton": {}})");
        auto* button = Find<MachineButton>("Start");
        EXPECT_FALSE(button->clicked());
        // The click is handed over directly with its farthest movement, so the button needs
        // neither a canvas nor an area to touch.
        button->OnPointerClick({.farthest = {way, 0}});
        // Asking clears the click, so each call of clicked() counts. An extra call before this
        // line would use the tap up.
        EXPECT_EQ(button->clicked(), clicked);
        EXPECT_FALSE(button->clicked()) << "one tap was reported twice";
        // This click has no movement and is valid, but nobody asks for it before the button goes
        // off and on again, which must discard it.
        button->OnPointerClick({});
        button->SetOn(false);
        button->SetOn(true);
        EXPECT_FALSE(button->clicked()) << "a click from before the button was off has started the machine";
    }
}

}  // namespace
