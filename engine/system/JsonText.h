// Converts records, lists and maps to JSON and back, for saving and sending: `ToJson(gifts)`,
// `FromJson<GiftList>(text)`.
//
// The RECORD macro of a struct lists the fields to write and their order. Enumerations are written as numbers. When
// reading, unknown fields are ignored and missing ones keep their default. A value of the wrong type is logged and
// counts as missing, so that the player doesn't lose the other values. Only a text that isn't JSON at all is an error.
#pragma once

#include <stdexcept>
#include <string>
#include <string_view>

#include "engine/system/Fields.h"

// The exception's message contains the line and column of the error.
struct JsonError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

enum class JsonLayout { OneLine, Indented };

// Parses JSON, which may contain comments.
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

// Log messages about wrong values begin with `place`, for example the name of the file that contains the text.
template <class T>
T FromJson(std::string_view text, std::string_view place = NameOfClass<T>()) {
    T value{};
    ReadJson(text, place, [&](const Json& json, FieldReader& reader) { FieldTraits<T>::Read(value, json, reader); });
    return value;
}
