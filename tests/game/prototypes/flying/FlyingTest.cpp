/*
 * Plays the flying game by placing obstacles, coins and power-ups next to the pet, since the
 * game's own obstacles are held back. Meet puts a thing just ahead of the pet and gives it a
 * moment to touch, and Crash does so with an obstacle. After a hit the pet is protected for a
 * while, so tests that need another hit wait for more than 3 seconds. Protection and the time
 * scale are global and outlive the scene, so leaving the game must reset both.
 */
#include "engine/draw/Camera.h"
#include "engine/scene/Template.h"
#include "engine/system/Clock.h"
#include "game/prototypes/flying/FlyingGameManager.h"
#include "game/prototypes/flying/Gadgets.h"
#include "tests/game/prototypes/PrototypeRun.h"

namespace Flying {

class FlyingTest : public PrototypeRun {
protected:
    // Starts the game without obstacles and waits until the pet rests on the floor.
    void SetUp() override {
        Open("FlyingPrototype");
        game = FlyingGameManager::Instance();
        // So long a step that no obstacle appears by itself during a test.
        game->spawningTimeStep = 1000;
        Advance(2);
    }
    Vector3 Pet() const { return game->flyer->Object()->Position(); }
    Ref<SceneObject> Put(const std::string& what, Vector3 fromPet = {}) {
        return Template::Find("Flying/" + what)->CopyAt(Pet() + fromPet);
    }
    Ref<SceneObject> Meet(const std::string& what) {
        const Ref<SceneObject> thing = Put(what, {0.9f, 0.2f, 0});
        Advance(0.1);
        return thing;
    }
    // The obstacle is removed after the touch, so that it can't hit the pet again when the
    // protection ends.
    void Crash() { Meet("Obstacles/Burr")->Destroy(); }
    static bool IsProtected() {
        return Physics::LayersIgnoreEachOther(FlyingGameManager::PLAYER_LAYER, FlyingGameManager::OBSTACLE_LAYER);
    }

    Ref<FlyingGameManager> game;
};

TEST_F(FlyingTest, PetRisesWhileTheScreenIsPressed) {
    const Vector3 start = Pet();
    Touches::Press(0, {600, 300});
    Advance(1);
    EXPECT_NEAR(game->flyer->rb->Velocity().y, game->flyer->maxVelocity, 0.5);
    Advance(3);
    // The ceiling mirrors the floor, but is 0.5 units lower, to leave room for the hearts.
    EXPECT_NEAR(Pet().y, -start.y - 0.5, 0.05);
    Touches::Lift(0, {600, 300});
    Advance(3);
    EXPECT_NEAR(Pet().y, start.y, 0.05);
    Crash();
    EXPECT_NEAR(Pet().x, start.x, 0.001);
}

TEST_F(FlyingTest, ThreeHitsLoseTheGame) {
    Meet("PowerUps/Life");
    // A life beyond the third is not added.
    EXPECT_EQ(game->lives, 3);
    // Touches the pet together with the burr of the next line. Two obstacles at once must cost one
    // life.
    Put("Obstacles/Storm", {1.3f, 0, 0})->DestroyAfter(0.5);
    Crash();
    Advance(2);
    // Two seconds after the hit the pet is still protected, so this crash costs nothing.
    Crash();
    EXPECT_EQ(game->lives, 2);
    Meet("PowerUps/Life");
    EXPECT_TRUE(Scene::FindByName("Heart3"));

    for (int left : {2, 1, 0}) {
        // Just longer than the protection, so each crash counts.
        Advance(3.1);
        Crash();
        EXPECT_EQ(game->lives, left);
    }
    EXPECT_EQ(Clock::TimeScale(), 0);
    Advance(0.3);
    Tap("Again");
    // The old game is destroyed with its scene, which makes the Ref false. Only then is Instance()
    // surely the new game.
    ASSERT_TRUE(Within(1, [&] { return !game; }));
    EXPECT_EQ(FlyingGameManager::Instance()->lives, 3);
    EXPECT_EQ(Clock::TimeScale(), 1);
}

TEST_F(FlyingTest, CameraStopsShakingAfterTheFlyingGameIsWon) {
    const Vector3 atRest = Camera::Main()->Object()->Position();
    game->TriggerShake(0.5f);
    // More than a second has already passed, so the game is won in the next frames, while the
    // camera still shakes.
    game->maxGameTime = 1;
    Advance(0.5);
    EXPECT_TRUE(Scene::FindByName("Won"));
    EXPECT_EQ(Camera::Main()->Object()->Position(), atRest);
}

TEST_F(FlyingTest, ProtectionFromObstaclesEndsWhenThePlayerLeavesTheGame) {
    Crash();
    ASSERT_TRUE(IsProtected());
    game->maxGameTime = 1;
    Advance(0.5);
    App::PressBack();
    ASSERT_TRUE(Reaches(PROTOTYPE_MENU));
    EXPECT_FALSE(IsProtected());
    EXPECT_EQ(Clock::TimeScale(), 1);
}

TEST_F(FlyingTest, StarsDestroyObstacles) {
    Meet("PowerUps/Star");
    Advance(3);
    Meet("PowerUps/Star");
    Meet("PowerUps/Diamond");
    EXPECT_NEAR(game->baseScrollingSpeedMultiplier, 1, 0.001);
    Advance(4);  // the first star's effect has ended
    // The second star was taken about 4 seconds ago and still works. The end of the first must not
    // switch it off.
    for (const char* kind : {"Obstacles/Burr", "Obstacles/Twig"}) EXPECT_FALSE(Meet(kind)) << kind;
    EXPECT_TRUE(Scene::FindByName("Debris"));
    EXPECT_EQ(game->lives, 3);
    Advance(3);
    EXPECT_NEAR(game->baseScrollingSpeedMultiplier, 1, 0.001);
    // Without a star, an obstacle costs a life again.
    Crash();
    EXPECT_EQ(game->lives, 2);
}

TEST_F(FlyingTest, CrownAttractsCoinsAndTheLaserDestroysObstacles) {
    Meet("PowerUps/Crown");
    Put("Coin", {2, 3, 0});
    // Too far away for the crown at first, so it must still be there after a second.
    const auto farCoin = Put("Coin", {8, 3, 0});
    Advance(1);
    EXPECT_EQ(game->CoinAmount(), 1);
    EXPECT_TRUE(farCoin);

    const auto second = Put("Obstacles/Twig", {8, 0, 0}), first = Put("Obstacles/Storm", {4, 0, 0});
    Meet("PowerUps/Laser");
    // The laser reaches the nearer obstacle first and must not destroy both at once.
    ASSERT_TRUE(Within(1, [&] { return !first; }));
    EXPECT_TRUE(second);
    EXPECT_EQ(game->CoinAmount(), 2);
    Advance(10);
    // Both gadgets are temporary and must remove themselves.
    EXPECT_FALSE(Scene::Find<CoinAtractor>() || Scene::Find<DestructionLaser>());
}

}  // namespace Flying
