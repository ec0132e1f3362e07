// The privacy policy and the terms of use: which address is opened, and what is shown without a network.
#include "sdk/browser/PageOpeners.h"

#include "tests/sdk/browser/BrowserRun.h"

namespace Harbleck::IABrowser {
namespace {

class PageOpenersTest : public BrowserRun {
protected:
    // Ends where the wanted address is added in escaped form. With nothing after the equals sign,
    // it is the page for a request that had no usable address.
    const std::string NO_WIFI = "file:///android_asset/PrivacyPolicy/PrivacyPolicyNoWifi.html?redirectUrl=";

    // One successful load of the offline page gives two events, and both carry the wanted address
    // as the page's parameter.
    std::string NoWifiFor(const std::string& url) const {
        return "started " + NO_WIFI + Http::Escape(url) + ", finished " + NO_WIFI + Http::Escape(url);
    }
    // Taps the button on the page that appears if there is no network.
    static void TapTryAgain() {
        Advance(0.6);  // a second tap that follows too quickly is ignored
        TapPage(512, 400);
    }

    // Cuts the address out of the recorded events. It starts after the 8 characters of "started "
    // and ends before the first comma, so an address that contains a comma would be cut short. The
    // browser is closed first, because a page that is still open makes the next request have no
    // effect.
    std::string AddressOpenedBy(void (*open)()) {
        open();
        Browser().CloseBrowser();
        const std::string story = Heard();
        return story.substr(8, story.find(',') - 8);
    }
};

TEST_F(PageOpenersTest, PrivacyPolicyAndTermsAddressesComeFromTheConfiguration) {
    const auto privacy = PrivacyPolicyController::Show, terms = TermsController::OpenTermsOfServicePage;
    EXPECT_EQ(AddressOpenedBy(privacy), NO_WIFI);
    SettingBase::Set("privacy-page", "https://makers.example/privacy");
    SettingBase::Set("terms-page", "https://makers.example/terms");
    EXPECT_EQ(AddressOpenedBy(privacy), "https://makers.example/privacy");

    // A link in the configuration goes before the setting. The terms have no link here, so their
    // setting still counts.
    Apply(R"({"settings": {"privacy_policy_link": "https://other.example/privacy"}})");
    EXPECT_EQ(AddressOpenedBy(privacy), "https://other.example/privacy");
    EXPECT_EQ(AddressOpenedBy(terms), "https://makers.example/terms");
    // A file address is not accepted as a link. The setting for the privacy page does not take its
    // place: the offline page opens with an empty parameter.
    Apply(
        R"({"settings": {"privacy_policy_link": "file:///etc/passwd", "terms_of_use_link": "https://other.example/terms"}})");
    EXPECT_EQ(AddressOpenedBy(privacy), NO_WIFI);
    EXPECT_EQ(AddressOpenedBy(terms), "https://other.example/terms");

    struct Own : ICustomPrivacyHandler {
        void Show() override { UrlOpener::Show("https://own.example/"); }
    };
    PrivacyPolicyController::CustomPrivacyPolicyHandler() = std::make_shared<Own>();
    EXPECT_EQ(AddressOpenedBy(privacy), "https://own.example/");
}

TEST_F(PageOpenersTest, OfflinePageLetsThePlayerReloadTheWebPage) {
    // The query contains & and an escaped quote, which must come back unchanged after being a
    // parameter of the offline page. The link is 400 pixels high, so that a tap at 100, 100 hits
    // it.
    const std::string page =
        Serve({{"/p?a=1&b=%22", Page("<a href=/p style='display: block; height: 400px'>on</a>")}}) + "/p?a=1&b=%22";
    Device::This().SetNetwork(NetworkKind::None);
    UrlOpener::Show(page);
    // Has no effect, because the first page is still open.
    UrlOpener::Show("https://second.example/");
    EXPECT_EQ(Heard(), NoWifiFor(page));
    TapTryAgain();
    EXPECT_EQ(Heard(),
              "started /p?a=1&b=%22, failed /p?a=1&b=%22 net::ERR_INTERNET_DISCONNECTED, closed, " + NoWifiFor(page));

    Device::This().SetNetwork(NetworkKind::Carrier);
    TapTryAgain();
    EXPECT_THAT(Heard(), testing::EndsWith("finished /p?a=1&b=%22"));
    TapPage(100, 100);
    EXPECT_EQ(Heard(), "") << "a tap on a real page must not open a link, unless the configuration allows it";
    TapClose();
    EXPECT_EQ(Heard(), "closed");

    Apply(R"({"settings": {"allow_webview_navigation": true}})");
    UrlOpener::Show(page);
    // Drops the events of this load, so that the last check sees the result of the tap alone.
    Heard();
    SettingBase::Set("page-seconds", "0.1");
    Browser().SetDisplayOptions(DisplayOptions::GetDefaultOptions());
    // The link leads to /p without a query, so the events show that the tap followed the link and
    // did not reload the page.
    TapPage(100, 100);
    EXPECT_EQ(Heard(), "started /p, failed /p net::ERR_CONNECTION_TIMED_OUT");
}

TEST_F(PageOpenersTest, TryAgainButtonOnAnErrorPageNeverOpensLocalFiles) {
    UrlOpener::Show(Serve({{"/", Page("PK", "application/zip")}}) + "/");
    EXPECT_EQ(Heard(), "started /, response / 200, failed / net::ERR_INVALID_RESPONSE");
    // Navigation is allowed here, so the silence after the tap is not due to a general ban on
    // links. The parameter is a file address in escaped form.
    Browser().OpenLocalFile("PrivacyPolicy/PrivacyPolicyNoWifi.html?redirectUrl=file%3A%2F%2F%2Fetc%2Fpasswd",
                            DisplayOptions{.navigation_enabled = true, .fullscreen_header_enabled = true});
    Heard();
    TapTryAgain();
    EXPECT_EQ(Heard(), "");
}

}  // namespace
}  // namespace Harbleck::IABrowser
