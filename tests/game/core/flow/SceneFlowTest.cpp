// Changes of scene: the curtain that fades to black, leaving an activity, and the loading bar.
#include "engine/app/App.h"
#include "game/core/flow/BaseActivityController.h"
#include "game/core/flow/Fade.h"
#include "game/core/flow/FadeController.h"
#include "game/core/flow/Loader.h"
#include "game/core/flow/SceneCarriers.h"
#include "game/core/popups/BackgroundOverlay.h"
#include "game/core/popups/Notices.h"
#include "game/core/save/TempDataManager.h"
#include "tests/TestRun.h"

constexpr const char* CURTAIN = R"({"template": "Interface/Fader"})";

class SceneFlowTest : public TestRun {
protected:
    // Takes one or more objects separated by commas, and runs a frame so that they are ready for
    // use.
    static void Build(const std::string& objects) {
        Scene::Build(R"({"objects": [)" + objects + "]}");
        Advance(0);
    }
    // A hidden curtain counts as fully open, whatever alpha its image still has. This needs a
    // curtain in the scene, since the controller is used without a check.
    static float Darkness() {
        const Image& curtain = *FadeController::Instance()->imgFade;
        return curtain.Object()->IsShown() ? curtain.GetColor().a : 0;
    }
};

TEST_F(SceneFlowTest, InterruptedScreenFadeNeverCallsItsCallback) {
    Build(CURTAIN);
    EXPECT_EQ(Darkness(), 1);
    int opened = 0, closed = 0;
    FadeController::FadeOut([&] { opened++; });
    // Half the darkness is gone after 0.25 seconds, so a full fade takes about 0.5.
    Advance(0.25);
    EXPECT_NEAR(Darkness(), 0.5, 0.04);
    EXPECT_EQ(opened, 0);
    // `FadeIn` interrupts the running `FadeOut`, whose callback must then never be called.
    FadeController::FadeIn([&] { closed++; });
    // The new fade continues from half darkness and needs only the remaining half of the time.
    // Starting over from an open curtain, it would not be finished after 0.28 seconds.
    Advance(0.28);
    EXPECT_EQ(Darkness(), 1);
    EXPECT_EQ(closed, 1);
    FadeController::FadeOut();
    Advance(0.6);
    EXPECT_EQ(Darkness(), 0);
    // A later `FadeOut` has run to its end, and even that must not call the callback of the
    // interrupted one.
    EXPECT_EQ(opened, 0);
}

TEST_F(SceneFlowTest, ScreenFadeCallbackCanStartAnotherFade) {
    Build(CURTAIN);
    bool second = false;
    FadeController::FadeOut([&] { FadeController::FadeOut([&] { second = true; }); });
    // Two full fades would need a whole second. The second one starts with the curtain already
    // open, so 0.7 seconds are enough for both.
    Advance(0.7);
    EXPECT_TRUE(second);
    EXPECT_EQ(Darkness(), 0);
}

// Code that leaves a scene waits for the callback of `FadeIn`, so that one is called even without
// a curtain. The callback of `FadeOut` is not called in that case.
TEST_F(SceneFlowTest, WithoutACurtainTheSceneIsLeftImmediately) {
    Build(R"({"name": "bare"})");
    int left = 0, arrived = 0;
    FadeController::FadeIn([&] { left++; });
    FadeController::FadeOut([&] { arrived++; });
    Advance(1);
    EXPECT_EQ(left, 1);
    EXPECT_EQ(arrived, 0);
}

// --- Activities

class PaintingGame : public BaseActivityController {
public:
    AUTHORED(BaseActivityController)
    int loads = 0;
    // Counts the requests and passes them on, so that the scene really changes.
    void LoadScene(Scenes target, bool reload) override {
        loads++;
        BaseActivityController::LoadScene(target, reload);
    }
};

