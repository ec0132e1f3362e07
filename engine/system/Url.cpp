#include "engine/system/Url.h"

#include <curl/curl.h>

#include <memory>

#include "engine/system/Text.h"

namespace {
class UrlReader {
public:
    // Parses a URL, which may be relative to the one that was read before.
    bool Read(std::string_view text) {
        const std::string escaped = Text::Replace(Text::Trim(text), " ", "%20");
        return escaped.find('\0') == escaped.npos &&
               curl_url_set(handle.get(), CURLUPART_URL, escaped.c_str(), CURLU_NON_SUPPORT_SCHEME) == CURLUE_OK;
    }

    Url Result() const {
        const std::string port = Piece(CURLUPART_PORT), query = Piece(CURLUPART_QUERY);
        std::string text = Piece(CURLUPART_URL);
        // Add the query of a file URL again, since libcurl omits it.
        if (!query.empty() && text.find("?" + query) == text.npos)
            text.insert(std::min(text.find('#'), text.size()), "?" + query);
        return {.text = text,
                .scheme = Text::Lower(Piece(CURLUPART_SCHEME)),
                .authority = Text::Lower(Piece(CURLUPART_HOST)) + (port.empty() ? "" : ":" + port),
                .path = Piece(CURLUPART_PATH),
                .query = query,
                .fragment = Piece(CURLUPART_FRAGMENT)};
    }

private:
    std::string Piece(CURLUPart which) const {
        char* text = nullptr;
        curl_url_get(handle.get(), which, &text, 0);
        const std::unique_ptr<char, decltype(&curl_free)> owned(text, curl_free);
        return text ? text : "";
    }

    std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> handle{curl_url(), curl_url_cleanup};
};

// Whether the link begins with a scheme, such as "mailto:". libcurl would take "mailto:somebody" for a relative link.
bool NamesScheme(std::string_view link) {
    const size_t end = link.find_first_of(":/?#");
    return end != link.npos && link[end] == ':';
}
}  // namespace

std::optional<Url> Url::Parse(std::string_view text) {
    UrlReader reader;
    return reader.Read(text) ? std::optional(reader.Result()) : std::nullopt;
}

std::optional<Url> Url::Follow(std::string_view link) const {
    if (NamesScheme(link)) return Parse(link);
    const std::string page = text.substr(0, text.find('#'));
    if (link.empty() || link.starts_with('#')) return Parse(page + std::string(link));
    UrlReader reader;
    return reader.Read(page) && reader.Read(link) ? std::optional(reader.Result()) : std::nullopt;
}

bool Url::IsWeb(std::string_view text) {
    const auto url = Parse(text);
    return url && url->IsWeb();
}
