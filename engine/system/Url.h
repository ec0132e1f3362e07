// An absolute address taken apart: "scheme://authority/path?query#fragment". Nothing in it is unescaped.
#pragma once

#include <optional>
#include <string>
#include <string_view>

struct Url {
    std::string text;               // all of it
    std::string scheme, authority;  // in small letters; the authority with its port, but without a user
    std::string path, query, fragment;

    // None where the text is no absolute address.
    static std::optional<Url> Parse(std::string_view text);
    // Where a link leads that stands on this page.
    std::optional<Url> Follow(std::string_view link) const;

    // Whether it is http or https, the only kinds that can neither read a file nor start a program.
    bool IsWeb() const { return (scheme == "http" || scheme == "https") && !authority.empty(); }
    static bool IsWeb(std::string_view text);
};
