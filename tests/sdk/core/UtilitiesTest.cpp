// Times, numbers, dates and versions in the SDK.
#include <cmath>
#include <limits>

#include "engine/system/Culture.h"
#include "sdk/core/MathUtils.h"
#include "sdk/core/SystemUtils.h"
#include "sdk/core/TimeUtils.h"
#include "tests/sdk/core/save/SavedRuns.h"

namespace {
class UtilitiesTest : public TestRun {};
class TimeUtilsTest : public SavedRuns {};

TEST_F(TimeUtilsTest, FrameTimeIsNeitherZeroNorTooLong) {
    Clock::SetLongestFrame(0.25f);
    // A frame without any time gives the smallest positive float, so the result is not zero.
    Frame::Run(0);
    EXPECT_EQ(TimeUtils::CappedUnscaledDeltaTime(), std::numeric_limits<float>::denorm_min());
    Clock::SetTimeScale(0);
    // Three limits meet in this frame of 10 seconds: the capped time is 0.25, the longest frame of
    // the clock. The unscaled time stops at 5 until its own cap is set to 2. Play time grows by
    // the capped 0.25. A time scale of 0 stops none of them.
    Frame::Run(10);
    EXPECT_EQ(TimeUtils::CappedUnscaledDeltaTime(), 0.25f);
    EXPECT_EQ(TimeUtils::UnscaledDeltaTime(), 5);
    TimeUtils::SetUnscaledDeltaTimeCap(2);
    EXPECT_EQ(TimeUtils::UnscaledDeltaTime(), 2);
    EXPECT_NEAR(TimeUtils::SessionPlaytime(), 0.25, 1e-6);
    EXPECT_NEAR(TimeUtils::TotalPlaytime(), 0.25, 1e-6);
}

TEST_F(UtilitiesTest, NumberInTheFormatOfAnyCountryCanBeRead) {
    struct Case {
        const char *culture, *text;
        double value;
    };
    // A single comma or point is the decimal sign in both cultures, so "1,000" is 1 and not a
    // thousand. If both occur, the last one is the decimal sign: "1.234,5" and "1,234.5" are both
    // 1234.5. Text with no such reading, such as "1,2.3,4", gives the default of -1, and so do
    // empty text and trailing words.
    for (const auto& [culture, text, value] : {Case{"de-DE", "3,75", 3.75},
                                               {"en-US", "3,75", 3.75},
                                               {"de-DE", "3.75", 3.75},
                                               {"en-US", " -1.5E3 ", -1500},
                                               {"en-US", "1,000", 1},
                                               {"de-DE", "1.234,5", 1234.5},
                                               {"en-US", "1.234,5", 1234.5},
                                               {"de-DE", "1,234.5", 1234.5},
                                               {"en-US", "", -1},
                                               {"en-US", "12 pets", -1},
                                               {"en-US", "1,2.3,4", -1}}) {
        Culture::SetCurrent(culture);
        EXPECT_EQ(MathUtils::ParseDouble(text, -1), value) << text << " in " << culture;
        EXPECT_EQ(MathUtils::ParseFloat(text, -1), float(value)) << text << " in " << culture;
    }
    // NaN counts as unreadable and gives the default, but a number too large for a float becomes
    // infinity.
    EXPECT_EQ(MathUtils::ParseFloat("NaN", 7), 7);
    EXPECT_TRUE(std::isinf(MathUtils::ParseFloat("1e300")));
}

TEST_F(UtilitiesTest, VersionIsConvertedToANumberAndBack) {
    struct Case {
        const char* version;
        int code;
    };
    // The minor and the patch number are padded to three digits and the parts are joined: 1.2.3
    // becomes 1, 002, 003. A longer part is not cut, so 1.1000.0 becomes 1, 1000, 000, which is
    // 11,000,000. Text that is already a code keeps its whole part. Unreadable parts give 0, and
    // so does 99999.0.0, whose code does not fit into an int.
    for (const auto& [version, code] : {Case{"1.2.3", 1'002'003},
                                        {"2.10.15", 2'010'015},
                                        {"1.1000.0", 11'000'000},
                                        {"1.2", 0},
                                        {"1002003", 1'002'003},
                                        {"1002003.5", 1'002'003},
                                        {"", 0},
                                        {"1.x.3", 0},
                                        {"one.2.3", 0},
                                        {"99999.0.0", 0}})
        EXPECT_EQ(SystemUtils::ConvertVersionStringToCode(version), code) << version;
    // The digits are split into groups of three from the right, and leading zeros are dropped, so
    // 002 becomes 2.
    EXPECT_EQ(SystemUtils::ConvertVersionCodeToString(1'002'003), "1_2_3");
    EXPECT_EQ(SystemUtils::ConvertVersionCodeToString(12'345'678), "12_345_678");
}

TEST_F(UtilitiesTest, DateParserSwapsDayAndMonthToAvoidAFutureDate) {
    // All dates below are judged from noon on 10 June 2024, so the results do not depend on the
    // day of the test.
    Clock::SetNow(*DateTime::Of(2024, 6, 10, 12, 0, 0, DateTime::Zone::Local));
    // Passed as the default and returned for text that gives no acceptable date, so it also serves
    // as the sign of failure.
    const DateTime none;
    struct Case {
        const char *culture, *text, *date;
    };
    // In en-US, 12/05/2024 means 5 December, which lies ahead, so it is read as 12 May. 06/17
    // cannot be swapped, as there is no month 17. It is accepted one second before it is seven
    // days ahead, and refused at exactly seven days. 25.05.2024 has no month 25 and is read with
    // the day first, even in en-US. Swapping 2025-01-01 changes nothing, so it is refused.
    for (const auto& [culture, text, date] : {Case{"en-US", "6/9/2024 8:30:05 AM", "2024-06-09 08:30:05"},
                                              {"de-DE", "09.06.2024 08:30:05", "2024-06-09 08:30:05"},
                                              {"en-US", "12/05/2024 08:30:05", "2024-05-12 08:30:05"},
                                              {"en-US", "06/17/2024 11:59:59", "2024-06-17 11:59:59"},
                                              {"en-US", "06/17/2024 12:00:00", ""},
                                              {"en-US", "12/25/2024", ""},
                                              {"en-US", "25.05.2024", "2024-05-25 00:00:00"},
                                              {"en-US", "2025-01-01", ""},
                                              {"en-US", "yesterday", ""}}) {
        Culture::SetCurrent(culture);
        const DateTime read = SystemUtils::DateTimeParse(text, none);
        EXPECT_EQ(read == none ? "" : read.Format("yyyy-MM-dd HH:mm:ss"), date) << text << " in " << culture;
    }
}

TEST_F(UtilitiesTest, ChangedApplicationIdIsDetected) {
    // The prefix "air." does not belong to the identifier and is removed.
    EXPECT_EQ(SystemUtils::GetBundleID("air.makers.game"), "makers.game");
    EXPECT_TRUE(SystemUtils::IsBundleIdValid());
    Device::This().applicationId = "thieves.game";
    EXPECT_EQ(SystemUtils::GetBundleID(), "thieves.game");
    EXPECT_FALSE(SystemUtils::IsBundleIdValid());
}

TEST_F(UtilitiesTest, DeviceLanguageIsReturnedAsATwoLetterCode) {
    struct Case {
        const char *tag, *code;
    };
    // The region is dropped, and Norwegian nb becomes no. Chinese and Hindi give en instead of a
    // code of their own, while Hebrew and Vietnamese keep theirs.
    for (const auto& [tag, code] : {Case{"pt-BR", "pt"},
                                    {"de", "de"},
                                    {"nb-NO", "no"},
                                    {"he-IL", "he"},
                                    {"zh-CN", "en"},
                                    {"zh-Hant-TW", "en"},
                                    {"hi-IN", "en"},
                                    {"vi-VN", "vi"}}) {
        Culture::SetCurrent(tag);
        EXPECT_EQ(SystemUtils::GetSystemLanguageISOCode(), code) << tag;
    }
}
}  // namespace
