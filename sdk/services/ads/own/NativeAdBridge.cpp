/*
 * Holds the ad library in use, and creates a `LocalAdLibrary` on first access if `Use` has
 * supplied none.
 */
#include "sdk/services/ads/own/NativeAdBridge.h"

#include "engine/system/PerRun.h"
#include "sdk/services/ads/own/LocalAdLibrary.h"

namespace Harbleck::Ads {

static PerRun<std::unique_ptr<NativeAdBridge>> adLibrary;

NativeAdBridge& NativeAdBridge::Current() {
    if (!*adLibrary) Use(std::make_unique<LocalAdLibrary>());
    return **adLibrary;
}

void NativeAdBridge::Use(std::unique_ptr<NativeAdBridge> library) {
    *adLibrary = std::move(library);
}

}  // namespace Harbleck::Ads