TEST_F(SceneFlowTest, PressingBackRepeatedlyLoadsThePreviousSceneOnlyOnce) {
    // `LastRoom` is where the activity returns to. When the activity is left, its own scene takes
    // that place.
    TempDataManager::Data().LastRoom = Scenes::Intro;
    Build(std::string(CURTAIN) + R"(, {"name": "game", "PaintingGame": {"scene": "Drawing"}})");
    auto* game = BaseActivityController::Running<PaintingGame>();
    ASSERT_TRUE(game);
    // The curtain starts closed. It has to be opened first, or the fade on leaving would have no
    // way to go.
    FadeController::FadeOut();
    Advance(0.6);
    App::PressBack();
    Advance(0.2);
    App::PressBack();
    // All these requests fall into the fade begun by the first one. After 0.45 seconds nothing is
    // loaded yet, and when the fade is over a single load has to serve them all, including the
    // direct call to `GoToRoom`.
    game->ExitActivity();
    Advance(0.25);
    EXPECT_EQ(game->loads, 0);
    Advance(0.05);
    game->GoToRoom();
    EXPECT_EQ(game->loads, 1);
    Advance(0.1);
    EXPECT_EQ(Scene::ActiveName(), "Intro");
    // The room needs to know from which activity the player returns.
    EXPECT_EQ(TempDataManager::Data().LastRoom, Scenes::Drawing);
    EXPECT_FALSE(BaseActivityController::Instance());
}

TEST_F(SceneFlowTest, RestartedActivityStillReturnsToItsRoom) {
    TempDataManager::Data().LastRoom = Scenes::ArcadeRoom;
    Build(R"({"name": "game", "PaintingGame": {"scene": "Intro"}})");
    // The activity's own scene is `Intro`, so a reload leads there. Unlike leaving, it must keep
    // `LastRoom`, or the player would later return to the activity instead of the arcade.
    BaseActivityController::Instance()->ReloadScene();
    Advance(0.1);
    EXPECT_EQ(Scene::ActiveName(), "Intro");
    EXPECT_EQ(TempDataManager::Data().LastRoom, Scenes::ArcadeRoom);
}

// --- The first scene

constexpr const char* LOADING = R"({"name": "loading", "Canvas": {}, "Loader": {"progressBarHolder": "holder",
    "progressBar": "holder/bar", "animator": "splash", "animName": "Beat", "sceneToLoad": "Intro"}, "children": [
        {"name": "holder", "Rectangle": {}, "children": [
            {"name": "bar", "Rectangle": {}, "Image": {}, "ProgressBar": {"fill": "bar"}}]}]})";

TEST_F(SceneFlowTest, LoadingBarAppearsAfterTheSplashScreenAndFillsUp) {
    Build(R"({"name": "splash", "Animator": {"clips": "Buttons", "first": "Beat"}}, )" + std::string(LOADING));
    const SceneObject* holder = Scene::FindByPath("loading/holder");
    // The loader's `animName` is the clip that is playing, so the bar stays hidden for as long as
    // the splash screen remains in `Beat`.
    Advance(3);
    EXPECT_FALSE(holder->IsShown());
    // Any move away from the `Beat` clip tells the loader that the splash screen is over.
    Scene::Find<Animator>()->Play("Appear");
    Advance(0.1);
    EXPECT_TRUE(holder->IsShown());
    const Ref<ProgressBar> bar = Scene::Find<ProgressBar>();
    float fullest = 0;
    // The limit of 600 frames makes a load that never ends fail the test instead of hanging it.
    // The scene's name is checked before the bar is read, because the bar disappears with its
    // scene.
    for (int frame = 0; frame < 600 && Scene::ActiveName() != "Intro"; frame++) {
        EXPECT_GE(bar->Value(), fullest);
        fullest = bar->Value();
        Advance(0);
    }
    EXPECT_EQ(fullest, 1);
    EXPECT_EQ(Scene::ActiveName(), "Intro");
}

TEST_F(SceneFlowTest, NewDataForTheNextSceneReplacesEarlierData) {
    Build(R"({"name": "a", "PersistantDataLoad": {}}, {"name": "b", "PersistantDataLoad": {}})");
    auto* second = Scene::FindByName("b")->Get<PersistantDataLoad>();
    Scene::FindByName("a")->Get<PersistantDataLoad>()->Init(nullptr, nullptr);
    // Initialising the second object removes the first, and the second then outlives the change of
    // scene.
    second->Init(nullptr, nullptr);
    Build(R"({"name": "next"})");
    EXPECT_FALSE(Scene::FindByName("a"));
    EXPECT_EQ(PersistantDataLoad::Instance(), second);
}

