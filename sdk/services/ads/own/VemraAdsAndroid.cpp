#include "sdk/services/ads/own/VemraAdsAndroid.h"

#include "sdk/core/MainThreadExecutor.h"

namespace Harbleck::Ads {

// Returns a callback that the library may call on any thread. It calls `operation` on the main thread.
template <class Listener, class... Arguments>
static auto Proxy(Listener* handler, void (Listener::*operation)(Arguments...)) {
    return [=](std::decay_t<Arguments>... arguments) {
        MainThreadExecutor::Execute([=] {
            if (handler) (handler->*operation)(arguments...);
        });
    };
}

void VemraAdsAndroid::SetAdListener(AdFormat format, IAdEventListener* listener) {
    library.AddAdListener(format, Proxy(listener, &IAdEventListener::OnAdEvent));
}

void VemraAdsAndroid::SetLoggerListener(ILoggerListener* listener) {
    library.SetLoggerListener(Proxy(listener, &ILoggerListener::OnLog));
}

void VemraAdsAndroid::SetConversionModelListener(IOnConversionModelUpdate* listener) {
    library.SetConversionModelListener(Proxy(listener, &IOnConversionModelUpdate::OnConversionUpdate));
}

}  // namespace Harbleck::Ads
