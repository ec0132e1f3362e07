/*
 * Turns reports into an event name and a list of short keys with text values, and hands both to
 * `VemraPulseWrapper`. Plain events go through `Track`. Events that the game defines go through
 * `TrackCustom`, which first has their fields shortened and then adds options such as the
 * callback. `TrackCustomEvents` only fills the wrapper's cache in its loop and sends the cache at
 * the end. The time of the last page view is the only state kept here.
 */
#include "sdk/services/analytics/pulse/DefaultEvents.h"

#include "engine/system/Text.h"
#include "sdk/core/TimeUtils.h"
#include "sdk/core/VemraLogger.h"
#include "sdk/services/analytics/pulse/VemraPulseWrapper.h"

namespace Harbleck::VemraPulsePackage {
namespace {

// When the last page view without a given duration was tracked, in seconds since the start. The 0
// makes the first such page view count from the start.
PerRun<float> lastPageViewEventTime{0.f};

void Track(std::string_view name, const EventParameters& parameters = {}) {
    VemraPulseWrapper::TryTrackEvent(name, parameters);
}

std::string Said(std::string_view text) {
    return std::string(text);
}
std::string Said(int64_t number) {
    return std::to_string(number);
}
// An empty text becomes a missing value, but its entry stays in the list of parameters.
std::optional<std::string> IfSaid(std::string_view text) {
    return text.empty() ? std::nullopt : std::optional(Said(text));
}

// The fraction is cut off, not rounded: 59.9 seconds become "59".
std::string TotalPlayTime() {
    return Said(int64_t(TimeUtils::TotalPlaytime()));
}
std::string SessionPlaytime() {
    return Said(int64_t(TimeUtils::SessionPlaytime()));
}

// Shared by impressions and revenue, so a key that is changed here changes in both events. Without
// revenue data, "s", "r" and "c" are left out altogether.
EventParameters OfImpression(const DefaultEvents::Impression& impression, const ImpressionData* revenue) {
    EventParameters parameters{{"n", Said(impression.network)},   {"f", Said(impression.format)},
                               {"i", Said(impression.inSession)}, {"t", Said(impression.inLifetime)},
                               {"st", SessionPlaytime()},         {"tt", TotalPlayTime()},
                               {"l", IfSaid(impression.location)}};
    if (!revenue) return parameters;
    // The source belongs directly after the network. The order is then n, s, f, i, t, st, tt, l,
    // r, c.
    parameters.emplace(parameters.begin() + 1, "s", IfSaid(revenue->ad_source));
    parameters.emplace_back("r", DoubleText(revenue->value));
    parameters.emplace_back("c", IfSaid(revenue->currency));
    return parameters;
}

// Network and format are written even if they are empty, whereas source and location then count as
// missing.
EventParameters OfAdvert(std::string_view network, std::string_view source, std::string_view format,
                         std::string_view location) {
    return {{"n", Said(network)}, {"s", IfSaid(source)}, {"f", Said(format)}, {"l", IfSaid(location)}};
}

void TrackCustom(const CustomEventData& event, bool addToCacheOnly) {
    EventParameters parameters;
    // Must run before the event is handed over, since it fills the parameters and also finds out
    // whether one was shortened.
    const bool trimmed = event.PopulateDictionary(parameters);
    VemraPulseWrapper::TryTrackEvent(
        event.eventName, parameters, EventType::customEvent,
        {.callback = event.callback, .trimmed = trimmed, .addToCacheOnly = addToCacheOnly});
}

}  // namespace

// --- General events

void DefaultEvents::TrackAppOpen() {
    Track("app_open");
}

void DefaultEvents::TrackFirstOpen(OnSendResult callback) {
    // Doesn't use `Track`, which can pass on neither a callback nor the `mandatory` option.
    VemraPulseWrapper::TryTrackEvent(EVENT_NAME_FIRST_OPEN, {}, EventType::defaultEvent,
                                     {.callback = std::move(callback), .mandatory = true});
}

void DefaultEvents::TrackSessionStart() {
    Track(EVENT_NAME_SESSION_START);
}

void DefaultEvents::TrackFirstSession30Minute() {
    Track("first_session_30min");
}

void DefaultEvents::TrackGameplayTime() {
    // Here and in the ping, "t" is the total play time and "c" that of the session. In events on
    // impressions, these are "tt" and "st", and "t" is the lifetime count of adverts.
    Track("gameplay_time", {{"t", TotalPlayTime()}, {"c", SessionPlaytime()}});
}

void DefaultEvents::TrackPingEvent() {
    Track(EVENT_NAME_PING, {{"t", TotalPlayTime()}, {"c", SessionPlaytime()}});
}

void DefaultEvents::TrackConfigLoaded(std::string_view source, int milliseconds) {
    Track("app_config", {{"u", Said(source)}, {"t", Said(milliseconds)}});
}

void DefaultEvents::TrackVemraPulseConfig(std::string_view url, int milliseconds) {
    Track("vemrapulse_config", {{"u", Said(url)}, {"t", Said(milliseconds)}});
}

void DefaultEvents::TrackInstall(const InstallTrackerData& install) {
    EventParameters parameters{{"t", Said(install.timestamp)},
                               {"k", install.keyword},
                               {"sa", install.SourceBundleId()},
                               {"ta", install.target},
                               {"r", install.referrer}};
    // An id or version of 0 means that there is none, so no entry is added. Icons count from 0, so
    // only a negative number leaves the icon out.
    if (install.SourceABTestId() != 0) parameters.emplace_back("sabid", Said(install.SourceABTestId()));
    if (install.SourceABTestVariantId() != 0) parameters.emplace_back("sabv", Said(install.SourceABTestVariantId()));
    if (install.SourceVersion() != 0) parameters.emplace_back("sv", Said(install.SourceVersion()));
    if (install.SourceIconId() >= 0) parameters.emplace_back("ic", Said(install.SourceIconId()));
    Track("crosspromo_install", parameters);
}

void DefaultEvents::TrackFPS(int seconds, int totalFps, int minuteFps) {
    Track(EVENT_NAME_FPS, {{"t", Said(seconds)}, {"sf", Said(totalFps)}, {"mf", Said(minuteFps)}});
}

void DefaultEvents::TrackLocationFPS(std::string_view location, int fps) {
    Track("fps_location", {{"n", Said(location)}, {"f", Said(fps)}});
}

void DefaultEvents::TrackPageView(std::string_view label, std::optional<int> seconds) {
    if (!seconds) {
        const float now = VemraPulseWrapper::RealtimeSinceStartup();
        // Stores the new time and subtracts the old one in one step. Calls at 12.0 and 47.6
        // seconds send 12 and 35. A call with given `seconds` leaves the stored time alone.
        seconds = int(now - std::exchange(*lastPageViewEventTime, now));
    }
    Track("page_view", {{"l", Said(label)}, {"t", Said(*seconds)}});
}

// --- Adverts

void DefaultEvents::TrackAdLoaded(int milliseconds, bool success, std::string_view failureReason, int attempt,
                                  std::string_view network, std::string_view format) {
    Track("ad_load", {{"t", Said(milliseconds)},
                      {"s", success ? "1" : "0"},
                      {"e", IfSaid(failureReason)},
                      {"a", Said(attempt)},
                      {"n", Said(network)},
                      {"f", Said(format)}});
}

void DefaultEvents::TrackAdImpression(const Impression& impression, const ImpressionData* revenue) {
    Track("ad_impression", OfImpression(impression, revenue));
}

void DefaultEvents::TrackAdRevenue(const Impression& impression, const ImpressionData& revenue) {
    // The same parameters as for an impression with revenue data, under another event name.
    Track("ad_revenue", OfImpression(impression, &revenue));
}

void DefaultEvents::TrackAdFinishedEvent(std::string_view network, std::string_view source, std::string_view format,
                                         std::string_view location) {
    Track("ad_finished", OfAdvert(network, source, format, location));
}

void DefaultEvents::TrackAdClickEvent(std::string_view network, std::string_view source, std::string_view format,
                                      std::string_view location) {
    Track("ad_click", OfAdvert(network, source, format, location));
}

void DefaultEvents::TrackAdMisconfigurationEvent(std::string_view location, const std::vector<AppConfigAd>& ads) {
    // A `null` in the configuration's list of adverts is read as an advert with empty fields.
    const auto isNull = [](const AppConfigAd& ad) { return ad.ad_network_id == 0 && ad.type.empty(); };
    // Each id is followed by a semicolon, and empty adverts are noted only once, at the first of
    // them. The campaigns 7, null, null and 9 give "7;hasNullCampaign;9;", while "ta" still counts
    // all 4 adverts.
    std::string campaigns;
    bool hasNullCampaign = false;
    for (const AppConfigAd& ad : ads) {
        if (!isNull(ad))
            campaigns += Said(ad.campaign_id) + ";";
        else if (!std::exchange(hasNullCampaign, true))
            campaigns += "hasNullCampaign;";
    }
    Track("ad_misconfiguration", {{"l", Said(location)}, {"ta", Said(std::ssize(ads))}, {"acd", IfSaid(campaigns)}});
}

// --- Events that the game defines

CustomEventData::CustomEventData(std::string_view eventName, std::string_view category, std::string_view action,
                                 std::string_view label, std::optional<double> value, OnSendResult callback)
    : eventName(eventName),
      category(category),
      action(action),
      label(label),
      value(value),
      callback(std::move(callback)) {
    // Callers that build the event from their arguments, such as
    // `BasePackageConnector::TrackCustomEvent`, pass this exception on to the game.
    if (eventName.empty()) throw std::invalid_argument("Event name cannot be null or empty!");
}

bool CustomEventData::PopulateDictionary(EventParameters& parameters) const {
    bool trimmed = false;
    // Returns the text whole if it is exactly as long as the limit. Otherwise it logs a warning
    // and sets `trimmed`, which becomes the result of the method.
    const auto cut = [&](const char* operation, const char* key, std::string_view text, size_t limit) {
        if (Text::Length(text) <= limit) return Said(text);
        VemraLogger::LogWarning(
            VemraLogger::Format("VemraPulseWrapper::{0} - {1}, Name '{2}' exceeds {3} characters. Trimming...",
                                {operation, eventName, key, std::to_string(limit)}));
        trimmed = true;
        return Said(Text::Cut(text, limit));
    };
    // Leaves empty texts out of the list, so they don't use up any of the event's parameters.
    const auto add = [&](const char* key, std::string_view text) {
        if (!text.empty()) parameters.emplace_back(key, cut("AddEventParameter", key, text, EVENT_FIELDS_LENGTH_LIMIT));
    };
    // A missing value gives an empty text, which `add` leaves out, but a value of 0 is sent. The
    // number has its own, shorter limit: a text such as "1234567.890123" has 14 characters and is
    // shortened to 12. The limit in `add` then no longer matters.
    const std::string valueText =
        value ? cut("DoubleToString", "value", DoubleText(*value), MAXIMUM_ALLOWED_DOUBLE_CHARACTERS) : "";
    add("c", category);
    add("a", action);
    add("l", label);
    add("v", valueText);
    return trimmed;
}

void DefaultEvents::TrackCustomEvent(const CustomEventData& event) {
    TrackCustom(event, false);
}

void DefaultEvents::TrackCustomEvents(std::span<const CustomEventData> events) {
    // Each event is only put in the cache, so that the call after the loop can send them together.
    // With an empty list, that call is still made.
    for (const CustomEventData& event : events) TrackCustom(event, true);
    VemraPulseWrapper::TrySendCachedEvents();
}

}  // namespace Harbleck::VemraPulsePackage
