#include "engine/system/Fields.h"

#include <charconv>
#include <cmath>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/system/JsonText.h"
#include "engine/system/Log.h"
#include "engine/system/Text.h"

void FieldReader::Fault(const std::string& message) const {
    const std::string text = Place() + ": " + message;
    if (IsStrict()) throw ContentError(text);
    Log::Warning(text);
}

void FieldReader::Expected(std::string_view what, const Json& found) const {
    const std::string expected = "expected " + std::string(what) + ", found ";
    if (!IsStrict()) {
        // In saved data and data from outside, null means that the field has no value and keeps its default. Other
        // values may be private, such as a pet's name, so log only their type.
        if (!found.is_null()) Fault(expected + "a value of type " + found.type_name());
        return;
    }
    std::string text = found.dump();
    if (Text::Length(text) > 60) text = std::string(Text::Cut(text, 60)) + "…";
    Fault(expected + text);
}

std::string FieldReader::Place() const {
    std::string text;
    for (const std::string& step : place) text += (text.empty() ? "" : " > ") + step;
    return text;
}

std::string_view FieldVisitor::NextName(std::string_view& names) {
    const size_t comma = names.find(',');
    const std::string_view name = names.substr(0, comma);
    names.remove_prefix(comma == names.npos ? names.size() : names.find_first_not_of(' ', comma + 1));
    return name;
}

namespace {

template <class F>
struct EachField final : FieldVisitor {
    explicit EachField(F call) : call(std::move(call)) {}
    void Field(std::string_view name, void* field, const FieldType& type) override { call(name, field, type); }
    F call;
};

// Reads a vector or a similar value from a list such as [1, 2] or an object such as {"x": 1, "y": 2}. Missing numbers
// stay unchanged.
template <size_t N>
bool ReadNumbers(const Json& json, std::array<float*, N> numbers, std::array<const char*, N> names, size_t least = N) {
    if (json.is_array() ? json.size() < least || json.size() > N : !json.is_object()) return false;
    for (const Json& number : json)
        if (!number.is_number()) return false;
    for (size_t i = 0; i < N; i++) {
        if (json.is_array() && i < json.size()) *numbers[i] = json[i].get<float>();
        if (json.is_object()) *numbers[i] = json.value(names[i], *numbers[i]);
    }
    return true;
}

bool ReadColorText(const Json& json, Color& color) {
    if (!json.is_string()) return false;
    const auto& text = json.get_ref<const std::string&>();
    unsigned value = 0;
    if ((text.size() != 7 && text.size() != 9) || text[0] != '#') return false;
    const char* end = text.data() + text.size();
    if (std::from_chars(text.data() + 1, end, value, 16).ptr != end) return false;
    if (text.size() == 7) value = value << 8 | 0xFF;
    color = Color::FromBytes(value >> 24, value >> 16 & 0xFF, value >> 8 & 0xFF, value & 0xFF);
    return true;
}

// Converts a float so that 0.1 is written as 0.1 and not as 0.10000000149011612.
double Shortest(float value) {
    char text[32];
    const char* end = std::to_chars(text, text + sizeof text, value).ptr;
    double number = value;
    std::from_chars(text, end, number);
    return number;
}

}  // namespace

void ReadFields(const Json& json, FieldReader& reader, const VisitFunction& visit) {
    if (!json.is_object()) return reader.Expected("names with values", json);
    size_t read = 0;
    std::string known;
    EachField each([&](std::string_view name, void* field, const FieldType& type) {
        known += (known.empty() ? "" : ", ") + std::string(name);
        const auto found = json.find(name);
        if (found == json.end()) return;
        read++;
        FieldReader::Step step(reader, name);
        type.read(field, *found, reader);
    });
    visit(each);
    if (!reader.IsStrict() || read == json.size()) return;
    for (const auto& [name, value] : json.items())
        if ((", " + known + ",").find(", " + name + ",") == std::string::npos)
            reader.Fault("there is no \"" + name + "\" here; there are " + (known.empty() ? "no fields" : known));
}

void WriteFields(Json& json, const VisitFunction& visit) {
    json = Json::object();
    EachField each(
        [&](std::string_view name, void* field, const FieldType& type) { type.write(field, json[std::string(name)]); });
    visit(each);
}

void CheckMissingFields(const FieldReader& reader, const VisitFunction& visit) {
    EachField each([&](std::string_view name, void* field, const FieldType& type) {
        if (type.isMissing(field)) reader.Fault("\"" + std::string(name) + "\" must be set");
    });
    visit(each);
}

void CopyFields(const VisitFunction& visitTo, const VisitFunction& visitFrom) {
    std::vector<const void*> sources;
    EachField remember([&](std::string_view, void* field, const FieldType&) { sources.push_back(field); });
    visitFrom(remember);
    auto source = sources.begin();
    EachField copy([&](std::string_view, void* field, const FieldType& type) { type.copy(field, *source++); });
    visitTo(copy);
}

void RedirectFields(const VisitFunction& visit, const Redirection& redirection) {
    EachField each([&](std::string_view, void* field, const FieldType& type) { type.redirect(field, redirection); });
    visit(each);
}

void ReadRecordText(std::string_view text, FieldReader& reader, const VisitFunction& visit) {
    Json json;
    try {
        json = ParseJson(text);
    } catch (const JsonError& error) {
        return reader.Fault(error.what());
    }
    ReadFields(json, reader, visit);
    if (reader.IsStrict()) CheckMissingFields(reader, visit);
}

