// Loads pages with their images and style sheets, from the web or from the folder content/web, which contains the
// game's own "packaged" pages. No other files can be read, and a page from the web can't load packaged files.
#pragma once

#include <optional>
#include <string>

#include "engine/system/Http.h"
#include "engine/system/Url.h"

namespace Harbleck::IABrowser {

class PageSource {
public:
    static bool IsPackaged(const Url& url);
    // Returns nothing if there is no such file.
    static std::optional<std::string> ReadPackaged(const Url& url);
    // Fills in the placeholders of a packaged page, such as "{{redirectUrl}}", from the URL's parameters.
    static std::string FillIn(std::string_view html, const Url& url);

    // The options `page-seconds` and `page-bytes` limit the duration and size of a response.
    static Work<HttpAnswer> Fetch(const Url& url);
    // Returns one of `LoadErrors`, or an empty text if there is a page to show, even one that says "not found".
    static std::string ErrorOf(const HttpAnswer& answer);
    // Converts the page to UTF-8.
    static std::string HtmlOf(const HttpAnswer& answer);
};

}  // namespace Harbleck::IABrowser
