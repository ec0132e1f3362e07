// How pets and balls move in the two ball pits.
#include "game/world/toys/ToyBallPit.h"
#include "game/world/toys/ToyBallPitSlide.h"
#include "tests/game/world/toys/ToyRoom.h"

class BallPitsTest : public ToyRoom, public testing::WithParamInterface<const char*> {
protected:
    BallPitsTest() {
        EnterToPlay(GetParam());
        pool = Scene::Find<BallPool>();
    }
    bool AreAsleep() const {
        return std::ranges::none_of(pool->Balls(),
                                    [](const auto& ball) { return ball->rb->IsMoved() || ball->rb->collides; });
    }
    // The largest distance of a ball from the pit's centre, sideways and upwards.
    Vector2 FarthestBall() const {
        Vector2 farthest(0);
        for (const auto& ball : pool->Balls())
            farthest = glm::max(farthest, glm::abs(Vector2(ball->Object()->Position() - pool->Object()->Position())));
        return farthest;
    }

    BallPool* pool;
};

TEST_P(BallPitsTest, BallsStayInTheBallPitWhileAPetPlaysThere) {
    ASSERT_TRUE(Within(6, [&] { return AreAsleep(); }));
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
    pool->Balls()[0]->Object()->SetX(pool->Object()->Position().x + 8);
    Advance(0.1);
    EXPECT_TRUE(Within(3.3, [&] { return FarthestBall().x < 2; }));
}

TEST_P(BallPitsTest, TouchesMakeThePetInTheBallPitJump) {
    ASSERT_TRUE(Seat(*pet, *pool));
    const Vector3 cameFrom = pool->beginPos;
    Advance(1.5);
    float ground = 100;
    Within(1, [&] { return ground = std::min(ground, pet->Position().y), false; });
    for (int touch = 0; touch < 4; touch++) {
        Tap(touch % 2 ? Middle(*pet) : pool->Object()->Position() + Vector3(0, 0.1f, 0));
        EXPECT_TRUE(Within(2, [&] { return pet->Position().y > ground + 1.1f; }));
        Advance(2);
        ASSERT_EQ(pool->State(), ToyState::Equipped);
    }
    ASSERT_TRUE(Within(4, [&] { return pool->State() == ToyState::Removing; }));
    EXPECT_NEAR(pet->Position().y, ground, 0.01);
    ASSERT_TRUE(Within(3, [&] { return pool->State() == ToyState::Empty; }));
    const auto* pit = dynamic_cast<ToyBallPit*>(pool);
    EXPECT_LT(glm::distance(pet->Position(), pit ? pit->jumpTargetPos->Position() : cameFrom), 0.2);
    EXPECT_FALSE(pit && (pit->tubulence->isActive || pit->ballCover->IsShown()));
}

INSTANTIATE_TEST_SUITE_P(Pools, BallPitsTest, testing::Values("BallPit", "BallPitSlide"),
                         [](const auto& pool) { return std::string(pool.param); });

using BallPitSlideTest = ToyRoom;

TEST_F(BallPitSlideTest, BallsHeapedUpAtTheSidesRollToTheMiddle) {
    EnterToPlay("BallPitSlide");
    const auto* pool = Scene::Find<ToyBallPitSlide>();
    const Vector3 middle = pool->Object()->Position();
    // The heap at one side: each ball's distance from the middle, and its height over the lowest row.
    static constexpr float LOWEST_ROW = -0.3f;
    static constexpr Vector2 HEAP[] = {{1.6f, 0},  {1.2f, 0},     {0.8f, 0},    {0.4f, 0},   {1.4f, 0.35f},
                                       {1, 0.35f}, {0.6f, 0.35f}, {1.6f, 0.7f}, {1.2f, 0.7f}};
    ASSERT_LE(pool->Balls().size(), 2 * std::size(HEAP));
    for (size_t i = 0; const auto& ball : pool->Balls()) {
        const Vector2 place = HEAP[i / 2];
        ball->Object()->SetPosition(middle + Vector3(i++ % 2 ? place.x : -place.x, place.y + LOWEST_ROW, 0));
        ball->rb->SetVelocity(Vector3(0));
    }
    Advance(3);
    EXPECT_TRUE(std::ranges::any_of(
        pool->Balls(), [&](const auto& ball) { return std::abs(ball->Object()->Position().x - middle.x) < 0.2f; }));
}
