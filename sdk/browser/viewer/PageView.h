// A window that shows a web page, with a header and a close button. It loads, shows and scrolls the page, and follows
// links. Each load raises OnStarted, OnResponse, and OnFinished or OnFailed. A load that is replaced by another one
// before its end raises no more events. If a load fails, the previous page stays visible.
#pragma once

#include "engine/draw/text/Label.h"
#include "engine/ui/Canvas.h"
#include "sdk/browser/NativeBrowserBridge.h"
#include "sdk/browser/viewer/WebPage.h"

namespace Harbleck::IABrowser {

class PageView : public Component {
public:
    // Only the full-screen page has a header with a title, and is closed by the back key. In a sub-view, `header` and
    // `title` are null.
    Ref<Rectangle> header;
    Ref<Label> title;
    Needed<Rectangle> window, body;
    Needed<PageSheet> sheet;
    Needed<Image> closeButton;
    Needed<SceneObject> busy;  // shown while a page is being loaded
    AUTHORED(Component, header, title, window, body, sheet, closeButton, busy)

    // Opens a page from the web or a packaged one (see `PageSource`).
    void Open(const std::string& url);
    void ShowHtml(const std::string& html);
    // Destroys the view. No more events are raised.
    void Close();

    void SetOptions(const DisplayOptions& options);
    void SetCloseButtonImage(const std::string& png);
    void SetCloseButtonShown(bool shown) { closeButton->Object()->SetShown(shown); }
    void SetMargins(const Margins& margins);
    // A hidden page continues to load.
    void SetShown(bool shown) { window->Object()->SetShown(shown); }

    void AskToClose() { OnCloseAsked(); }
    OPERATIONS(AskToClose)

    Event<const std::string&> OnStarted, OnFinished;
    // Arguments: URL and status code for `OnResponse`, URL and error message for `OnFailed`.
    Event<const std::string&, const std::string&> OnResponse, OnFailed;
    Event<> OnCloseAsked;

protected:
    void OnEnable() override;
    void OnLateUpdate() override;
    void OnDisable() override;

private:
    void Begin(const std::string& url);
    Sequence Fetching(Url url);
    Sequence Showing(std::string html, Url url);
    Sequence Completing(std::shared_ptr<WebPage> next, std::vector<Url> files);
    void Present(std::shared_ptr<WebPage> next);
    void Fail(const std::string& url, const std::string& error);
    void SetTitle(std::string_view text);
    void FollowLinkAt(Vector2 point);
    void PlaceCloseButton();

    DisplayOptions options;
    std::shared_ptr<WebPage> page;
    Vector2 laidOutFor{0};
};

}  // namespace Harbleck::IABrowser
