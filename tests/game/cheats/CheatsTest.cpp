/*
 * Exercises the debug console's cheat buttons in the real main room by tapping them as a player
 * would. A test enters the room, opens the console and taps "Show cheats", after which the single
 * cheats can be found by the text on their buttons. The results are read from saved data, the
 * purse, the litter and the room itself.
 */
#include "engine/app/Aim.h"
#include "engine/app/App.h"
#include "engine/scene/Template.h"
#include "game/core/MainConfig.h"
#include "game/economy/CoinsBar.h"
#include "game/world/TrashController.h"
#include "game/world/World.h"
#include "sdk/debug/console/DebugConsole.h"
#include "tests/game/FurnishedRoom.h"

using Harbleck::Utils::Debug::Console::DebugConsole;

class CheatsTest : public FurnishedRoom {
protected:
    CheatsTest() {
        // The copy must survive scene changes, because `Enter` loads the room after this
        // constructor has run.
        Template::Find("Debug/Console")->Copy()->Survive();
        Own(UnicornTypes::SmallBlue);
    }
    static void OpenConsole() {
        DebugConsole::Instance()->Show();
        Advance(0.05);
    }
    // Finds a button by its name and taps its place on the screen. A failed `ASSERT_TRUE` only
    // leaves this helper, so the calling test goes on after a missing button. The final advance
    // lets the effect and any changed button names appear before the next lookup.
    static void Tap(const std::string& name) {
        const SceneObject* button = Scene::FindByName(name);
        ASSERT_TRUE(button) << name;
        Touches::Press(1, *Aim::At(*button));
        Touches::Lift(1, *Aim::At(*button));
        Advance(0.1);
    }
};

TEST_F(CheatsTest, CheatButtonsAreHiddenFromPlayers) {
    Enter();
    for (const char* name : {"Show cheats", "NextGift", "DeleteData", "Exit"})
        EXPECT_FALSE(Scene::FindByName(name)) << name;
    // Opening the console offers only the button that unfolds the list. The cheats themselves stay
    // absent until that button is tapped.
    OpenConsole();
    EXPECT_TRUE(Scene::FindByName("Show cheats"));
    for (const char* name : {"Add 20 Coins", "DeleteData", "Exit"}) EXPECT_FALSE(Scene::FindByName(name)) << name;
    DebugConsole::Instance()->Close();
    Advance(0.05);
    EXPECT_FALSE(Scene::FindByName("Show cheats"));
}

TEST_F(CheatsTest, EachCheatButtonHasItsEffect) {
    Enter();
    OpenConsole();
    Tap("Show cheats");
    // The screen is 1280 wide, so this button should begin at x 1152.
    const Rect second = Scene::FindByName("Add 20 Coins")->Get<Rectangle>()->Bounds();
    EXPECT_NEAR(second.x, 1280 * 0.9, 0.01);

    const int coins = CoinsBar::GetCoinsCount();
    Tap("Add 20 Coins");
    EXPECT_TRUE(Within(5, [&] { return CoinsBar::GetCoinsCount() == coins + 20; }));
    // The button's name contains its current state, so after the tap it has to be looked up under
    // the new name.
    Tap("Free animals: False");
    EXPECT_TRUE(MainConfig::ANIMAL_SPAWN_CHEAT && Scene::FindByName("Free animals: True"));
    Tap("Get Boombox");
    EXPECT_THAT(PlayerDataManager::Boomboxes(), testing::ElementsAre(testing::Ne(BoomboxType::None)));
    const int trash = TrashController::Count();
    Tap("Spawn trash");
    EXPECT_EQ(TrashController::Count(), trash + 1);
    Tap("Clear trash");
    EXPECT_EQ(TrashController::Count(), 0);
    // The first tap hides the room's interface and the second brings it back, so the cheat button
    // must stay usable in between.
    for (const bool shown : {false, true}) {
        Tap("Toggle UI");
        EXPECT_EQ(BaseRoomController::UiManager()->Object()->IsShown(), shown);
    }

    // Each tap unlocks one more toy: two taps reach item 1 and leave item 2 without a saved key.
    Tap("NextGift");
    Tap("NextGift");
    EXPECT_EQ(SavedData::GetInt("SortedItemUnlocked1"), 1);
    EXPECT_FALSE(SavedData::HasKey("SortedItemUnlocked2"));
    const float width = World::RoomWidthLeft() + World::RoomWidthRight();
    Tap("Unlock all toys");
    EXPECT_FALSE(World::Instance()->itemsDisplay->GetDisplayItemByLevel(0));
    EXPECT_GT(World::RoomWidthLeft() + World::RoomWidthRight(), width);
    Tap("Hide cheats");
    EXPECT_FALSE(Scene::FindByName("Add 20 Coins"));
}

TEST_F(CheatsTest, DeleteDataButtonErasesTheWholeSavedGame) {
    App::Start("", true);
    SavedData::SetInt("SortedItemUnlocked0", 1);
    Own(UnicornTypes::SmallChonky);  // with a second pet, the room gets a present of type `MatchingMachine`
    Enter();
    OpenConsole();
    Tap("DeleteData");
    Advance(1);
    EXPECT_FALSE(SavedData::HasKey("SortedItemUnlocked0"));
    // The present belonged to the second pet, so it must vanish together with the saved pets.
    for (const Giftbox* box : Scene::FindAll<Giftbox>()) EXPECT_NE(box->Data().type, GiftboxType::MatchingMachine);
    EXPECT_TRUE(AnimalController::Animals().empty());
    DebugConsole::Instance()->Close();
    Tap("Exit");
    // Leaving the room takes some time, so the scene is polled for up to five seconds.
    EXPECT_TRUE(Within(5, [] { return Scene::ActiveName() == "Intro"; }));
}
