/*
 * Converts known colours to hue, saturation and value and back, where the hue is a fraction of a
 * full turn.
 */
#include "engine/draw/Hsv.h"

#include <gtest/gtest.h>

TEST(HsvTest, ConvertsColoursBothWays) {
    // For {1, 0.5, 0.75} the hue is (0.5 - 0.75) / 0.5 / 6 = -1/12, which has to wrap to 11/12.
    // Grey and black have no hue and must give 0.
    const struct {
        Color color;
        Hsv expected;
    } CASES[] = {
        {{1, 0, 0, 1}, {0, 1, 1}},
        {{0, 0.5f, 0, 1}, {1 / 3.f, 1, 0.5f}},
        {{0, 0, 1, 1}, {2 / 3.f, 1, 1}},
        {{1, 0.5f, 0.75f, 1}, {11 / 12.f, 0.5f, 1}},
        {{0.5f, 0.5f, 0.5f, 1}, {0, 0, 0.5f}},
        {{0, 0, 0, 1}, {0, 0, 0}},
    };
    for (const auto& [color, expected] : CASES) {
        const Hsv hsv = Hsv::Of(color);
        EXPECT_NEAR(hsv.hue, expected.hue, 1e-5);
        EXPECT_NEAR(hsv.saturation, expected.saturation, 1e-5);
        EXPECT_NEAR(hsv.value, expected.value, 1e-5);
        const Color back = hsv.ToColor();
        EXPECT_NEAR(back.r, color.r, 1e-5);
        EXPECT_NEAR(back.g, color.g, 1e-5);
        EXPECT_NEAR(back.b, color.b, 1e-5);
    }
}
