/*
 * Tries the exact format first and leaves only other texts to the guessing parser, whose result is
 * marked by false.
 */
#include "sdk/core/save/SavedDataHelper.h"

#include "sdk/core/SystemUtils.h"

bool SavedDataHelper::TryGetUnfixedDateTime(std::string_view dateText, DateTime& date) {
    date = DateTime();
    if (Text::IsBlank(dateText)) return true;
    if (const auto exact = DateTime::FromRoundTrip(dateText)) {
        date = *exact;
        return true;
    }
    date = SystemUtils::DateTimeParse(dateText);
    return false;
}
