/*
 * Connects the plug-in's events to the `VemraTools` instance, and falls back to the caller's
 * default when a stored value is missing.
 */
#include "sdk/core/native/VemraToolsAndroid.h"

#include "sdk/core/MainThreadExecutor.h"
#include "sdk/core/VemraLogger.h"
#include "sdk/core/native/VemraTools.h"

namespace Harbleck {

void VemraToolsAndroid::Init(const std::string& eventObjectName) {
    if (initialized) return;
    try {
        plugin.SetEventObjectName(eventObjectName);
        plugin.SetEventDispatcherListener([](std::string event) {
            // Move the event to the main thread, where `VemraTools` must be used. Without an
            // instance, it is dropped.
            MainThreadExecutor::Execute([event = std::move(event)] {
                if (VemraTools* tools = VemraTools::Instance()) tools->OnReceiveNativeEvent(event);
            });
        });
        plugin.Init();
        // Set last, so that `Init` can be called again after an exception.
        initialized = true;
    } catch (const std::exception& error) {
        VemraLogger::LogException(error);
    }
}

std::string VemraToolsAndroid::GetValue(const std::string& key, const std::string& defaultValue) {
    // An empty stored text counts as missing, too.
    const std::string value = initialized ? plugin.GetValue(key, defaultValue) : "";
    return value.empty() ? defaultValue : value;
}

}  // namespace Harbleck
