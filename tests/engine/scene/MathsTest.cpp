/*
 * Checks numeric helpers for smoothing, angles, rounding and curves at the values where such code
 * tends to break, such as zero time, exact halves and the ends of a range.
 */
#include "engine/scene/Maths.h"

#include <gtest/gtest.h>

#include "engine/scene/Curve.h"

TEST(Maths, SmoothDampReachesItsTargetWithoutOvershooting) {
    for (const float rate : {10.f, 60.f, 144.f}) {
        float value = 0, velocity = 0;
        // Four seconds of frames, for example 40 steps at 10 frames per second.
        for (int i = 0; i < rate * 4; i++) {
            const float before = value;
            value = Maths::SmoothDamp(value, 10, velocity, 0.3f, 1 / rate);
            EXPECT_GE(value, before);
            EXPECT_LE(value, 10);
        }
        EXPECT_NEAR(value, 10, 1e-3) << rate;
        EXPECT_EQ(Maths::SmoothDamp(3, 10, velocity, 0.3f, 0), 3) << "the value has changed though no time has passed";
    }
}

TEST(Maths, AnglesTurnInTheShorterDirection) {
    EXPECT_EQ(Maths::AngleBetween(350, 10), 20);
    EXPECT_EQ(Maths::AngleBetween(10, 350), -20);
    EXPECT_EQ(Maths::NormalAngle(-90), 270);
    EXPECT_EQ(Maths::NormalAngle(720), 0);
    // Adding 360 to so small a negative float rounds to 360 itself, which lies outside the range.
    EXPECT_LT(Maths::NormalAngle(-1e-9f), 360);
    EXPECT_FLOAT_EQ(Maths::MoveTowardsAngle(350, 10, 5), 355);
}

TEST(Maths, HalvesAreRoundedToTheEvenNumber) {
    EXPECT_EQ(Maths::RoundHalfToEven(0.5f), 0);
    EXPECT_EQ(Maths::RoundHalfToEven(1.5f), 2);
    EXPECT_EQ(Maths::RoundHalfToEven(-2.5f), -2);
    // 2.5 passes the top at 2 by 0.5 and comes back to 1.5.
    EXPECT_FLOAT_EQ(Maths::PingPong(2.5f, 2), 1.5f);
    EXPECT_EQ(Maths::InverseLerp(2, 2, 5), 0);
}

TEST(Maths, NonRepeatingCurveStaysAtItsLastValueAfterTheEnd) {
    const std::vector<CurveKey> keys = {{0, 0, 1, 1}, {2, 2, 1, 1}};
    const Curve once(keys), forever(keys, true);
    EXPECT_FLOAT_EQ(once.At(1), 1);
    EXPECT_FLOAT_EQ(once.At(-5), 0);
    EXPECT_FLOAT_EQ(once.At(9), 2);
    // The keys span a length of 2, so 1001 falls 1 into a repetition.
    EXPECT_FLOAT_EQ(forever.At(1001), 1);
    EXPECT_EQ(Curve().At(1), 0);
}
