// All buttons and links of the menus in the real scenes: each opens the activity that it shows, and the player can
// return.
#include "engine/app/App.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/PressFeedback.h"
#include "game/core/popups/PopupsManager.h"
#include "game/economy/shop/ShopPopup.h"
#include "game/economy/shop/UIHintBubble.h"
#include "game/pets/AnimalSelection.h"
#include "tests/game/world/menus/MenuRoom.h"

// Runs each test twice, once starting in Room and once in ArcadeRoom, and follows the menus'
// buttons to other scenes and back. The constructor fills the save with five pets and the unlocked
// activities before it loads the room. GoThereAndBack waits for the expected scene, leaves it and
// waits for the starting room again. Its checks end just the helper itself, so callers that go on
// afterwards wrap it in ASSERT_NO_FATAL_FAILURE.
class WaysOutTest : public RealMenuRoom, public testing::WithParamInterface<Scenes> {
protected:
    WaysOutTest() {
        using enum UnicornTypes;
        int number = 0;
        // The numbers follow the order of this list, which puts TallFiery, number 2, on the third
        // seat of the first board.
        for (const UnicornTypes pet : {SmallBlue, TallEmo, TallFiery, TallLocks, PegasieGinger}) {
            Own(pet);
            SavedData::SetInt(std::string(NameOf(pet)) + "Number", number++);
        }
        for (const char* key : {"GamesUnlocked", "BackstageVisited", "DanceFloorUnlocked", "DanceFloorSpawned"})
            SavedData::SetInt(key, 1);
        Scene::Load(GetParam());
        Advance(1);
    }

    static bool ArrivesIn(std::string_view scene) {
        const bool isThere = Within(5, [&] { return Scene::ActiveName() == scene; });
        // The extra second lets the new scene finish fading in. A back key pressed sooner could be
        // ignored, as BackKeyHasNoEffectWhileTheRoomFadesInOrOut shows.
        Advance(1);
        return isThere;
    }
    static void GoThereAndBack(std::string_view scene) {
        ASSERT_TRUE(ArrivesIn(scene)) << Scene::ActiveName();
        // The naming scene is left with its own button, not with the back key.
        scene == "Naming" ? Tap(Scene::FindByName("Back")) : App::PressBack();
        ASSERT_TRUE(ArrivesIn(NameOf(GetParam()))) << Scene::ActiveName();
    }
    static SceneObject* InShop(const std::string& path) { return At("Popups/ShopPopups/Shop/" + path); }
};

// The last argument names the runs after their rooms, so a failure reads ".../Room" or
// ".../ArcadeRoom" instead of a bare index.
INSTANTIATE_TEST_SUITE_P(From, WaysOutTest, testing::Values(Scenes::Room, Scenes::ArcadeRoom),
                         [](const auto& room) { return std::string(NameOf(room.param)); });

TEST_P(WaysOutTest, EveryButtonInTheGamesMenuOpensItsActivity) {
    // The button is the object's name in its tab, and the scene is where it must lead. They can
    // differ: BodyPainting opens BodyPaint. Rows without a fourth value go straight to the
    // activity.
    const struct {
        std::string tab, button, scene;
        bool asksForPet = false;
    } WAYS[] = {
        {"Games", "Jumper", "Jumper"},
        {"Games", "Drawing", "Drawing"},
        {"Games", "Basketball", "Basketball"},
        {"Games", "Dancing", "Dancing"},
        {"Activities", "DanceFloor", "DanceFloor"},
        {"Activities", "DressUp", "DressUp", true},
        {"Activities", "Naming", "Naming", true},
        {"Activities", "HairColoring", "HairColoring", true},
        {"Activities", "BodyPainting", "BodyPaint", true},
    };
    for (const auto& way : WAYS) {
        SCOPED_TRACE(way.button);
        OpenMenu();
        Tap(InMenu(way.tab + "Button"), 0.1);
        Tap(InMenu(way.tab + "Tab/" + way.button));
        if (way.asksForPet) {
            // The third seat holds TallFiery because of the number saved by the constructor.
            Tap(At("PetChoice/Overlay/Boards/Board1/Pet3"), 0.1);
            ASSERT_TRUE(AnimalSelection::TryGetSelectedAnimal());
            EXPECT_EQ(AnimalSelection::TryGetSelectedAnimal()->selectedUnicornType, UnicornTypes::TallFiery);
        }
        // Without this wrapper a failed trip would not stop the loop, and the next rows would tap
        // menus in the wrong scene.
        ASSERT_NO_FATAL_FAILURE(GoThereAndBack(way.scene));
    }
}

