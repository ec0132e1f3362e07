// The browser in builds for iOS, the only ones that contain its plug-in. This game doesn't use it.
#pragma once

#include "engine/system/PerRun.h"
#include "sdk/browser/IVemraInAppBrowser.h"

namespace Harbleck::IABrowser {

class VemraInAppBrowseriOS : public IVemraInAppBrowser {
public:
    explicit VemraInAppBrowseriOS(IVemraBrowserEventListener& listener) { event_listener = &listener; }

    int CreateSubview() override { return 0; }

    // The plug-in has a single callback for all events, and passes their names. `id` is above 0 for a sub-view;
    // otherwise the event belongs to the full-screen page, which ignores unknown names.
    static void OnBrowserCallback(int id, const std::string& methodName, const std::string& url,
                                  const std::string& message, const std::string& error);

private:
    static inline PerRun<IVemraBrowserEventListener*> event_listener{nullptr};
};

}  // namespace Harbleck::IABrowser
