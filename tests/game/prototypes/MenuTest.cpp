/*
 * Goes through the prototype menu as a player and as a developer, and checks that only a developer
 * finds the way in and the button that clears the saved progress. App::Start decides which of the
 * two a run is; the tests that don't call it run as a player.
 */
#include "game/core/save/PlayerDataManager.h"
#include "game/styling/DressUpDatabase.h"
#include "tests/game/prototypes/PrototypeRun.h"

using PrototypeMenuTest = PrototypeRun;

TEST_F(PrototypeMenuTest, MenuOfPrototypesIsHiddenFromPlayers) {
    Open("Intro");
    EXPECT_FALSE(Scene::FindByName("Prototypes"));
    Open(PROTOTYPE_MENU);
    EXPECT_FALSE(Scene::FindByName("Erase"));
}

TEST_F(PrototypeMenuTest, MenuLetsDevelopersEraseTheSavedGame) {
    App::Start("", true);
    SavedData::SetInt("SequenceLevel", 3);
    PlayerDataManager::SetAnimalLifeType(UnicornTypes::SmallBlue, AnimalLifeTypes::Adult);
    PlayerDataManager::AddTunes(4);
    DressUpDatabase::Unlock(DressUpCategoryType::Hairstyle, "Bought");
    Open("Intro");
    Tap("Prototypes");
    ASSERT_TRUE(Reaches(PROTOTYPE_MENU));
    // Reaches returns in the first frame with the new scene's name, so the menu gets a moment more
    // before the tap.
    Advance(0.1);
    Tap("Erase");
    EXPECT_FALSE(SavedData::HasKey("SequenceLevel"));
    EXPECT_FALSE(PlayerDataManager::AnimalExists(UnicornTypes::SmallBlue));
    EXPECT_EQ(PlayerDataManager::GetTunesCount(), 0);
    EXPECT_TRUE(DressUpDatabase::LoadUnlockedItems(DressUpCategoryType::Hairstyle).empty());
    App::PressBack();
    EXPECT_TRUE(Reaches("Intro"));
}

TEST_F(PrototypeMenuTest, ChosenGameOpensEvenIfThePlayerThenPressesBack) {
    Open(PROTOTYPE_MENU);
    Tap("Battle");
    // The tap has only started the switch to the other scene. Back must not cancel it.
    App::PressBack();
    ASSERT_TRUE(Within(1.1, [] { return Scene::ActiveName() != PROTOTYPE_MENU; }));
    EXPECT_EQ(Scene::ActiveName(), "Dancing");
}
