/*
 * Measures, cuts, converts and splits UTF-8 texts. Counting and cutting rest on `BeginsCharacter`,
 * which finds character starts without decoding. Changes of case go through ICU and return new
 * strings, while `Cut`, `Trim` and `Split` return views, so the caller's text must outlive their
 * results.
 */
#include "engine/system/Text.h"

#include <unicode/locid.h>
#include <unicode/unistr.h>

static bool BeginsCharacter(char byte) {
    // Bytes after the first in a UTF-8 character have the form 10xxxxxx; all others begin one.
    return (byte & 0xC0) != 0x80;
}

size_t Text::Length(std::string_view text) {
    size_t count = 0;
    for (const char byte : text) count += BeginsCharacter(byte);
    return count;
}

std::string_view Text::Cut(std::string_view text, size_t characters) {
    for (size_t i = 0; i < text.size(); i++)
        if (BeginsCharacter(text[i]) && characters-- == 0) return text.substr(0, i);
    return text;
}

size_t Text::Length16(std::string_view text) {
    size_t count = 0;
    // A lead byte of the form 11110xxx begins a four-byte character, which takes two units in
    // UTF-16.
    for (const char byte : text) count += BeginsCharacter(byte) + ((byte & 0xF8) == 0xF0);
    return count;
}

std::string Text::Upper(std::string_view text) {
    std::string result;
    // The root locale keeps "i" becoming "I" even on a Turkish system. The length can change: "ß"
    // becomes "SS".
    return icu::UnicodeString::fromUTF8(text).toUpper(icu::Locale::getRoot()).toUTF8String(result);
}

std::string Text::Lower(std::string_view text) {
    std::string result;
    return icu::UnicodeString::fromUTF8(text).toLower(icu::Locale::getRoot()).toUTF8String(result);
}

std::string_view Text::Trim(std::string_view text) {
    constexpr std::string_view BLANKS = " \t\n\r\v\f";
    const size_t first = text.find_first_not_of(BLANKS);
    return first == text.npos ? "" : text.substr(first, text.find_last_not_of(BLANKS) - first + 1);
}

std::string Text::Replace(std::string_view text, std::string_view what, std::string_view with) {
    std::string result;
    // An empty `what` would be found at 0 forever, so it replaces nothing. Inserted text isn't
    // searched again: replacing "aa" by "a" in "aaaa" gives "aa".
    while (!what.empty()) {
        const size_t found = text.find(what);
        if (found == text.npos) break;
        result.append(text.substr(0, found)).append(with);
        text.remove_prefix(found + what.size());
    }
    return result.append(text);
}

std::vector<std::string_view> Text::Split(std::string_view text, char sign) {
    std::vector<std::string_view> pieces;
    for (size_t end; (end = text.find(sign)) != text.npos; text.remove_prefix(end + 1))
        pieces.push_back(text.substr(0, end));
    // The rest is added even when empty, so "a," gives "a" and "", and an empty text gives one
    // empty piece.
    pieces.push_back(text);
    return pieces;
}

bool Text::Lists(std::string_view text, char sign, std::string_view piece) {
    return std::ranges::count(Split(text, sign), piece) > 0;
}
