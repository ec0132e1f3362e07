// Interface to an external analytics service.
#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

class AnalyticsClient {
public:
    using Parameters = std::vector<std::pair<std::string, std::variant<std::string, int64_t, double>>>;

    enum class DependencyStatus { Available, UnavailableOther };
    using OnChecked = std::function<void(DependencyStatus)>;

    virtual ~AnalyticsClient() = default;
    // Checks whether the service is available, and passes the result to `answer`, on any thread.
    virtual void CheckAndFixDependencies(OnChecked answer) = 0;
    virtual void SetAnalyticsCollectionEnabled(bool enabled) = 0;
    virtual void LogEvent(std::string_view name, const Parameters& parameters) = 0;

    // A `LocalAnalyticsClient`, unless `Use` has set another client.
    static AnalyticsClient& Current();
    static void Use(std::unique_ptr<AnalyticsClient> client);
};

// Keeps the events in memory. Nothing is sent.
class LocalAnalyticsClient : public AnalyticsClient {
public:
    struct Event {
        std::string name;
        Parameters parameters;
    };

    void CheckAndFixDependencies(OnChecked answer) override { answer(DependencyStatus::Available); }
    void SetAnalyticsCollectionEnabled(bool enabled) override { isCollecting = enabled; }
    void LogEvent(std::string_view name, const Parameters& parameters) override;

    // Empty until collecting has been switched on or off.
    std::optional<bool> IsCollecting() const { return isCollecting; }
    const std::vector<Event>& Events() const { return events; }

private:
    std::optional<bool> isCollecting;
    std::vector<Event> events;
};
