// Debug switches and debug logs for the SDK's services. The debug console shows a switch for each service, and displays
// a service's messages only while its switch is on. Services can use this before the console exists, and without one.
#pragma once

#include <deque>
#include <string>
#include <vector>

#include "engine/scene/Event.h"
#include "engine/system/DateTime.h"
#include "engine/system/PerRun.h"

namespace Harbleck::Utils::Debug {

class SDKDebug {
public:
    // The SDK's services. Don't change their names, which are used in saved data. The missing numbers belong to
    // services that only other games use.
    // clang-format off
    enum class ServiceName {
        VemraAds, Chartboost, SuperAwesome, Kidoz, IronSourceMediation, AdMobMediation, StatsTracker, HuaweiAds,
        VemraTools = 9, IronSourceAnalytics = 12, DeepLinking, GraviteMediation,
        Mintegral = 16, OdeeoPlayOn, Playwire, VemraPulse, Adverty, Gadsme, MetaMediation, Aurion, Mdn11
    };
    // clang-format on
    using enum ServiceName;

    static void InitDebugService(ServiceName service);
    static bool IsServiceInTestMode(ServiceName service);
    static void Log(ServiceName service, std::string message);
    // `format` contains {0}, {1} and so on. The message is only put together when the console shows it.
    static void LogFormattedString(ServiceName service, std::string format, std::vector<std::string> arguments);

    // --- For the debug console
    // The console keeps at most this many messages, and drops the oldest ones.
    static constexpr size_t MOST_MESSAGES = 2000;

    struct SDKLog {
        ServiceName service_name;
        std::string format;
        std::vector<std::string> arguments;
        DateTime date;

        std::string Message() const;
    };
    // Returns the queued messages, oldest first, and empties the queue.
    static std::deque<SDKLog> TakeLogs();
    // All services that called `InitDebugService`, in that order. A service that called it twice is listed twice.
    static const std::vector<ServiceName>& Services();
    inline static PerRun<Event<ServiceName>> OnServiceAdded;
    // Most services notice the change only when the game is restarted.
    static void SetServiceInTestMode(ServiceName service, bool on);
};

}  // namespace Harbleck::Utils::Debug
