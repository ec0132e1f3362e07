/*
 * Holds the plug-in in use, and falls back to `LocalToolsPlugin` if `Current` is called before
 * `Use` has set another one.
 */
#include "sdk/core/native/NativeToolsBridge.h"

#include "engine/system/PerRun.h"
#include "sdk/core/native/LocalToolsPlugin.h"

namespace Harbleck {

static PerRun<std::unique_ptr<NativeToolsBridge>> toolsPlugin;

NativeToolsBridge& NativeToolsBridge::Current() {
    if (!*toolsPlugin) Use(std::make_unique<LocalToolsPlugin>());
    return **toolsPlugin;
}

void NativeToolsBridge::Use(std::unique_ptr<NativeToolsBridge> plugin) {
    *toolsPlugin = std::move(plugin);
}

}  // namespace Harbleck
