/*
 * Holds the browser plug-in that Use stores. If there is none when Current is called, Current
 * creates a LocalBrowser, so callers get a valid reference.
 */
#include "sdk/browser/NativeBrowserBridge.h"

#include "engine/system/PerRun.h"
#include "sdk/browser/viewer/LocalBrowser.h"

namespace Harbleck::IABrowser {

static PerRun<std::unique_ptr<NativeBrowserBridge>> browserPlugin;

NativeBrowserBridge& NativeBrowserBridge::Current() {
    if (!*browserPlugin) Use(std::make_unique<LocalBrowser>());
    return **browserPlugin;
}

void NativeBrowserBridge::Use(std::unique_ptr<NativeBrowserBridge> plugin) {
    *browserPlugin = std::move(plugin);
}

}  // namespace Harbleck::IABrowser
