/*
 * Opens the hill scene before each test and keeps a reference to its player. One test walks the
 * terrain generator alone, the second lets the scene run untouched, and the third moves and pushes
 * the player by hand to force two landings.
 */
#include "game/prototypes/hills/MountainGenerator.h"
#include "game/prototypes/hills/PlayerController.h"
#include "tests/game/prototypes/PrototypeRun.h"

namespace HillRunner {

class HillsTest : public PrototypeRun {
protected:
    void SetUp() override {
        Open("HillRunner");
        runner = Scene::Find<PlayerController>();
    }
    Ref<PlayerController> runner;
};

TEST_F(HillsTest, GroundHasNoGaps) {
    // A copy, so NextChunk advances this line and not the one the open scene uses.
    MountainLine line = MountainGenerator::Instance()->line;
    for (int chunk = 0; chunk < 300; chunk++) {
        // Read before NextChunk, which moves the line on, so each chunk must begin exactly where
        // the one before it stopped.
        const Vector2 end = line.pos;
        const std::vector<Vector2> points = line.NextChunk();
        ASSERT_EQ(points.front(), end);
        ASSERT_TRUE(std::ranges::is_sorted(points, {}, &Vector2::x));
        const auto [lowest, highest] = std::ranges::minmax(points, {}, &Vector2::y);
        ASSERT_GT(lowest.y, 12);
        ASSERT_LT(highest.y, 25);
    }
}

TEST_F(HillsTest, PetRunsAutomaticallyAndStaysInView) {
    int distance = 0;
    for (int second = 0; second < 45; second++) {
        Advance(1);
        const int way = MountainGenerator::Instance()->Distance() - distance;
        distance += way;
        ASSERT_TRUE(way > 0 && way < 25) << "the pet ran " << way << " units in second " << second;
        ASSERT_TRUE(Camera::Main()->Sight().Contains(runner->Object()->Position()));
    }
    EXPECT_GT(distance, 450);
    // The pet has run over 450 units by now, so its x can't simply grow with the distance.
    EXPECT_LT(std::abs(runner->Object()->Position().x), 220);
}

TEST_F(HillsTest, FastLandingOnTheHeadEndsTheRun) {
    // Lowers the pet in steps of 0.1 until the ground is within 2 units, so the height of the fall
    // stays about the same and the speed decides the landing: 17 is survived, 24 ends the run.
    const auto dropAt = [&](float speed) {
        const auto touches = [&](float radius) {
            return !TouchShape::FindInCircle(runner->Object()->Position(), radius, {.layers = LayerBit(1)}).empty();
        };
        runner->Object()->SetY(26);
        while (!touches(2)) runner->Object()->SetY(runner->Object()->Position().y - 0.1f);
        runner->body->SetVelocity({0, -speed, 0});
        Advance(0.2);
    };
    dropAt(17);
    EXPECT_FALSE(runner->IsGameOver());
    dropAt(24);
    ASSERT_TRUE(runner->IsGameOver());
    Tap(Vector2(640, 360));
    // The tap loads the same scene again, which destroys the old player and empties the reference.
    EXPECT_FALSE(runner);
    EXPECT_EQ(Scene::ActiveName(), "HillRunner");
}

}  // namespace HillRunner
