// Facts about this application and its player in the forms that the SDK stores and sends, and dates as any device may
// have written them.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/system/Clock.h"

class SystemUtils {
public:
    // The running application's identifier, or this one, as services know it.
    static std::string GetBundleID();
    static std::string GetBundleID(std::string_view identifier);
    static bool IsBundleIdValid();

    // "1.2.3" is 1002003, and "1_2_3" on the way back. 0 for a text that is no version.
    static int ConvertVersionStringToCode(std::string_view version);
    static std::string ConvertVersionCodeToString(int code);

    // A date in any culture. One that lies more than a week ahead has probably its day and month exchanged.
    static DateTime DateTimeParse(std::string_view text, const DateTime& otherwise = Clock::Now());
    static DateTime GetValidatedDate(const DateTime& date, const DateTime& otherwise);

    // "en" for languages that the SDK doesn't know.
    static std::string GetSystemLanguageISOCode();
    // "de-DE"
    static std::string GetSystemLanguageBCPCode();

    // Empty or 0 where there is none.
    static std::string ConvertDoubleNullableToString(std::optional<double> value);
    static double ConvertDoubleNullableToDouble(std::optional<double> value) { return value.value_or(0); }
    static std::string ConvertIntegerNullableToString(std::optional<int> value);
    static int ConvertIntegerNullableToInteger(std::optional<int> value) { return value.value_or(0); }
};
