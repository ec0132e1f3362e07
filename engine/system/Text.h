// Texts as people see them: in UTF-8, counted in characters rather than bytes, and changed without regard to a culture.
#pragma once

#include <string>
#include <string_view>
#include <vector>

class Text {
public:
    static size_t Length(std::string_view text);
    // At most so many characters from the front.
    static std::string_view Cut(std::string_view text, size_t characters);
    // How long it would be in 16-bit units; some saved texts are measured so.
    static size_t Length16(std::string_view text);

    static std::string Upper(std::string_view text);
    static std::string Lower(std::string_view text);
    static std::string_view Trim(std::string_view text);
    static bool IsBlank(std::string_view text) { return Trim(text).empty(); }
    static std::string Replace(std::string_view text, std::string_view what, std::string_view with);

    // The pieces between the signs, empty ones too; they look into `text`.
    static std::vector<std::string_view> Split(std::string_view text, char sign);
    // Whether one of these pieces is exactly this.
    static bool Lists(std::string_view text, char sign, std::string_view piece);
    // "True" or "False", as logs and the console say it.
    static std::string Of(bool truth) { return truth ? "True" : "False"; }
};
