// A web page in a rectangle of the screen, over the game. While a sub-view is shown, the game runs with only ten frames
// per second, so that the device has more time for the page. A sub-view exists from `Create` until `Destroy`.
#pragma once

#include "sdk/browser/VemraInAppBrowser.h"

namespace Harbleck::IABrowser {

class WebSubView {
public:
    static constexpr int WEB_VIEW_TARGET_FRAME_RATE = 10;

    // Creates a hidden sub-view without a page.
    static std::shared_ptr<WebSubView> Create(const DisplayOptions& options);
    void Destroy();
    int Id() const { return id; }

    void OpenUrl(const std::string& url) { Browser().SubviewOpenUrl(id, url); }
    void LoadHtml(const std::string& html) { Browser().SubviewLoadHtml(id, html); }
    void ExecuteJs(const std::string& command) { Browser().SubviewExecuteJs(id, command); }
    void Clear() { Browser().SubviewClearCache(id); }

    void Show(const Margins& margins);
    void Resize(const Margins& margins) { Browser().SubviewResize(id, margins); }
    void Hide();

    const DisplayOptions& Options() const { return options; }
    void SetDisplayOptions(const DisplayOptions& options);
    void SetCloseButtonImage(const Artwork* picture);
    void ShowCloseButton() { Browser().SubviewShowCloseButton(id); }
    void HideCloseButton() { Browser().SubviewHideCloseButton(id); }

    UrlEvent StartedLoadingEvent, FinishedLoadingEvent;
    UrlAndTextEvent HttpResponseEvent, FinishedLoadingWithErrorEvent;
    Event<const std::string&> JSCallbackEvent;
    Event<> CloseButtonTappedEvent;
    Event<> BrowserClosedEvent;  // raised when the sub-view is destroyed

    // Empty if there is no image, or if its pixels can't be read.
    static std::string SpriteToPngBytes(const Artwork* picture);

private:
    friend class WebSubViewRegistry;
    explicit WebSubView(int id) : id(id) {}
    static IVemraInAppBrowser& Browser() { return *VemraInAppBrowser::Instance().browser; }
    void OnNativeEvent(const std::string& eventName, const std::string& payload, const std::string& secondary);
    void DeactivateFrameRateLimit();

    int id;
    DisplayOptions options;
    bool isShown = false;
};

// Passes each event of the in-app browser to the sub-view that it belongs to.
class WebSubViewRegistry {
public:
    static void Register(std::shared_ptr<WebSubView> subView);
    static void Unregister(int id);
    static void DispatchEvent(int id, const std::string& eventName, const std::string& payload,
                              const std::string& secondary);
};

}  // namespace Harbleck::IABrowser
