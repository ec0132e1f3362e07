// One saved value, declared once beside its owner, with its type and what it is before anything was saved:
//
//     static constexpr SavedKey<bool> GAMES_UNLOCKED{"GamesUnlocked"};
#pragma once

#include <algorithm>
#include <type_traits>

#include "sdk/core/save/SavedData.h"

// For flags (saved as 0 and 1), whole numbers, doubles and strings.
template <class T>
struct SavedKey {
    using View = std::conditional_t<std::is_same_v<T, std::string>, std::string_view, T>;

    std::string_view name;
    View otherwise{};

    T Get() const {
        if constexpr (std::is_same_v<T, bool>)
            return SavedData::GetInt(name, otherwise) == 1;
        else if constexpr (std::is_same_v<T, int>)
            return SavedData::GetInt(name, otherwise);
        else if constexpr (std::is_same_v<T, double>)
            return SavedData::GetDouble(name, otherwise);
        else
            return SavedData::GetString(name, otherwise);
    }
    // A saved number may be anything: whoever counts or indexes with it says what it may be.
    T GetWithin(T low, T high) const { return std::clamp(Get(), low, high); }

    void Set(View value) const {
        if constexpr (std::is_integral_v<T>)
            SavedData::SetInt(name, value);
        else if constexpr (std::is_same_v<T, double>)
            SavedData::SetDouble(name, value);
        else
            SavedData::SetString(name, value);
    }

    bool Exists() const { return SavedData::HasKey(name); }
    void Delete() const { SavedData::DeleteKey(name); }
};
