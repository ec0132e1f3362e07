// Interface to the browser plug-in, which displays web pages: one on the whole screen, or several in smaller
// rectangles, called sub-views. On machines without a native plug-in, `LocalBrowser` displays them.
#pragma once

#include <memory>
#include <string>

#include "sdk/browser/DisplayOptions.h"

namespace Harbleck::IABrowser {

// The beginning of URLs that refer to a file of the game.
inline constexpr std::string_view PACKAGED_PAGES = "file:///android_asset/";

// The distances between a sub-view and the edges of the screen, in pixels.
struct Margins {
    int top = 0, bottom = 0, left = 0, right = 0;

    bool operator==(const Margins&) const = default;
};

// The names of the events that the plug-in raises for a sub-view.
struct SubviewEvents {
    static constexpr const char* CLOSE_BUTTON_TAPPED = "OnSubviewCloseButtonTapped";
    static constexpr const char* JS_CALLBACK = "OnSubviewJSCallback";
    static constexpr const char* STARTED_LOADING = "OnSubviewStartedLoading";
    static constexpr const char* HTTP_RESPONSE = "OnSubviewHttpResponse";
    static constexpr const char* FINISHED_LOADING = "OnSubviewFinishedLoading";
    static constexpr const char* FINISHED_LOADING_WITH_ERROR = "OnSubviewFinishedLoadingWithError";
};

// Receives the events of the browser plug-in, which may call these functions on any thread.
class IVemraBrowserEventListener {
public:
    virtual void OnBrowserJSCallback(const std::string& callback) = 0;
    virtual void OnBrowserFinishedLoading(const std::string& url) = 0;
    virtual void OnBrowserStartedLoading(const std::string& url) = 0;
    virtual void OnBrowserHttpResponse(const std::string& url, const std::string& statusCode) = 0;
    virtual void OnBrowserFinishedLoadingWithError(const std::string& url, const std::string& error) = 0;
    virtual void OnBrowserClosed() = 0;
    virtual void OnSubviewEvent(int id, const std::string& eventName, const std::string& payload,
                                const std::string& secondary) = 0;

protected:
    ~IVemraBrowserEventListener() = default;
};

class NativeBrowserBridge {
public:
    static NativeBrowserBridge& Current();
    // Must be called before the browser is first used. The plug-in is used until the game ends.
    static void Use(std::unique_ptr<NativeBrowserBridge> plugin);
    virtual ~NativeBrowserBridge() = default;

    virtual void SetDelegate(IVemraBrowserEventListener& listener) = 0;

    // --- Full-screen page. However it is closed, `OnBrowserClosed` is called once.
    virtual void OpenURL(const std::string& url, const DisplayOptions& options) = 0;
    virtual void LoadHTML(const std::string& html, const DisplayOptions& options) = 0;
    virtual void CloseBrowser() = 0;
    virtual void ExecuteJS(const std::string& command) = 0;
    virtual void ClearCache() = 0;
    virtual bool IsInAppBrowserOpened() = 0;
    virtual void SetDisplayOptions(const DisplayOptions& options) = 0;
    virtual void SetCloseButtonImage(const std::string& png) = 0;

    // --- Sub-views. They are hidden until `ShowSubview` is called.
    virtual int CreateSubview() = 0;
    virtual void DestroySubview(int id) = 0;
    virtual void LoadSubviewUrl(int id, const std::string& url) = 0;
    virtual void LoadSubviewHtml(int id, const std::string& html) = 0;
    virtual void ShowSubview(int id, const Margins& margins) = 0;
    virtual void ResizeSubview(int id, const Margins& margins) = 0;
    virtual void HideSubview(int id, bool cleanCache) = 0;
    virtual void SetSubviewDisplayOptions(int id, const DisplayOptions& options) = 0;
    virtual void SetSubviewCloseButtonImage(int id, const std::string& png) = 0;
    virtual void ShowSubviewCloseButton(int id) = 0;
    virtual void HideSubviewCloseButton(int id) = 0;
    virtual void ExecuteSubviewJS(int id, const std::string& command) = 0;
    virtual void ClearSubviewCache(int id) = 0;
};

}  // namespace Harbleck::IABrowser
