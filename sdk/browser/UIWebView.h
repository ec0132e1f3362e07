// An element of the interface that shows a web page. The page is a `WebSubView`, which covers the element's rectangle,
// moves with it, and is shown and hidden with it.
#pragma once

#include "engine/ui/Graphic.h"
#include "sdk/browser/WebSubView.h"

namespace Harbleck::IABrowser {

class UIWebView : public Graphic {
public:
    AUTHORED(Graphic)

    // The first call creates the sub-view. Until other options are set, its page has no close button and its links
    // can't be followed.
    WebSubView& SubView();
    void SetLink(const std::string& url) { SubView().OpenUrl(url); }
    void SetHtml(const std::string& html) { SubView().LoadHtml(html); }
    void SetDisplayOptions(const DisplayOptions& options) { SubView().SetDisplayOptions(options); }
    void SetCloseButtonImage(const Artwork* picture) { SubView().SetCloseButtonImage(picture); }

    UrlEvent OnStartedLoading, OnFinishedLoading;
    UrlAndTextEvent OnHttpResponse, OnFinishedLoadingWithError;
    Event<const std::string&> OnJsValueReceived;
    Event<> OnBrowserClosed;  // raised each time the page is hidden

protected:
    void OnEnable() override;
    void OnLateUpdate() override;
    void OnDisable() override;
    void OnDestroy() override;

private:
    Margins RecalculatePoints() const;

    std::shared_ptr<WebSubView> webSubView;
    Margins margins;
};

}  // namespace Harbleck::IABrowser
