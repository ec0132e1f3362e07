/*
 * Opens legal pages in the full-screen browser and falls back to a packaged offline page.
 * `PrivacyPolicyController` and `TermsController` choose an address and pass it to
 * `UrlOpener::Show`, which registers three browser handlers and opens the page. They share
 * `opening`: its flag turns away further calls until the browser reports that it has closed, and
 * its ids let the handlers be removed. A connection error leads to the offline page, and the first
 * web page that finishes loading ends the watch for errors.
 */
#include "sdk/browser/PageOpeners.h"

#include "engine/system/Device.h"
#include "engine/system/Http.h"
#include "engine/system/Setting.h"
#include "engine/system/Url.h"
#include "sdk/browser/LoadErrors.h"
#include "sdk/browser/VemraInAppBrowser.h"
#include "sdk/core/VemraLogger.h"
#include "sdk/core/config/AppConfig.h"

namespace Harbleck {

namespace {
using IABrowser::DisplayOptions, IABrowser::LoadErrors, IABrowser::VemraInAppBrowser;

Setting<std::string> PRIVACY_POLICY_HARBLECK{"privacy-page", ""};
Setting<std::string> PRIVACY_POLICY_PINDREL{"privacy-page-pindrel", ""};
Setting<std::string> PRIVACY_POLICY_MERROWBY{"privacy-page-merrowby", ""};
Setting<std::string> PRIVACY_POLICY_TOLVANE{"privacy-page-tolvane", ""};
Setting<std::string> DEFAULT_URL{"terms-page", ""};

// Only these errors lead to the offline page. After others, such as `FORBIDDEN_ADDRESS`, the
// browser is left as it is.
constexpr std::string_view OFFLINE_ERRORS[] = {LoadErrors::DISCONNECTED, LoadErrors::NO_SUCH_HOST,
                                               LoadErrors::TIMED_OUT, LoadErrors::BROKEN_OFF};

struct Opening {
    bool isBusy = false;
    int onError = 0, onLoaded = 0, onClosed = 0;  // the ids of the event handlers
};
PerRun<Opening> opening;
PerRun<std::shared_ptr<ICustomPrivacyHandler>> customPrivacyHandler;

void Trace(const char* handler) {
    // The parentheses matter: with braces, the string would hold two characters instead of 23
    // tildes.
    VemraLogger::Log(std::string(23, '~') + handler);
}

void ShowNoWifiPage(const std::string& redirectUrl) {
    DisplayOptions options = DisplayOptions::GetDefaultOptions();
    options.navigation_enabled = true;  // lets the player tap "try again", the page's only link
    // Escaping keeps an `&` or `#` in the address from cutting the parameter short. An address
    // that isn't of the web is passed as an empty one.
    VemraInAppBrowser::Instance().OpenLocalFile("PrivacyPolicy/PrivacyPolicyNoWifi.html?redirectUrl=" +
                                                    Http::Escape(Url::IsWeb(redirectUrl) ? redirectUrl : ""),
                                                options);
}

void StopWatchingLoads() {
    VemraInAppBrowser::Instance().BrowserFinishedLoadingWithErrorEvent.Remove(opening->onError);
    VemraInAppBrowser::Instance().BrowserFinishedLoadingEvent.Remove(opening->onLoaded);
}

void OnBrowserFinishedLoading(const std::string& url) {
    Trace("OnBrowserFinishedLoading");
    // This is a page from the game's files, such as the offline page. Keep watching, so that a
    // "try again" that fails leads back to it.
    if (url.starts_with("file:///")) return;
    // The web page is open, so a later loading error must not replace it with the offline page.
    StopWatchingLoads();
    // Reset the display options, which the offline page may have changed.
    VemraInAppBrowser::Instance().SetDisplayOptions(DisplayOptions::GetDefaultOptions());
}

void OnBrowserFinishedLoadingWithError(const std::string& url, const std::string& error) {
    Trace("OnBrowserFinishedLoadingWithError");
    if (std::ranges::count(OFFLINE_ERRORS, error) == 0) return;
    VemraInAppBrowser::Instance().CloseBrowser();
    VemraLogger::Log("URL: " + url + "\n" + error);
    ShowNoWifiPage(url);
}

void OnBrowserClosed() {
    Trace("OnBrowserClosed");
    VemraInAppBrowser::Instance().BrowserClosedEvent.Remove(opening->onClosed);
    opening->isBusy = false;
}
}  // namespace

void UrlOpener::Show(const std::string& url) {
    if (std::exchange(opening->isBusy, true)) return;
    VemraInAppBrowser& browser = VemraInAppBrowser::Instance();
    // If the last opening ended on the offline page, its loading handlers are still registered,
    // and each event would run them twice.
    StopWatchingLoads();
    opening->onError = browser.BrowserFinishedLoadingWithErrorEvent.Add(OnBrowserFinishedLoadingWithError);
    opening->onLoaded = browser.BrowserFinishedLoadingEvent.Add(OnBrowserFinishedLoading);
    opening->onClosed = browser.BrowserClosedEvent.Add(OnBrowserClosed);

    if (Url::IsWeb(url) && Device::This().Network() != NetworkKind::None)
        browser.OpenURL(url);
    else
        ShowNoWifiPage(url);
}

void PrivacyPolicyController::Show() {
    // The local copy keeps the handler alive while it runs, even if it replaces itself.
    // `UrlOpener` isn't involved here, so its limit of one page at a time doesn't apply.
    if (const auto handler = CustomPrivacyPolicyHandler()) return handler->Show();
    UrlOpener::Show(GetPrivacyPolicyURL());
}

std::shared_ptr<ICustomPrivacyHandler>& PrivacyPolicyController::CustomPrivacyPolicyHandler() {
    return customPrivacyHandler;
}

std::string PrivacyPolicyController::GetPrivacyPolicyURL() {
    // A configured link wins over the options of all accounts.
    if (const std::string& link = AppConfig::Settings().privacy_policy_link; !link.empty()) return link;
    switch (AppConfig::Account()) {
        case AppConfig::ACCOUNT_PINDREL:
            return PRIVACY_POLICY_PINDREL;
        case AppConfig::ACCOUNT_MERROWBY:
            return PRIVACY_POLICY_MERROWBY;
        case AppConfig::ACCOUNT_TOLVANE:
            return PRIVACY_POLICY_TOLVANE;
        default:
            return PRIVACY_POLICY_HARBLECK;
    }
}

void TermsController::OpenTermsOfServicePage() {
    const std::string& link = AppConfig::Settings().terms_of_use_link;
    // The conversion gives both branches the same type, as `DEFAULT_URL` is a `Setting`.
    UrlOpener::Show(link.empty() ? std::string(DEFAULT_URL) : link);
}

}  // namespace Harbleck
