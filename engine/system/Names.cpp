/*
 * Cuts the compiler's list of enumeration values into names whose position gives the number: index
 * 0 is `FIRST`.
 */
#include "engine/system/Names.h"

#include <algorithm>

std::vector<std::string_view> Naming::NamesIn(std::string_view words) {
    std::vector<std::string_view> names;
    words.remove_prefix(words.find("VALUES = {") + 10);
    // In the compiler's text, the list of names ends with "};" or "}]". A single "}" can be part of a name, such as
    // "{anonymous}::Red".
    words = words.substr(0, std::min(words.find("};"), words.find("}]")));
    while (!words.empty()) {
        std::string_view value = words.substr(0, words.find(','));
        // Also skips the ", " after the value; the last value has none, hence the minimum.
        words.remove_prefix(std::min(words.size(), value.size() + 2));
        const bool isNumber = value.front() == '(';
        // "Scenes::Room" gives "Room"; "(Scenes)3" gives an empty name, which keeps later
        // positions right.
        names.push_back(isNumber ? "" : value.substr(value.rfind(':') + 1));
    }
    return names;
}

std::string Naming::ListOf(const std::vector<std::string_view>& names) {
    std::string list;
    for (const std::string_view name : names)
        if (!name.empty()) list += (list.empty() ? "" : ", ") + std::string(name);
    return list;
}

std::optional<int> Naming::NumberOf(const std::vector<std::string_view>& names, std::string_view name) {
    const auto found = std::ranges::find(names, name);
    // An empty name would match an unused number. Index 2 gives 2 - 1 = 1.
    return name.empty() || found == names.end() ? std::nullopt : std::optional(int(found - names.begin()) + FIRST);
}
