/*
 * Starts the attribution client when the configuration arrives, and then passes events to it.
 * `AddInitEvent` subscribes to the configuration, and the listener calls `Init`, which sets
 * `initialized` only after the client has been started. That flag opens `TrackEvent` and the
 * countdown to "first_open" in `OnUpdate`. Reports on adverts arrive through `SingularAdTracking`,
 * which sends a counted event and, if there is revenue data, the revenue too.
 */
#include "sdk/services/analytics/SingularWrapper.h"

#include <cmath>

#include "engine/system/Clock.h"
#include "engine/system/Device.h"
#include "engine/system/Log.h"
#include "sdk/core/config/AppConfig.h"
#include "sdk/core/save/SavedData.h"

namespace Harbleck {
namespace {

// When the number of shown adverts reaches one of these, an additional event is sent.
constexpr int MILESTONES[] = {10, 20, 30, 40, 50};
constexpr int FIRST_DAY_MILESTONES[] = {2, 4, 6, 8, 10, 15, 20, 25};

// The number of the listener that `AddInitEvent` adds, kept so that the listener can remove
// itself.
PerRun<int> configListener{0};

// The count must equal a milestone exactly, so a number that is skipped sends nothing later. Text
// that isn't a number is read as 0, which is in neither list.
void TrackMilestone(std::span<const int> milestones, const std::string& prefix, std::string_view count) {
    if (std::ranges::count(milestones, Culture::Invariant().ReadInt(count).value_or(0)))
        SingularWrapper::TrackEvent(prefix + std::string(count));
}

// The device's memory, rounded to whole gigabytes. Halves are rounded to the even number: 2.5 becomes 2.
int MemoryInGigabytes() {
    // A total of 400 divided by 1024 is 0.39 and would be rounded to 0, so the result is raised to
    // 1.
    return std::max(1, int(std::nearbyint(float(Device::This().MemoryTotal()) / 1024)));
}

}  // namespace

// --- Starting

void SingularWrapper::AddInitEvent() {
    configListener = AppConfig::OnConfigInitialized->Add([] {
        // Removing the listener first makes it serve one configuration only.
        AppConfig::OnConfigInitialized->Remove(*configListener);
        Init(AppConfig::Settings().singular_api_key, AppConfig::Settings().singular_api_secret);
    });
}

void SingularWrapper::Init(const std::string& key, const std::string& secret) {
    // Once the client has started, another call changes nothing, even with a different key.
    if (*initialized) return;
    SingularSDK* client = SingularSDK::Instance();
    if (!client) return Log::Error("SingularWrapper:Init: Singular SDK instance is null");
    // `initialized` stays false here, so a later call with both values can still start the client.
    // That call then has to resume the tracking that is stopped here.
    if (key.empty() || secret.empty()) return client->StopAllTracking();

    client->sessionTimeoutSec = SESSION_TIMEOUT;
    if (client->IsAllTrackingStopped()) client->ResumeAllTracking();
    client->SingularAPIKey = key;
    client->SingularAPISecret = secret;
    client->SetGlobalProperty("ram", std::to_string(MemoryInGigabytes()), true);
    // Both limits are requested before the client starts, and so before the first event.
    client->LimitDataSharing(true);
    client->TrackingUnder13();
    client->InitializeSingularSDK();
    // Must come before "app_open" is sent, since `TrackEvent` drops events while this is false.
    initialized = true;
    Log::Info("Singular initialized");
    TrackEvent("app_open");
}

// The countdown only runs in the game's first run and once the client has started. The event
// follows in the update after the one that takes the time below 0: with steps of 0.5 seconds, the
// 11th update reaches -0.5 and the 12th sends it.
void SingularWrapper::OnUpdate() {
    if (!*initialized || *first_open_tracked || !SavedData::FirstRun()) return;
    if (first_open_timeout >= 0) {
        first_open_timeout -= Clock::DeltaTime();
        return;
    }
    TrackEvent("first_open");
    first_open_tracked = true;
}

void SingularWrapper::OnConversionValueUpdated(int value) {
    Log::Info("Singular updated conversion value to " + std::to_string(value));
}

// --- Events

void SingularWrapper::TrackEvent(const std::string& name, const SingularSDK::Attributes& attributes) {
    // Needs no check for null, because `Init` sets the flag only after it has found a client.
    if (*initialized) SingularSDK::Instance()->Event(name, attributes);
}

void SingularWrapper::TrackAdImpressionEvent(std::string_view adNetwork, std::string_view adType,
                                             std::string_view count) {
    TrackEvent("ad_finished", {{"ad_network", std::string(adNetwork)},
                               {"ad_type", std::string(adType)},
                               {"finished_count", std::string(count)}});
    TrackAdImpressionMilestoneEvents(count);
}

void SingularWrapper::TrackAdImpressionMilestoneEvents(std::string_view count) {
    TrackMilestone(MILESTONES, "ad_finished_", count);
}

// Works by whole days, and a negative number counts as day 0. On day 0, the count "8" sends
// "ad_finished_24h_8"; on day 1 it sends nothing.
void SingularWrapper::TrackAdFirst24hImpressions(int daysSinceInstall, std::string_view count) {
    if (daysSinceInstall <= 0) TrackMilestone(FIRST_DAY_MILESTONES, "ad_finished_24h_", count);
}

// --- Adverts and play time. These functions may call the client even if `SingularWrapper` hasn't started it.

void SingularAdTracking::TrackAdImpressionEvent(std::string_view adNetworkTitle, std::string_view adType,
                                                std::string_view count, std::string_view, const ImpressionData* data) {
    SingularWrapper::TrackAdImpressionEvent(adNetworkTitle, adType, count);
    if (!data || !SingularSDK::Instance()) return;
    // Turns an empty text into a missing value, so that the client isn't given empty names as if
    // they were known.
    const auto ifSaid = [](const std::string& text) { return text.empty() ? std::nullopt : std::optional(text); };
    SingularSDK::Instance()->AdRevenue({.adPlatform = data->ad_platform,
                                        .currency = data->currency,
                                        .revenue = data->value,
                                        .adUnitId = ifSaid(data->ad_unit_id),
                                        .adUnitName = ifSaid(data->ad_unit_name),
                                        .impressionId = ifSaid(data->impression_id),
                                        .networkName = ifSaid(data->ad_source),
                                        .adPlacmentName = ifSaid(data->ad_placement),
                                        .adType = ifSaid(data->ad_format)});
}

void SingularAdTracking::TrackFirst30MinutesGameplay() {
    if (SingularSDK* client = SingularSDK::Instance()) client->Event("first_session_30min");
}

}  // namespace Harbleck
