// What a child sees and hears on coming into the main room, and on leaving it.
#include "engine/app/App.h"
#include "engine/scene/Template.h"
#include "game/core/sound/MusicController.h"
#include "game/world/Giftbox.h"
#include "game/world/World.h"
#include "tests/game/FurnishedRoom.h"

class MainRoomTest : public FurnishedRoom {};

TEST_F(MainRoomTest, ANewBoxOfCoinsIsInView) {
    Own(UnicornTypes::SmallBlue);
    Enter();
    ComeBackAfter(4000);
    Screen::SetSize(1024, 768);
    Enter();
    EXPECT_NEAR(Camera::Main()->Object()->Position().x, Scene::Find<Giftbox>()->Object()->Position().x, 0.01f);
}

TEST_F(MainRoomTest, ItsMusicEndsWithTheBackKey) {
    Template::Find("Services/MusicController")->Copy();
    Enter();
    const AudioSource* source = MusicController::Instance()->mainMusic->roomMusic.sources.front();
    ASSERT_GT(source->volume, 0.1f);
    App::PressBack();
    Advance(2);
    EXPECT_EQ(Scene::ActiveName(), "Intro");
    EXPECT_EQ(source->volume, 0);
}

TEST_F(MainRoomTest, ButtonsThatAreCalledBackWhileTheyFadeStay) {
    Enter();
    BaseRoomController::DeactivateUI(true, 1);
    Advance(0.5);
    BaseRoomController::ActivateUI(0);
    Advance(1);
    EXPECT_TRUE(BaseRoomController::UiManager()->uiCanvasGroup->Object()->IsShown());
}

TEST_F(MainRoomTest, APetThatHadNotReachedItsPillowIsNotAsleep) {
    Own(UnicornTypes::SmallBlue);
    Enter();
    ASSERT_TRUE(Scene::Find<BedBehaviour>()->TakeIn(AnimalController::Animals().front(), false));
    Scene::Build(R"({"objects": []})");
    EXPECT_FALSE(PlayerDataManager::IsZumbleAsleep(UnicornTypes::SmallBlue));
}
