// The fields of components and records, listed once with AUTHORED or RECORD. The same list is used to read scene files,
// copy objects, write saved records, and report misspelt fields. A new type of field needs a specialisation of
// `FieldTraits`.
#pragma once

#include <concepts>
#include <functional>
#include <map>
#include <memory>
#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/system/DateTime.h"
#include "engine/system/Names.h"
#include "engine/system/Values.h"

using Json = nlohmann::ordered_json;
class Referable;
// Used while copying objects: returns the copy of the given object, or the object itself if it isn't copied.
using Redirection = std::function<Referable*(Referable*)>;

// An error in a content file. The message names the file, the position in it, and what was expected there.
struct ContentError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// Knows the position that is being read, for error messages, and what to do with a wrong value. Content is read
// strictly: a wrong value throws a `ContentError`. Saved data and data from outside are read tolerantly: a wrong value
// is logged, and its field keeps the default.
class FieldReader {
public:
    enum class Mode { Strict, Tolerant };
    explicit FieldReader(Mode mode, std::string place) : mode(mode), place{std::move(place)} {}
    virtual ~FieldReader() = default;

    bool IsStrict() const { return mode == Mode::Strict; }
    void Fault(const std::string& message) const;
    void Expected(std::string_view what, const Json& found) const;
    std::string Place() const;

    // While an instance exists, error messages say that the error is in this field or list element.
    struct Step {
        Step(FieldReader& reader, std::string_view name) : reader(reader) { reader.place.emplace_back(name); }
        ~Step() { reader.place.pop_back(); }
        FieldReader& reader;
    };

private:
    Mode mode;
    std::vector<std::string> place;
};

template <class T>
struct FieldTraits;

// The operations on fields of one type, for code that doesn't know the type.
struct FieldType {
    std::string_view name;
    void (*read)(void* field, const Json& json, FieldReader& reader);
    void (*write)(const void* field, Json& json);
    void (*copy)(void* to, const void* from);
    void (*redirect)(void* field, const Redirection& redirection);
    bool (*isMissing)(const void* field);  // true if a content file must set this field but hasn't
};

template <class T>
inline constexpr FieldType FIELD_TYPE{
    NameOfClass<T>(),
    [](void* field, const Json& json, FieldReader& reader) {
        FieldTraits<T>::Read(*static_cast<T*>(field), json, reader);
    },
    [](const void* field, Json& json) { FieldTraits<T>::Write(*static_cast<const T*>(field), json); },
    [](void* to, const void* from) { *static_cast<T*>(to) = *static_cast<const T*>(from); },
    [](void* field, const Redirection& redirection) {
        if constexpr (requires(T & value) { FieldTraits<T>::Redirect(value, redirection); })
            FieldTraits<T>::Redirect(*static_cast<T*>(field), redirection);
    },
    []([[maybe_unused]] const void* field) {
        if constexpr (requires(T & value) { FieldTraits<T>::IsMissing(value); })
            return FieldTraits<T>::IsMissing(*static_cast<const T*>(field));
        return false;
    }};

class FieldVisitor {
public:
    // `names` are the fields' names as they are written in the source: "target, lamp".
    template <class... T>
    void Visit(std::string_view names, T&... fields) {
        (Field(NextName(names), &fields, FIELD_TYPE<T>), ...);
    }

protected:
    ~FieldVisitor() = default;
    virtual void Field(std::string_view name, void* field, const FieldType& type) = 0;

private:
    static std::string_view NextName(std::string_view& names);
};

