#include "trials/damage/BadValues.h"

#include <climits>
#include <nlohmann/json.hpp>
#include <set>

#include "engine/system/Culture.h"
#include "engine/system/DateTime.h"
#include "engine/system/Text.h"

namespace Damage {
namespace {

using Texts = std::vector<std::string>;
using Tree = nlohmann::ordered_json;

constexpr size_t LONG = 100'000, MANY = 300;

const Texts FOR_ALL = {"", "2147483647", "-2147483648", std::string("{\"\0\\%s<color=ü\n", 16)};
const Texts FOR_FRACTIONS = {"1e300", "-1e300", "NaN"};
const Texts FOR_DATES = {"9999-12-31T23:59:59.9999999-14:00", "0001-01-01T00:00:00.0000000+14:00",
                         "12/31/9999 23:59:59", "02/31/0000 25:61:61"};
const Texts FOR_JSON = {"null", "[null]", "{}", "[1e999]", std::string(LONG, '[') + std::string(LONG, ']')};

// Bad replacements for one value inside a JSON text: too large, too long or of the wrong type.
std::vector<Tree> WrongInsides(const Tree& sound) {
    if (sound.is_number_integer()) return {INT_MAX, INT_MIN, 99, "seven"};
    if (sound.is_number()) return {3e38, -3e38, 1e300, "seven"};
    if (sound.is_string()) return {"", std::string(LONG, 'W'), 7};
    if (!sound.is_array()) return {7};
    if (sound.empty()) return {7, {INT_MAX, INT_MIN, -1}, Tree::array({Tree::object()})};
    return {7, Tree(MANY, sound.front())};
}

// Adds copies of the JSON text `whole`, each with one damaged value. In a list, only the first entry is damaged.
void AddWrongInsides(const Tree& whole, const Tree::json_pointer& place, Texts& texts) {
    const Tree& part = whole.at(place);
    for (const Tree& wrong : WrongInsides(part)) {
        Tree damaged = whole;
        damaged.at(place) = wrong;
        texts.push_back(damaged.dump());
    }
    if (part.is_array() && !part.empty()) AddWrongInsides(whole, place / 0, texts);
    if (!part.is_object()) return;
    for (const auto& member : part.items()) AddWrongInsides(whole, place / member.key(), texts);
}

Texts ForItsKind(const std::string& sound) {
    // Small whole numbers need no further bad values, since `FOR_ALL` contains the extreme ones. Numbers from a billion
    // on are Unix times, which the game reads as `double`.
    if (const auto whole = Culture::Invariant().ReadInt(sound); whole && *whole < 1'000'000'000) return {};
    if (Culture::Invariant().ReadNumber(sound)) return FOR_FRACTIONS;
    if (DateTime::FromRoundTrip(sound) || DateTime::FromGeneral(sound)) return FOR_DATES;
    if (const Tree json = Tree::parse(Text::Replace(sound, "\\\"", "\""), nullptr, false); json.is_structured()) {
        Texts texts = FOR_JSON;
        AddWrongInsides(json, Tree::json_pointer(), texts);
        return texts;
    }
    if (sound.find('|') == sound.npos) return {std::string(LONG, 'W')};
    Texts rows = {std::string(LONG, '|')};
    for (const std::string& bad : FOR_ALL) {
        rows.push_back(bad);
        for (auto bars = std::ranges::count(sound, '|'); bars > 0; bars--) rows.back() += "|" + bad;
    }
    return rows;
}

}  // namespace

Texts BadValuesFor(const std::string& sound) {
    Texts texts = FOR_ALL;
    std::ranges::move(ForItsKind(sound), std::back_inserter(texts));
    std::erase(texts, sound);
    return texts;
}

}  // namespace Damage
