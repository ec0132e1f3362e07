// Functions for reading both skeleton and animation files.
#pragma once

#include <nlohmann/json.hpp>

#include "engine/system/Fields.h"

// Names in a file, written as one name or as a list of names.
struct NameList {
    std::vector<std::string> names;
};

template <>
struct FieldTraits<NameList> {
    static void Read(NameList& list, const Json& json, FieldReader& reader) {
        if (json.is_string())
            list.names = {json.get<std::string>()};
        else
            FieldTraits<std::vector<std::string>>::Read(list.names, json, reader);
    }
    static void Write(const NameList&, Json&) {}
};

inline Json ParseContent(std::string_view text, FieldReader& reader) {
    try {
        return Json::parse(text, nullptr, true, true);
    } catch (const Json::parse_error& error) {
        reader.Fault(error.what());
        return {};
    }
}

// Reads a skeleton file and merges it with the part files that it includes.
Json ReadWholeSkeleton(const std::string& file);
