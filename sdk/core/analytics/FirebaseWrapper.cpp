/*
 * Puts a gate in front of `AnalyticsClient`. `OnStart` checks the service, then
 * `InitializeFirebase` waits for the configuration, opens the gate and replays the queued events.
 * The tracking methods build their parameters and pass through `LogEvent`, which queues, sends or
 * drops them depending on the shared `clientDoor`. If the service is unavailable, the gate stays
 * closed and events remain in the queue.
 */
#include "sdk/core/analytics/FirebaseWrapper.h"

#include "engine/system/Culture.h"
#include "sdk/core/MainThreadExecutor.h"
#include "sdk/core/VemraLogger.h"
#include "sdk/core/analytics/GoogleAnalytics.h"
#include "sdk/core/config/AppConfig.h"

namespace Harbleck {
namespace {

// When the number of shown adverts reaches one of these, an additional event is sent.
constexpr int AD_MILESTONES[] = {10, 20, 30, 40, 50};
constexpr int FIRST_DAY_AD_MILESTONES[] = {2, 4, 6, 8, 10, 15, 20, 25};

// `mayCollect` has a meaning only once `isReady` is true. Until then `LogEvent` adds to `waiting`
// without looking at it.
struct ClientDoor {
    bool isReady = false, mayCollect = false;
    std::vector<std::pair<std::string, AnalyticsClient::Parameters>> waiting;
};
PerRun<ClientDoor> clientDoor;

void LogMilestone(std::span<const int> milestones, const std::string& prefix, std::string_view count) {
    // Only an exact match sends an event: "20" is a milestone of `AD_MILESTONES` and "21" isn't.
    // Text that isn't a number is treated as 0, which is in neither list.
    if (std::ranges::count(milestones, Culture::Invariant().ReadInt(count).value_or(0)))
        FirebaseWrapper::LogEvent(prefix + std::string(count));
}

}  // namespace

void FirebaseWrapper::OnStart() {
    Object()->Survive();
    VemraLogger::Log("Initializing Firebase Analytics");
    AnalyticsClient::Current().CheckAndFixDependencies([](AnalyticsClient::DependencyStatus status) {
        // The answer may arrive on any thread, and `clientDoor` has no lock, so the rest is moved
        // to the main thread.
        MainThreadExecutor::Execute([status] {
            if (status == AnalyticsClient::DependencyStatus::Available)
                StartTask(InitializeFirebase());
            else
                VemraLogger::LogError("Could not resolve all Firebase dependencies: " + std::string(NameOf(status)));
        });
    });
}

Sequence FirebaseWrapper::InitializeFirebase() {
    while (AppConfig::State() != AppConfig::STATE_LOADED) co_await (TASK_DELAY_TIME / 1000.0);
    // Another call may have finished during the wait. The settings are then not applied a second
    // time.
    if (clientDoor->isReady) co_return;
    clientDoor->mayCollect = GoogleAnalytics::CanSendEvent();
    AnalyticsClient::Current().SetAnalyticsCollectionEnabled(clientDoor->mayCollect);
    VemraLogger::Log("Firebase Analytics initialized");
    // Must be set before the replay, or `LogEvent` would put each event back into the queue.
    // `mayCollect` must be set by now as well, because it decides whether the replayed events are
    // sent or dropped.
    clientDoor->isReady = true;
    for (auto& [name, parameters] : std::exchange(clientDoor->waiting, {})) LogEvent(name, std::move(parameters));
}

bool FirebaseWrapper::IsInitialized() {
    return clientDoor->isReady;
}

void FirebaseWrapper::LogEvent(std::string_view name, AnalyticsClient::Parameters parameters) {
    // The queue stores the name as its own string, since the caller's view may no longer be valid
    // when the event is replayed.
    if (!clientDoor->isReady)
        clientDoor->waiting.emplace_back(name, std::move(parameters));
    else if (clientDoor->mayCollect)
        AnalyticsClient::Current().LogEvent(name, parameters);
}

void FirebaseWrapper::TrackEvent(std::string_view category, std::string_view action, std::string_view label,
                                 double value) {
    LogEvent(CUSTOM_EVENT_NAME, {{"category", std::string(category)},
                                 {"action", std::string(action)},
                                 {"label", std::string(label)},
                                 {"value", value}});
}

void FirebaseWrapper::TrackGenericEvent(std::string_view name) {
    if (clientDoor->isReady) LogEvent(name);
}

void FirebaseWrapper::TrackAdImpressionEvent(std::string_view adNetwork, std::string_view adType,
                                             std::string_view count, const ImpressionData* impressionData) {
    AnalyticsClient::Parameters parameters{{"ad_network", std::string(adNetwork)},
                                           {"ad_type", std::string(adType)},
                                           {"finished_count", std::string(count)}};
    // Without revenue data the event is still sent, with just the three parameters above.
    if (impressionData)
        parameters.insert(parameters.end(), {{"ad_platform", impressionData->ad_platform},
                                             {"ad_source", impressionData->ad_source},
                                             {"ad_unit_name", impressionData->ad_unit_name},
                                             {"ad_format", impressionData->ad_format},
                                             {"currency", "USD"},
                                             {"revenue", impressionData->value}});
    LogEvent("ad_finished", std::move(parameters));
    // The milestone comes in addition to the general event: a count of "20" sends "ad_finished"
    // and then "ad_finished_20".
    TrackAdImpressionMilestoneEvents(count);
}

void FirebaseWrapper::TrackAdImpressionMilestoneEvents(std::string_view count) {
    LogMilestone(AD_MILESTONES, "ad_finished_", count);
}

void FirebaseWrapper::TrackAdImpressionDay(std::string_view day) {
    LogEvent("ad_impression_day", {{"day", std::string(day)}});
}

void FirebaseWrapper::TrackAdFirst24hImpressions(int daysSinceInstall, std::string_view count) {
    // Day 0 lasts until a full day has passed since the first launch. A count of "4" on that day
    // sends "ad_finished_24h_4", and from day 1 on nothing is sent.
    if (daysSinceInstall <= 0) LogMilestone(FIRST_DAY_AD_MILESTONES, "ad_finished_24h_", count);
}

}  // namespace Harbleck
