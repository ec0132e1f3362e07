/*
 * Keeps the pairs in a vector in insertion order, with a map from each key to its index there.
 * Lookups go through the map, so whatever shifts the vector must correct the map too. `Set` renews
 * the JSON stored in a pair, which lets `Text` simply join these entries.
 */
#include "sdk/core/save/SavedPairs.h"

#include "engine/system/JsonText.h"

static std::string EntryOf(const std::string& key, const std::string& value) {
    return "\n\t\t{\n\t\t\t\"k\":" + ToJson(key) + ",\n\t\t\t\"v\":" + ToJson(value) + "\n\t\t}";
}

// The pointer leads into the vector, so adding, removing or clearing pairs can invalidate it.
const std::string* SavedPairs::Find(std::string_view key) const {
    const auto place = places.find(key);
    return place == places.end() ? nullptr : &pairs[place->second].value;
}

bool SavedPairs::Set(std::string_view key, std::string_view value) {
    const auto place = places.find(key);
    if (place == places.end()) {
        places.emplace(key, pairs.size());
        pairs.push_back({std::string(key), std::string(value), {}});
        pairs.back().entry = EntryOf(pairs.back().key, pairs.back().value);
        return true;
    }
    Pair& pair = pairs[place->second];
    if (pair.value == value) return false;
    pair.value = value;
    pair.entry = EntryOf(pair.key, pair.value);
    return true;
}

bool SavedPairs::Remove(std::string_view key) {
    const auto found = places.find(key);
    if (found == places.end()) return false;
    const size_t place = found->second;
    places.erase(found);
    pairs.erase(pairs.begin() + std::ptrdiff_t(place));
    // The pairs behind the gap have moved forward by one: removing place 1 of 4 turns places 2 and
    // 3 into 1 and 2.
    for (size_t i = place; i < pairs.size(); i++) places.find(pairs[i].key)->second = i;
    return true;
}

void SavedPairs::Clear() {
    pairs.clear();
    places.clear();
}

std::string SavedPairs::Text() const {
    constexpr std::string_view OPENING = "{\n\t\"pairs\":[", CLOSING = "\n\t]\n}";
    size_t length = OPENING.size() + CLOSING.size();
    // The extra 1 is for a comma. Three pairs need only two, so one character stays spare.
    for (const Pair& pair : pairs) length += pair.entry.size() + 1;

    std::string text;
    text.reserve(length);
    text += OPENING;
    for (const Pair& pair : pairs) {
        if (&pair != &pairs.front()) text += ',';
        text += pair.entry;
    }
    return text += CLOSING;
}
