// All events of the analytics service VemraPulse, with the short keys of their parameters. An optional parameter whose
// text is empty isn't written, but still counts towards the event's maximum number of parameters.
#pragma once

#include <span>

#include "sdk/core/analytics/ImpressionData.h"
#include "sdk/core/config/AppConfigData.h"
#include "sdk/services/analytics/pulse/VemraPulseEvent.h"

namespace Harbleck::VemraPulsePackage {

// An event that the game defines.
struct CustomEventData {
    static constexpr size_t EVENT_FIELDS_LENGTH_LIMIT = 80, MAXIMUM_ALLOWED_DOUBLE_CHARACTERS = 12;

    // Throws if the name is empty.
    CustomEventData(std::string_view eventName, std::string_view category = "", std::string_view action = "",
                    std::string_view label = "", std::optional<double> value = {}, OnSendResult callback = {});

    // Adds all parameters that aren't empty, and shortens those that are too long. Returns whether one was shortened.
    bool PopulateDictionary(EventParameters& parameters) const;

    std::string eventName, category, action, label;
    std::optional<double> value;
    OnSendResult callback;
};

class DefaultEvents {
public:
    // Event names that are also used in other files.
    static constexpr std::string_view EVENT_NAME_FIRST_OPEN = "first_open", EVENT_NAME_SESSION_START = "session_start",
                                      EVENT_NAME_PING = "ping", EVENT_NAME_FPS = "fps";

    // --- General events
    static void TrackAppOpen();
    static void TrackFirstOpen(OnSendResult callback);
    static void TrackSessionStart();
    static void TrackFirstSession30Minute();
    static void TrackGameplayTime();
    static void TrackPingEvent();
    static void TrackConfigLoaded(std::string_view source, int milliseconds);
    static void TrackVemraPulseConfig(std::string_view url, int milliseconds);
    static void TrackInstall(const InstallTrackerData& install);
    static void TrackFPS(int seconds, int totalFps, int minuteFps);
    static void TrackLocationFPS(std::string_view location, int fps);
    // If `seconds` is empty, the time since the previous call without `seconds` is sent.
    static void TrackPageView(std::string_view label, std::optional<int> seconds);

    // --- Adverts. Reason, source, location and currency may be empty.
    struct Impression {
        std::string_view network, format, location;
        int inSession;
        std::string_view inLifetime;
    };
    static void TrackAdLoaded(int milliseconds, bool success, std::string_view failureReason, int attempt,
                              std::string_view network, std::string_view format);
    static void TrackAdImpression(const Impression& impression, const ImpressionData* revenue);
    static void TrackAdRevenue(const Impression& impression, const ImpressionData& revenue);
    static void TrackAdFinishedEvent(std::string_view network, std::string_view source, std::string_view format,
                                     std::string_view location);
    static void TrackAdClickEvent(std::string_view network, std::string_view source, std::string_view format,
                                  std::string_view location);
    static void TrackAdMisconfigurationEvent(std::string_view location, const std::vector<AppConfigAd>& ads);

    // --- Events that the game defines
    static void TrackCustomEvent(const CustomEventData& event);
    // Sends all these events in one request.
    static void TrackCustomEvents(std::span<const CustomEventData> events);
};

}  // namespace Harbleck::VemraPulsePackage
