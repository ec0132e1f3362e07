// Functions for UTF-8 texts. They count characters instead of bytes, and their results don't depend on the player's
// language.
#pragma once

#include <string>
#include <string_view>
#include <vector>

class Text {
public:
    static size_t Length(std::string_view text);
    // Shortens the text to at most this many characters.
    static std::string_view Cut(std::string_view text, size_t characters);
    // The text's length in UTF-16 units, by which some saved texts are measured.
    static size_t Length16(std::string_view text);

    static std::string Upper(std::string_view text);
    static std::string Lower(std::string_view text);
    static std::string_view Trim(std::string_view text);
    static bool IsBlank(std::string_view text) { return Trim(text).empty(); }
    static std::string Replace(std::string_view text, std::string_view what, std::string_view with);

    // Returns the parts of the text between each `sign`, including empty ones. They are views into `text`.
    static std::vector<std::string_view> Split(std::string_view text, char sign);
    // Whether `piece` is one of the parts that `Split` returns.
    static bool Lists(std::string_view text, char sign, std::string_view piece);
    // "True" or "False", as in logs and in the console.
    static std::string Of(bool truth) { return truth ? "True" : "False"; }
};
