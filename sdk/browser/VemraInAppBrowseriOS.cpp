/*
 * Sorts the plug-in's events by page and name, and hands each to the matching method of the
 * listener.
 */
#include "sdk/browser/VemraInAppBrowseriOS.h"

namespace Harbleck::IABrowser {

void VemraInAppBrowseriOS::OnBrowserCallback(int id, const std::string& methodName, const std::string& url,
                                             const std::string& message, const std::string& error) {
    IVemraBrowserEventListener* listener = event_listener;
    // Until an instance has been constructed, nobody listens, and events are dropped.
    if (!listener) return;
    // Sub-view events have a single payload: the URL, or the message if there is no URL. Their
    // names are passed on unchecked, while unknown names of the full-screen page have no effect
    // below.
    if (id > 0) return listener->OnSubviewEvent(id, methodName, url.empty() ? message : url, error);
    if (methodName == "OnBrowserClosed") listener->OnBrowserClosed();
    if (methodName == "OnBrowserStartedLoading") listener->OnBrowserStartedLoading(url);
    if (methodName == "OnBrowserFinishedLoading") listener->OnBrowserFinishedLoading(url);
    if (methodName == "OnBrowserFinishedLoadingWithError") listener->OnBrowserFinishedLoadingWithError(url, error);
    if (methodName == "OnBrowserHttpResponse") listener->OnBrowserHttpResponse(url, message);
    if (methodName == "OnBrowserJSCallback") listener->OnBrowserJSCallback(message);
}

}  // namespace Harbleck::IABrowser
