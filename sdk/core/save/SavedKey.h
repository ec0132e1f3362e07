// Declares a saved value once, beside the code that uses it, with its type and, if it isn't 0, its default:
//
//     static constexpr SavedKey<int> TOYS_WON{"ToyGiftIndex"};
//
// `TOYS_WON()` reads the value, and `TOYS_WON.Set(3)` writes it. One declaration can stand for several values that
// differ by a name or a number: with `SavedKey<bool> IS_PLAYED{"*_isPlayed"}`, `IS_PLAYED[GamesList::Jumper]` is saved
// as "Jumper_isPlayed".
#pragma once

#include <limits>
#include <string>
#include <type_traits>
#include <variant>

#include "engine/system/Names.h"
#include "sdk/core/save/SavedDataHelper.h"

// The name of a saved value: a text, or an enumeration value whose name is used as the text.
struct KeyName {
    std::string_view text;
    int number = 0;
    std::string_view (*nameOf)(int) = nullptr;

    template <class Text>
    requires std::is_convertible_v<Text, std::string_view>
    constexpr KeyName(const Text& text) : text(text) {}
    template <class E>
    requires std::is_enum_v<E>
    constexpr KeyName(E key) : number(int(key)), nameOf([](int key) { return NameOf(E(key)); }) {}

    operator std::string_view() const { return nameOf ? nameOf(number) : text; }
};

// A flag that is true if the saved number is above 0. A `SavedKey<bool>` is true only for 1.
struct LooseFlag {
    using Value = bool;
    static bool Read(std::string_view key, bool otherwise) { return SavedDataHelper::GetBool(key, otherwise); }
};

// A whole number from LOW to HIGH. A saved number outside this range is damaged and counts as missing.
template <int LOW, int HIGH>
struct NumberWithin {
    using Value = int;
    static int Read(std::string_view key, int otherwise) {
        const int number = SavedData::GetInt(key, otherwise);
        return number >= LOW && number <= HIGH ? number : otherwise;
    }
};

using SavedCount = NumberWithin<0, std::numeric_limits<int>::max()>;

// `Soon` is for what the player has won or bought, which must not wait for the next autosave.
enum class Saving { Autosave, Soon };

template <class T>
struct SavedType {
    using Value = T;
};
template <class T>
requires requires {
    typename T::Value;
}
struct SavedType<T> {
    using Value = typename T::Value;
};

// Supports flags (saved as 1 and 0), whole numbers, doubles, strings, enumerations and dates. Lists and records are
// saved as JSON.
template <class T, class Name = KeyName>
struct SavedKey {
    using Value = typename SavedType<T>::Value;
    static_assert(!std::is_same_v<Value, float>, "floats would be saved as whole numbers: use double");
    static constexpr bool IS_NUMBER = std::is_arithmetic_v<Value> || std::is_enum_v<Value>;

    Name name;
    // The value if nothing has been saved. For texts, dates, lists and records it is always empty.
    std::conditional_t<IS_NUMBER, Value, std::monostate> otherwise{};
    Saving when = Saving::Autosave;

    Value operator()() const {
        if constexpr (!std::is_same_v<T, Value>)
            return T::Read(name, otherwise);
        else if constexpr (std::is_same_v<T, bool>)
            return SavedData::GetInt(name, otherwise) == 1;
        else if constexpr (std::is_same_v<T, double>)
            return SavedData::GetDouble(name, otherwise);
        else if constexpr (IS_NUMBER)
            return T(SavedData::GetInt(name, int(otherwise)));
        else if constexpr (std::is_same_v<T, std::string>)
            return SavedData::GetString(name);
        else if constexpr (std::is_same_v<T, DateTime>)
            return SavedDataHelper::GetDateTime(name);
        else
            return SavedDataHelper::GetFromJson<T>(name);
    }
    // Returns false if nothing has been saved.
    bool TryGet(Value& value) const {
        value = (*this)();
        return Exists();
    }

    void Set(const Value& value) const {
        if constexpr (std::is_same_v<T, double>)
            SavedData::SetDouble(name, value);
        else if constexpr (IS_NUMBER)
            SavedData::SetInt(name, int(value));
        else if constexpr (std::is_same_v<T, std::string>)
            SavedData::SetString(name, value);
        else if constexpr (std::is_same_v<T, DateTime>)
            SavedDataHelper::SetDateTime(name, value);
        else
            SavedDataHelper::SetAsJson(name, value);
        if (when == Saving::Soon) SavedData::SaveSoon();
    }

    bool Exists() const { return SavedData::HasKey(name); }
    void Delete() const { SavedData::DeleteKey(name); }

    // Replaces the "*" in the key by `part`, or appends `part` if there is no "*".
    template <class Part>
    SavedKey<T, std::string> operator[](const Part& part) const {
        if constexpr (std::is_enum_v<Part>)
            return {WithPart(NameOf(part)), otherwise, when};
        else if constexpr (std::is_integral_v<Part>)
            return {WithPart(std::to_string(part)), otherwise, when};
        else
            return {WithPart(part), otherwise, when};
    }

private:
    std::string WithPart(std::string_view part) const {
        const std::string_view key = name;
        const size_t place = std::min(key.find('*'), key.size());
        return std::string(key.substr(0, place)).append(part).append(key.substr(std::min(place + 1, key.size())));
    }
};