size_t JsonValue::Size(const Json& list) {
    return list.size();
}
bool JsonValue::IsList(const Json& json) {
    return json.is_array();
}
bool JsonValue::IsObject(const Json& json) {
    return json.is_object();
}
const Json& JsonValue::At(const Json& list, size_t index) {
    return list[index];
}
void JsonValue::MakeList(Json& json) {
    json = Json::array();
}
void JsonValue::MakeObject(Json& json) {
    json = Json::object();
}
bool JsonValue::IsNull(const Json& json) {
    return json.is_null();
}
void JsonValue::Write(Json& json, std::string_view text) {
    json = text;
}
void JsonValue::Write(Json& json, int64_t number) {
    json = number;
}

void JsonValue::Append(Json& list, const std::function<void(Json&)>& write) {
    list.emplace_back();
    write(list.back());
}

void JsonValue::EachMember(const Json& object, const std::function<void(const std::string&, const Json&)>& visit) {
    for (const auto& [name, value] : object.items()) visit(name, value);
}

void JsonValue::SetMember(Json& object, const std::string& name, const std::function<void(Json&)>& write) {
    write(object[name]);
}

bool JsonValue::ReadText(const Json& json, std::string& text) {
    if (json.is_string()) text = json.get<std::string>();
    return json.is_string();
}

bool JsonValue::ReadWhole(const Json& json, int64_t& number) {
    if (json.is_number_integer()) {
        number = json.get<int64_t>();
        return !json.is_number_unsigned() || std::in_range<int64_t>(json.get<uint64_t>());
    }
    const double real = json.is_number() ? json.get<double>() : 0.5;
    const bool isWhole = std::trunc(real) == real && std::abs(real) < 9e18;
    if (isWhole) number = int64_t(real);
    return isWhole;
}

bool JsonValue::ReadNumber(const Json& json, double& number) {
    if (json.is_number()) number = json.get<double>();
    return json.is_number();
}

void FieldTraits<bool>::Read(bool& value, const Json& json, FieldReader& reader) {
    if (!json.is_boolean()) return reader.Expected("true or false", json);
    value = json.get<bool>();
}
void FieldTraits<bool>::Write(const bool& value, Json& json) {
    json = value;
}

void FieldTraits<float>::Read(float& value, const Json& json, FieldReader& reader) {
    if (!json.is_number()) return reader.Expected("a number", json);
    value = json.get<float>();
}
void FieldTraits<float>::Write(const float& value, Json& json) {
    json = Shortest(value);
}

void FieldTraits<double>::Read(double& value, const Json& json, FieldReader& reader) {
    if (!json.is_number()) return reader.Expected("a number", json);
    value = json.get<double>();
}
void FieldTraits<double>::Write(const double& value, Json& json) {
    json = value;
}

void FieldTraits<std::string>::Read(std::string& value, const Json& json, FieldReader& reader) {
    if (!json.is_string()) return reader.Expected("a text", json);
    value = json.get<std::string>();
}
void FieldTraits<std::string>::Write(const std::string& value, Json& json) {
    json = value;
}

void FieldTraits<DateTime>::Read(DateTime& value, const Json& json, FieldReader& reader) {
    const auto date = json.is_string() ? DateTime::FromRoundTrip(json.get_ref<const std::string&>()) : std::nullopt;
    if (!date) return reader.Expected("a date such as \"2024-03-05T10:20:30.0000000\"", json);
    value = *date;
}
void FieldTraits<DateTime>::Write(const DateTime& value, Json& json) {
    json = value.RoundTrip();
}

void FieldTraits<Vector2>::Read(Vector2& value, const Json& json, FieldReader& reader) {
    if (!ReadNumbers<2>(json, {&value.x, &value.y}, {"x", "y"})) reader.Expected("[x, y]", json);
}
void FieldTraits<Vector2>::Write(const Vector2& value, Json& json) {
    json = {{"x", Shortest(value.x)}, {"y", Shortest(value.y)}};
}

void FieldTraits<Vector3>::Read(Vector3& value, const Json& json, FieldReader& reader) {
    if (!ReadNumbers<3>(json, {&value.x, &value.y, &value.z}, {"x", "y", "z"}, 2))
        reader.Expected("[x, y, z] or [x, y]", json);
}
void FieldTraits<Vector3>::Write(const Vector3& value, Json& json) {
    json = {{"x", Shortest(value.x)}, {"y", Shortest(value.y)}, {"z", Shortest(value.z)}};
}

void FieldTraits<Color>::Read(Color& value, const Json& json, FieldReader& reader) {
    if (!ReadColorText(json, value) &&
        !ReadNumbers<4>(json, {&value.r, &value.g, &value.b, &value.a}, {"r", "g", "b", "a"}, 3))
        reader.Expected("a colour such as \"#FF9ACB\" or [r, g, b, a]", json);
}
void FieldTraits<Color>::Write(const Color& value, Json& json) {
    json = {{"r", Shortest(value.r)}, {"g", Shortest(value.g)}, {"b", Shortest(value.b)}, {"a", Shortest(value.a)}};
}

void FieldTraits<Rect>::Read(Rect& value, const Json& json, FieldReader& reader) {
    if (!ReadNumbers<4>(json, {&value.x, &value.y, &value.width, &value.height}, {"x", "y", "width", "height"}))
        reader.Expected("[x, y, width, height]", json);
}
void FieldTraits<Rect>::Write(const Rect& value, Json& json) {
    json = {{"x", Shortest(value.x)},
            {"y", Shortest(value.y)},
            {"width", Shortest(value.width)},
            {"height", Shortest(value.height)}};
}
