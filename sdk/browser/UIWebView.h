// A part of the interface that shows a web page: a sub-view lies on its rectangle, follows it, and comes and goes with
// it.
#pragma once

#include "engine/ui/Graphic.h"
#include "sdk/browser/WebSubView.h"

namespace Harbleck::IABrowser {

class UIWebView : public Graphic {
public:
    AUTHORED(Graphic)

    // Made when it is first needed, without links and without a close button.
    WebSubView& SubView();
    void SetLink(const std::string& url) { SubView().OpenUrl(url); }
    void SetHtml(const std::string& html) { SubView().LoadHtml(html); }
    void SetDisplayOptions(const DisplayOptions& options) { SubView().SetDisplayOptions(options); }
    void SetCloseButtonImage(const Artwork* picture) { SubView().SetCloseButtonImage(picture); }

    UrlEvent OnStartedLoading, OnFinishedLoading;
    UrlAndTextEvent OnHttpResponse, OnFinishedLoadingWithError;
    Event<const std::string&> OnJsValueReceived;
    Event<> OnBrowserClosed;  // each time it is hidden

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
