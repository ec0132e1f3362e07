// Converts records to URL parameters and back: "?page=2&name=Zo%C3%AB". Empty fields aren't sent. `Sending` can change
// how single fields are sent:
//
//     struct Search {
//         std::string text;
//         DateTime since;
//         RECORD(text, since)
//         static bool HasDate(const Search& search) { return search.since > DateTime(); }
//         static std::vector<SentField<Search>> Sending() {
//             return {{.field = "text", .name = "q", .whenEmpty = true},  // sends "q=" even if the text is empty
//                     {.field = "since", .format = "yyyy-MM-dd", .when = HasDate}};  // not sent without a date
//         }
//     };
#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/system/Fields.h"

template <class T>
struct SentField {
    std::string_view field;
    std::string_view name = {};    // name of the parameter in the URL; by default that of the field
    std::string_view format = {};  // format for dates (see `DateTime::Format`) or numbers, such as "0.00"
    bool whenEmpty = false;
    // The field is sent only if this function returns true; an exception counts as false. Null: the field is always
    // sent.
    bool (*when)(const T&) = nullptr;
};

class Parameters {
public:
    // Returns "name=value&name=value" with escaped values. A list gives one pair for each element, including those of
    // nested lists. Empty values are left out.
    template <HasFields T>
    static std::string ToQuery(const T& record) {
        std::vector<Rule> rules;
        if constexpr (requires { T::Sending(); })
            for (const SentField<T>& sent : T::Sending())
                rules.push_back({sent.field, sent.name, sent.format, sent.whenEmpty, IsSent(sent, record)});
        return Write(rules, [&](FieldVisitor& visitor) { const_cast<T&>(record).VisitFields(visitor); });
    }

    // Called with the name and type of a field if the text for it doesn't fit the type.
    using Complaint = std::function<void(std::string_view name, std::string_view type, const std::string& problem)>;

    // Sets the fields whose names are keys of `texts`. Booleans may have any case, enumerations are names or numbers
    // (flags separated by ","), and lists are separated by ";". A field whose text has the wrong type stays unchanged.
    template <HasFields T>
    static void Read(T& record, const std::map<std::string, std::string>& texts, const Complaint& complain) {
        Fill([&](FieldVisitor& visitor) { record.VisitFields(visitor); }, texts, complain);
    }

private:
    struct Rule {
        std::string_view field, name, format;
        bool whenEmpty, isSent;
    };
    template <class T>
    static bool IsSent(const SentField<T>& sent, const T& record) {
        try {
            return !sent.when || sent.when(record);
        } catch (const std::exception&) {
            return false;
        }
    }
    static std::string Write(const std::vector<Rule>& rules, const VisitFunction& visit);
    static void Fill(const VisitFunction& visit, const std::map<std::string, std::string>& texts,
                     const Complaint& complain);
};
