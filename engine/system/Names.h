// The names of enumeration values and classes, taken from the compiler: they are save keys, clip names and words of the
// scene files, and nobody types them twice.
#pragma once

#include <array>
#include <optional>
#include <string_view>
#include <type_traits>

namespace Naming {

template <auto VALUE>
constexpr std::string_view ValueName() {
    // "constexpr std::string_view Naming::ValueName() [with auto VALUE = Scenes::Room; std::string_view = …]", and a
    // number in brackets where no value has that number.
    std::string_view text = __PRETTY_FUNCTION__;
    text.remove_prefix(text.find("VALUE = ") + 8);
    text = text.substr(0, text.find_first_of(";]"));
    if (text.front() == '(' || (text.front() >= '0' && text.front() <= '9') || text.front() == '-') return {};
    return text.substr(text.rfind(':') + 1);
}

inline constexpr int FIRST = -1, LAST = 255;

template <class E, int... OFFSETS>
constexpr auto AllNames(std::integer_sequence<int, OFFSETS...>) {
    return std::array{ValueName<static_cast<E>(OFFSETS + FIRST)>()...};
}

template <class E>
inline constexpr auto NAMES = AllNames<E>(std::make_integer_sequence<int, LAST - FIRST + 1>());

template <class T>
constexpr std::string_view TypeName() {
    std::string_view text = __PRETTY_FUNCTION__;
    text.remove_prefix(text.find("T = ") + 4);
    return text.substr(0, text.find_first_of(";]"));
}

}  // namespace Naming

// Empty where the number has no name.
template <class E>
requires std::is_enum_v<E>
constexpr std::string_view NameOf(E value) {
    const int number = int(value);
    return number < Naming::FIRST || number > Naming::LAST ? "" : Naming::NAMES<E>[number - Naming::FIRST];
}

template <class E>
requires std::is_enum_v<E>
constexpr std::optional<E> ValueOf(std::string_view name) {
    for (int i = 0; i <= Naming::LAST - Naming::FIRST && !name.empty(); i++)
        if (Naming::NAMES<E>[i] == name) return E(i + Naming::FIRST);
    return {};
}

template <class T>
constexpr std::string_view NameOfClass() {
    return Naming::TypeName<T>();
}
