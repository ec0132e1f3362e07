/*
 * Tests the snow globe and the snowfall that it sets off: tap, burst, snow, evening colours and
 * the return to normal. Tests that need snow call `EnterWinter`, which sets the Christmas theme
 * before the room loads, and then `LetItSnow`, which waits for a ready globe, taps it and returns
 * as the snow begins. From there they move the time with `Advance` and compare fractions, colours
 * and the state of the globe. The start of the snowfall is saved, so the snow can go on in another
 * room or after a break.
 */
#include "engine/scene/Template.h"
#include "game/core/sound/MusicController.h"
#include "game/world/TrashController.h"
#include "game/world/World.h"
#include "game/world/arcade/BackstageRoomController.h"
#include "game/world/toys/ToyBall.h"
#include "tests/game/world/winter/WinterRoom.h"

using SnowfallTest = WinterRoom;

TEST_F(SnowfallTest, WinterObjectsAreLoadedOnlyInTheChristmasTheme) {
    // A snowfall that has just begun is already saved here, so the missing objects and the white
    // pet show that the theme decides, not the saved time.
    SavedData::SetString("SnowStartTime", Clock::Now().RoundTrip());
    EnterToPlay("Swing");
    EXPECT_FALSE(Scene::Find<SnowGlobeEffect>() || Scene::Find<SnowGlobe>() || Scene::Find<ChristmasClothesMachine>());
    EXPECT_EQ(pet->animController->Skeleton()->GetColor(), WHITE);
}

TEST_F(SnowfallTest, SnowGlobeIgnoresTapsWhileItIsGrowing) {
    EnterWinter();
    ASSERT_TRUE(LetItSnow());
    // Ends the snowfall early, so that the globe grows again without a wait for the end of the
    // snow.
    Winter().HideEffect();
    Advance(1);  // after one second, the snow globe is still growing
    TapGlobe();
    EXPECT_FALSE(Globe().IsSequenceActive());

    // Hides and shows the interface, which must not affect the snow globe.
    const auto blink = [] {
        for (int i = 0; i < 2; i++) World::UiManager()->ToggleUI();
    };
    // The taps come about 1, 1.5 and 2.4 seconds after the snow was ended, with the interface
    // toggled before the second and after the third.
    Advance(0.5);
    blink();
    TapGlobe();
    Advance(0.9);
    TapGlobe();
    blink();
    EXPECT_TRUE(Within(1.5, [] { return Winter().IsSnowing(); }));
    EXPECT_EQ(Globe().Object()->LocalScale().x, 0);
}

TEST_F(SnowfallTest, EveningDarkensAllObjects) {
    Own(UnicornTypes::SmallPeach, AnimalLifeTypes::Egg);
    EnterWinter();
    Sprite* butterfly = Scene::FindByName("Butterfly0")->Get<Sprite>();
    Sprite* ball = World::Instance()->ball->sr;
    // The ball gets a colour of its own because white times the evening colour couldn't show
    // whether the evening multiplies a colour or replaces it.
    const Color ownOfButterfly = butterfly->GetColor(), ownOfBall{1, 0.5f, 0.5f, 1}, evening = Winter().objColor;
    ball->SetColor(ownOfBall);
    ASSERT_TRUE(LetItSnow());
    Advance(0.3);
    // The poop and the guest arrive after the evening has begun, so they must take on its colour
    // by themselves.
    TrashController::CreateTrashPoop({3, 0, 0});
    BaseAnimalBehaviour* guest = Spawn(UnicornTypes::TallEmo);
    Advance(0.1);

    const std::vector<IColored*> things{pet->animController->Skeleton(), guest->animController->Skeleton(),
                                        Scene::Find<BaseBabyBehaviour>()->GetInChildren<Figure>(),
                                        Scene::Find<TrashBehaviour>()->GetInChildren<Sprite>(),
                                        Scene::FindByName("Rainbow")->Get<Sprite>()};
    for (size_t i = 0; i < things.size(); i++) EXPECT_EQ(things[i]->GetColor(), evening) << i;
    EXPECT_EQ(ball->GetColor(), ownOfBall * evening);
    EXPECT_LT(butterfly->GetColor().r, 0.8f);

    Winter().HideEffect();
    Advance(1.1);
    for (size_t i = 0; i < things.size(); i++) EXPECT_EQ(things[i]->GetColor(), WHITE) << i;
    EXPECT_EQ(ball->GetColor(), ownOfBall);
    EXPECT_EQ(butterfly->GetColor(), ownOfButterfly);
    EXPECT_FALSE(Winter().snowParticles->IsPlaying());
}

