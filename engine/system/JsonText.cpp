#include "engine/system/JsonText.h"

#include <cmath>
#include <nlohmann/json.hpp>

#include "engine/system/Culture.h"

namespace {
class Writer {
public:
    explicit Writer(JsonLayout layout) : isIndented(layout == JsonLayout::Indented) {}

    void Write(const Json& json) {
        if (json.is_object()) {
            Inside('{', '}', json.items(), [&](const auto& member) {
                WriteText(member.key());
                text += isIndented ? ": " : ":";
                Write(member.value());
            });
        } else if (json.is_array()) {
            Inside('[', ']', json, [&](const Json& element) { Write(element); });
        } else if (json.is_number_float()) {
            WriteNumber(json.get<double>());
        } else if (json.is_string()) {
            WriteText(json);
        } else {
            text += json.dump();
        }
    }

    std::string text;

private:
    template <class List, class F>
    void Inside(char open, char close, const List& list, F write) {
        text += open;
        depth++;
        bool isFirst = true;
        for (const auto& element : list) {
            if (!isFirst) text += ',';
            isFirst = false;
            NewLine();
            write(element);
        }
        depth--;
        if (!isFirst) NewLine();
        text += close;
    }

    void NewLine() {
        if (isIndented) text.append("\n").append(size_t(depth) * 4, ' ');
    }

    // Floating-point numbers always have a decimal point. NaN and infinity aren't valid JSON, so they become null.
    void WriteNumber(double number) {
        if (!std::isfinite(number)) return void(text += "null");
        const std::string digits = Culture::Invariant().Write(number);
        text += digits;
        if (digits.find_first_of(".E") == digits.npos) text += ".0";
    }

    // A text may have been cut in the middle of a UTF-8 character. The incomplete character is replaced.
    void WriteText(const Json& json) { text += json.dump(-1, ' ', false, Json::error_handler_t::replace); }

    bool isIndented;
    int depth = 0;
};

// Copying and printing a JSON value is recursive, so deeply nested data would overflow the stack.
bool IsTooDeep(std::string_view text) {
    constexpr int DEEPEST = 200;
    int depth = 0;
    for (size_t i = 0; i < text.size() && depth <= DEEPEST; i++) {
        const char sign = text[i];
        depth += (sign == '[' || sign == '{') - (sign == ']' || sign == '}');
        if (sign == '"')
            for (i++; i < text.size() && text[i] != '"'; i++) i += text[i] == '\\';
        else if (sign == '/' && text.substr(i).starts_with("/*"))
            i = std::min(text.find("*/", i + 2), text.size()) + 1;
        else if (sign == '/')
            i = std::min(text.find_first_of("\r\n", i), text.size());
    }
    return depth > DEEPEST;
}
}  // namespace

Json ParseJson(std::string_view text) {
    if (IsTooDeep(text)) throw JsonError("it is nested too deeply");
    try {
        return Json::parse(text, nullptr, true, true);
    } catch (const Json::exception& error) {  // also thrown for a number that is too large for a double
        // Leave out the quoted text at the end: it may be private, such as a pet's name, or very long.
        std::string_view message = error.what();
        for (const char* quotation : {"; last read: '", " parsing '"})
            message = message.substr(0, message.find(quotation));
        throw JsonError(std::string(message.substr(message.find("] ") + 2)));
    }
}

std::string WriteJson(const Json& json, JsonLayout layout) {
    Writer writer(layout);
    writer.Write(json);
    return writer.text;
}

std::string WriteJson(const std::function<void(Json&)>& write, JsonLayout layout) {
    Json json;
    write(json);
    return WriteJson(json, layout);
}

void ReadJson(std::string_view text, std::string_view place,
              const std::function<void(const Json&, FieldReader&)>& read) {
    FieldReader reader(FieldReader::Mode::Tolerant, std::string(place));
    read(ParseJson(text), reader);
}
