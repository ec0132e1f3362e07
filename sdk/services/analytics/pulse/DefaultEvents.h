// Every event that the makers' own analytics know, with the short keys of its parameters. An empty text stands for none
// where it is said so: that parameter counts, but is not written.
#pragma once

#include <span>

#include "sdk/core/analytics/ImpressionData.h"
#include "sdk/core/config/AppConfigData.h"
#include "sdk/services/analytics/pulse/VemraPulseEvent.h"

namespace Harbleck::VemraPulsePackage {

// An event of a game's own.
struct CustomEventData {
    static constexpr size_t EVENT_FIELDS_LENGTH_LIMIT = 80, MAXIMUM_ALLOWED_DOUBLE_CHARACTERS = 12;

    // Throws without a name.
    CustomEventData(std::string_view eventName, std::string_view category = "", std::string_view action = "",
                    std::string_view label = "", std::optional<double> value = {}, OnSendResult callback = {});

    // Leaves out what is empty and shortens what is too long; true if it had to.
    bool PopulateDictionary(EventParameters& parameters) const;

    std::string eventName, category, action, label;
    std::optional<double> value;
    OnSendResult callback;
};

class DefaultEvents {
public:
    // Those that others know by name, too.
    static constexpr std::string_view EVENT_NAME_FIRST_OPEN = "first_open", EVENT_NAME_SESSION_START = "session_start",
                                      EVENT_NAME_PING = "ping", EVENT_NAME_FPS = "fps";

    // --- The life of the game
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
    // Without a time, it is that since the last page without one.
    static void TrackPageView(std::string_view label, std::optional<int> seconds);

    // --- Adverts. Reason, source, location and currency may be none.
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

    // --- A game's own
    static void TrackCustomEvent(const CustomEventData& event);
    // In one post.
    static void TrackCustomEvents(std::span<const CustomEventData> events);
};

}  // namespace Harbleck::VemraPulsePackage
