/*
 * Converts bundle IDs, versions, dates and language codes between the forms that the platform, the
 * SDK and other devices use. Versions become a single number that can be compared. Dates are read
 * in any culture's format and then checked against the clock, because day and month may have been
 * confused. Text that can't be used gives 0, the caller's default or "en".
 */
#include "sdk/core/SystemUtils.h"

#include <algorithm>
#include <charconv>
#include <vector>

#include "engine/system/Device.h"
#include "engine/system/Text.h"
#include "sdk/core/AnyCulture.h"
#include "sdk/core/BuildConstants.h"
#include "sdk/core/VemraLogger.h"
#include "sdk/core/native/VemraTools.h"

namespace {
// A date at least this far ahead of the clock is suspected of having day and month exchanged.
constexpr double MAX_DATE_DIFF_SECONDS = 604'800;  // a week

constexpr std::string_view LANGUAGES[] = {"af", "ar", "eu", "be", "bg", "ca", "zh", "cs", "da", "nl",
                                          "en", "et", "fo", "fi", "fr", "de", "el", "he", "hu", "is",
                                          "id", "it", "ja", "ko", "lv", "lt", "no", "pl", "pt", "ro",
                                          "ru", "sr", "sk", "sl", "es", "sv", "th", "tr", "uk", "vi"};
// Language codes that aren't in `LANGUAGES`, each with the code to use instead: the usual one for the same language, or
// that of a closely related language.
constexpr std::pair<std::string_view, std::string_view> OTHER_CODES[] = {
    {"nb", "no"}, {"nn", "no"}, {"iw", "he"}, {"in", "id"}, {"sh", "sr"}, {"hr", "sr"}, {"bs", "sr"}};

PerRun<const Culture*> lastCulture{nullptr};

// Accepts only text that is entirely a number from 0 to the largest `int`. "", "1a" and "+1" all
// fail.
std::optional<int> WholeNumber(std::string_view digits) {
    int number = 0;
    const auto result = std::from_chars(digits.data(), digits.data() + digits.size(), number);
    if (result.ec != std::errc() || result.ptr != digits.data() + digits.size() || number < 0) return std::nullopt;
    return number;
}

// Fills a part up to three digits: "2" becomes "002". Longer parts stay unchanged, and `min` keeps
// the subtraction from wrapping around for them.
std::string Padded(std::string_view part) {
    return std::string(3 - std::min<size_t>(part.size(), 3), '0').append(part);
}

bool IsTooFarAhead(const DateTime& date) {
    return date - Clock::Now() >= MAX_DATE_DIFF_SECONDS;
}
}  // namespace

std::string SystemUtils::GetBundleID() {
    return GetBundleID(Device::This().applicationId);
}

std::string SystemUtils::GetBundleID(std::string_view identifier) {
    if (Device::This().platform == "windows") return "fake.windows.bundleid";
    if (identifier.starts_with("air.")) identifier.remove_prefix(4);
    return std::string(identifier);
}

bool SystemUtils::IsBundleIdValid() {
    // Both sides pass through `GetBundleID`, so a prefix "air." makes no difference, and on
    // Windows the two are always equal.
    return GetBundleID() == GetBundleID(GeneratorConstants::BUNDLE_ID);
}

int SystemUtils::ConvertVersionStringToCode(std::string_view version) {
    const std::vector<std::string_view> parts = Text::Split(version, '.');
    const auto first = WholeNumber(parts[0]);
    if (first && *first > 1'000'000) return *first;  // already a version code, such as 1002003
    // A version such as "1.2" gives 0 without a log entry. This check also ensures that `parts[1]`
    // and `parts[2]` exist below.
    if (first && parts.size() != 3) return 0;
    // "1.2.3" is joined to "1002003". "3000.0.0" would become 3000000000, which doesn't fit into
    // an `int`, so it is logged and gives 0.
    const auto code = first ? WholeNumber(std::string(parts[0]) + Padded(parts[1]) + Padded(parts[2])) : std::nullopt;
    if (!code) VemraLogger::LogError("Invalid version \"" + std::string(version) + "\"");
    return code.value_or(0);
}

std::string SystemUtils::ConvertVersionCodeToString(int code) {
    // 1002003 becomes "1_2_3". The underscores mean that `ConvertVersionStringToCode` can't read
    // the result back.
    return std::to_string(code / 1'000'000) + "_" + std::to_string(code / 1000 % 1000) + "_" +
           std::to_string(code % 1000);
}

DateTime SystemUtils::DateTimeParse(std::string_view text, const DateTime& otherwise) {
    const auto date = ReadInAnyCulture(text, &Culture::ReadDate, lastCulture, "DateTime parse failed with error: ");
    // The first culture that can read the text wins, even if it takes the day for the month, so
    // the date is checked afterwards.
    return date ? GetValidatedDate(*date, otherwise) : otherwise;
}

DateTime SystemUtils::GetValidatedDate(const DateTime& date, const DateTime& otherwise) {
    if (!IsTooFarAhead(date)) return date;
    // Passes the day as the month and the month as the day. On 5 March, a date of 3 July is too
    // far ahead, but exchanged it is 7 March and is accepted.
    const auto exchanged =
        DateTime::Of(date.Year(), date.Day(), date.Month(), date.Hour(), date.Minute(), date.Second(), date.GetZone());
    // Happens when the day is above 12.
    if (!exchanged) {
        VemraLogger::Log("GetValidatedDate failed to retrieve alternative date with error: there is no such month");
        return otherwise;
    }
    // If even the earlier of the two is a week or more ahead, neither is believed.
    const DateTime earlier = std::min(date, *exchanged);
    return IsTooFarAhead(earlier) ? otherwise : earlier;
}

std::string SystemUtils::GetSystemLanguageISOCode() {
    const std::string tag = GetSystemLanguageBCPCode();
    // Without a "-", `find` returns `npos`, and `substr` takes the whole tag.
    std::string_view code = std::string_view(tag).substr(0, tag.find('-'));
    for (const auto& [other, usual] : OTHER_CODES)
        if (code == other) code = usual;
    // Regional variants of Chinese, such as "zh-TW", aren't supported.
    const bool isKnown = std::ranges::find(LANGUAGES, code) != std::end(LANGUAGES) && !tag.starts_with("zh-");
    // Copies the code, since it may point into the local `tag`.
    return std::string(isKnown ? code : "en");
}

std::string SystemUtils::GetSystemLanguageBCPCode() {
    return Harbleck::VemraTools::GetDeviceLanguage();
}

std::string SystemUtils::ConvertDoubleNullableToString(std::optional<double> value) {
    // Uses the player's number format, so the decimal separator depends on the device's culture.
    return value ? Culture::Current().Write(*value) : "";
}

std::string SystemUtils::ConvertIntegerNullableToString(std::optional<int> value) {
    return value ? std::to_string(*value) : "";
}