TEST_F(SnowfallTest, HaloOfTheAngelPetStaysBrightInTheEvening) {
    EnterWinter();
    Figure& angel = *Spawn(UnicornTypes::PegasieAngel)->animController->Skeleton();
    // Multiplies the slot's colour by that of the whole figure, since either can carry the
    // evening. The name must exist, or the index would lie past the last slot.
    const auto colorOf = [&](std::string_view name) {
        const auto& slots = angel.Data().slots;
        const auto slot = std::ranges::find_if(slots, [&](const auto& each) { return each.name == name; });
        return angel.Pose().SlotColor(int(slot - slots.begin())) * angel.GetColor();
    };
    ASSERT_TRUE(LetItSnow());
    Advance(0.3);
    EXPECT_EQ(colorOf("ornament"), WHITE);
    EXPECT_EQ(colorOf("head"), Winter().objColor);
}

TEST_F(SnowfallTest, SnowfallContinuesInTheOtherRoom) {
    EnterWinter();
    ASSERT_TRUE(LetItSnow());
    ComeBackAfter(30);
    EnterWinter(Scenes::ArcadeRoom);
    EXPECT_EQ(Winter().Fraction(), 1);
    EXPECT_GT(Winter().snowParticles->Living().size(), 100u);
    EXPECT_FALSE(Scene::Find<ChristmasClothesMachine>());
    // The 30 seconds away and these 88 make at least 118, just short of the two minutes that a
    // snowfall lasts; 2.5 more pass the end.
    Advance(88);
    EXPECT_TRUE(Winter().IsSnowing());
    Advance(2.5);
    EXPECT_EQ(Winter().Fraction(), 0);
    EXPECT_TRUE(Globe().IsReadyToExplode());

    BaseRoomController::ChangeScene(Scenes::Room);
    ASSERT_TRUE(Within(3, [] { return Scene::ActiveName() == "Room" && Scene::Find<SnowGlobeEffect>(); }));
    EXPECT_FALSE(Winter().IsSnowing());
}

TEST_F(SnowfallTest, GameDoesNotResumeASnowfallWithAnOldOrFutureStart) {
    // A start 60 seconds in the future is as invalid as one 121 seconds ago, one second after the
    // snowfall's end.
    for (const double ago : {-60, 121}) {
        ComeBackAfter(1);
        PlayerDataManager::SetSnowStartTime(Clock::Now() - ago);
        EnterWinter();
        EXPECT_TRUE(!Winter().IsSnowing() && Within(1, [] { return Globe().IsReadyToExplode(); })) << ago;
    }
}

TEST_F(SnowfallTest, RestartedSnowfallStillEnds) {
    EnterWinter();
    ASSERT_TRUE(LetItSnow());
    Advance(0.3);
    Winter().HideEffect();
    Advance(0.2);
    // Comes only 0.2 seconds after the hiding, while the checks below allow 0.6 for a full change,
    // so a leftover of the first fade must not disturb the second.
    Winter().ShowEffect();
    Advance(0.6);
    ASSERT_EQ(Winter().Fraction(), 1);
    Winter().HideEffect();
    Advance(0.6);
    EXPECT_EQ(Winter().Fraction(), 0);
}

TEST_F(SnowfallTest, SnowGlobeAppearsInTheArcadeRoomAfterTheTutorial) {
    MainConfig::EVENT_THEME = EventTheme::Christmas;
    Own(UnicornTypes::SmallBlue);
    Scene::Load(Scenes::ArcadeRoom);
    Advance(2);
    EXPECT_EQ(Globe().Object()->LocalScale().x, 0);
    EXPECT_TRUE(Within(40, [] { return Globe().IsReadyToExplode(); }));
    EXPECT_TRUE(BackstageRoomController::IsRoomVisited());
}

TEST_F(SnowfallTest, LanternGlowsWhileItIsPressed) {
    EnterWinter();
    const Lantern& lantern = *Winter().lanterns[1];
    const Vector3 place = lantern.Object()->Position();
    CameraMovement::SetPosition(place.x, true);
    Advance(0.05);
    // Each reading first waits 0.8 seconds, so that the light has reached exactly 0 or 1.
    const auto light = [&] {
        Advance(0.8);
        return lantern.LightFraction();
    };
    Press(place);
    EXPECT_EQ(light(), 1);
    Lift(place);
    EXPECT_EQ(light(), 0);

    // In the snowfall the lantern is lit without a touch, and a tap switches it instead of
    // lighting it for as long as the press lasts.
    ASSERT_TRUE(LetItSnow());
    Advance(0.2);
    EXPECT_EQ(light(), 1);
    Tap(place);
    EXPECT_EQ(light(), 0);
    Tap(place);
    EXPECT_EQ(light(), 1);
    Winter().HideEffect();
    EXPECT_EQ(light(), 0);
}

TEST_F(SnowfallTest, ArcadeRoomPlaysMusicInTheChristmasTheme) {
    // The controller may not exist yet in a test, and its instance is dereferenced below.
    if (!MusicController::Instance()) Template::Find("Services/MusicController")->Copy();
    EnterWinter(Scenes::ArcadeRoom);
    const AudioSource& music = *MusicController::Instance()->arcadeMusic->roomMusic.sources.front();
    EXPECT_TRUE(Within(2, [&] { return music.IsPlaying(); }));
}
