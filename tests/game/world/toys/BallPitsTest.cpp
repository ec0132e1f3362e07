// How pets and balls move in the two ball pits.
#include "game/world/toys/ToyBallPit.h"
#include "game/world/toys/ToyBallPitSlide.h"
#include "tests/game/world/toys/ToyRoom.h"

// Runs the same tests on both ball pits through their common base `BallPool`. The constructor
// enters the room with the pit named by the parameter, and the helpers judge all balls at once:
// whether they rest, and how far they have spread.
class BallPitsTest : public ToyRoom, public testing::WithParamInterface<const char*> {
protected:
    BallPitsTest() {
        EnterToPlay(GetParam());
        pool = Scene::Find<BallPool>();
    }
    // A ball is at rest when it neither moves nor takes part in collisions.
    bool AreAsleep() const {
        return std::ranges::none_of(pool->Balls(),
                                    [](const auto& ball) { return ball->rb->IsMoved() || ball->rb->collides; });
    }
    // The largest distance of a ball from the pit's centre, sideways and upwards.
    Vector2 FarthestBall() const {
        // The maximum is taken for each axis, so the two values may come from different balls:
        // offsets (-1.5, 0.2) and (0.3, -0.4) give (1.5, 0.4). Depth is ignored.
        Vector2 farthest(0);
        for (const auto& ball : pool->Balls())
            farthest = glm::max(farthest, glm::abs(Vector2(ball->Object()->Position() - pool->Object()->Position())));
        return farthest;
    }

    BallPool* pool;
};

TEST_P(BallPitsTest, BallsStayInTheBallPitWhileAPetPlaysThere) {
    ASSERT_TRUE(Within(6, [&] { return AreAsleep(); }));
    // Measured once, after the balls have settled. Every ride is compared with this first heap, so
    // slow growth from ride to ride would show up as well.
    const Vector2 heap = FarthestBall();
    for (int ride = 0; ride < 4; ride++) {
        ASSERT_TRUE(Seat(*pet, *pool));
        EXPECT_TRUE(Within(4, [&] { return FarthestBall().y > heap.y + 0.4f; }));
        ASSERT_TRUE(Within(10, [&] { return pool->State() == ToyState::Empty; }));
        ASSERT_TRUE(Within(10, [&] { return AreAsleep(); }));
        EXPECT_LT(FarthestBall().x, 2);
        EXPECT_LT(FarthestBall().y, heap.y + 0.8f);
    }
}

TEST_P(BallPitsTest, BallOutsideThePitIsPutBack) {
    // One ball lies far outside now, and the farthest ball can be within 2 again only when this
    // one is back.
    pool->Balls()[0]->Object()->SetX(pool->Object()->Position().x + 8);
    Advance(0.1);
    EXPECT_TRUE(Within(3.3, [&] { return FarthestBall().x < 2; }));
}

TEST_P(BallPitsTest, TouchesMakeThePetInTheBallPitJump) {
    ASSERT_TRUE(Seat(*pet, *pool));
    // Stored during the ride, because it is compared only after the pet has left.
    const Vector3 cameFrom = pool->beginPos;
    Advance(1.5);
    float ground = 100;
    // The comma makes the condition false every time, so this runs for the full second and records
    // the pet's lowest height.
    Within(1, [&] { return ground = std::min(ground, pet->Position().y), false; });
    for (int touch = 0; touch < 4; touch++) {
        // Touches 0 and 2 hit the pit, 1 and 3 hit the pet. Both must work.
        Tap(touch % 2 ? Middle(*pet) : pool->Object()->Position() + Vector3(0, 0.1f, 0));
        EXPECT_TRUE(Within(2, [&] { return pet->Position().y > ground + 1.1f; }));
        Advance(2);
        ASSERT_EQ(pool->State(), ToyState::Equipped);
    }
    // Without further touches the ride ends by itself, and it must do so while the pet is on the
    // ground, not in the middle of a jump.
    ASSERT_TRUE(Within(4, [&] { return pool->State() == ToyState::Removing; }));
    EXPECT_NEAR(pet->Position().y, ground, 0.01);
    ASSERT_TRUE(Within(3, [&] { return pool->State() == ToyState::Empty; }));
    // Null for the pit with the slide, whose pet returns to where it came from. The other pit has
    // its own landing place, and its effects must be off afterwards.
    const auto* pit = dynamic_cast<ToyBallPit*>(pool);
    EXPECT_LT(glm::distance(pet->Position(), pit ? pit->jumpTargetPos->Position() : cameFrom), 0.2);
    EXPECT_FALSE(pit && (pit->tubulence->isActive || pit->ballCover->IsShown()));
}

INSTANTIATE_TEST_SUITE_P(Pools, BallPitsTest, testing::Values("BallPit", "BallPitSlide"),
                         [](const auto& pool) { return std::string(pool.param); });

using BallPitSlideTest = ToyRoom;

TEST_F(BallPitSlideTest, BallsFillTheMiddleOfThePoolAfterEachRide) {
    static constexpr float RIM = -0.25f;  // hides the balls that lie lower
    EnterToPlay("BallPitSlide");
    auto* pool = Scene::Find<ToyBallPitSlide>();
    for (int ride = 0; ride < 6; ride++) {
        ASSERT_TRUE(Seat(*pet, *pool));
        ASSERT_TRUE(Within(12, [&] { return pool->State() == ToyState::Empty; }));
        Advance(3);
        // Each strip reaches 0.3 to both sides, so the five overlap and cover -0.9 to 0.9 without
        // gaps.
        for (const float x : {-0.6f, -0.3f, 0.f, 0.3f, 0.6f}) {
            // A strip without balls keeps this value and fails the check.
            float top = -9;
            for (const auto& ball : pool->Balls()) {
                const Vector3 place = ball->Object()->Position() - pool->Object()->Position();
                if (std::abs(place.x - x) <= 0.3f) top = std::max(top, place.y);
            }
            EXPECT_GT(top, RIM) << "ride " << ride << ", " << x << " from the middle";
        }
    }
}
