// Passes the events of the browser plug-in for iOS to the game. Only builds for iOS contain this plug-in, and this game
// doesn't use it.
#pragma once

#include "engine/system/PerRun.h"
#include "sdk/browser/IVemraInAppBrowser.h"

namespace Harbleck::IABrowser {

class VemraInAppBrowseriOS : public IVemraInAppBrowser {
public:
    explicit VemraInAppBrowseriOS(IVemraBrowserEventListener& listener) { event_listener = &listener; }

    int CreateSubview() override { return 0; }

    // Called by the browser plug-in for every event. `id` is 0 for the full-screen page, otherwise the number of a
    // `WebSubView`.
    static void OnBrowserCallback(int id, const std::string& methodName, const std::string& url,
                                  const std::string& message, const std::string& error);

private:
    static inline PerRun<IVemraBrowserEventListener*> event_listener{nullptr};
};

}  // namespace Harbleck::IABrowser
