/*
 * Checks who can reach the prototype menu and how it is left: nothing leads there in an ordinary
 * run, while a start with the second argument set to true brings a way in and back.
 */
#include "tests/game/minigames/prototypes/PrototypeRun.h"

using PrototypeMenuTest = PrototypeRun;

TEST_F(PrototypeMenuTest, ChildrenFindNeitherTheMenuNorItsEraser) {
    Open("Intro");
    EXPECT_FALSE(Scene::FindByName("Prototypes"));
    Open(PROTOTYPE_MENU);
    EXPECT_FALSE(Scene::FindByName("Erase"));
}

TEST_F(PrototypeMenuTest, ADeveloperGetsThereErasesEverythingAndComesBack) {
    App::Start("", true);
    SavedData::SetInt("SequenceLevel", 3);
    Open("Intro");
    Tap("Prototypes");
    ASSERT_TRUE(Reaches(PROTOTYPE_MENU));
    Advance(0.1);
    Tap("Erase");
    EXPECT_FALSE(SavedData::HasKey("SequenceLevel"));
    App::PressBack();
    EXPECT_TRUE(Reaches("Intro"));
}

TEST_F(PrototypeMenuTest, TheFirstChoiceHolds) {
    Open(PROTOTYPE_MENU);
    Tap("Battle");
    App::PressBack();
    // Pressing back right after the tap does not cancel the choice, and the scene that Battle
    // opens is named Dancing.
    ASSERT_TRUE(Within(1.1, [] { return Scene::ActiveName() != PROTOTYPE_MENU; }));
    EXPECT_EQ(Scene::ActiveName(), "Dancing");
}
