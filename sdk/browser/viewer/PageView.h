// A window onto one web page at a time, with its header and close button: templates/Browser. It loads, shows and
// scrolls the page and follows its links. Each load tells that it started, what the server answered, and that it
// finished or failed; one that another overtakes says no more. A failure leaves what was shown.
#pragma once

#include "engine/draw/text/Label.h"
#include "engine/ui/Canvas.h"
#include "sdk/browser/NativeBrowserBridge.h"
#include "sdk/browser/viewer/WebPage.h"

namespace Harbleck::IABrowser {

class PageView : public Component {
public:
    // The whole screen has a header and takes the back key; a sub-view has neither.
    Ref<Rectangle> header;
    Ref<Label> title;
    Needed<Rectangle> window, body;
    Needed<PageSheet> sheet;
    Needed<Image> closeButton;
    Needed<SceneObject> busy;  // shown while a page is on its way
    AUTHORED(Component, header, title, window, body, sheet, closeButton, busy)

    // A page of the web, or a packaged one.
    void Open(const std::string& url);
    void ShowHtml(const std::string& html);
    // It goes, and says nothing more.
    void Close();

    void SetOptions(const DisplayOptions& options);
    void SetCloseButtonImage(const std::string& png);
    void SetCloseButtonShown(bool shown) { closeButton->Object()->SetShown(shown); }
    void SetMargins(const Margins& margins);
    // A hidden page goes on loading.
    void SetShown(bool shown) { window->Object()->SetShown(shown); }

    void AskToClose() { OnCloseAsked(); }
    OPERATIONS(AskToClose)

    Event<const std::string&> OnStarted, OnFinished;
    Event<const std::string&, const std::string&> OnResponse, OnFailed;  // with the status, and the error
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
