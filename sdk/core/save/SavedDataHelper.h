// Saves values that are neither numbers nor texts: flags as 1 and 0, dates in the ISO 8601 format, lists and records as
// JSON.
#pragma once

#include <string>
#include <string_view>

#include "engine/system/DateTime.h"
#include "engine/system/JsonText.h"
#include "engine/system/Log.h"
#include "engine/system/Text.h"
#include "sdk/core/save/SavedData.h"

class SavedDataHelper {
public:
    static bool GetBool(std::string_view key, bool defaultValue = false) {
        return SavedData::GetInt(key, defaultValue) > 0;
    }
    static void SetBool(std::string_view key, bool value) { SavedData::SetInt(key, value); }

    static void SetDateTime(std::string_view key, const DateTime& date) {
        SavedData::SetString(key, DateToString(date));
    }
    static DateTime GetDateTime(std::string_view key) {
        DateTime date;
        TryGetUnfixedDateTimeByKey(key, date);
        return date;
    }
    static std::string DateToString(const DateTime& date) { return date.RoundTrip(); }

    // Parses a saved date. An empty text gives the earliest date. Older versions saved dates in the device's own
    // format, such as "01/02/2024"; for these, the function guesses the date and returns false.
    static bool TryGetUnfixedDateTime(std::string_view dateText, DateTime& date);
    static bool TryGetUnfixedDateTimeByKey(std::string_view key, DateTime& date) {
        return TryGetUnfixedDateTime(SavedData::GetString(key), date);
    }

    // Returns an empty value if the text is empty or damaged, so that one damaged value doesn't make the whole game
    // unusable.
    template <class T>
    static T GetFromJson(std::string_view key) {
        const std::string text = SavedData::GetJSON(key);
        if (Text::IsBlank(text)) return {};
        try {
            return FromJson<T>(text, key);
        } catch (const JsonError& error) {
            Log::Warning(std::string(key) + " is damaged and treated as empty: " + error.what());
            return {};
        }
    }
    template <class T>
    static void SetAsJson(std::string_view key, const T& value) {
        SavedData::SetJSON(key, ToJson(value));
    }
};
