// Records, lists and maps as the texts that are saved and sent: `ToJson(gifts)` and `FromJson<GiftList>(text)`.
//
// A record writes its fields in the order of its RECORD line, enumerations as numbers. Reading ignores what it doesn't
// know, and what is missing keeps its default. A value of the wrong kind is logged and counts as missing, so that one
// bad value never costs the player the rest; only a text that is no JSON at all is an error.
#pragma once

#include <stdexcept>
#include <string>
#include <string_view>

#include "engine/system/Fields.h"

// Its message contains line and column.
struct JsonError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

enum class JsonLayout { OneLine, Indented };

// Accepts comments.
Json ParseJson(std::string_view text);
// Writes numbers in the shortest form that reads back as the same value.
std::string WriteJson(const Json& json, JsonLayout layout = JsonLayout::OneLine);
std::string WriteJson(const std::function<void(Json&)>& write, JsonLayout layout);
void ReadJson(std::string_view text, std::string_view place,
              const std::function<void(const Json&, FieldReader&)>& read);

template <class T>
std::string ToJson(const T& value, JsonLayout layout = JsonLayout::OneLine) {
    return WriteJson([&](Json& json) { FieldTraits<T>::Write(value, json); }, layout);
}

// `place` names the text in log messages.
template <class T>
T FromJson(std::string_view text, std::string_view place = NameOfClass<T>()) {
    T value{};
    ReadJson(text, place, [&](const Json& json, FieldReader& reader) { FieldTraits<T>::Read(value, json, reader); });
    return value;
}
