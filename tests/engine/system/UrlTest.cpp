#include "engine/system/Url.h"

#include <gtest/gtest.h>

TEST(UrlTest, LinksAreResolvedAsInABrowser) {
    const auto page = Url::Parse("HTTPS://anna@Example.org:8443/legal/privacy.html?v=1#top");
    ASSERT_TRUE(page);
    EXPECT_EQ(page->scheme + " " + page->authority + " " + page->path + " " + page->query + " " + page->fragment,
              "https example.org:8443 /legal/privacy.html v=1 top");

    const auto from = Url::Parse("https://example.org/legal/privacy.html?v=1#top");
    const std::pair<const char*, const char*> links[] = {
        {"terms.html", "https://example.org/legal/terms.html"},
        {"../a b.png", "https://example.org/a%20b.png"},
        {"/", "https://example.org/"},
        {"?v=2", "https://example.org/legal/privacy.html?v=2"},
        {"#rights", "https://example.org/legal/privacy.html?v=1#rights"},
        {"//example.com/x", "https://example.com/x"},
        {"http://example.com/", "http://example.com/"},
        {"mailto:anna@example.org", ""},
        {"javascript:alert(1)", ""},
        {" file:///etc/passwd", ""},
        {"ftp://example.org/", ""},
    };
    for (const auto& [link, target] : links) {
        const auto url = from->Follow(link);
        EXPECT_EQ(url && url->IsWeb() ? url->text : "", target) << link;
    }
    for (const char* text : {"", "example.org", "/etc/passwd", "http://", "http://a\nb/"})
        EXPECT_FALSE(Url::IsWeb(text)) << text;
}
