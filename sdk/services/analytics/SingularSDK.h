// Interface to the client of the attribution service, which finds out what has led a player to the game and how much
// revenue the player brings. A phone has the real client; other machines use `LocalSingularSDK`.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/system/PerRun.h"

namespace Harbleck {

struct SingularAdData {
    std::string adPlatform, currency;
    double revenue = 0;
    std::optional<std::string> adUnitId, adUnitName, impressionId, networkName, adPlacmentName, adType;
};

class SingularSDK {
public:
    using Attributes = std::vector<std::pair<std::string, std::string>>;

    // Null in a build without this service.
    static SingularSDK* Instance() { return instance->get(); }
    // Sets the client that is used until the game ends. Must be called before the configuration is applied.
    static void Use(std::unique_ptr<SingularSDK> client) { instance = std::move(client); }
    virtual ~SingularSDK() = default;

    // Must be set before `InitializeSingularSDK` is called.
    int sessionTimeoutSec = 0;
    std::string SingularAPIKey, SingularAPISecret;

    // While tracking is stopped, nothing is sent.
    virtual bool IsAllTrackingStopped() const = 0;
    virtual void StopAllTracking() = 0;
    virtual void ResumeAllTracking() = 0;

    virtual void SetGlobalProperty(const std::string& key, const std::string& value, bool overrideExisting) = 0;
    virtual void LimitDataSharing(bool isLimited) = 0;
    virtual void TrackingUnder13() = 0;
    virtual void InitializeSingularSDK() = 0;

    virtual void Event(const std::string& name, const Attributes& attributes = {}) = 0;
    virtual void AdRevenue(const SingularAdData& adData) = 0;

private:
    static inline PerRun<std::unique_ptr<SingularSDK>> instance{};
};

// Replaces the real client on machines that aren't phones. Sends nothing, but lists all calls for tests.
class LocalSingularSDK : public SingularSDK {
public:
    bool IsAllTrackingStopped() const override { return isStopped; }
    void StopAllTracking() override { isStopped = true; }
    void ResumeAllTracking() override { isStopped = false; }

    void SetGlobalProperty(const std::string& key, const std::string& value, bool) override { Note(key + "=" + value); }
    void LimitDataSharing(bool isLimited) override { Note(isLimited ? "LimitDataSharing" : "ShareData"); }
    void TrackingUnder13() override { Note("TrackingUnder13"); }
    void InitializeSingularSDK() override { Note("InitializeSingularSDK"); }

    void Event(const std::string& name, const Attributes& attributes) override {
        std::string call = name;
        for (const auto& [key, value] : attributes) call += " " + key + "=" + value;
        Note(call);
    }
    void AdRevenue(const SingularAdData& adData) override {
        if (!isStopped) revenues.push_back(adData);
    }

    // For tests: the calls in their order, for example "ad_finished ad_type=video" for an event.
    const std::vector<std::string>& Calls() const { return calls; }
    const std::vector<SingularAdData>& Revenues() const { return revenues; }

private:
    void Note(std::string call) {
        if (!isStopped) calls.push_back(std::move(call));
    }

    bool isStopped = false;
    std::vector<std::string> calls;
    std::vector<SingularAdData> revenues;
};

}  // namespace Harbleck