// Declares which fields of a struct are saved and loaded: `RECORD(time, count)`.
#define RECORD(...)                               \
    void VisitFields(auto& visitor) {             \
        visitor.Visit(#__VA_ARGS__, __VA_ARGS__); \
    }

template <class T>
concept HasFields = requires(T& value, FieldVisitor& visitor) {
    value.VisitFields(visitor);
};

using VisitFunction = std::function<void(FieldVisitor&)>;
void ReadFields(const Json& json, FieldReader& reader, const VisitFunction& visit);
void WriteFields(Json& json, const VisitFunction& visit);
// Reports the first field that the content file must set but hasn't.
void CheckMissingFields(const FieldReader& reader, const VisitFunction& visit);
void CopyFields(const VisitFunction& visitTo, const VisitFunction& visitFrom);
void RedirectFields(const VisitFunction& visit, const Redirection& redirection);

// The few JSON functions that the templates below need. They keep the large JSON header out of this one.
namespace JsonValue {
size_t Size(const Json& list);
bool IsList(const Json& json);
bool IsObject(const Json& json);
const Json& At(const Json& list, size_t index);
void Append(Json& list, const std::function<void(Json&)>& write);
bool IsNull(const Json& json);
void MakeList(Json& json);
void MakeObject(Json& json);
void EachMember(const Json& object, const std::function<void(const std::string& name, const Json& value)>& visit);
void SetMember(Json& object, const std::string& name, const std::function<void(Json&)>& write);
bool ReadText(const Json& json, std::string& text);  // returns false if the value isn't a text
bool ReadNumber(const Json& json, double& number);
bool ReadWhole(const Json& json, int64_t& number);
void Write(Json& json, std::string_view text);
void Write(Json& json, int64_t number);
}  // namespace JsonValue

#define FIELD_TRAITS(T)                                                    \
    template <>                                                            \
    struct FieldTraits<T> {                                                \
        static void Read(T& value, const Json& json, FieldReader& reader); \
        static void Write(const T& value, Json& json);                     \
    };
FIELD_TRAITS(bool)
FIELD_TRAITS(float)
FIELD_TRAITS(double)
FIELD_TRAITS(std::string)
FIELD_TRAITS(DateTime)  // such as "2024-03-05T10:20:30.0000000+01:00"
FIELD_TRAITS(Vector2)   // [x, y] in content files, {"x": 1, "y": 2} in saved records
FIELD_TRAITS(Vector3)   // in content files: [x, y, z] or [x, y]
FIELD_TRAITS(Color)     // in content files: "#FF9ACB", "#FF9ACB80" or [r, g, b, a] from 0 to 1
FIELD_TRAITS(Rect)      // in content files: [x, y, width, height]

template <std::integral T>
struct FieldTraits<T> {
    static void Read(T& value, const Json& json, FieldReader& reader) {
        int64_t number;
        if (!JsonValue::ReadWhole(json, number)) return reader.Expected("a whole number", json);
        if (!std::in_range<T>(number)) return reader.Expected("a smaller number", json);
        value = T(number);
    }
    static void Write(const T& value, Json& json) { JsonValue::Write(json, int64_t(value)); }
};

// An empty optional is written as null.
template <class T>
struct FieldTraits<std::optional<T>> {
    static void Read(std::optional<T>& value, const Json& json, FieldReader& reader) {
        if (JsonValue::IsNull(json)) return value.reset();
        FieldTraits<T>::Read(value.emplace(), json, reader);
    }
    static void Write(const std::optional<T>& value, Json& json) {
        if (value) FieldTraits<T>::Write(*value, json);
    }
};

// Content files contain the name of an enumeration value, saved games its number. Both are accepted.
template <class T>
requires std::is_enum_v<T>
struct FieldTraits<T> {
    static void Read(T& value, const Json& json, FieldReader& reader) {
        std::string name;
        double number;
        if (JsonValue::ReadText(json, name)) {
            if (const auto found = ValueOf<T>(name)) return void(value = *found);
        } else if (JsonValue::ReadNumber(json, number)) {
            return void(value = T(int(number)));
        }
        reader.Expected("one of " + Naming::ListOf(Naming::Names<T>()), json);
    }
    static void Write(const T& value, Json& json) { JsonValue::Write(json, int64_t(value)); }
};

template <HasFields T>
struct FieldTraits<T> {
    static VisitFunction Visit(T& value) {
        return [&value](FieldVisitor& visitor) { value.VisitFields(visitor); };
    }
    static void Read(T& value, const Json& json, FieldReader& reader) { ReadFields(json, reader, Visit(value)); }
    static void Write(const T& value, Json& json) { WriteFields(json, Visit(const_cast<T&>(value))); }
    static void Redirect(T& value, const Redirection& redirection) { RedirectFields(Visit(value), redirection); }
};

// Reading a list removes the elements that the field had by default.
template <class T>
struct FieldTraits<std::vector<T>> {
    static void Read(std::vector<T>& list, const Json& json, FieldReader& reader) {
        if (!JsonValue::IsList(json)) return reader.Expected("a list", json);
        list.clear();
        list.resize(JsonValue::Size(json));
        for (size_t i = 0; i < list.size(); i++) {
            FieldReader::Step step(reader, std::to_string(i));
            if constexpr (std::is_same_v<T, bool>) {
                bool element = false;
                FieldTraits<bool>::Read(element, JsonValue::At(json, i), reader);
                list[i] = element;
            } else {
                // Read each element where it will stay: the addresses of its references are stored, and filled in
                // later.
                FieldTraits<T>::Read(list[i], JsonValue::At(json, i), reader);
            }
        }
    }
    static void Write(const std::vector<T>& list, Json& json) {
        JsonValue::MakeList(json);
        for (const T& element : list) JsonValue::Append(json, [&](Json& at) { FieldTraits<T>::Write(element, at); });
    }
    static void Redirect(std::vector<T>& list, const Redirection& redirection) requires(!std::is_same_v<T, bool>) {
        for (T& element : list) FIELD_TYPE<T>.redirect(&element, redirection);
    }
};

template <class T>
struct FieldTraits<std::map<std::string, T>> {
    using Map = std::map<std::string, T>;
    static void Read(Map& map, const Json& json, FieldReader& reader) {
        if (!JsonValue::IsObject(json)) return reader.Expected("names with values", json);
        map.clear();
        JsonValue::EachMember(json, [&](const std::string& name, const Json& value) {
            FieldReader::Step step(reader, name);
            FieldTraits<T>::Read(map[name], value, reader);
        });
    }
    static void Write(const Map& map, Json& json) {
        JsonValue::MakeObject(json);
        for (const auto& [name, value] : map)
            JsonValue::SetMember(json, name, [&](Json& at) { FieldTraits<T>::Write(value, at); });
    }
    static void Redirect(Map& map, const Redirection& redirection) {
        for (auto& [name, value] : map) FIELD_TYPE<T>.redirect(&value, redirection);
    }
};

// Reads one record from a text. `place` names the text in error messages.
void ReadRecordText(std::string_view text, FieldReader& reader, const VisitFunction& visit);
