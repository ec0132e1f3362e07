// What the player sees and hears when entering and leaving the main room.
#include "engine/app/App.h"
#include "engine/scene/Template.h"
#include "game/core/save/SavedPictures.h"
#include "game/core/save/TempDataManager.h"
#include "game/core/sound/MusicController.h"
#include "game/pets/AnimalSelection.h"
#include "game/world/Giftbox.h"
#include "game/world/World.h"
#include "game/world/scenery/Paintings.h"
#include "tests/game/FurnishedRoom.h"

class MainRoomTest : public FurnishedRoom {
protected:
    // Enters the room after an hour, when a coin box is due.
    void ComeBackForCoins() {
        Own(UnicornTypes::SmallBlue);
        Enter();
        // 4000 s is a little more than an hour.
        ComeBackAfter(4000);
        Screen::SetSize(1024, 768);
    }
    static float CameraX() { return Camera::Main()->Object()->Position().x; }
};

TEST_F(MainRoomTest, CameraShowsTheNewCoinBox) {
    ComeBackForCoins();
    Enter();
    EXPECT_NEAR(CameraX(), Scene::Find<Giftbox>()->Object()->Position().x, 0.01f);

    // The second half starts with a box that is already saved. Together with the new one there are
    // two, and the camera must show the one of type ItemLevel.
    BecomeSomebodyElse();
    ComeBackForCoins();
    SavedData::SetJSON("GiftList", R"({"list":[{"x":0,"z":0,"type":1,"giftIndex":1}]})");
    Enter();
    const std::vector<Giftbox*> boxes = Scene::FindAll<Giftbox>();
    ASSERT_EQ(boxes.size(), 2u);
    EXPECT_EQ(boxes[0]->Data().type, GiftboxType::ItemLevel);
    EXPECT_NEAR(CameraX(), boxes[0]->Object()->Position().x, 0.01f);
}

TEST_F(MainRoomTest, RoomOpensWithTheNewPaintingInView) {
    constexpr int FAR_RIGHT = 8;
    ComeBackForCoins();
    // The picture must exist before the room loads, so that there is something to show in the
    // place named by NewPainting.
    SavedPictures::Write(FAR_RIGHT, Texture(16, 12).ToPng());
    TempDataManager::Data().LastRoom = Scenes::Drawing;
    TempDataManager::Data().NewPainting = FAR_RIGHT;
    Enter();
    // A coin box is there too and would otherwise attract the camera, as in the test above. The
    // painting takes precedence.
    EXPECT_TRUE(Scene::Find<Giftbox>());
    const auto* painting = Scene::Find<Painting>();
    ASSERT_TRUE(painting);
    EXPECT_TRUE(World::ObjectIsInCameraView(*painting->Object()));
}

TEST_F(MainRoomTest, FirstTwoPetsStayInTheCamerasView) {
    Own(UnicornTypes::SmallBlue);
    Own(UnicornTypes::SmallRosy);
    Enter();
    Screen::SetSize(1024, 768);
    const auto areInView = [] {
        return std::ranges::all_of(AnimalController::Animals(), [](const BaseAnimalBehaviour* pet) {
            return World::ObjectIsInCameraView(*pet->Object());
        });
    };
    // The camera is moved to both sides of the room. The pets get 40 s to follow it and must then
    // stay in view for 120 checks, half a second apart, which is one minute.
    for (const float x : {-8.f, 6.f}) {
        CameraMovement::SetPosition(x, true);
        ASSERT_TRUE(Within(40, areInView));
        for (int i = 0; i < 120; i++, Advance(0.5))
            ASSERT_TRUE(areInView()) << "a pet has left the camera's view after " << i / 2 << " s";
    }
}

TEST_F(MainRoomTest, CameraReturnsToThePetThatWasStyled) {
    for (const Scenes home : {Scenes::Room, Scenes::ArcadeRoom})
        for (const Scenes scene : {Scenes::DressUp, Scenes::HairColoring, Scenes::BodyPaint, Scenes::Naming}) {
            SCOPED_TRACE(std::string(NameOf(scene)) + " to " + std::string(NameOf(home)));
            BecomeSomebodyElse();
            Own(UnicornTypes::SmallBlue);
            SavedData::SetInt("BackstageVisited", 1);
            // The saved place tells where the camera must go. Only 0.1 s passes before the check,
            // so the pet has no time to walk far from -5.
            SavedData::SetString("SmallBluex", "-5.00");
            AnimalSelection::SetSelectedAnimal({UnicornTypes::SmallBlue, UnicornCategory::Small});
            TempDataManager::Data().LastRoom = scene;
            Scene::Load(home);
            Advance(0.1);
            EXPECT_NEAR(CameraX(), -5, 0.1);
            // The selection is used up on entering, so that a later visit doesn't move the camera
            // to the same pet again.
            EXPECT_FALSE(AnimalSelection::TryGetSelectedAnimal());
        }
}

TEST_F(MainRoomTest, BackKeyEndsTheRoomsMusic) {
    // Makes the music service that Instance() returns below.
    Template::Find("Services/MusicController")->Copy();
    Enter();
    const AudioSource* source = MusicController::Instance()->mainMusic->roomMusic.sources.front();
    // Without this check, the silence at the end would prove nothing, as the music might never
    // have played.
    ASSERT_GT(source->volume, 0.1f);
    App::PressBack();
    Advance(2);
    EXPECT_EQ(Scene::ActiveName(), "Intro");
    EXPECT_EQ(source->volume, 0);
}

TEST_F(MainRoomTest, ShowingTheRoomsButtonsCancelsTheirFadeOut) {
    Enter();
    BaseRoomController::DeactivateUI(true, 1);
    // The fade-out is half done when the buttons are shown again. The second that follows goes
    // past its planned end, when a fade-out that still ran would hide them.
    Advance(0.5);
    BaseRoomController::ActivateUI(0);
    Advance(1);
    EXPECT_TRUE(BaseRoomController::UiManager()->uiCanvasGroup->Object()->IsShown());
}

TEST_F(MainRoomTest, PetOnItsWayToBedIsNotSavedAsAsleep) {
    Own(UnicornTypes::SmallBlue);
    Enter();
    ASSERT_TRUE(Scene::Find<BedBehaviour>()->TakeIn(AnimalController::Animals().front(), false));
    // Replaces the room before another frame runs, so the pet has been accepted by the bed but
    // hasn't reached it.
    Scene::Build(R"({"objects": []})");
    EXPECT_FALSE(PlayerDataManager::IsZumbleAsleep(UnicornTypes::SmallBlue));
}
