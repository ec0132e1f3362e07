// The outside service that is told how the game is used, as far as the SDK itself speaks to it.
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
    // Answers once, on any thread.
    virtual void CheckAndFixDependencies(OnChecked answer) = 0;
    virtual void SetAnalyticsCollectionEnabled(bool enabled) = 0;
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

    void CheckAndFixDependencies(OnChecked answer) override { answer(DependencyStatus::Available); }
    void SetAnalyticsCollectionEnabled(bool enabled) override { isCollecting = enabled; }
    void LogEvent(std::string_view name, const Parameters& parameters) override;

    // None until it was told.
    std::optional<bool> IsCollecting() const { return isCollecting; }
    const std::vector<Event>& Events() const { return events; }

private:
    std::optional<bool> isCollecting;
    std::vector<Event> events;
};
