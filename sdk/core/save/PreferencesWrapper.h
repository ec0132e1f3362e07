// Lets the SDK's packages read and write texts in `Preferences`.
#pragma once

#include "engine/system/Preferences.h"
#include "sdk/core/save/SavedData.h"

namespace Harbleck {

// Passes texts straight to `Preferences`. Once `SavedData` is loading or loaded, its observer
// copies changes made here to the saved data.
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
    // Saves the whole saved game, not only the preferences, and loads it first if necessary.
    static void Save() { SavedData::Save(); }
};

}  // namespace Harbleck
