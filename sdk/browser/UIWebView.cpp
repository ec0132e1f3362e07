/*
 * Ties a `WebSubView` to the life of an interface element: enabling the element shows the page,
 * late updates make it follow the rectangle, disabling hides it, and destroying the element
 * destroys it.
 */
#include "sdk/browser/UIWebView.h"

#include "engine/draw/Screen.h"
#include "engine/ui/Rectangle.h"

namespace Harbleck::IABrowser {

WebSubView& UIWebView::SubView() {
    if (webSubView) return *webSubView;
    webSubView = WebSubView::Create({});
    // `std::ref` registers this element's own events instead of copies, so handlers that are added
    // to them later are called too.
    webSubView->JSCallbackEvent.Add(this, std::ref(OnJsValueReceived));
    webSubView->StartedLoadingEvent.Add(this, std::ref(OnStartedLoading));
    webSubView->FinishedLoadingEvent.Add(this, std::ref(OnFinishedLoading));
    webSubView->FinishedLoadingWithErrorEvent.Add(this, std::ref(OnFinishedLoadingWithError));
    webSubView->HttpResponseEvent.Add(this, std::ref(OnHttpResponse));
    webSubView->CloseButtonTappedEvent.Add(this, [this] { Object()->Hide(); });
    return *webSubView;
}

void UIWebView::OnEnable() {
    Graphic::OnEnable();
    margins = RecalculatePoints();
    SubView().Show(margins);
}

void UIWebView::OnLateUpdate() {
    const Margins now = RecalculatePoints();
    if (std::exchange(margins, now) != now) SubView().Resize(now);
}

void UIWebView::OnDisable() {
    Graphic::OnDisable();
    // `SubView()` would create a page here only to hide it.
    if (webSubView) webSubView->Hide();
    OnBrowserClosed();
}

void UIWebView::OnDestroy() {
    if (webSubView) std::exchange(webSubView, nullptr)->Destroy();
}

// Gives the distances from the screen's edges, with y counted upwards. On a screen of 1920 x 1080,
// a box from (100, 50) to (500, 350) has the margins top 730, bottom 50, left 100 and right 1420.
Margins UIWebView::RecalculatePoints() const {
    Rectangle* rectangle = Get<Rectangle>();
    const Rect box = rectangle ? rectangle->Bounds() : Rect();
    const Vector2 beyond = Screen::Size() - box.Max();
    return {.top = int(beyond.y), .bottom = int(box.y), .left = int(box.x), .right = int(beyond.x)};
}

}  // namespace Harbleck::IABrowser
