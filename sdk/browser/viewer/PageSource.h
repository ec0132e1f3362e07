// Where pages come from, with their pictures and style sheets: the web, or content/web for those that came with the
// game. Nothing else is ever read, and a page of the web gets nothing but the web.
#pragma once

#include <optional>
#include <string>

#include "engine/system/Http.h"
#include "engine/system/Url.h"

namespace Harbleck::IABrowser {

class PageSource {
public:
    static bool IsPackaged(const Url& url);
    // None where there is no such file.
    static std::optional<std::string> ReadPackaged(const Url& url);
    // A packaged page has no script to read its own address with. So "{{redirectUrl}}" in it becomes the web address
    // that its query names, and "{{link}}" becomes "with-link" or, where there is none, "without-link".
    static std::string FillIn(std::string_view html, const Url& url);

    // The settings `page-seconds` and `page-bytes` say when an answer is given up.
    static Work<HttpAnswer> Fetch(const Url& url);
    // One of `LoadErrors`; empty where there is a page to show, be it one that says "not found".
    static std::string ErrorOf(const HttpAnswer& answer);
    // In UTF-8.
    static std::string HtmlOf(const HttpAnswer& answer);
};

}  // namespace Harbleck::IABrowser
