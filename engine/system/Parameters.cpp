#include "engine/system/Parameters.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "engine/system/Culture.h"
#include "engine/system/Http.h"
#include "engine/system/JsonText.h"
#include "engine/system/Text.h"

namespace {
std::string Format(const Json& value, std::string_view format) {
    if (value.is_null()) return {};
    if (value.is_number() && !format.empty()) {
        const size_t point = format.find('.');
        const size_t decimals = point == format.npos ? 0 : format.size() - point - 1;
        return Culture::Invariant().Write(value.get<double>(), int(decimals));
    }
    if (value.is_number_float()) return Culture::Invariant().Write(value.get<double>());
    if (!value.is_string()) return value.dump();
    const auto& text = value.get_ref<const std::string&>();
    const auto date = format.empty() ? std::nullopt : DateTime::FromRoundTrip(text);
    if (!date) return text;
    return (text.ends_with('Z') ? date->ToUtc() : *date).Format(format);
}

// Returns everything that the text could mean: a text, true or false, a number, or a list such as "a;b". The order
// matters, since a field takes the first value that fits its type.
std::vector<Json> Meanings(const std::string& text) {
    std::vector<Json> meanings{text};
    const std::string small = Text::Lower(text);
    if (small == "true" || small == "false") meanings.push_back(small == "true");
    if (const auto number = Culture::Invariant().ReadInt(text)) meanings.push_back(*number);
    if (const auto number = Culture::Invariant().ReadNumber(text)) meanings.push_back(*number);
    meanings.push_back(Text::Split(text, ';'));
    return meanings;
}

// Tries to set the field. Returns an error message, or an empty text on success.
std::string Put(const Json& value, std::string_view name, void* field, const FieldType& type) {
    try {
        FieldReader reader(FieldReader::Mode::Strict, std::string(name));
        type.read(field, value, reader);
        return {};
    } catch (const ContentError& error) {
        return error.what();
    }
}

// Sets several flags of an enumeration, as in "Red, Blue". Returns false if a name is unknown or the field isn't an
// enumeration. An enumeration is recognised by two signs: its field accepts a name, but is written as a number.
bool PutFlags(const std::string& text, void* field, const FieldType& type) {
    int64_t flags = 0;
    for (const std::string_view name : Text::Split(text, ',')) {
        Json flag;
        if (Put(Text::Trim(name), "", field, type).empty()) type.write(field, flag);
        if (!flag.is_number_integer()) return false;
        flags |= flag.get<int64_t>();
    }
    return Put(flags, "", field, type).empty();
}

struct Filler final : FieldVisitor {
    Filler(const std::map<std::string, std::string>& texts, const Parameters::Complaint& complain)
        : texts(texts), complain(complain) {}

    void Field(std::string_view name, void* field, const FieldType& type) override {
        const auto text = texts.find(std::string(name));
        if (text == texts.end()) return;
        Json before;
        type.write(field, before);
        std::string firstProblem;
        for (const Json& meaning : Meanings(text->second)) {
            const std::string problem = Put(meaning, name, field, type);
            if (problem.empty()) return;
            if (firstProblem.empty()) firstProblem = problem;
        }
        if (PutFlags(text->second, field, type)) return;
        Put(before, name, field, type);
        complain(name, type.name, firstProblem);
    }

    const std::map<std::string, std::string>& texts;
    const Parameters::Complaint& complain;
};
}  // namespace

std::string Parameters::Write(const std::vector<Rule>& rules, const VisitFunction& visit) {
    Json fields;
    WriteFields(fields, visit);
    std::string query;
    for (const auto& [field, value] : fields.items()) {
        const auto found =
            std::find_if(rules.begin(), rules.end(), [&](const Rule& rule) { return rule.field == field; });
        const Rule rule = found == rules.end() ? Rule{field, {}, {}, false, true} : *found;
        if (!rule.isSent) continue;
        const std::string name = Http::Escape(rule.name.empty() ? rule.field : rule.name);
        const auto append = [&](const auto& self, const Json& each) -> void {
            if (each.is_array()) {
                for (const Json& element : each) self(self, element);
                return;
            }
            const std::string text = Format(each, rule.format);
            if (text.empty() && !rule.whenEmpty) return;
            query += (query.empty() ? "" : "&") + name + "=" + Http::Escape(text);
        };
        append(append, value);
    }
    return query;
}

void Parameters::Fill(const VisitFunction& visit, const std::map<std::string, std::string>& texts,
                      const Complaint& complain) {
    Filler filler(texts, complain);
    visit(filler);
}
