/*
 * Plays the bouncing ball game in three ways: by ending rounds directly, by holding one finger
 * still, and by steering the pet under the balls. The result of a round decides the number of
 * lanes in the next one, so a test that needs five lanes first wins a round and then calls
 * PlayAgain.
 */
#include "engine/draw/Camera.h"
#include "game/prototypes/bouncy/BouncyBoardController.h"
#include "tests/game/prototypes/PrototypeRun.h"

namespace Zumbles_temp {

class BouncyTest : public PrototypeRun {
protected:
    void SetUp() override { Open("MG_BOUNCYBALLZ"); }
    static BouncyBoardController& Board() { return *BouncyBoardController::Instance(); }
    // Fences stand only between lanes, so two fences mean three lanes.
    static int Lanes() {
        return 1 +
               int(std::ranges::count(RailsController::Instance()->Object()->Children(), "Fence", &SceneObject::Name));
    }
    static float PetX() { return Board().animal->Object()->Position().x; }
    static void PlayAgain() {
        Advance(0.4);
        Tap("Again");
        Advance(0.6);
    }
};

TEST_F(BouncyTest, WinAddsTwoLanesAndALossRemovesThem) {
    EXPECT_EQ(Lanes(), 3);
    // The second loss in a row shows that the number doesn't fall below three.
    for (const auto& [wins, lanes] : {std::pair{true, 5}, {false, 3}, {false, 3}, {true, 5}}) {
        wins ? Board().EndGameWin() : Board().EndGameLost();
        PlayAgain();
        EXPECT_EQ(Lanes(), lanes);
    }
    // An even number is refused with a logged error. The five lanes from the last win stay, and
    // the result is their width, 2.2.
    EXPECT_FLOAT_EQ(RailsController::Instance()->InitializeRails(4), 11 / 5.f);
    EXPECT_EQ(Count("Tried to create even number of rails"), 1);
}

TEST_F(BouncyTest, PetLosesAllLivesIfItStaysInTheOuterLane) {
    Board().EndGameWin();
    PlayAgain();
    Touches::Press(0, Camera::Main()->ToScreen({6, 0, 0}));
    Advance(2);
    // The finger is at 6, but the pet stops in the middle of the outer lane, two lanes of 2.2 from
    // the centre.
    EXPECT_FLOAT_EQ(PetX(), 4.4f);
    EXPECT_FALSE(Board().animal->IsMoving());
    ASSERT_TRUE(Within(30, [] { return !BouncyBoardController::GameInProgress(); }));
    EXPECT_TRUE(Scene::FindByName("Lost"));
    EXPECT_EQ(LivesController::Instance()->Count(), 0);
    Advance(5);
    EXPECT_FALSE(Scene::Find<BouncyBall>());
}

TEST_F(BouncyTest, MovingThePetUnderEveryBallWinsTheGame) {
    const auto follow = [] {
        const BouncyBall* ball = Scene::Find<BouncyBall>();
        // Without a ball, the pet's own position gives a distance of 0 and so no tap.
        const float x = ball ? ball->Object()->Position().x : PetX();
        if (std::abs(x - PetX()) > 1.9f) Tap(Camera::Main()->ToScreen({x, 0, 0}));
        return !BouncyBoardController::GameInProgress();
    };
    // Within checks its condition before each frame, so the condition can also play the game.
    ASSERT_TRUE(Within(55, follow));
    EXPECT_TRUE(Scene::FindByName("Won"));
    EXPECT_EQ(BouncyScore::Instance()->current->Text(), "15");
    EXPECT_EQ(BouncyScore::Instance()->target->Text(), "/ 15");
}

}  // namespace Zumbles_temp
