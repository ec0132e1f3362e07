// One record for the analytics host, and the JSON that it is sent as: flat, without blanks, every number as a text.
#pragma once

#include <functional>

#include "sdk/core/native/InstallRecords.h"
#include "sdk/services/analytics/pulse/DeviceInfo.h"
#include "sdk/services/analytics/pulse/VemraPulseConfig.h"

namespace Harbleck::VemraPulsePackage {

enum class EventType { defaultEvent, customEvent };

using OnSendResult = std::function<void(SendResult)>;
// In their order. One without a value counts as a parameter, but is not written.
using EventParameters = std::vector<std::pair<std::string_view, std::optional<std::string>>>;

// At most ten decimals and no zeros at the end, with a point wherever the player lives.
std::string DoubleText(double number);

// Writes one object. What is none is left out.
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

// What all records of a run say alike.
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
    // --- From the moment it is tracked
    std::string eventName;
    EventType eventType = EventType::defaultEvent;
    float realtimeSinceStartup = 0;  // on the client's clock
    std::optional<std::string> eventParametersJson;
    int eventParametersCount = 0;
    bool mandatoryEvent = false;  // it is kept from run to run until it has arrived
    bool isTrimmed = false;       // its texts were shortened
    std::vector<OnSendResult> SendResultAction;

    // --- Once the gate has let it pass
    bool hasPassedGate = false;
    int64_t timeStamp = 0;  // Unix milliseconds, by the host's clock

    void SetEventParameters(const EventParameters& parameters);
    // One callback that throws keeps no other from hearing.
    void InvokeResultAction(SendResult result) const;
    std::string ToJson() const;
};

// Keeps the text of a mandatory record, so that every attempt sends the very same one.
class EventCache {
public:
    static std::string TryGetCachedEvent(const VemraPulseEvent& record);
    static void Forget(const VemraPulseEvent& record);
};

}  // namespace Harbleck::VemraPulsePackage
