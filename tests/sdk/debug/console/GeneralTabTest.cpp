/*
 * Drives the "General" tab through its fields and buttons and checks the effect on the engine: the
 * clock's time scale, the performance pop-up, the outlines around buttons and the clipboard. What
 * a tester sets for one run is told apart from what is kept by going through ComeBack, which
 * starts the console again.
 */
#include "engine/app/Desktop.h"
#include "engine/system/Clock.h"
#include "tests/sdk/debug/console/ConsoleRun.h"

using GeneralTabTest = ConsoleRun;

TEST_F(GeneralTabTest, GameSpeedStaysInItsRangeForAnyInput) {
    Open("General");
    const struct {
        const char *typed, *shown;
        float speed;
    } CASES[] = {{"10", "5", 5},         {"0", "0.25", 0.25f}, {"0.3", "0.3", 0.3f}, {"nan", "nan", 0.3f},
                 {"fast", "fast", 0.3f}, {"", "", 0.3f},       {"4.9", "4.9", 4.9f}};
    for (const auto& [typed, shown, speed] : CASES) {
        Enter(typed, "Speed");
        EXPECT_EQ(Clock::TimeScale(), speed) << typed;
        EXPECT_EQ(TextOf("Speed"), shown);
    }
    // One step is 0.25. From 4.9 it would lead to 5.15, which is held at 5, and the step back
    // gives 4.75.
    Tap("Faster");
    EXPECT_EQ(TextOf("Speed"), "5.00");
    Tap("Slower");
    EXPECT_EQ(Clock::TimeScale(), 4.75f);
}

TEST_F(GeneralTabTest, PerformancePopUpReappearsAfterARestartOnlyIfSwitchedOn) {
    Open();
    Enter("performance");
    // The command shows the pop-up for this run only, whereas the button below also stores the
    // choice for later starts.
    ComeBack();
    EXPECT_FALSE(Scene::FindByName("PerformancePopUp"));
    Open("General");
    Tap("PopUp");
    EXPECT_EQ(TextOf("PopUp"), "Disable Pop Up");
    Enter("close");
    ComeBack();
    EXPECT_TRUE(Scene::FindByName("PerformancePopUp"));
    Open("General");
    Tap("PopUp");
    EXPECT_FALSE(Scene::FindByName("PerformancePopUp"));
}

TEST_F(GeneralTabTest, EachButtonGetsOnlyOneHitboxOutline) {
    Scene::Build(R"({"name": "Hud", "Canvas": {}, "children": [{"name": "Play", "Rectangle": {}, "Button": {}}]})");
    Open("General");
    Tap("ShowHitboxes");
    Tap("ShowHitboxes");
    EXPECT_EQ(Scene::FindByName("Play")->Children().size(), 1u);
    // The console's own buttons get no outline.
    EXPECT_FALSE(Scene::FindByName("ShowHitboxes")->Child("Hitbox"));
    // Removal has to work even after another scene was built since the outlines were drawn.
    Scene::Build(R"({"name": "Elsewhere"})");
    Tap("RemoveHitboxes");
    EXPECT_FALSE(Scene::FindByName("Hitbox"));

    Tap("CopyInfo");
    EXPECT_THAT(Desktop::Clipboard(), StartsWith("Build Generator: 'production'\nBranch: '"));
    Tap("SetIcon");
    EXPECT_EQ(Count("Native call to set icon 'Default' triggered."), 1);
}
