/*
 * Takes rectangles of random size from a square and compares each one with a list of those still
 * in use. A refusal makes a random rectangle leave, so the square stays crowded and later requests
 * depend on space that was given back.
 */
#include "engine/draw/gpu/Shelves.h"

#include <gtest/gtest.h>

#include "engine/system/Random.h"

TEST(ShelvesTest, RectanglesNeverOverlapAndFreedSpaceIsReused) {
    constexpr int SIDE = 256;
    struct Taken {
        glm::ivec2 low, high;
    };
    Shelves shelves(SIDE);
    std::vector<Taken> taken;
    Random chance;
    int refused = 0;
    for (int i = 0; i < 3000; i++) {
        const glm::ivec2 size{chance.Int(1, 90), chance.Int(1, 90)};
        if (const auto low = shelves.Take(size)) {
            const glm::ivec2 high = *low + size;
            ASSERT_TRUE(low->x >= 0 && low->y >= 0 && high.x <= SIDE && high.y <= SIDE);
            for (const Taken& other : taken)
                ASSERT_TRUE(high.x <= other.low.x || other.high.x <= low->x || high.y <= other.low.y ||
                            other.high.y <= low->y);
            taken.push_back({*low, high});
        } else {
            refused++;
            const auto leaving = taken.begin() + chance.Int(0, int(taken.size()));
            shelves.GiveBack(leaving->low);
            taken.erase(leaving);
        }
    }
    EXPECT_GT(refused, 100);

    // With nothing left in use, the free pieces must have joined again, or the whole square could
    // not be taken.
    for (const Taken& one : taken) shelves.GiveBack(one.low);
    EXPECT_EQ(shelves.Take({SIDE, SIDE}), glm::ivec2(0));
}
