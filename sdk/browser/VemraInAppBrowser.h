// The SDK's interface to the in-app browser, which shows a web page on the whole screen. (`WebSubView` shows one in a
// rectangle.) Events are raised on the main thread at the start of a frame, never during the call that causes them. A
// call without options uses `DisplayOptions::GetDefaultOptions`.
#pragma once

#include <optional>

#include "engine/draw/Artwork.h"
#include "engine/scene/Event.h"
#include "sdk/browser/IVemraInAppBrowser.h"

namespace Harbleck::IABrowser {

using UrlEvent = Event<const std::string&>;
using UrlAndTextEvent = Event<const std::string&, const std::string&>;

class VemraInAppBrowser final : public IVemraBrowserEventListener {
public:
    // The first call creates the browser.
    static VemraInAppBrowser& Instance();

    // Opens only http and https addresses.
    void OpenURL(const std::string& url, const std::optional<DisplayOptions>& options = {});
    // Opens one of the game's own pages, which are templates in `Browser/Pages`.
    void OpenLocalFile(const std::string& fileName, const std::optional<DisplayOptions>& options = {});
    void LoadHTML(const std::string& html, const std::optional<DisplayOptions>& options = {});
    void CloseBrowser() { browser->CloseBrowser(); }
    bool IsInAppBrowserOpened() { return browser->IsInAppBrowserOpened(); }

    void ExecuteJS(const std::string& command) { browser->ExecuteJS(command); }
    void ClearCache() { browser->ClearCache(); }
    void SetDisplayOptions(const DisplayOptions& options) { browser->SetDisplayOptions(options); }
    void SetCloseButtonImage(const Artwork* picture);

    UrlEvent BrowserStartedLoadingEvent, BrowserFinishedLoadingEvent;
    UrlAndTextEvent BrowserHttpResponseEvent;              // URL and status code
    UrlAndTextEvent BrowserFinishedLoadingWithErrorEvent;  // URL and one of `LoadErrors`
    Event<const std::string&> BrowserJSCallbackEvent;
    Event<> BrowserClosedEvent;

private:
    friend class WebSubView;

    void OnBrowserJSCallback(const std::string& callback) override;
    void OnBrowserFinishedLoading(const std::string& url) override;
    void OnBrowserStartedLoading(const std::string& url) override;
    void OnBrowserHttpResponse(const std::string& url, const std::string& statusCode) override;
    void OnBrowserFinishedLoadingWithError(const std::string& url, const std::string& error) override;
    void OnBrowserClosed() override;
    void OnSubviewEvent(int id, const std::string& eventName, const std::string& payload,
                        const std::string& secondary) override;

    std::unique_ptr<IVemraInAppBrowser> browser;
};

}  // namespace Harbleck::IABrowser