TEST_P(WaysOutTest, ShopLinksToTheGameWhereAnItemIsWon) {
    for (const std::string tab : {"Moves", "Formations"}) {
        Tap(At("Interface/Shop"));
        Tap(InShop("Awning/" + tab + "Button"), 0.1);
        Tap(InShop(tab + "Tab/Stage/Battle/Play"));
        ASSERT_NO_FATAL_FAILURE(GoThereAndBack("Dancing")) << tab;
    }
    // This pet is not among the five that the constructor gives to the player.
    ShopPopup::ShowKeys({UnicornTypes::PegasieSwirly});
    Advance(1.5);
    // Tapping the pet in the shop brings up a bubble, and the bubble is the link to the game.
    Tap(ShopPopup::OfScene()->GetZumbleTransform(UnicornTypes::PegasieSwirly), 1.3);
    Tap(Scene::Find<UIHintBubble>()->Object());
    GoThereAndBack("Basketball");
}

TEST_P(WaysOutTest, BackKeyClosesPopupsBeforeItLeavesTheRoom) {
    const auto pressBack = [] {
        App::PressBack();
        Advance(0.6);
    };
    Tap(At("Interface/Shop"));
    pressBack();
    EXPECT_FALSE(PopupsManager::HasActivePopup());

    OpenMenu();
    Tap(InMenu("ActivitiesButton"), 0.1);
    Tap(InMenu("ActivitiesTab/DressUp"));
    // With the choice of pets on top of the menu, one press may close just the upper of the two.
    pressBack();
    EXPECT_FALSE(At("PetChoice/Overlay")->IsShown());
    EXPECT_TRUE(PopupsManager::HasActivePopup()) << "the back key has closed the menu together with the choice of pets";
    pressBack();
    EXPECT_FALSE(PopupsManager::HasActivePopup());
    EXPECT_EQ(Scene::ActiveName(), NameOf(GetParam()));

    pressBack();
    // With nothing left to close, the key leaves the room: Room leads to Intro, and ArcadeRoom
    // leads to Room.
    EXPECT_TRUE(ArrivesIn(GetParam() == Scenes::Room ? "Intro" : "Room"));
}

TEST_P(WaysOutTest, BackKeyHasNoEffectWhileTheRoomFadesInOrOut) {
    BaseRoomController::ChangeScene(Scenes::Drawing);
    // The change to Drawing is still under way here, so the key press must neither cancel it nor
    // redirect it.
    Advance(0.2);
    App::PressBack();
    ASSERT_TRUE(ArrivesIn("Drawing")) << Scene::ActiveName();
    App::PressBack();
    // ArrivesIn would wait one more second, and the fade-in to be tested would be over by then.
    ASSERT_TRUE(Within(3, [] { return Scene::ActiveName() == NameOf(GetParam()); }));
    Advance(0.2);
    App::PressBack();
    // Leaves enough time for a scene change to show itself, in case the key was accepted after
    // all.
    Advance(2);
    EXPECT_EQ(Scene::ActiveName(), NameOf(GetParam()));
}

// Popups grow with the window's width, so in a wide window they could be too high.
TEST_P(WaysOutTest, PopupButtonsStayOnTheScreenWhenTheWindowIsVeryWide) {
    Screen::SetSize(1680, 720);
    Advance(0.1);
    for (const PopupKeyValue& entry : Scene::Find<PopupsManager>()->popups) {
        if (entry.popupType == Popups::TuneHints) continue;  // the game never shows all buttons of this popup
        PopupsManager::ShowPopup(entry.popupType);
        Advance(1);
        for (const PressFeedback* button : Scene::FindAll<PressFeedback>()) {
            // The search covers the whole scene, so buttons outside this popup are skipped.
            // Buttons inside a Clip are skipped as well, because clipped content may reach beyond
            // the visible area.
            if (!button->Object()->IsUnder(entry.popup->Object()) || button->GetInParents<Clip>()) continue;
            const Rect area = button->Get<Rectangle>()->Bounds();
            EXPECT_TRUE(area.y >= 0 && area.y + area.height <= 720) << button->Object()->Path();
        }
    }
}
