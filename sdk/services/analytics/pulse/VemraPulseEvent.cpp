/*
 * Turns event records into JSON text for the server and reports the outcome to their callbacks.
 * `SetEventParameters` stores the parameters as finished JSON. `ToJson` later joins them with the
 * fields that `VemraPulseWrapper::PopulateEvent` fills in, so it must run after that. For a
 * mandatory event, `EventCache` keeps the first text until `Forget` deletes it.
 */
#include "sdk/services/analytics/pulse/VemraPulseEvent.h"

#include <charconv>
#include <nlohmann/json.hpp>

#include "engine/system/JsonText.h"
#include "sdk/core/save/SavedData.h"

namespace Harbleck::VemraPulsePackage {

std::string DoubleText(double number) {
    constexpr int MOST_DECIMALS = 10;
    char digits[400];  // room for any double
    // Use the shortest exact text. With a fixed number of decimals, 123456789.1 would become 123456789.0999999940.
    std::string text(digits, std::to_chars(digits, std::end(digits), number, std::chars_format::fixed).ptr);
    // Only numbers with too many decimals are rounded and lose the zeros at the end:
    // 0.30000000000000004 becomes 0.3000000000 and then 0.3. A whole number such as 1500 has no
    // point and keeps its zeros.
    if (const size_t point = text.find('.'); point != text.npos && text.size() - point - 1 > MOST_DECIMALS) {
        text.assign(digits,
                    std::to_chars(digits, std::end(digits), number, std::chars_format::fixed, MOST_DECIMALS).ptr);
        text.erase(text.find_last_not_of('0') + 1);
        if (text.ends_with('.')) text.pop_back();
    }
    // A tiny negative number such as -0.00000000001 is rounded to -0.0000000000, which leaves "-0"
    // without its zeros.
    return text == "-0" ? "0" : text;
}

// --- Writing JSON

std::string JsonBuilder::CreateFromDictionary(const EventParameters& parameters) {
    JsonBuilder json;
    for (const auto& [key, value] : parameters) json.AddKeyValuePair(key, value);
    return json.GetJsonString();
}

void JsonBuilder::AddKeyValuePair(std::string_view key, const std::optional<std::string>& text) {
    if (text) AddJsonString(key, ToJson(*text));
}

void JsonBuilder::AddKeyValuePair(std::string_view key, std::optional<int64_t> number) {
    if (number) AddKeyValuePair(key, std::to_string(*number));
}

// `json` is inserted as it is, so it must already be valid JSON. That way an object such as
// {"level":"3"} stays an object, while `AddKeyValuePair` quotes its text first.
void JsonBuilder::AddJsonString(std::string_view key, const std::optional<std::string>& json) {
    if (!json) return;
    if (!members.empty()) members += ',';
    members += ToJson(std::string(key)) + ':' + *json;
}

// --- Records

void VemraPulseEvent::SetEventParameters(const EventParameters& parameters) {
    eventParametersCount = int(parameters.size());
    // Without parameters, "ep" is left out of the record. If there are parameters but none has a
    // value, it is written as {}.
    eventParametersJson =
        parameters.empty() ? std::nullopt : std::optional(JsonBuilder::CreateFromDictionary(parameters));
}

void VemraPulseEvent::InvokeResultAction(SendResult result) const {
    if (result == SendResult::Success && isTrimmed) result = SendResult::SuccessTrimmed;
    // The callbacks stay in the list after the call, so a record that is queued again reports
    // again unless they are cleared.
    for (const OnSendResult& callback : SendResultAction) {
        try {
            callback(result);
        } catch (...) {
            LogHandlerException("the callback of an analytics event");
        }
    }
}

std::string VemraPulseEvent::ToJson() const {
    JsonBuilder json;
    json.AddKeyValuePair("ev", eventName);
    json.AddKeyValuePair("t", timeStamp);
    json.AddKeyValuePair("it", installTimeStamp);
    json.AddKeyValuePair("uid", userID);
    json.AddKeyValuePair("sn", sessionNumber);
    json.AddKeyValuePair("aid", appID);
    json.AddKeyValuePair("av", appVersionCode);
    json.AddKeyValuePair("c", country);
    json.AddKeyValuePair("p", platform);
    json.AddKeyValuePair("did", deviceID);
    json.AddKeyValuePair("tpmaj", majorVersion);
    json.AddKeyValuePair("tpmin", minorVersion);
    if (installSource) {
        json.AddKeyValuePair("istn", installSource->name);
        json.AddKeyValuePair("istm", installSource->medium);
        json.AddKeyValuePair("ists", installSource->source);
    }
    json.AddKeyValuePair("abid", abTestId);
    json.AddKeyValuePair("abv", abTestVariantId);
    json.AddKeyValuePair("dt", std::string(NameOf(deviceType)));
    json.AddJsonString("ep", eventParametersJson);
    json.AddJsonString("up", userParameters);
    return json.GetJsonString();
}

// --- Cache

static std::string CacheKeyOf(const VemraPulseEvent& record) {
    return "vemra_pulse_cached_event_" + record.eventName;
}

// A saved text that isn't valid JSON is replaced, since it would make the whole request invalid.
std::string EventCache::TryGetCachedEvent(const VemraPulseEvent& record) {
    // A saved text is preferred to the record's current fields, so a later attempt still sends the
    // time and session number of the first one.
    if (std::string saved = SavedData::GetJSON(CacheKeyOf(record)); Json::accept(saved)) return saved;
    const std::string json = record.ToJson();
    SavedData::SetJSON(CacheKeyOf(record), json);
    return json;
}

// Until this is called, records with the same event name share one saved text, since the key
// contains nothing else.
void EventCache::Forget(const VemraPulseEvent& record) {
    SavedData::DeleteKey(CacheKeyOf(record));
}

}  // namespace Harbleck::VemraPulsePackage
