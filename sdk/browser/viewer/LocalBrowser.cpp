/*
 * Carries out the game's browser calls on copies of two templates, and passes the events of these
 * pages to one listener. The full-screen page is made when first needed and reused until it is
 * closed, while sub-views stay in a map under their ids. Calls for a page that doesn't exist do
 * nothing. The listener must be set before the first page is made, and this object must outlive
 * its pages, since their callbacks point to it.
 */
#include "sdk/browser/viewer/LocalBrowser.h"

#include "engine/scene/Template.h"

namespace Harbleck::IABrowser {

// Works on a copy, so the template can serve for any number of pages. A missing template throws,
// so callers never get a view without one.
static PageView* MakePageView(const std::string& name) {
    SceneObject* original = Template::Find("Browser/" + name);
    if (!original) throw ContentError("There is no template Browser/" + name);
    SceneObject* view = original->Copy();
    view->Survive();
    return view->Get<PageView>();
}

// --- Full-screen page

PageView& LocalBrowser::FullScreen(const DisplayOptions& options) {
    // Callbacks are added only to a new view. Loading again while the page is open changes just
    // its options, so no event is reported twice. `bind_front` copies the listener's pointer here,
    // so a later `SetDelegate` doesn't affect this page.
    if (!fullScreen) {
        using Listener = IVemraBrowserEventListener;
        fullScreen = MakePageView("FullScreen");
        fullScreen->OnStarted.Add(std::bind_front(&Listener::OnBrowserStartedLoading, listener));
        fullScreen->OnResponse.Add(std::bind_front(&Listener::OnBrowserHttpResponse, listener));
        fullScreen->OnFinished.Add(std::bind_front(&Listener::OnBrowserFinishedLoading, listener));
        fullScreen->OnFailed.Add(std::bind_front(&Listener::OnBrowserFinishedLoadingWithError, listener));
        fullScreen->OnCalled.Add(std::bind_front(&Listener::OnBrowserJSCallback, listener));
        fullScreen->OnCloseAsked.Add([this] { CloseBrowser(); });
        fullScreen->SetCloseButtonImage(closeButtonPng);
    }
    fullScreen->SetOptions(options);
    return *fullScreen;
}

void LocalBrowser::LoadHTML(const std::string& html, const DisplayOptions& options) {
    FullScreen(options).ShowHtml(html);
}

// The pointer is cleared before `Close`, so a nested call returns at once, and a listener that
// opens a page in `OnBrowserClosed` gets a new view.
void LocalBrowser::CloseBrowser() {
    if (!fullScreen) return;
    std::exchange(fullScreen, nullptr)->Close();
    listener->OnBrowserClosed();
}

void LocalBrowser::ExecuteJS(const std::string& command) {
    if (fullScreen) fullScreen->RunScript(command);
}

void LocalBrowser::SetDisplayOptions(const DisplayOptions& options) {
    if (fullScreen) fullScreen->SetOptions(options);
}

// The image is kept because it may be set while no page is open. `FullScreen` gives it to each new
// view.
void LocalBrowser::SetCloseButtonImage(const std::string& png) {
    closeButtonPng = png;
    if (fullScreen) fullScreen->SetCloseButtonImage(png);
}

// --- Sub-views

int LocalBrowser::CreateSubview() {
    // Ids begin at 1 and aren't reused: after 1 and 2 are created and 2 is destroyed, the next is
    // 3. So a late call for 2 can't reach another view.
    const int id = ++lastId;
    const auto telling = [this, id](const char* event) {
        // The default arguments let one function serve events that pass fewer strings, such as
        // `OnCloseAsked`. The listener is read at the time of the event.
        return [=, this](const std::string& url = "", const std::string& detail = "") {
            listener->OnSubviewEvent(id, event, url, detail);
        };
    };
    PageView* view = subviews[id] = MakePageView("Subview");
    view->OnStarted.Add(telling(SubviewEvents::STARTED_LOADING));
    view->OnResponse.Add(telling(SubviewEvents::HTTP_RESPONSE));
    view->OnFinished.Add(telling(SubviewEvents::FINISHED_LOADING));
    view->OnFailed.Add(telling(SubviewEvents::FINISHED_LOADING_WITH_ERROR));
    view->OnCalled.Add(telling(SubviewEvents::JS_CALLBACK));
    view->OnCloseAsked.Add(telling(SubviewEvents::CLOSE_BUTTON_TAPPED));
    view->SetShown(false);
    return id;
}

void LocalBrowser::DestroySubview(int id) {
    // The entry leaves the map before `Close`, so calls made meanwhile for this id find nothing.
    if (const auto entry = subviews.extract(id); entry && entry.mapped()) entry.mapped()->Close();
}

void LocalBrowser::ShowSubview(int id, const Margins& margins) {
    // Margins come first, so that the view doesn't appear at its old place.
    ResizeSubview(id, margins);
    With(id, &PageView::SetShown, true);
}

void LocalBrowser::SetSubviewDisplayOptions(int id, const DisplayOptions& options) {
    With(id, &PageView::SetOptions, options);
}

void LocalBrowser::SetSubviewCloseButtonImage(int id, const std::string& png) {
    With(id, &PageView::SetCloseButtonImage, png);
}

}  // namespace Harbleck::IABrowser
