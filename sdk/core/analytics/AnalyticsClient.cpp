/*
 * Holds the current analytics client and creates a `LocalAnalyticsClient` on first use. `Use`
 * destroys the previous client, so don't keep a reference from `Current` across it.
 */
#include "sdk/core/analytics/AnalyticsClient.h"

#include "engine/system/PerRun.h"

static PerRun<std::unique_ptr<AnalyticsClient>> current;

AnalyticsClient& AnalyticsClient::Current() {
    if (!*current) Use(std::make_unique<LocalAnalyticsClient>());
    return **current;
}

void AnalyticsClient::Use(std::unique_ptr<AnalyticsClient> client) {
    *current = std::move(client);
}

void LocalAnalyticsClient::LogEvent(std::string_view name, const Parameters& parameters) {
    events.push_back({std::string(name), parameters});
}
