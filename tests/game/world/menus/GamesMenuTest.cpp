// The games menu, played with touches.
#include "game/core/popups/PopupsManager.h"
#include "game/core/save/TempDataManager.h"
#include "game/economy/CustomLockIndicator.h"
#include "game/world/fairy/FairyGirlBehaviour.h"
#include "tests/game/world/menus/MenuRoom.h"

// Plays the games menu through taps on its buttons and checks the marks, locks, tabs and scene
// changes that follow. The pets passed to EnterWith decide which buttons are unlocked, and the
// saved list of played games decides which are marked as new. Scenes of activities are empty here,
// so a test can tell a started game by the name of the active scene and return with Enter.
class GamesMenuTest : public MenuRoom {
protected:
    static int EggsOn(const std::string& button) {
        const auto& eggs = InMenu(button)->Get<GameButton>()->eggs;
        // Asks for the egg's own setting, so that buttons on the tab that is closed can be counted
        // too.
        return int(std::ranges::count_if(eggs, [](const auto& egg) { return egg->IsShownItself(); }));
    }
    static bool IsMarked(const std::string& button) {
        return InMenu(button + "/Mark")->Get<ExclamationMark>()->IsShowing();
    }
};

TEST_F(GamesMenuTest, StartedGameIsNoLongerMarkedAsNew) {
    EnterWith({UnicornTypes::SmallBlue});
    OpenMenu();
    EXPECT_TRUE(IsMarked("GamesTab/Jumper"));
    EXPECT_FALSE(IsMarked("GamesTab/Drawing"));
    // Drawing needs a second pet, so this tap must leave the player in the room.
    Tap(InMenu("GamesTab/Drawing"), 1);
    EXPECT_EQ(Scene::ActiveName(), "Room") << "a locked game has started";

    Tap(InMenu("GamesTab/Jumper"), 1);
    EXPECT_EQ(Scene::ActiveName(), "Jumper");
    EXPECT_TRUE(PlayerDataManager::IsGamePlayed(GamesList::Jumper));
    EXPECT_EQ(SavedData::GetInt("notif_Jumper"), 1);
    EXPECT_FALSE(TempDataManager::Data().CollectingTunesInMinigame);
    Enter();
    EXPECT_FALSE(GamesPopup::OfScene()->TryGetNotifiedGame());
    // The game is entered without the menu here, so marking it as played has to be part of the
    // scene change and not of the button.
    BaseRoomController::ChangeScene(Scenes::HairColoring);  // as when a pet is dropped on the salon's door
    EXPECT_TRUE(PlayerDataManager::IsGamePlayed(GamesList::HairColoring));
}

TEST_F(GamesMenuTest, LockedButtonsShowHowManyPetsAreStillNeeded) {
    EnterWith({UnicornTypes::SmallBlue});
    OpenMenu();
    EXPECT_EQ(EggsOn("GamesTab/Jumper"), 0);
    EXPECT_EQ(EggsOn("GamesTab/Drawing"), 1);
    // One pet is there and three are missing, so this activity needs four. Drawing needs two and
    // Jumper one.
    EXPECT_EQ(EggsOn("ActivitiesTab/Naming"), 3);
    // Unlike the buttons that count pets, this one waits for a certain pet and shows its egg. The
    // reference is used again below, after the menu has been closed and reopened.
    const GameButton& basketball = *InMenu("GamesTab/Basketball")->Get<GameButton>();
    EXPECT_TRUE(basketball.eggImg->Object()->IsShown());
    EXPECT_EQ(basketball.eggImg->Picture(), UnicornSpawnData::Find(UnicornTypes::TallEmo)->Egg());
    EXPECT_EQ(basketball.canvasGroup->alpha, 0.5f);

    Tap(InMenu("Close"));
    // The pet grows up while the menu is closed, so the eggs have to be counted anew when it
    // opens.
    Raise(UnicornTypes::TallEmo);
    OpenMenu();
    EXPECT_EQ(EggsOn("ActivitiesTab/Naming"), 2) << "the number of missing pets is out of date";
    EXPECT_FALSE(basketball.eggImg->Object()->IsShown());
    EXPECT_TRUE(basketball.animalImg->Object()->IsShown());
    EXPECT_EQ(basketball.canvasGroup->alpha, 1);
}

