// The analytics server's settings for a session: the address for events, and limits for each event. The fields are
// named like the JSON keys.
#pragma once

#include <deque>
#include <optional>
#include <string>
#include <vector>

#include "engine/system/Fields.h"

namespace Harbleck::VemraPulsePackage {

// Callers outside this package receive these as numbers, so their order must not change.
enum class SendResult {
    Success,
    SuccessTrimmed,
    FailedSessionTooLong,
    FailedEventTypeDisabled,
    FailedEventConfigDoesNotExist,
    FailedEventDisabled,
    FailedEventPercentage,
    FailedEventTrackLimitsReached,
    FailedThrottleLimitsReached,
    FailedParameterCountExceeded,
    FailedServerError
};

struct KeyValue {
    std::string k, v;
    RECORD(k, v)
};

// The rule for one event, and how often the event was sent in this session.
class EventConfig {
public:
    std::string ev;            // the event's name
    bool en = false;           // enabled
    int mts = 0, mp = 0;       // maximum number of events per session, and of parameters per event; no limit if below 0
    double p = 0;              // only players whose `UserPercentage` is at most this value send the event
    std::vector<KeyValue> pr;  // further settings of this event, such as "minClicks"
    RECORD(ev, en, mts, mp, p, pr)

    std::optional<std::string> GetString(std::string_view key) const;
    int GetInt(std::string_view key, int otherwise) const;
    float GetFloat(std::string_view key, float otherwise) const;
    bool GetBool(std::string_view key) const;

    // Returns Success, or the reason why the event can't be sent. `percentage` is the player's random number, which
    // decides whether the player takes part.
    SendResult CanSend(double percentage) const;
    // Call this for each event that `CanSend` has allowed. Both times are in seconds, as in
    // `VemraPulseWrapper::RealtimeSinceStartup`.
    void UpdateStats(float trackedAt, float now);
    // If this event is sent `threshold` times within `window` seconds, it is blocked for the rest of the session.
    void SetThrottlingParameters(double window, int threshold) { throttling = {window, threshold}; }

private:
    struct Throttling {
        double window;
        int threshold;
    };
    void UpdateThrottling(float trackedAt, float now);

    int sentEvents = 0;
    std::optional<Throttling> throttling;
    bool eventThrottlingReached = false;
    std::deque<float> lastEvents;
};

struct VemraPulseConfig {
    std::string country, trackingEndpoint;
    bool defaultEventsEnabled = false, customEventsEnabled = false;
    double maxSessionLength = 0;  // in seconds; after that, nothing is sent any more
    std::string value_schema;
    int platformId = 0;
    int64_t timestamp = 0;  // the server's time when it responded, in Unix milliseconds
    bool eventThrottlingEnabled = false;
    int eventThrottlingWindow = 0, eventThrottlingThreshold = 0;
    // Whether events whose request has failed are sent again with the next request.
    bool sessionEventCachingEnabled = true;
    // required, but may be an empty list
    std::optional<std::vector<EventConfig>> defaultEvents;
    std::vector<EventConfig> customEvents;
    RECORD(country, trackingEndpoint, defaultEventsEnabled, customEventsEnabled, maxSessionLength, value_schema,
           platformId, timestamp, eventThrottlingEnabled, eventThrottlingWindow, eventThrottlingThreshold,
           sessionEventCachingEnabled, defaultEvents, customEvents)

    // All rules: first those for the events that the package sends itself, then the others.
    std::vector<EventConfig*> Rules();
    // Returns the settings of the event with this name, or null if there are none.
    EventConfig* Find(std::string_view eventName);
    void UpdateEventThrottling();
};

}  // namespace Harbleck::VemraPulsePackage
