// The platform of builds for iOS, which alone have its plug-in. This game never creates it.
#pragma once

#include "engine/system/PerRun.h"
#include "sdk/browser/IVemraInAppBrowser.h"

namespace Harbleck::IABrowser {

class VemraInAppBrowseriOS : public IVemraInAppBrowser {
public:
    explicit VemraInAppBrowseriOS(IVemraBrowserEventListener& listener) { event_listener = &listener; }

    int CreateSubview() override { return 0; }

    // The plug-in's one callback tells all events by name. Those of the full-screen page have no id above 0; a name
    // that they don't know is ignored.
    static void OnBrowserCallback(int id, const std::string& methodName, const std::string& url,
                                  const std::string& message, const std::string& error);

private:
    static inline PerRun<IVemraBrowserEventListener*> event_listener{nullptr};
};

}  // namespace Harbleck::IABrowser
