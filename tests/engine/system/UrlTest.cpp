/*
 * Splits addresses into parts and decides which texts count as web addresses.
 */
#include "engine/system/Url.h"

#include <gtest/gtest.h>

TEST(UrlTest, UrlIsSplitIntoItsParts) {
    const auto page = Url::Parse("HTTPS://anna@Example.org:8443/legal/privacy.html?v=1#top");
    ASSERT_TRUE(page);
    // Scheme and host become lower case, the port stays, and the user name and the fragment are
    // dropped.
    EXPECT_EQ(page->scheme + " " + page->authority + " " + page->path + " " + page->query,
              "https example.org:8443 /legal/privacy.html v=1");
}

TEST(UrlTest, OnlyWebAddressesCountAsWeb) {
    // A space before or within the address is tolerated, a line break below is not.
    for (const char* text : {"https://example.org/a b", " http://example.org"}) EXPECT_TRUE(Url::IsWeb(text)) << text;
    for (const char* text : {"", "example.org", "/etc/passwd", "http://", "http://a\nb/", "mailto:anna@example.org",
                             "javascript:alert(1)", " file:///etc/passwd", "ftp://example.org/"})
        EXPECT_FALSE(Url::IsWeb(text)) << text;
}
