// Sends events: checks each one, sends the accepted ones in a request, and queues them again if the request fails.
#include "engine/system/JsonText.h"
#include "sdk/services/analytics/pulse/DefaultEvents.h"
#include "sdk/services/analytics/pulse/Logger.h"
#include "sdk/services/analytics/pulse/VemraPulseWrapper.h"

namespace Harbleck::VemraPulsePackage {

void VemraPulseWrapper::TryTrackEvent(std::string_view eventName, const EventParameters& parameters,
                                      EventType eventType, TrackOptions options) {
    Record record = client->eventObjectsPool.Get();
    record->eventName = eventName;
    record->eventType = eventType;
    record->realtimeSinceStartup = RealtimeSinceStartup();
    record->isTrimmed = options.trimmed;
    record->mandatoryEvent = options.mandatory;
    record->SetEventParameters(parameters);
    if (options.callback) record->SendResultAction.push_back(std::move(options.callback));
    if (IsInitialized() && !options.addToCacheOnly) return SendEvent(std::move(record));
    client->cachedEvents.push_back(std::move(record));
}

void VemraPulseWrapper::SendEvent(Record record) {
    if (!CanSendEvent(*record)) return client->eventObjectsPool.Release(std::move(record));
    PopulateEvent(*record);
    const bool isAlone = std::ranges::none_of(client->cachedEvents, &VemraPulseEvent::hasPassedGate);
    Logger::LogInfo("VemraPulseWrapper::SendEvent(VemraPulseEvent) - {0}, {1}",
                    {record->eventName, isAlone ? "event sent." : "sending event with cached events."});
    client->cachedEvents.push_back(std::move(record));
    SendMultipleEvents();
}

// Sends the queued events that the server's limits allow. If too many are queued, the newest are sent.
void VemraPulseWrapper::TrySendCachedEvents() {
    if (!IsInitialized()) return;
    // Empty the queue before the loop, since `CanSendEvent` may call a callback that adds an event.
    Records walked = std::exchange(client->cachedEvents, {});
    for (auto record = walked.rbegin(); record != walked.rend(); ++record) {
        if (CanSendEvent(**record))
            PopulateEvent(**record);
        else
            client->eventObjectsPool.Release(std::move(*record));
    }
    std::erase(walked, nullptr);
    Logger::LogInfo("VemraPulseWrapper::TrySendCachedEvents() - sending {0} events", {std::to_string(walked.size())});
    std::ranges::move(client->cachedEvents, std::back_inserter(walked));
    client->cachedEvents = std::move(walked);
    SendMultipleEvents();
}

// --- Checking events

bool VemraPulseWrapper::CanSendEvent(VemraPulseEvent& record) {
    using enum SendResult;
    const auto refuse = [&](SendResult reason, std::string why) {
        Logger::LogError("VemraPulseWrapper::CanSendEvent(VemraPulseEvent) - {0}, {1}", {record.eventName, why});
        record.InvokeResultAction(reason);
        return false;
    };
    const VemraPulseConfig& config = *Config();
    const bool isCustom = record.eventType == EventType::customEvent;
    if (config.maxSessionLength < RealtimeSinceStartup()) return refuse(FailedSessionTooLong, "Session is too long!");
    if (!isCustom && !config.defaultEventsEnabled) return refuse(FailedEventTypeDisabled, "Default events disabled!");
    if (isCustom && !config.customEventsEnabled) return refuse(FailedEventTypeDisabled, "Custom events disabled!");

    EventConfig* rule = GetConfigForEvent(record.eventName);
    if (!rule) return refuse(FailedEventConfigDoesNotExist, "Cannot send event!\nEvent config is null");
    if (const SendResult reason = rule->CanSend(client->userEventsPercentage); reason != Success)
        return refuse(reason, "Cannot send event!\n" + std::string(NameOf(reason)));
    if (rule->mp >= 0 && record.eventParametersCount > rule->mp)
        return refuse(FailedParameterCountExceeded,
                      "Cannot send event! Optional parameters count is higher than allowed!");

    rule->UpdateStats(record.realtimeSinceStartup, RealtimeSinceStartup());
    return record.hasPassedGate = true;
}

void VemraPulseWrapper::PopulateEvent(VemraPulseEvent& record) {
    static_cast<CommonFields&>(record) = client->common;
    record.timeStamp = Config()->timestamp + int64_t(record.realtimeSinceStartup * 1000);
    // This event belongs to the first session, even if it is sent in a later one.
    if (record.eventName == DefaultEvents::EVENT_NAME_FIRST_OPEN) record.sessionNumber = 1;
}

std::optional<VemraPulseEvent> VemraPulseWrapper::GetEmptyEvent() {
    if (!IsInitialized()) return std::nullopt;
    VemraPulseEvent record;
    PopulateEvent(record);
    return record;
}

// --- Requests

// Sends all queued events that `CanSendEvent` has accepted, in a single request.
void VemraPulseWrapper::SendMultipleEvents() {
    const auto batch = std::make_shared<Records>();
    for (Record& record : client->cachedEvents)
        if (record->hasPassedGate) batch->push_back(std::move(record));
    std::erase(client->cachedEvents, nullptr);
    if (batch->empty()) return;
    if (batch->size() > CACHE_ELEMENTS_LIMIT) batch->erase(batch->begin(), batch->end() - CACHE_ELEMENTS_LIMIT);
    RequestAsync(GeneratePostParam(*batch), [batch](bool success) {
        for (Record& record : *batch) CheckEventResult(std::move(record), success);
    });
}

// The spaces after some colons are intended, since the server has always received them.
std::string VemraPulseWrapper::GeneratePostParam(const Records& records) {
    std::string body = "{";
    if (!Config()->value_schema.empty()) body += R"("value_schema": )" + ToJson(Config()->value_schema) + ",";
    body += R"("records": [)";
    for (const Record& record : records) {
        if (record != records.front()) body += ',';
        body +=
            R"({"value":)" + (record->mandatoryEvent ? EventCache::TryGetCachedEvent(*record) : record->ToJson()) + "}";
    }
    return body + "]}";
}

void VemraPulseWrapper::RequestAsync(const std::string& body, std::function<void(bool)> callback) {
    Logger::LogRequest("VemraPulseWrapper::RequestAsync(String)\n{0}", {body});
    Http::Send(HttpRequest::Post(Config()->trackingEndpoint, body, "application/json"))
        .Then([callback = std::move(callback)](const Work<HttpAnswer>& work) {
            Logger::LogInfo("VemraPulseWrapper::RequestAsync(String) Response:\n{0}",
                            {work.HasFailed() ? "" : work.Result().text});
            callback(!work.HasFailed() && work.Result().IsSuccess());
        });
}

void VemraPulseWrapper::CheckEventResult(Record record, bool success) {
    if (success && record->mandatoryEvent) EventCache::Forget(*record);
    record->InvokeResultAction(success ? SendResult::Success : SendResult::FailedServerError);
    if (success || !Config()->sessionEventCachingEnabled) return client->eventObjectsPool.Release(std::move(record));
    // A mandatory event keeps its callbacks. They must be called when the server has received the event, otherwise it
    // would be sent again in the next session.
    if (!record->mandatoryEvent) record->SendResultAction.clear();
    client->cachedEvents.push_back(std::move(record));
}

}  // namespace Harbleck::VemraPulsePackage
