/*
 * Tests how text with tags is turned into placed letters, without a label or any drawing.
 * LayOutText takes the text, a format and an optional maximum width, and returns the letters with
 * their pen positions and colours, the number of lines and the total size. The tests compare these
 * with widths from the same font, so they don't depend on the exact shape of its letters.
 */
#include "engine/draw/text/TextLayout.h"

#include <gmock/gmock.h>

#include <cmath>

namespace {

using testing::FloatNear;

class TextLayoutTest : public testing::Test {
protected:
    std::shared_ptr<const Font> font = Font::Open(SOURCE_FOLDER "/content/fonts/Fredoka.ttf");
    // With size 100, a font width of 0.6 becomes 60, which keeps the expected numbers easy to
    // read.
    TextFormat format{.font = font, .size = 100, .align = TextAlign::Left};

    // The layout holds no entries for spaces, so they are missing here too. Letters outside ASCII
    // become a star.
    std::string Shown(std::string_view text) {
        std::string shown;
        for (const PlacedLetter& letter : LayOutText(text, format).letters)
            shown += letter.letter < 128 ? std::string(1, char(letter.letter)) : "*";
        return shown;
    }
};

TEST_F(TextLayoutTest, TagsAreHiddenAndAllOtherTextIsShown) {
    // Unknown tags and tags with a bad value are hidden as well. A < that begins no tag, or a tag
    // without its >, remains as text, and a broken UTF-8 sequence still yields one letter.
    const std::pair<std::string_view, std::string_view> cases[] = {
        {"<color=#FF0000>red</color> rest", "redrest"},
        {"<mspace=mspace=5em>12:45</mspace>", "12:45"},
        {"<mspace=0.6em>04:09", "04:09"},
        {"<b>x</b><unheard=of>y", "xy"},
        {"<color=nonsense>z", "z"},
        {"a < b", "a<b"},
        {"<", "<"},
        {"I <3 you > all", "I<3you>all"},
        {"<color=#FF0000", "<color=#FF0000"},
        {"Zo\xC3\xAB \xE2\x99\xA5", "Zo**"},
        {"broken \xC3", "broken*"},
        {"", ""},
    };
    for (const auto& [text, shown] : cases) EXPECT_EQ(Shown(text), shown) << text;
    format.tags = false;
    EXPECT_EQ(Shown("<b>x"), "<b>x");
}

TEST_F(TextLayoutTest, MspaceTagGivesAllLettersTheSameWidth) {
    // The doubled "mspace=" is accepted. Widths of 5em and 2.5em both end up as 70, so large
    // values are limited to 0.7em.
    const std::pair<std::string_view, float> cases[] = {
        {"<mspace=0.6em>1i8W", 60}, {"<mspace=mspace=5em>1i8W</mspace>", 70}, {"<mspace=mspace=2.5em>1i8W", 70}};
    for (const auto& [text, distance] : cases) {
        const TextLayout layout = LayOutText(text, format);
        ASSERT_EQ(layout.letters.size(), 4u);
        for (int i = 0; i < 4; i++) {
            // Half of a letter's width at size 100 is its font width times 50. Each letter must
            // stand in the middle of its cell: at 60 per cell, at 30, 90, 150 and 210.
            const float middle = layout.letters[i].pen.x + font->Width(layout.letters[i].letter) * 50;
            EXPECT_NEAR(middle, distance * (float(i) + 0.5f), 0.01) << text << ", letter " << i;
        }
        EXPECT_NEAR(layout.size.x, distance * 4, 0.01);
    }
}

TEST_F(TextLayoutTest, ColorTagsMayBeNested) {
    const auto letters = LayOutText("a<color=#FF0000>b<color=#0000FF80>c</color>d</color>e", format).letters;
    ASSERT_EQ(letters.size(), 5u);
    // No colour means that the letter is outside any colour tag. A closing tag goes back to the
    // colour around it, not to none.
    EXPECT_FALSE(letters[0].color);
    EXPECT_EQ(letters[1].color, Color::FromBytes(255, 0, 0));
    EXPECT_EQ(letters[2].color, Color::FromBytes(0, 0, 255, 128));
    EXPECT_EQ(letters[3].color, Color::FromBytes(255, 0, 0));
    EXPECT_FALSE(letters[4].color);
}

TEST_F(TextLayoutTest, LinesBreakBetweenWords) {
    // The spare 1 keeps rounding from breaking the first line too early, yet leaves no room for a
    // third word.
    const float width = LayOutText("sun drop", format).size.x + 1;
    const TextLayout layout = LayOutText("sun drop moon\nstar", format, width);
    EXPECT_EQ(layout.lines, 3);
    EXPECT_NEAR(layout.size.x, width - 1, 0.01);
    // Spaces aren't counted, so "sun drop" has the indices 0 to 6 and 7 is the m of moon.
    EXPECT_NEAR(layout.letters[7].pen.x, 0, 0.01) << "the word moon does not begin a new line";
    EXPECT_NEAR(layout.letters[0].pen.y - layout.letters[7].pen.y, font->LineHeight() * 100, 0.01);

    // A word that is wider than the line has no space to break at, so it must be split between
    // letters.
    const TextLayout longWord = LayOutText("abcdefghijkl", format, font->Width('m') * 300);
    EXPECT_GT(longWord.lines, 1);
    EXPECT_LE(longWord.size.x, font->Width('m') * 300);
}

TEST_F(TextLayoutTest, EachLineIsCentredOrRightAlignedSeparately) {
    const float wide = LayOutText("long line", format).size.x, narrow = LayOutText("x", format).size.x;
    for (const auto& [align, part] : {std::pair{TextAlign::Center, 0.5f}, std::pair{TextAlign::Right, 1.f}}) {
        format.align = align;
        const auto letters = LayOutText("long line\nx", format).letters;
        // The text is aligned around x = 0, so a centred line starts at minus half its own width
        // and a right-aligned one at minus its full width.
        EXPECT_THAT(letters.front().pen.x, FloatNear(-wide * part, 0.01));
        EXPECT_THAT(letters.back().pen.x, FloatNear(-narrow * part, 0.01));
    }
}

TEST_F(TextLayoutTest, OutlineMakesALetterLarger) {
    const LetterPicture plain = font->Draw('8', 64), outlined = font->Draw('8', 64, 0.125f);
    EXPECT_GT(plain.height, 30);
    // The outline adds 0.125 * 64 = 8 pixels on each side, so 16 to the width and 8 to the
    // corner's height.
    EXPECT_NEAR(outlined.width, plain.width + 16, 2);
    EXPECT_NEAR(outlined.corner.y, plain.corner.y + 8, 1.1);
    EXPECT_EQ(font->Draw(' ', 64).width, 0);
    // A file that is not a font gives null instead of an error.
    EXPECT_EQ(Font::Open(SOURCE_FOLDER "/CMakeLists.txt"), nullptr);
}

}  // namespace
