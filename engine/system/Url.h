// The parts of an absolute URL: "scheme://authority/path?query#fragment". They are kept percent-encoded.
#pragma once

#include <optional>
#include <string>
#include <string_view>

struct Url {
    std::string text;               // the whole URL
    std::string scheme, authority;  // in lower case; the authority includes the port but no user name
    std::string path, query, fragment;

    // Empty if the text isn't an absolute URL.
    static std::optional<Url> Parse(std::string_view text);
    // Resolves a link that was found on the page with this URL.
    std::optional<Url> Follow(std::string_view link) const;

    // Whether the scheme is http or https. Other schemes could read a file or start a program.
    bool IsWeb() const { return (scheme == "http" || scheme == "https") && !authority.empty(); }
    static bool IsWeb(std::string_view text);
};
