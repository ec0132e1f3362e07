// The parts of an absolute URL: "scheme://authority/path?query". They are kept percent-encoded.
#pragma once

#include <optional>
#include <string>
#include <string_view>

struct Url {
    std::string scheme, authority;  // in lower case; the authority includes the port but no user name
    std::string path, query;

    // Empty if the text isn't an absolute URL.
    static std::optional<Url> Parse(std::string_view text);

    // Whether the scheme is http or https. Other schemes could read a file or start a program.
    bool IsWeb() const { return (scheme == "http" || scheme == "https") && !authority.empty(); }
    static bool IsWeb(std::string_view text);
    // The address of a file on a server. `host` may end with a slash; `path` begins without one.
    static std::string On(std::string host, std::string_view path);
};
