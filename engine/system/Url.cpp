/*
 * Splits URLs with libcurl's parser and copies the parts into plain strings, so that nothing
 * refers to the parser's handle afterwards.
 */
#include "engine/system/Url.h"

#include <curl/curl.h>

#include <memory>

#include "engine/system/Text.h"

static std::string Piece(CURLU* url, CURLUPart which) {
    char* text = nullptr;
    curl_url_get(url, which, &text, 0);
    // libcurl allocates the text, so `curl_free` must release it. A missing part leaves null and
    // becomes an empty string.
    const std::unique_ptr<char, decltype(&curl_free)> owned(text, curl_free);
    return text ? text : "";
}

std::optional<Url> Url::Parse(std::string_view text) {
    const std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> handle(curl_url(), curl_url_cleanup);
    CURLU* url = handle.get();
    const std::string escaped = Text::Replace(Text::Trim(text), " ", "%20");
    // `c_str` would end at a null character and hide the rest, so such texts are refused. The flag
    // accepts schemes that libcurl can't load, so callers that need a web address must check
    // `IsWeb`.
    if (escaped.find('\0') != escaped.npos ||
        curl_url_set(url, CURLUPART_URL, escaped.c_str(), CURLU_NON_SUPPORT_SCHEME) != CURLUE_OK)
        return std::nullopt;
    const std::string port = Piece(url, CURLUPART_PORT);
    return Url{.scheme = Text::Lower(Piece(url, CURLUPART_SCHEME)),
               .authority = Text::Lower(Piece(url, CURLUPART_HOST)) + (port.empty() ? "" : ":" + port),
               .path = Piece(url, CURLUPART_PATH),
               .query = Piece(url, CURLUPART_QUERY)};
}

bool Url::IsWeb(std::string_view text) {
    const auto url = Parse(text);
    return url && url->IsWeb();
}

std::string Url::On(std::string host, std::string_view path) {
    if (!host.ends_with('/')) host += '/';
    return host.append(path);
}
