// Dates as they are written to saved games, time zones and daylight saving time.
#include "engine/system/DateTime.h"

#include <gtest/gtest.h>

#include "engine/system/Clock.h"
#include "engine/system/PerRun.h"

namespace {
class DateTimeTest : public testing::Test {
protected:
    // The expected texts contain Berlin's offsets, so they must not depend on the time zone of the
    // computer.
    DateTimeTest() { DateTime::SetTimeZone("Europe/Berlin"); }
    ~DateTimeTest() override { PerRunBase::ResetAll(); }
};

// Gives a moment in 2024. The date must exist, because the result is taken without a check.
DateTime Utc(int month, int day, int hour, int minute = 0) {
    return *DateTime::Of(2024, month, day, hour, minute, 0, DateTime::Zone::Utc);
}

TEST_F(DateTimeTest, DateThatIsWrittenAndReadBackIsExactlyEqual) {
    // Each date belongs to the text at the same position below. A tick is a ten-millionth of a
    // second, so 1,234,567 ticks appear as .1234567. The last two dates both show 02:30, and only
    // the offset tells them apart.
    const DateTime dates[] = {
        {},
        DateTime::Last(),
        *DateTime::Of(2024, 2, 29, 23, 59, 59),
        DateTime::FromTicks(Utc(3, 5, 9).Ticks() + 1'234'567, DateTime::Zone::Utc).ToLocal(),
        Utc(10, 27, 0, 30).ToLocal(),  // the hour that occurs twice at the end of daylight saving time
        Utc(10, 27, 1, 30).ToLocal(),
    };
    const char* texts[] = {
        "0001-01-01T00:00:00.0000000",       "9999-12-31T23:59:59.9999999",       "2024-02-29T23:59:59.0000000",
        "2024-03-05T10:00:00.1234567+01:00", "2024-10-27T02:30:00.0000000+02:00", "2024-10-27T02:30:00.0000000+01:00",
    };
    for (size_t i = 0; i < std::size(dates); i++) {
        EXPECT_EQ(dates[i].RoundTrip(), texts[i]);
        const auto back = DateTime::FromRoundTrip(texts[i]);
        ASSERT_TRUE(back) << texts[i];
        EXPECT_EQ(*back, dates[i]);
        // Writing the date again also shows whether its offset was kept.
        EXPECT_EQ(back->RoundTrip(), texts[i]);
    }
}

TEST_F(DateTimeTest, MalformedDateIsRefused) {
    // The format is strict: seven decimals, a "T" between date and time, two digits for the hours
    // of an offset, and nothing after it.
    for (const char* text :
         {"", " ", "2023-02-29T10:00:00.0000000", "2024-03-05T10:20:30", "2024-03-05T24:00:00.0000000",
          "2024-03-05T10:20:30.1234567+01:00x", "2024-03-05T10:20:30.1234567+1:00", "2024-03-05 10:20:30.1234567",
          "0000-01-01T00:00:00.0000000"})
        EXPECT_FALSE(DateTime::FromRoundTrip(text)) << text;
    for (const char* text : {"", "3/5/2024 10:20:30", "13/05/2024 10:20:30", "03/05/2024 10:20:30 ", "03/05/2024"})
        EXPECT_FALSE(DateTime::FromGeneral(text)) << text;
    EXPECT_EQ(DateTime::FromGeneral("12/18/2026 02:16:37"), DateTime::Of(2026, 12, 18, 2, 16, 37));
    // The "Z" means UTC, and the hour is given in local time, which is one hour ahead in March.
    EXPECT_EQ(DateTime::FromRoundTrip("2024-03-05T10:20:30.0000000Z")->Hour(), 11);
    // 257 would turn into a valid 1 if it were cut to one byte before the check.
    EXPECT_FALSE(DateTime::Of(2024, 257, 1) || DateTime::Of(2024, 1, 257) || DateTime::Of(2023, 2, 29));
}

TEST_F(DateTimeTest, DifferenceIgnoresChangesOfDaylightSavingTime) {
    // In Berlin, the clocks go from 02:00 to 03:00 on 31 March 2024, and from 03:00 back to 02:00 on 27 October.
    const DateTime spring = Utc(3, 31, 0, 30).ToLocal(), autumn = Utc(10, 27, 0, 30).ToLocal();
    // 00:30 UTC is 01:30 in Berlin. One hour later, the clocks have already gone forward, so they
    // show 03:30.
    EXPECT_EQ((spring + 3600).General(), "03/31/2024 03:30:00");
    EXPECT_EQ((autumn + 3600).General(), "10/27/2024 02:30:00");
    // Both moments show 02:30 on the clock, but they are still an hour apart.
    EXPECT_EQ((autumn + 3600) - autumn, 3600);
    EXPECT_EQ((spring + 3600).Date(), spring.Date());
    // 02:30 doesn't exist on 31 March 2024. It is read with the offset of winter time, so it means 03:30 in summer
    // time.
    const auto skipped = DateTime::Of(2024, 3, 31, 2, 30, 0, DateTime::Zone::Local);
    // With the winter offset, 02:30 is 01:30 UTC, one hour after the spring date.
    EXPECT_EQ(*skipped - spring, 3600);
}

TEST_F(DateTimeTest, ChangeOfTimeZoneDoesNotAffectTimers) {
    Clock::SetNow(Utc(6, 10, 12));
    const DateTime hatches = Clock::Now() + 90;
    DateTime::SetTimeZone("America/New_York");
    // The current date moves by the full 60 seconds, although game time is limited to a fifth of a
    // second per frame.
    Clock::BeginFrame(60);
    // 12:01 UTC is 08:01 in New York in summer.
    EXPECT_EQ(Clock::Now().General(), "06/10/2024 08:01:00");
    // The target was set in Berlin time, but the difference counts real seconds: 90 minus 60.
    EXPECT_EQ(hatches - Clock::Now(), 30);
}

TEST_F(DateTimeTest, DateArithmeticStopsAtTheEarliestAndLatestPossibleDate) {
    EXPECT_EQ(DateTime() - 1, DateTime());
    // The sum is far outside the range of ticks, so it must be limited instead of overflowing.
    EXPECT_EQ(DateTime::Last() + 1e300, DateTime::Last());
    EXPECT_EQ(DateTime().ToLocal().Year(), 1);
    EXPECT_EQ(DateTime::FromUnix(1'709'634'030.25).Format("yyyy-MM-dd HH:mm:ss.fff"), "2024-03-05 10:20:30.250");
    EXPECT_EQ(DateTime::Of(2026, 10, 9)->Format("MMMM dd, yyyy"), "October 09, 2026");
}
}  // namespace
