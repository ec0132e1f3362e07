/*
 * Finds the rule for an event and decides whether one more event may be sent. `CanSend` comes
 * first, then `UpdateStats` counts the event and may switch the rule off, so that the next
 * `CanSend` refuses. The counters are kept in the rules themselves, so callers must use the rule
 * that `Find` points to and not a copy.
 */
#include "sdk/services/analytics/pulse/VemraPulseConfig.h"

#include "engine/system/Culture.h"
#include "engine/system/Text.h"
#include "sdk/core/MathUtils.h"
#include "sdk/core/SDKDebug.h"

namespace Harbleck::VemraPulsePackage {

// --- A rule's parameters

std::optional<std::string> EventConfig::GetString(std::string_view key) const {
    const auto found = std::ranges::find(pr, key, &KeyValue::k);
    return found == pr.end() ? std::nullopt : std::optional(found->v);
}

int EventConfig::GetInt(std::string_view key, int otherwise) const {
    return Culture::Invariant().ReadInt(GetString(key).value_or("")).value_or(otherwise);
}

float EventConfig::GetFloat(std::string_view key, float otherwise) const {
    const std::optional<std::string> text = GetString(key);
    return text ? MathUtils::ParseFloat(*text, otherwise) : otherwise;
}

bool EventConfig::GetBool(std::string_view key) const {
    const std::string text = Text::Lower(GetString(key).value_or(""));
    return text == "true" || text == "t" || text == "1";
}

// --- Limits

SendResult EventConfig::CanSend(double percentage) const {
    // `en` is also false after throttling has blocked the event, so the second flag tells the two
    // reasons apart.
    if (!en) return eventThrottlingReached ? SendResult::FailedThrottleLimitsReached : SendResult::FailedEventDisabled;
    if (percentage > p) return SendResult::FailedEventPercentage;
    // If `mts` is 3, the fourth event is refused. If it is 0, even the first one is.
    if (mts >= 0 && sentEvents >= mts) return SendResult::FailedEventTrackLimitsReached;
    return SendResult::Success;
}

void EventConfig::UpdateStats(float trackedAt, float now) {
    if (mts >= 0) sentEvents++;
    if (throttling) UpdateThrottling(trackedAt, now);
}

// Blocks the event for the rest of the session if it is sent too often. The event that reaches the threshold is still
// sent.
void EventConfig::UpdateThrottling(float trackedAt, float now) {
    // With a window of 10 and a threshold of 3, events sent at seconds 1, 5 and 9 block the event.
    // With seconds 1, 12 and 13, the first has left the window by second 12, so only two are
    // counted at second 13.
    lastEvents.push_back(trackedAt);
    while (!lastEvents.empty() && lastEvents.front() + throttling->window < now) lastEvents.pop_front();
    if (std::ssize(lastEvents) < throttling->threshold) return;
    en = false;
    eventThrottlingReached = true;
    Utils::Debug::SDKDebug::Log(
        Utils::Debug::SDKDebug::VemraPulse,
        "EventConfig::UpdateThrottling(VemraPulseEvent) - " + ev + " is banned for this session!");
}

// --- All rules

std::vector<EventConfig*> VemraPulseConfig::Rules() {
    std::vector<EventConfig*> rules;
    if (defaultEvents)
        for (EventConfig& rule : *defaultEvents) rules.push_back(&rule);
    for (EventConfig& rule : customEvents) rules.push_back(&rule);
    return rules;
}

// If both lists have a rule with this name, the one in `defaultEvents` is used, since `Rules` puts
// it first.
EventConfig* VemraPulseConfig::Find(std::string_view eventName) {
    for (EventConfig* rule : Rules())
        if (rule->ev == eventName) return rule;
    return nullptr;
}

void VemraPulseConfig::UpdateEventThrottling() {
    if (!eventThrottlingEnabled) return;
    for (EventConfig* rule : Rules()) rule->SetThrottlingParameters(eventThrottlingWindow, eventThrottlingThreshold);
}

}  // namespace Harbleck::VemraPulsePackage
