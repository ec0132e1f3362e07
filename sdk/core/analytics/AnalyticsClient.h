// The outside service that is told how the game is used, as far as the SDK itself speaks to it.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

class AnalyticsClient {
public:
    using Parameters = std::vector<std::pair<std::string, std::variant<std::string, int64_t, double>>>;

    virtual ~AnalyticsClient() = default;
    virtual void LogEvent(std::string_view name, const Parameters& parameters) = 0;

    // The one that keeps the events to itself, unless the run was given another.
    static AnalyticsClient& Current();
    static void Use(std::unique_ptr<AnalyticsClient> client);
};

// Nothing leaves the machine.
class LocalAnalyticsClient : public AnalyticsClient {
public:
    struct Event {
        std::string name;
        Parameters parameters;
    };

    void LogEvent(std::string_view name, const Parameters& parameters) override;
    const std::vector<Event>& Events() const { return events; }

private:
    std::vector<Event> events;
};
