// The record of one event for the analytics server, and its JSON text: an object without spaces, in which all numbers
// are written as texts.
#pragma once

#include <functional>

#include "sdk/core/native/InstallRecords.h"
#include "sdk/services/analytics/pulse/DeviceInfo.h"
#include "sdk/services/analytics/pulse/VemraPulseConfig.h"

namespace Harbleck::VemraPulsePackage {

enum class EventType { defaultEvent, customEvent };

using OnSendResult = std::function<void(SendResult)>;
// An event's parameters, in the order in which they are written. A parameter without a value isn't written, but it
// counts towards the event's maximum number of parameters.
using EventParameters = std::vector<std::pair<std::string_view, std::optional<std::string>>>;

// At most ten decimals, without zeros at the end. The decimal separator is always a point.
std::string DoubleText(double number);

// Writes a JSON object. Members without a value are left out.
class JsonBuilder {
public:
    static std::string CreateFromDictionary(const EventParameters& parameters);

    void AddKeyValuePair(std::string_view key, const std::optional<std::string>& text);
    void AddKeyValuePair(std::string_view key, std::optional<int64_t> number);
    void AddJsonString(std::string_view key, const std::optional<std::string>& json);
    std::string GetJsonString() const { return "{" + members + "}"; }

private:
    std::string members;
};

// Fields that have the same values in all records of a session.
struct CommonFields {
    int64_t userID = 0;
    int64_t installTimeStamp = 0;  // Unix milliseconds
    int sessionNumber = 0, appVersionCode = 0, platform = 0, majorVersion = 0, minorVersion = 0;
    std::string appID, country, deviceID;
    std::optional<InstallRefererData> installSource;
    std::optional<int> abTestId, abTestVariantId;
    DI::DeviceType deviceType = DI::DeviceType::phone;
    std::optional<std::string> userParameters;
};

struct VemraPulseEvent : CommonFields {
    // --- Set when the event is tracked
    std::string eventName;
    EventType eventType = EventType::defaultEvent;
    float realtimeSinceStartup = 0;  // when the event was tracked, in seconds
    std::optional<std::string> eventParametersJson;
    int eventParametersCount = 0;
    bool mandatoryEvent = false;  // sent again in later sessions until the server has received it
    bool isTrimmed = false;       // whether texts were shortened
    std::vector<OnSendResult> SendResultAction;

    // --- Set when `VemraPulseWrapper::CanSendEvent` has accepted the event
    bool hasPassedGate = false;
    int64_t timeStamp = 0;  // Unix milliseconds, by the server's clock

    void SetEventParameters(const EventParameters& parameters);
    // If one callback throws, the others are still called.
    void InvokeResultAction(SendResult result) const;
    std::string ToJson() const;
};

// Saves the JSON text of an event that must reach the server, so that every attempt sends exactly the same text.
class EventCache {
public:
    static std::string TryGetCachedEvent(const VemraPulseEvent& record);
    static void Forget(const VemraPulseEvent& record);
};

}  // namespace Harbleck::VemraPulsePackage
