// The application's identifier, version and language in the formats that the SDK stores and sends, and a parser for
// dates in any format.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/system/Clock.h"

class SystemUtils {
public:
    // Returns the running application's bundle ID, without the prefix "air." that some builds have.
    static std::string GetBundleID();
    static std::string GetBundleID(std::string_view identifier);  // `identifier` without the prefix "air."
    static bool IsBundleIdValid();

    // Converts "1.2.3" to 1002003. Returns 0 for an invalid version.
    static int ConvertVersionStringToCode(std::string_view version);
    // Converts 1002003 to "1_2_3".
    static std::string ConvertVersionCodeToString(int code);

    // Parses a date in any country's format, and corrects it with `GetValidatedDate`.
    static DateTime DateTimeParse(std::string_view text, const DateTime& otherwise = Clock::Now());
    // If the date is more than a week in the future, swaps its day and month, which were probably confused.
    static DateTime GetValidatedDate(const DateTime& date, const DateTime& otherwise);

    // A two-letter code such as "de"; "en" for languages that the SDK doesn't know.
    static std::string GetSystemLanguageISOCode();
    // For example "de-DE".
    static std::string GetSystemLanguageBCPCode();

    // The text is empty if there is no value.
    static std::string ConvertDoubleNullableToString(std::optional<double> value);
    static double ConvertDoubleNullableToDouble(std::optional<double> value) { return value.value_or(0); }
    static std::string ConvertIntegerNullableToString(std::optional<int> value);
    static int ConvertIntegerNullableToInteger(std::optional<int> value) { return value.value_or(0); }
};
