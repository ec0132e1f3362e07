// Gives the SDK's packages access to the device's preferences: texts by key, which aren't part of the saved data.
#pragma once

#include "engine/system/Preferences.h"

namespace Harbleck {

class PreferencesWrapper {
public:
    static constexpr bool IS_EDITOR = false;

    static bool HasKey(std::string_view key) { return Preferences::Has(key); }
    static std::string GetString(std::string_view key, std::string_view otherwise = "") {
        return Preferences::GetText(key, otherwise);
    }
    static void SetString(std::string_view key, std::string_view value) { Preferences::SetText(key, value); }
    static void DeleteKey(std::string_view key) { Preferences::Delete(key); }
    static void DeleteAll() { Preferences::DeleteAll(); }
    static void Save() { Preferences::Flush(); }
};

}  // namespace Harbleck
