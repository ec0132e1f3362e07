// The application's identifier, version and language in the formats that the SDK stores and sends, and a parser for
// dates in any format.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/system/Clock.h"

class SystemUtils {
public:
    // The bundle ID of the running application, or of `identifier`, without the prefix "air." that some builds have.
    static std::string GetBundleID();
    static std::string GetBundleID(std::string_view identifier);
    static bool IsBundleIdValid();

    // "1.2.3" becomes 1002003, and 1002003 becomes "1_2_3". An invalid version becomes 0.
    static int ConvertVersionStringToCode(std::string_view version);
    static std::string ConvertVersionCodeToString(int code);

    // Parses a date in any culture's format. If the date is more than a week in the future, its day and month were
    // probably swapped, so `GetValidatedDate` swaps them.
    static DateTime DateTimeParse(std::string_view text, const DateTime& otherwise = Clock::Now());
    static DateTime GetValidatedDate(const DateTime& date, const DateTime& otherwise);

    // A two-letter code such as "de"; "en" for languages that the SDK doesn't know.
    static std::string GetSystemLanguageISOCode();
    // For example "de-DE".
    static std::string GetSystemLanguageBCPCode();

    // A missing value becomes an empty text or 0.
    static std::string ConvertDoubleNullableToString(std::optional<double> value);
    static double ConvertDoubleNullableToDouble(std::optional<double> value) { return value.value_or(0); }
    static std::string ConvertIntegerNullableToString(std::optional<int> value);
    static int ConvertIntegerNullableToInteger(std::optional<int> value) { return value.value_or(0); }
};
