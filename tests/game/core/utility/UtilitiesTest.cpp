// Utility functions: random choice, curves, triangles, and flood fill.
#include <gmock/gmock.h>

#include <queue>

#include "game/core/utility/MathHelper.h"
#include "game/core/utility/RandomHelper.h"
#include "game/core/utility/StringExtension.h"
#include "game/core/utility/TextureExtension.h"

using testing::ElementsAre;
using testing::UnorderedElementsAre;

namespace {

// A simple flood fill, pixel by pixel, to compare the results with.
template <class IsOpen>
std::vector<Pixel> Poured(const Texture& texture, int x, int y, Pixel color, IsOpen isOpen) {
    // The fill works on this copy, so the texture keeps its own pixels and the tested fill can
    // start from them afterwards.
    std::vector<Pixel> pixels = texture.GetPixels();
    std::vector<bool> seen(pixels.size());
    std::queue<std::pair<int, int>> waiting({{x, y}});
    while (!waiting.empty()) {
        const auto [i, j] = waiting.front();
        waiting.pop();
        // Neighbours are queued without a check, so positions outside the texture end here. This
        // has to come before the index is worked out: in a texture of width 10, the position (-1,
        // 2) would otherwise give 19, the last pixel of row 1.
        if (i < 0 || j < 0 || i >= texture.Width() || j >= texture.Height()) continue;
        const size_t place = size_t(j) * texture.Width() + i;
        // The colour alone can't show that a pixel is done. When everything but a line is open, a
        // painted pixel is still open, and without the marks in seen the loop would never end.
        if (seen[place] || !isOpen(pixels[place])) continue;
        seen[place] = true;
        pixels[place] = color;
        for (const auto& [right, up] : {std::pair(1, 0), {-1, 0}, {0, 1}, {0, -1}}) waiting.push({i + right, j + up});
    }
    return pixels;
}

// STAIN is close to PAPER but not equal to it. A fill by area has to stop at it, while a fill up
// to a border has to run across it.
const Pixel LINE{0, 0, 0, 255}, PAPER{255, 255, 255, 255}, STAIN{250, 240, 230, 255}, PAINT{255, 0, 128, 255};

TEST(FloodFillTest, FloodFillColoursTheWholeConnectedArea) {
    Random random(7);
    for (int round = 0; round < 200; round++) {
        Texture texture(random.Int(1, 40), random.Int(1, 40));
        std::vector<Pixel> pixels(size_t(texture.Width()) * texture.Height());
        // About 35% of the pixels become lines, 0.65 * 0.2 = 13% stains, and the remaining 52%
        // paper.
        for (Pixel& pixel : pixels) pixel = random.Chance(0.35f) ? LINE : random.Chance(0.2f) ? STAIN : PAPER;
        // The upper bound must be excluded here, since x and y are used as an index: a texture of
        // width 1 can only give x = 0.
        const int x = random.Int(0, texture.Width()), y = random.Int(0, texture.Height());

        texture.SetPixels(pixels);
        const Pixel old = pixels[size_t(y) * texture.Width() + x];
        const auto area = Poured(texture, x, y, PAINT, [&](Pixel pixel) { return pixel == old; });
        TextureExtension::FloodFillArea(texture, x, y, PAINT.ToColor());
        EXPECT_EQ(texture.GetPixels(), area);

        // The first fill has painted the texture, so the pixels are put back before the second
        // one.
        texture.SetPixels(pixels);
        // A fill that starts on a line colours the area to the left of the line.
        const int from = old == LINE && x > 0 ? x - 1 : x;
        // If the start is a line in column 0, or has another line to its left, the reference fill
        // ends at once and the texture is expected to stay unchanged.
        const auto within = Poured(texture, from, y, PAINT, [&](Pixel pixel) { return pixel != LINE; });
        TextureExtension::FloodFillBorder(texture, x, y, PAINT.ToColor(), LINE.ToColor());
        EXPECT_EQ(texture.GetPixels(), within);
    }
}

TEST(RandomHelperTest, ShufflingKeepsAllElements) {
    const std::vector list{1, 2, 3};
    EXPECT_THAT(RandomHelper::GetReorderedList(list, 4), ElementsAre(1, 2, 3))
        << "a list with fewer elements than requested must be returned unchanged";
    // The elements 1 to 3 serve as indices, so four places are needed and place 0 stays empty.
    std::vector<int> firsts(4);
    for (int i = 0; i < 3000; i++) {
        const auto some = RandomHelper::GetReorderedList(list);
        ASSERT_THAT(some, UnorderedElementsAre(1, 2, 3));
        firsts[some[0]]++;
        ASSERT_EQ(RandomHelper::GetReorderedList(list, 2).size(), 2u);
    }
    // Each number should come first in 3000 / 3 = 1000 shuffles. The standard deviation is about
    // 26, so a fair shuffle practically never misses by 150.
    for (int number : list) EXPECT_NEAR(firsts[number], 1000, 150);
}

TEST(MathHelperTest, BezierParameterIsClampedToTheRangeFromZeroToOne) {
    const Vector2 a(0, 0), b(1, 5), c(4, 1), d(7, 3);
    // 1.5 is cut to 1 and -1 to 0, where the curves meet their last and first points exactly.
    EXPECT_EQ(Bezier::EvaluateQuadratic(a, b, c, 1.5f), c);
    EXPECT_EQ(Bezier::EvaluateCubic(a, b, c, d, -1.f), a);
    const Vector2 middle = Bezier::EvaluateCubic(a, b, c, d, 0.5f);
    // At 0.5 the four points weigh 1/8, 3/8, 3/8 and 1/8, which gives (2.75, 2.625).
    EXPECT_NEAR(glm::distance(middle, (a + 3.f * b + 3.f * c + d) / 8.f), 0, 1e-5);
}

TEST(MathHelperTest, ParabolicPathContinuesStraightDownAfterTheTargetPoint) {
    const Vector3 start(0, 0, 0), end(4, 2, 6);
    // Halfway, the straight line is at (2, 1, 3) and the arch adds its full height of 2.
    EXPECT_EQ(MathHelper::Parabola(start, end, 2, 0.5f), Vector3(2, 3, 3));
    // Past the end the straight part stays at (4, 2, 6), but the arch 4 * 2 * t * (1 - t) goes on:
    // at 1.5 it is -6, so y is 2 - 6 = -4.
    EXPECT_EQ(MathHelper::Parabola(start, end, 2, 1.5f), Vector3(4, -4, 6));
}

TEST(Vector2ExtensionsTest, PointOnTheEdgeOfATriangleIsInside) {
    const Vector2 a(0, 0), b(4, 0), c(0, 4);
    const struct {
        Vector2 point;
        bool inside;
    } CASES[] = {{{1, 1}, true},     {{0, 0}, true},      {{2, 2}, true},
                 {{2.1f, 2}, false}, {{-0.1f, 1}, false}, {{1, 5}, false}};
    // The slanted edge is the line x + y = 4, so (2, 2) lies on it and (2.1, 2) just outside.
    for (const auto& [point, inside] : CASES) {
        EXPECT_EQ(Vector2Extensions::PointInTriangle2D(point, a, b, c), inside) << point.x << " " << point.y;
        // Swapping two corners reverses the direction around the triangle, which must not change
        // the answer.
        EXPECT_EQ(Vector2Extensions::PointInTriangle2D(point, a, c, b), inside) << point.x << " " << point.y;
    }
}

TEST(StringExtensionTest, OnlyTheFirstLetterBecomesLowerCase) {
    EXPECT_EQ(StringExtension::FirstLetterLowercase("HelloYou"), "helloYou");
    // The letter Ä takes two bytes in UTF-8, so changing only the first byte would not be enough.
    EXPECT_EQ(StringExtension::FirstLetterLowercase("ÄB"), "äB");
    EXPECT_EQ(StringExtension::FirstLetterLowercase("7up"), "7up");
}

}  // namespace
