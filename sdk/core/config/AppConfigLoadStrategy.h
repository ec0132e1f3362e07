// Loads the configuration: from each server in turn, else from the copy that an earlier session has cached, else from
// the file that is part of the game. The first valid one is used for the whole session. If there is none, loading
// starts again after 30 seconds. The servers are set by options such as `--set config-host=https://…/`; without them,
// nothing is sent.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/system/Http.h"
#include "engine/system/Names.h"
#include "engine/system/PerRun.h"
#include "sdk/core/BuildConstants.h"

namespace Harbleck {

class IAppConfigDataReceiver {
public:
    virtual ~IAppConfigDataReceiver() = default;
    virtual bool IsBusy() const = 0;
    virtual bool TryApplyConfig(std::string_view data, std::string_view source) = 0;
    virtual void SetLoading() = 0;
    virtual void SetFailed() = 0;
};

class IAppConfigLoadStrategy {
public:
    virtual ~IAppConfigLoadStrategy() = default;
    // Must not apply a configuration yet, since the services that need it haven't been started. `receiver` is never
    // destroyed.
    virtual void Init(IAppConfigDataReceiver& receiver) = 0;
    virtual void Update(float deltaTime) = 0;
};

class AppConfigLoadStrategyBase : public IAppConfigLoadStrategy {
public:
    static constexpr std::string_view SOURCE_CACHED = "cached", SOURCE_EMBEDDED = "embedded";
    static constexpr std::string_view CONFIG_FILE_NAME_JSON = "app_config.json",
                                      CONFIG_FILE_NAME_XML = "app_config.xml";
    static constexpr double CONFIG_LOAD_TIMEOUT = 30, RETRY_TIMEOUT = 30;

    void Init(IAppConfigDataReceiver& receiver) override;
    void Update(float deltaTime) override;

    virtual std::vector<std::string> BuildConfigUrls() const = 0;
    virtual std::string GetConfigUrlWithParameters(const std::string& configUrl) const;

    // For example "app_config.android". The file is in the content's data folder.
    static std::string GetEmbeddedConfigFileName();
    // Returns an empty text if `json` isn't a valid configuration.
    static std::string GenerateAppConfigXML(std::string_view json);

protected:
    // Returns the configuration's URL on each of these hosts. Empty hosts are skipped.
    std::vector<std::string> UrlsOf(const std::vector<std::string>& hosts) const;

private:
    enum class Phase { Idle, Request, Apply, RetryWait };

    void StartLoading();
    void WatchRequest(float deltaTime);
    void ApplyPendingData();
    void FailedToLoad();
    void FallBack();
    bool TryApply(const std::optional<std::string>& data, std::string_view source);

    IAppConfigDataReceiver* receiver = nullptr;
    Work<HttpAnswer> configLoader;
    std::vector<std::string> configUrls;
    size_t urlIndex = 0;
    Phase phase = Phase::Idle;
    double loadTime = 0, retryTimeout = 0, loadConfigStartTime = 0;
    std::string pendingData;
};

// Downloads the configuration from the first host or, if that fails, from the second one.
class LegacyAppConfigLoadStrategy : public AppConfigLoadStrategyBase {
public:
    std::vector<std::string> BuildConfigUrls() const override;
};

class NewBackendAppConfigLoadStrategy : public AppConfigLoadStrategyBase {
public:
    static constexpr std::string_view API_PATH = "api/app-config";
    static constexpr int PLATFORM_ID_UNSUPPORTED = 0, PLATFORM_ID_IOS = 1, PLATFORM_ID_ANDROID = 2,
                         PLATFORM_ID_AMAZON = 3;

    explicit NewBackendAppConfigLoadStrategy(std::vector<std::string> baseUrls) : baseUrls(std::move(baseUrls)) {}

    std::vector<std::string> BuildConfigUrls() const override { return UrlsOf(baseUrls); }
    std::string GetConfigUrlWithParameters(const std::string& configUrl) const override;

    static int GetPlatformId(std::string_view platformName);
    static bool IsPlatformSupported(std::string_view platformName) {
        return GetPlatformId(platformName) != PLATFORM_ID_UNSUPPORTED;
    }

private:
    std::vector<std::string> baseUrls;
};

class AppConfigLoadStrategySelector {
public:
    static constexpr std::string_view GENERATOR_VERSION_OLD = "old", GENERATOR_VERSION_DEV = "dev",
                                      GENERATOR_VERSION_PROD = "prod";

    static std::shared_ptr<IAppConfigLoadStrategy> Create(
        std::string_view version = GeneratorConstants::GENERATOR_VERSION);
    // Makes `Create` always return this strategy. Must be called before the SDK starts.
    template <class Strategy>
    static void SetStrategyOverride(std::shared_ptr<Strategy> strategy) {
        *strategyOverride = {std::move(strategy), NameOfClass<Strategy>()};
    }

private:
    static inline PerRun<std::pair<std::shared_ptr<IAppConfigLoadStrategy>, std::string_view>> strategyOverride{};
};

}  // namespace Harbleck
