// How a service of the SDK takes part in the debug console: it gets a switch there, and writes to a log that is shown
// only while that switch is on. All of this works before there is a console, and without one.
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
    // The names are part of saved keys; the missing numbers belong to services of other games.
    // clang-format off
    enum class ServiceName {
        VemraAds, Chartboost, SuperAwesome, Kidoz, IronSourceMediation, AdMobMediation, StatsTracker, HuaweiAds,
        VemraTools = 9, IronSourceAnalytics = 12, DeepLinking, GraviteMediation,
        Mintegral = 16, OdeeoPlayOn, Playwire, VemraPulse, Adverty, Gadsme, MetaMediation, Aurion, Mdn11
    };
    // clang-format on
    using enum ServiceName;

    static void InitDebugService(ServiceName service);
    // Most services ask once, so a switch counts from the next run on.
    static bool IsServiceInTestMode(ServiceName service);
    static void Log(ServiceName service, std::string message);
    // "{0} of {1}", put together only if somebody looks.
    static void LogFormattedString(ServiceName service, std::string format, std::vector<std::string> arguments);

    // --- For the console
    // So many messages wait in a queue, or as rows of a hidden tab; older ones are dropped.
    static constexpr size_t MOST_MESSAGES = 2000;

    struct SDKLog {
        ServiceName service_name;
        std::string format;
        std::vector<std::string> arguments;
        DateTime date;

        std::string Message() const;
    };
    // Those that have not been taken yet, the oldest first.
    static std::deque<SDKLog> TakeLogs();
    // In the order in which they came, twice if they came twice.
    static const std::vector<ServiceName>& Services();
    inline static PerRun<Event<ServiceName>> OnServiceAdded;
    static void SetServiceInTestMode(ServiceName service, bool on);
};

}  // namespace Harbleck::Utils::Debug
