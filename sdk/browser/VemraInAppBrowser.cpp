/*
 * Stands between the game and the browser implementation. Calls go down to `browser`, with the
 * default options filled in where the caller gives none. Events come back through the listener
 * methods, which don't raise them at once but queue them for the main thread. Those of sub-views
 * go on to `WebSubViewRegistry` instead of the events of this class.
 */
#include "sdk/browser/VemraInAppBrowser.h"

#include "engine/system/PerRun.h"
#include "sdk/browser/VemraInAppBrowserAndroid.h"
#include "sdk/browser/WebSubView.h"
#include "sdk/core/MainThreadExecutor.h"
#include "sdk/core/config/AppConfig.h"

namespace Harbleck::IABrowser {

static PerRun<VemraInAppBrowser> privateInstance;

template <class... Args, class... Texts>
static void RaiseOnMainThread(Event<Args...>& event, const Texts&... texts) {
    // The texts are copied, because the caller's strings may be gone when the task runs. The event
    // is only referred to, so it must outlive the task, as the members of the single instance do.
    MainThreadExecutor::Execute([&event, texts...] { event(texts...); });
}

DisplayOptions DisplayOptions::GetDefaultOptions() {
    return {.navigation_enabled = AppConfig::Settings().allow_webview_navigation,
            .fullscreen_header_enabled = true,
            .fullscreen_safe_area_enabled = true};
}

VemraInAppBrowser& VemraInAppBrowser::Instance() {
    VemraInAppBrowser& front = *privateInstance;
    // The implementation keeps a reference to `front` as its listener, so `front` must exist first
    // and stay where it is.
    if (!front.browser) front.browser = std::make_unique<VemraInAppBrowserAndroid>(front);
    return front;
}

void VemraInAppBrowser::OpenURL(const std::string& url, const std::optional<DisplayOptions>& options) {
    browser->OpenURL(url, options.value_or(DisplayOptions::GetDefaultOptions()));
}

void VemraInAppBrowser::OpenLocalFile(const std::string& fileName, const std::optional<DisplayOptions>& options) {
    browser->OpenLocalFile(fileName, options.value_or(DisplayOptions::GetDefaultOptions()));
}

void VemraInAppBrowser::LoadHTML(const std::string& html, const std::optional<DisplayOptions>& options) {
    browser->LoadHTML(html, options.value_or(DisplayOptions::GetDefaultOptions()));
}

void VemraInAppBrowser::SetCloseButtonImage(const Artwork* picture) {
    // Without a readable picture the bytes are empty, and `VemraInAppBrowserAndroid` then leaves
    // the button's image unchanged.
    browser->SetCloseButtonImage(WebSubView::SpriteToPngBytes(picture));
}

void VemraInAppBrowser::OnBrowserJSCallback(const std::string& callback) {
    RaiseOnMainThread(BrowserJSCallbackEvent, callback);
}

void VemraInAppBrowser::OnBrowserFinishedLoading(const std::string& url) {
    RaiseOnMainThread(BrowserFinishedLoadingEvent, url);
}

void VemraInAppBrowser::OnBrowserStartedLoading(const std::string& url) {
    RaiseOnMainThread(BrowserStartedLoadingEvent, url);
}

void VemraInAppBrowser::OnBrowserHttpResponse(const std::string& url, const std::string& statusCode) {
    RaiseOnMainThread(BrowserHttpResponseEvent, url, statusCode);
}

void VemraInAppBrowser::OnBrowserFinishedLoadingWithError(const std::string& url, const std::string& error) {
    RaiseOnMainThread(BrowserFinishedLoadingWithErrorEvent, url, error);
}

void VemraInAppBrowser::OnBrowserClosed() {
    RaiseOnMainThread(BrowserClosedEvent);
}

void VemraInAppBrowser::OnSubviewEvent(int id, const std::string& eventName, const std::string& payload,
                                       const std::string& secondary) {
    // Captures the number instead of a pointer, since the sub-view may be destroyed before the
    // task runs. `DispatchEvent` then drops the event.
    MainThreadExecutor::Execute([=] { WebSubViewRegistry::DispatchEvent(id, eventName, payload, secondary); });
}

}  // namespace Harbleck::IABrowser
