/*
 * Draws single letters and checks the coverage of their pixels, from 0 for empty to 255 for full.
 */
#include "engine/draw/text/Font.h"

#include "tests/TestRun.h"

using FontTest = TestRun;

TEST_F(FontTest, ThickOutlineClosesTheHoleInTheLetterO) {
    const auto leastCoverageInTheMiddle = [](float outline) {
        const LetterPicture picture = Font::Find()->Draw(U'o', 192, outline);
        // Looks at the middle half of the middle row, which crosses the hole of the letter.
        const auto row = picture.coverage.begin() + picture.height / 2 * picture.width;
        return int(*std::min_element(row + picture.width / 4, row + picture.width * 3 / 4));
    };
    EXPECT_EQ(leastCoverageInTheMiddle(0.02f), 0) << "a thin outline must leave the inside of the letter open";
    EXPECT_EQ(leastCoverageInTheMiddle(0.16f), 255);
}

TEST_F(FontTest, FallbackFontReplacesMissingLetters) {
    // This letter is in none of the fonts, so its picture is the placeholder box.
    const auto box = Font::Find()->Draw(U'日', 32).coverage;
    for (const char32_t letter : U"ęşЖλ✓") {
        // The loop also visits the terminating zero of the literal.
        if (!letter) continue;
        EXPECT_NE(Font::Find()->Draw(letter, 32).coverage, box) << uint32_t(letter);
        EXPECT_GT(Font::Find()->Width(letter), 0.2f) << uint32_t(letter);
    }
}
