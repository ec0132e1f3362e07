/*
 * Checks what the game asks for before the plug-in gets it: addresses must be of the web, and
 * button images must not be empty.
 */
#include "sdk/browser/VemraInAppBrowserAndroid.h"

#include "engine/system/Url.h"
#include "sdk/browser/LoadErrors.h"

namespace Harbleck::IABrowser {

VemraInAppBrowserAndroid::VemraInAppBrowserAndroid(IVemraBrowserEventListener& listener) : listener(listener) {
    plugin.SetDelegate(listener);
}

void VemraInAppBrowserAndroid::OpenURL(const std::string& url, const DisplayOptions& options) {
    // The refusal takes the same way as the plug-in's own events, so callers need only one error
    // handler.
    if (!Url::IsWeb(url)) return listener.OnBrowserFinishedLoadingWithError(url, LoadErrors::FORBIDDEN_ADDRESS);
    plugin.OpenURL(url, options);
}

void VemraInAppBrowserAndroid::OpenLocalFile(const std::string& fileName, const DisplayOptions& options) {
    // Skips the check in `OpenURL`, because the fixed prefix already decides where the page comes
    // from. `fileName` may end in a query.
    plugin.OpenURL(std::string(PACKAGED_PAGES) + fileName, options);
}

void VemraInAppBrowserAndroid::SetCloseButtonImage(const std::string& png) {
    if (!png.empty()) plugin.SetCloseButtonImage(png);
}

void VemraInAppBrowserAndroid::SubviewOpenUrl(int id, const std::string& url) {
    if (Url::IsWeb(url)) return plugin.LoadSubviewUrl(id, url);
    // Carries the number, so that only the sub-view concerned hears of the refusal.
    listener.OnSubviewEvent(id, SubviewEvents::FINISHED_LOADING_WITH_ERROR, url, LoadErrors::FORBIDDEN_ADDRESS);
}

void VemraInAppBrowserAndroid::SubviewSetDisplayOptions(int id, const DisplayOptions& options) {
    plugin.SetSubviewDisplayOptions(id, options);
}

void VemraInAppBrowserAndroid::SubviewSetCloseButtonImage(int id, const std::string& png) {
    if (!png.empty()) plugin.SetSubviewCloseButtonImage(id, png);
}

}  // namespace Harbleck::IABrowser
