// The client of the attribution service, which learns what has brought a player to the game and what the player has
// earned it. A telephone brings its own; every other machine gets `LocalSingularSDK`.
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

    // None in a build without one.
    static SingularSDK* Instance() { return instance->get(); }
    // Before the configuration is applied, for the rest of the run.
    static void Use(std::unique_ptr<SingularSDK> client) { instance = std::move(client); }
    virtual ~SingularSDK() = default;

    // Read when it starts.
    int sessionTimeoutSec = 0;
    std::string SingularAPIKey, SingularAPISecret;

    // A stopped client is silent until it is resumed.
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

// Nothing leaves the machine.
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

    // In their order; an event as "ad_finished ad_type=video".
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