// --- Messages over the scene

TEST_F(SceneFlowTest, OverlayDimsTheSceneAndBlocksTouches) {
    Build(R"({"name": "screen", "Canvas": {}, "children": [{"name": "cover", "Rectangle": {"size": [10, 10]},
              "Image": {"color": "#00000000"}, "BackgroundOverlay": {"targetImage": "cover"}}]})");
    auto* overlay = Scene::Find<BackgroundOverlay>();
    const Image& image = *overlay->targetImage;
    // A duration of zero applies the full dimming at once, without a frame in between.
    overlay->EnableOverlay(0);
    EXPECT_NEAR(image.GetColor().a, 0.6, 1e-4);
    overlay->DisableOverlay(1);
    // Touches pass through as soon as the overlay begins to fade, not when it has become
    // invisible.
    EXPECT_FALSE(image.catchesTouches);
    Advance(0.5);
    EXPECT_NEAR(image.GetColor().a, 0.6 * (1 - 0.293), 0.02);  // `Ease::InSine` is 0.293 at half-time
    // Enabling the overlay in the middle of its one-second fade must replace that fade. If both
    // kept running, the alpha could not settle at 0.6.
    overlay->EnableOverlay(0.3f);
    EXPECT_TRUE(image.catchesTouches);
    Advance(0.35);
    EXPECT_NEAR(image.GetColor().a, 0.6, 1e-4);
}

TEST_F(SceneFlowTest, RepeatedNoticeStaysVisibleForThreeMoreSeconds) {
    Build(R"({"name": "notice", "GlobalMessage": {}})");
    const SceneObject* notice = GlobalMessage::Instance()->Object();
    EXPECT_FALSE(notice->IsShown());
    GlobalMessage::Show();
    Advance(2);
    // The second call restarts the three seconds. The notice would otherwise vanish at second 3,
    // but it is still there at 4.9 and gone at 5.1.
    GlobalMessage::Show();
    Advance(2.9);
    EXPECT_TRUE(notice->IsShown());
    Advance(0.2);
    EXPECT_FALSE(notice->IsShown());
}

TEST_F(SceneFlowTest, SecondMessageBoxDoesNotReplaceTheFirst) {
    Build(R"({"name": "first", "MessagePopup": {"messageObject": "box"},
              "children": [{"name": "box", "shown": false}]}, {"name": "second", "MessagePopup": {}})");
    int closed = 0;
    MessagePopup::ShowMessage("hello", [&] { closed++; });
    EXPECT_TRUE(Scene::FindByPath("first/box")->IsShown());
    MessagePopup::Instance()->Close();
    EXPECT_EQ(closed, 1);
    Build(R"({"name": "bare"})");
    // Without a message box in the scene the callback is called immediately, so code that waits
    // for the player's answer does not get stuck.
    MessagePopup::ShowMessage("hello", [&] { closed++; });
    EXPECT_EQ(closed, 2);
}

TEST_F(SceneFlowTest, BlackCurtainBlocksTouches) {
    Build(R"({"name": "canvas", "Canvas": {}, "children": [
        {"name": "first", "Rectangle": {}}, {"name": "second", "Rectangle": {}}]},
        {"name": "fade", "Fade": {"bg": "curtain"}},
        {"name": "curtain", "Rectangle": {}, "Image": {}})");
    const Image& curtain = *Fade::Instance()->bg;
    // The 2 means the second place, counted from one. The curtain therefore lies between the two
    // children, at index 1, and covers only the first.
    Fade::Instance()->SetParent(Scene::FindByPath("canvas"), 2);
    EXPECT_EQ(Scene::FindByPath("canvas")->Children()[1], curtain.Object());
    for (const bool isDown : {true, false}) {
        Fade::Instance()->InstantFade(isDown);
        Advance(0);
        // The bool compares as 1 or 0, which are the alphas of a closed and an open curtain.
        EXPECT_EQ(curtain.GetColor().a, isDown);
        EXPECT_EQ(curtain.catchesTouches, isDown);
    }
}
