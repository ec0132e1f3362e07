// Game time and random numbers.
#include "engine/system/Clock.h"

#include <gtest/gtest.h>

#include <set>

#include "engine/system/PerRun.h"
#include "engine/system/Random.h"

namespace {
struct ClockTest : testing::Test {
    ~ClockTest() override { PerRunBase::ResetAll(); }
};

// Uses up the fixed steps that are due in the current frame. During a step, the clock shows the
// step's time and length instead of the frame's.
int Steps() {
    int steps = 0;
    while (Clock::NextFixedStep()) {
        EXPECT_EQ(Clock::DeltaTime(), 0.02f);
        EXPECT_EQ(Clock::Time(), Clock::FixedTime());
        steps++;
    }
    return steps;
}

TEST_F(ClockTest, NumberOfFixedStepsDoesNotDependOnTheFrameRate) {
    for (const int rate : {10, 30, 50, 60, 144}) {
        // The clock keeps its time between frames, so each rate has to start from zero.
        PerRunBase::ResetAll();
        int steps = 0, most = 0;
        for (int frame = 0; frame < 60 * rate; frame++) {
            Clock::BeginFrame(1.f / float(rate));
            const int now = Steps();
            steps += now;
            most = std::max(most, now);
        }
        // 60 seconds in steps of 0.02 make 3000. Rounding of the frame length can move one step
        // across the end.
        EXPECT_NEAR(steps, 3000, 1) << rate;
        // This is 50 steps per second divided by the rate, rounded up: 5 at 10 frames per second,
        // 2 at 30, and 1 from 50 on.
        EXPECT_EQ(most, (50 + rate - 1) / rate) << rate;
        EXPECT_NEAR(Clock::Time(), 60, 1e-4);
    }
}

TEST_F(ClockTest, LongFrameAdvancesTheGameByAtMostAFifthOfASecond) {
    Clock::BeginFrame(10);
    EXPECT_EQ(Clock::UnscaledDeltaTime(), 10);
    EXPECT_EQ(Clock::DeltaTime(), 0.2f);
    // The capped 0.2 seconds hold 10 steps of 0.02. Afterwards, the length of the frame is shown
    // again.
    EXPECT_EQ(Steps(), 10);
    EXPECT_EQ(Clock::DeltaTime(), 0.2f);
    Clock::SetTimeScale(0);
    Clock::BeginFrame(0.1f);
    EXPECT_EQ(Clock::DeltaTime(), 0);
    EXPECT_EQ(Steps(), 0);
    // Real time ignores both the cap and the time scale.
    EXPECT_NEAR(Clock::RealTime(), 10.1, 1e-6);
    EXPECT_NEAR(Clock::Time(), 0.2, 1e-6);
}

TEST(RandomTest, RandomNumbersCoverTheirRangeAndRepeatWithTheSameSeed) {
    Random random(7), again(7);
    std::set<int> drawn;
    for (int i = 0; i < 200; i++) {
        const int number = random.Int(-2, 3);
        EXPECT_EQ(number, again.Int(-2, 3));
        drawn.insert(number);
        EXPECT_LE(glm::length(random.InCircle(2)), 2.0001f);
        // Drawn only to keep both generators in step. The radius does not change how many numbers
        // are used up.
        again.InCircle();
    }
    // The upper limit 3 is never drawn. An empty or reversed range gives its first limit.
    EXPECT_EQ(drawn, (std::set{-2, -1, 0, 1, 2}));
    EXPECT_EQ(random.Int(5, 5), 5);
    EXPECT_EQ(random.Int(5, 1), 5);
    EXPECT_EQ(random.Float(3, 3), 3);
    EXPECT_NO_THROW(random.Int(INT32_MIN, INT32_MAX));
}
}  // namespace
