// Reading and writing numbers and dates in the formats of different countries.
#include "engine/system/Culture.h"

#include <gtest/gtest.h>

#include "engine/system/PerRun.h"
#include "engine/system/Text.h"

namespace {
// The current culture and the time zone are shared by the whole program, so they are reset after
// each test.
struct CultureTest : testing::Test {
    ~CultureTest() override { PerRunBase::ResetAll(); }
};

TEST_F(CultureTest, NumbersAndDatesAreWrittenInThePlayersFormat) {
    struct {
        // Both dates of a case are different spellings of the same moment, 5 March 2024 at
        // 13:07:09.
        const char *tag, *number, *minus, *dates[2];
    } const cases[] = {
        {"en-US", "1234.5", "-0.25", {"3/5/2024 1:07:09 PM", "3/5/24, 1:07:09 PM"}},
        {"de-DE", "1234,5", "-0,25", {"05.03.2024 13:07:09", "5.3.24, 13:07:09"}},
        {"hu-HU", "1234,5", "-0,25", {"2024. 03. 05. 13:07:09", "2024. 3. 5. 13:07:09"}},
        {"ko-KR", "1234.5", "-0.25", {"2024-03-05 오후 1:07:09", "24. 3. 5. 오후 1:07:09"}},
        {"el-GR", "1234,5", "-0,25", {"5/3/2024 1:07:09 μ.μ.", "5/3/24, 1:07:09 μ.μ."}},
        {"fi-FI", "1234,5", "-0,25", {"5.3.2024 13.07.09", "5.3.24 13.07.09"}},
    };
    for (const auto& [tag, number, minus, dates] : cases) {
        Culture::SetCurrent(tag);
        // Fetched again after every change, so that the checks use the culture that was just set.
        const Culture& culture = Culture::Current();
        EXPECT_EQ(culture.Tag(), tag);
        // Numbers are written without separators between the thousands, though reading accepts
        // them.
        EXPECT_EQ(culture.Write(1234.5), number);
        // The second argument is a fixed number of decimals.
        EXPECT_EQ(culture.Write(-0.25, 2), minus);
        EXPECT_EQ(culture.ReadNumber(number), 1234.5) << tag;
        for (const char* date : dates) EXPECT_EQ(culture.ReadDate(date), DateTime::Of(2024, 3, 5, 13, 7, 9)) << date;
    }
}

TEST_F(CultureTest, TextThatIsNoNumberIsRefused) {
    // The second culture in the list must be one with a decimal comma, so this test depends on the
    // order of the list.
    const Culture &point = Culture::Invariant(), &comma = Culture::All()[1];
    EXPECT_EQ(point.ReadNumber(" 1,234.5 "), 1234.5);
    EXPECT_EQ(comma.ReadNumber("1.234,5"), 1234.5);
    EXPECT_EQ(point.ReadNumber("+2.5E-3"), 0.0025);
    // This is the typographic minus sign, not the hyphen of the keyboard.
    EXPECT_EQ(point.ReadNumber("−7"), -7);
    // "1.234,5" is refused here because a thousands separator cannot follow the decimal point.
    for (const char* text : {"", " ", "1.234,5", "1.2.3", "12 coins", "+-1", "0x10", ","})
        EXPECT_FALSE(point.ReadNumber(text)) << text;
    EXPECT_EQ(point.ReadInt("−12"), -12);
    // A whole number with decimals is refused as well, and so is one that does not fit into 32
    // bits.
    for (const char* text : {"", "1.0", "99999999999", "1 2"}) EXPECT_FALSE(point.ReadInt(text)) << text;
}

TEST_F(CultureTest, DateInTheFormatOfAnyCountryCanBeRead) {
    // The first culture that can read the text wins. A date such as 3/4/2024 fits several formats,
    // so its meaning depends on the order of the list.
    const auto read = [](std::string_view text) -> std::optional<DateTime> {
        for (const Culture& culture : Culture::All())
            if (const auto date = culture.ReadDate(text)) return date;
        return {};
    };
    // 18 cannot be a month, so a format with the day first refuses this text and the search goes
    // on.
    EXPECT_EQ(read("12/18/2026 02:16:37"), DateTime::Of(2026, 12, 18, 2, 16, 37));
    EXPECT_EQ(read("18.12.2026 2:16:37"), DateTime::Of(2026, 12, 18, 2, 16, 37));
    EXPECT_EQ(read("29/02/2024"), DateTime::Of(2024, 2, 29));
    EXPECT_EQ(read("02:16:37 2026-12-18"), DateTime::Of(2026, 12, 18, 2, 16, 37));
    // Among these are a day that 2023 does not have, a date without a year, an hour past 23, extra
    // text at the end, and 13 o'clock combined with PM.
    for (const char* text :
         {"", "soon", "29/02/2023", "1/2", "18/12/2026 25:00", "12/18/2026 02:16:37 tomorrow", "13:00 PM 1/2/2024"})
        EXPECT_FALSE(read(text)) << text;
    DateTime::SetTimeZone("Europe/Berlin");
    // A text with an offset is converted to local time. In December, Berlin is one hour ahead of
    // UTC, so 02:16 becomes 03:16.
    EXPECT_EQ(read("2026-12-18T02:16:37.25Z")->Format("HH:mm:ss.ff"), "03:16:37.25");
    // 02:16 at five hours behind UTC is 07:16 UTC, which is 08:16 in Berlin.
    EXPECT_EQ(read("2026-12-18 02:16:37-05:00")->Hour(), 8);
}

TEST_F(CultureTest, NumberIsWrittenWithAsFewDigitsAsNeeded) {
    const Culture& culture = Culture::Invariant();
    // Very large and very small numbers switch to an exponent of at least two digits, and negative
    // zero loses its sign.
    for (const auto& [number, text] : std::initializer_list<std::pair<double, const char*>>{{0, "0"},
                                                                                            {-0.0, "0"},
                                                                                            {0.1, "0.1"},
                                                                                            {10.583704, "10.583704"},
                                                                                            {1709634030, "1709634030"},
                                                                                            {1e15, "1E+15"},
                                                                                            {1e-6, "1E-06"}})
        EXPECT_EQ(culture.Write(number), text);
    // A number that is rounded to zero must not keep its minus sign.
    EXPECT_EQ(culture.Write(-0.001, 2), "0.00");
    EXPECT_EQ(culture.WritePercent(0.5, 2), "50.00 %");
}

TEST_F(CultureTest, NamesAreSortedByTheRulesOfTheLanguage) {
    Culture::SetCurrent("de-DE");
    // German sorts Ä with A, while Swedish puts it after Z. Comparing bytes would give the Swedish
    // order in both cases.
    EXPECT_LT(Culture::Current().Compare("Ärger", "Zebra"), 0);
    Culture::SetCurrent("sv-SE");
    EXPECT_GT(Culture::Current().Compare("Ärger", "Zebra"), 0);
}

TEST(TextTest, TextIsCutOnlyBetweenCharacters) {
    const std::string text = "Zoë🦄!";
    EXPECT_EQ(Text::Length(text), 5u);
    // The unicorn takes two units in UTF-16 but counts as one character.
    EXPECT_EQ(Text::Length16(text), 6u);
    EXPECT_EQ(Text::Cut(text, 4), "Zoë🦄");
    // A limit beyond the end returns the whole text.
    EXPECT_EQ(Text::Cut(text, 9), text);
    EXPECT_EQ(Text::Upper("zoë i"), "ZOË I");
    EXPECT_EQ(Text::Trim(" \n a b\t"), "a b");
    // The replacement contains the searched text itself, so the search must go on behind it.
    EXPECT_EQ(Text::Replace("a\"b\"", "\"", "\\\""), "a\\\"b\\\"");
}
}  // namespace