TEST_F(GamesMenuTest, MenuOpensOnTheTabWithSomethingNew) {
    // With both games played, nothing on the games tab is new, and the menu should open on the
    // other tab.
    PlayerDataManager::SetGameAsPlayed(GamesList::Jumper);
    PlayerDataManager::SetGameAsPlayed(GamesList::Drawing);
    EnterWith({UnicornTypes::SmallBlue, UnicornTypes::SmallMint, UnicornTypes::SmallChonky});
    OpenMenu();
    EXPECT_TRUE(InMenu("ActivitiesTab/DressUp")->IsShown());
    EXPECT_FALSE(InMenu("GamesTab")->IsShown());

    Tap(InMenu("GamesButton"));
    EXPECT_FALSE(InMenu("ActivitiesTab")->IsShown());
    EXPECT_TRUE(InMenu("GamesTab/Jumper")->IsShown());

    // Showing a locked game has to switch to the tab that holds its button, even if the other one
    // is open.
    GamesPopup::OfScene()->ShowLockedGame(GamesList::HairColoring);
    EXPECT_TRUE(InMenu("ActivitiesTab")->IsShown());
    Tap(InMenu("GamesButton"));
    EXPECT_TRUE(InMenu("GamesTab")->IsShown());
}

TEST_F(GamesMenuTest, FirstOfTwoFingersChoosesTheGame) {
    EnterWith({UnicornTypes::SmallBlue, UnicornTypes::SmallMint});
    GamesPopup::OfScene()->SetTuneOnMinigame(GamesList::Jumper);
    OpenMenu();
    // Both fingers are down together, but the one on Drawing is lifted 0.05 seconds earlier. The
    // later release must neither start Jumper nor mark it as played, nor begin collecting its
    // tune.
    TapBoth(InMenu("GamesTab/Drawing"), InMenu("GamesTab/Jumper"));
    EXPECT_EQ(Scene::ActiveName(), "Drawing");
    EXPECT_FALSE(PlayerDataManager::IsGamePlayed(GamesList::Jumper));
    EXPECT_FALSE(TempDataManager::Data().CollectingTunesInMinigame);

    Enter();
    // The same tune with a single tap, which proves that the flag above stayed false because of
    // the two fingers and not because the tune was never set.
    GamesPopup::OfScene()->SetTuneOnMinigame(GamesList::Jumper);
    OpenMenu();
    Tap(InMenu("GamesTab/Jumper"));
    EXPECT_TRUE(TempDataManager::Data().CollectingTunesInMinigame);
}

TEST_F(GamesMenuTest, ButtonOfTheFairyMovesTheCameraToHer) {
    EnterWith({UnicornTypes::SmallBlue});
    SceneObject* fairy = Scene::FindByTag("Fairy");
    fairy->Get<FairyGirlBehaviour>()->SetOn(false);  // so that she doesn't fly back to her island
    OpenMenu();
    Tap(InMenu("ActivitiesButton"));
    // Moved after the menu has opened, so the button must use her position at the time of the tap.
    fairy->SetX(6);
    // Waits for just 0.05 seconds instead of the usual 0.6, so the camera has to be with her
    // almost at once.
    Tap(InMenu("ActivitiesTab/FairyGirl"), 0.05);
    EXPECT_FALSE(PopupsManager::HasActivePopup());
    EXPECT_NEAR(Camera::Main()->Object()->Position().x, fairy->Position().x, 0.5f);
}

TEST_F(GamesMenuTest, WardrobeLockShowsAnEggForEachMissingPet) {
    Scene::Build(R"({"name": "Lock", "PopupDressupLockIndicator": {"eggsToHide": ["a", "b", "c"]},
                     "children": [{"name": "a"}, {"name": "b"}, {"name": "c"}]})");
    // The number of hidden eggs fits three times the progress, rounded: 0.4 gives 1.2 and hides
    // one, 0.5 gives 1.5 and hides two. All steps use the same lock, so 0 after 1 also checks that
    // hidden eggs come back.
    for (const auto& [progress, left] : {std::pair{0.4f, "bc"}, {0.5f, "b"}, {1.f, ""}, {0.f, "abc"}}) {
        At("Lock")->Get<CustomLockIndicator>()->ShowPartiallyUnlocked(progress);
        std::string shown;
        for (const SceneObject* egg : At("Lock")->Children()) shown += egg->IsShown() ? egg->Name() : "";
        EXPECT_EQ(shown, left) << progress;
    }
}
