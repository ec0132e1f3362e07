// A web page in a rectangle of the screen, over the game. While any of them is shown the game slows down to ten frames
// a second, and leaves the device to the page. It lives from `Create` until `Destroy`.
#pragma once

#include "sdk/browser/VemraInAppBrowser.h"

namespace Harbleck::IABrowser {

class WebSubView {
public:
    static constexpr int WEB_VIEW_TARGET_FRAME_RATE = 10;

    // Hidden and empty.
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
    Event<> BrowserClosedEvent;  // it is destroyed

    // Empty where there is no picture, or its pixels can't be had.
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

// Finds the sub-view that an event of the plug-in is meant for.
class WebSubViewRegistry {
public:
    static void Register(std::shared_ptr<WebSubView> subView);
    static void Unregister(int id);
    static void DispatchEvent(int id, const std::string& eventName, const std::string& payload,
                              const std::string& secondary);
};

}  // namespace Harbleck::IABrowser
