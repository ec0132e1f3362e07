// The rules that the analytics host sets for one run: where records go, and which events may be sent how often and by
// how many of the players. The fields are spelt as its keys are.
#pragma once

#include <deque>
#include <optional>
#include <string>
#include <vector>

#include "engine/system/Fields.h"

namespace Harbleck::VemraPulsePackage {

// Callers outside this package get the number.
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

// The rule of one event, and what has been used of it in this run.
class EventConfig {
public:
    std::string ev;            // the event's name
    bool en = false;           // enabled
    int mts = 0, mp = 0;       // most sends in a run, most parameters; below 0 there is no limit
    double p = 0;              // players whose share is at most this send it
    std::vector<KeyValue> pr;  // for the event's tracker
    RECORD(ev, en, mts, mp, p, pr)

    std::optional<std::string> GetString(std::string_view key) const;
    int GetInt(std::string_view key, int otherwise) const;
    float GetFloat(std::string_view key, float otherwise) const;
    bool GetBool(std::string_view key) const;

    // Success, or why not.
    SendResult CanSend(double percentage) const;
    // One has been accepted. Both times are seconds on the client's clock.
    void UpdateStats(float trackedAt, float now);
    // So many sends within the window ban the event for the rest of the run.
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
    double maxSessionLength = 0;  // seconds after which nothing more is sent
    std::string value_schema;
    int platformId = 0;
    int64_t timestamp = 0;  // the host's time when it answered, in Unix milliseconds
    bool eventThrottlingEnabled = false;
    int eventThrottlingWindow = 0, eventThrottlingThreshold = 0;
    bool sessionEventCachingEnabled = true;                 // a record whose post has failed waits for the next one
    std::optional<std::vector<EventConfig>> defaultEvents;  // may be empty, but must be there
    std::vector<EventConfig> customEvents;
    RECORD(country, trackingEndpoint, defaultEventsEnabled, customEventsEnabled, maxSessionLength, value_schema,
           platformId, timestamp, eventThrottlingEnabled, eventThrottlingWindow, eventThrottlingThreshold,
           sessionEventCachingEnabled, defaultEvents, customEvents)

    // Those of the default events first.
    std::vector<EventConfig*> Rules();
    // The first of this name, whatever the event's type.
    EventConfig* Find(std::string_view eventName);
    void UpdateEventThrottling();
};

}  // namespace Harbleck::VemraPulsePackage
