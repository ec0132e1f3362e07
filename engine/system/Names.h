// Converts enumeration values and classes to their names, which the compiler supplies. The names are used as keys of
// saved values, in scene files and for animation clips.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

namespace Naming {

inline constexpr int FIRST = -1, LAST = 255;

// The compiler lists the names of all VALUES in `__PRETTY_FUNCTION__`: "… VALUES = {(Scenes)-1, Scenes::Intro,
// Scenes::Room, (Scenes)3, …}; …". One function for all values compiles much faster than one for each value.
template <class E, E... VALUES>
constexpr std::string_view WordsFor() {
    return __PRETTY_FUNCTION__;
}
template <class E, int... OFFSETS>
constexpr std::string_view AllWords(std::integer_sequence<int, OFFSETS...>) {
    return WordsFor<E, static_cast<E>(OFFSETS + FIRST)...>();
}

// Extracts the names of an enumeration's values from the text that `WordsFor` returns. Unused numbers get an empty
// name.
std::vector<std::string_view> NamesIn(std::string_view words);

template <class E>
const std::vector<std::string_view>& Names() {
    static const std::vector<std::string_view> names =
        NamesIn(AllWords<E>(std::make_integer_sequence<int, LAST - FIRST + 1>()));
    return names;
}

// Joins the names to "Red, Blue", for an error message with the allowed values.
std::string ListOf(const std::vector<std::string_view>& names);
std::optional<int> NumberOf(const std::vector<std::string_view>& names, std::string_view name);

template <class T>
constexpr std::string_view TypeName() {
    std::string_view text = __PRETTY_FUNCTION__;
    text.remove_prefix(text.find("T = ") + 4);
    return text.substr(0, text.find_first_of(";]"));
}

}  // namespace Naming

// The name of the value; empty if the enumeration has no such value.
template <class E>
requires std::is_enum_v<E> std::string_view NameOf(E value) {
    const int number = int(value);
    return number < Naming::FIRST || number > Naming::LAST ? "" : Naming::Names<E>()[number - Naming::FIRST];
}

template <class E>
requires std::is_enum_v<E> std::optional<E> ValueOf(std::string_view name) {
    const std::optional<int> number = Naming::NumberOf(Naming::Names<E>(), name);
    return number ? std::optional(E(*number)) : std::nullopt;
}

template <class T>
constexpr std::string_view NameOfClass() {
    return Naming::TypeName<T>();
}
