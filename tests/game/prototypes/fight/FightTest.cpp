/*
 * Plays the fight, in which a shot's damage depends on where the indicator of a dial stands. Throw
 * sets the indicator itself and returns with the shot in the air, while Shoot also waits for the
 * hit. The buttons on offer show the state of the game: Continue after a win, and only Restart
 * when the ammunition is used up or the last level is won.
 */
#include "game/prototypes/fight/S_FightController.h"
#include "tests/game/prototypes/PrototypeRun.h"

namespace Fight {

class FightTest : public PrototypeRun {
protected:
    void SetUp() override {
        Open("FightGame");
        game = Scene::Find<S_FightController>();
        Advance(3.3);
    }
    // Shoots while the dial's indicator is at this position between the centre (0) and the end of the dial (1).
    void Throw(float share) {
        Tap("Shoot");
        // Set after the tap, because Tap runs two frames in which the indicator could move on.
        game->Indicator().Object()->SetLocalTurn(share * game->Indicator().amplitude);
        ASSERT_TRUE(Within(2, [] { return Scene::Find<S_Projectile>(); }));
    }
    void Shoot(float share) {
        Throw(share);
        ASSERT_TRUE(Within(3, [] { return !Scene::Find<S_Projectile>(); }));
        Advance(0.3);
    }
    void Press(const char* button) {
        Tap(button);
        Advance(0.3);
    }
    std::string Offered() const {
        std::string names;
        for (const auto& button : {game->shootBtn, game->changeIndicatorBtn, game->restartBtn, game->continueBtn})
            if (button->Object()->LocalScale().x > 0) names += button->Object()->Name() + " ";
        return names;
    }
    float Health() const { return game->enemy->CurrentHealth(); }
    std::string Level() const { return game->levelController->text->Text(); }

    Ref<S_FightController> game;
};

TEST_F(FightTest, ColourOnTheDialDecidesTheDamage) {
    for (const char* dial : {"Dial", "Swing"}) {
        ASSERT_TRUE(Scene::FindByName(dial));
        // The side doesn't matter, only the distance from the centre: up to 0.15 takes all 100,
        // 0.17 to 0.39 takes 50, and 0.42 or more misses.
        for (const auto& [share, health] :
             {std::pair{0.f, 0}, {-0.15f, 0}, {0.17f, 50}, {-0.39f, 50}, {0.42f, 100}, {1, 100}}) {
            Shoot(share);
            EXPECT_EQ(Health(), health) << dial << " at " << share;
            // Either button brings an enemy with full health for the next shot.
            Press(health == 0 ? "Continue" : "Restart");
        }
        Press("Change");
    }
}

TEST_F(FightTest, ThreeMissesLeadBackToTheFirstLevel) {
    Shoot(0);
    EXPECT_EQ(Offered(), "Continue ");
    Press("Continue");
    EXPECT_EQ(Level(), "Level  2");
    for (int shot = 0; shot < 3; shot++) {
        EXPECT_EQ(Offered(), "Shoot Change Restart ");
        Shoot(1);
    }
    EXPECT_EQ(Offered(), "Restart ");
    Press("Restart");
    EXPECT_EQ(Level(), "Level  1");
    EXPECT_FALSE(game->ammoController->IsOutOfAmmo());
}

TEST_F(FightTest, RestartRemovesAFlyingShot) {
    // A hit in the centre would take all health, so the full health below proves that the shot is
    // gone.
    Throw(0);
    Press("Restart");
    Advance(2);
    EXPECT_EQ(Health(), 100);
    EXPECT_EQ(Offered(), "Shoot Change Restart ");
}

TEST_F(FightTest, ThreeWeakHitsWinTheLastLevel) {
    while (!game->levelController->IsLastLevel()) game->levelController->CompleteLevel();
    // A hit at this place takes 35 on the last level: 100, 65, 30, and then 0, not -5.
    for (const float health : {65, 30, 0}) {
        Shoot(0.3f);
        EXPECT_EQ(Health(), health);
    }
    EXPECT_TRUE(game->levelWin->IsPlaying());
    EXPECT_EQ(Offered(), "Restart ");
    // The dial goes away with the final win and must come back with the restart.
    EXPECT_FALSE(Scene::FindByName("Dial"));
    Press("Restart");
    EXPECT_TRUE(Scene::FindByName("Dial"));
}

}  // namespace Fight
