/*
 * Finds a configuration for the session: it tries each URL in turn, then the cached copy of an
 * earlier download, then the file embedded in the game. `Init` builds the URLs and starts the
 * first request, and `Update` moves the phases on from there. Every text goes through `TryApply`,
 * whose success ends the loading. If all sources fail, the whole round starts again after a pause.
 * The strategies differ in the URLs they build, and the selector at the end chooses between them.
 */
#include "sdk/core/config/AppConfigLoadStrategy.h"

#include "engine/scene/Assets.h"
#include "engine/system/Device.h"
#include "engine/system/JsonText.h"
#include "engine/system/Setting.h"
#include "engine/system/Url.h"
#include "sdk/core/SystemUtils.h"
#include "sdk/core/VemraLogger.h"
#include "sdk/core/analytics/VemraPulse.h"
#include "sdk/core/config/AppConfig.h"
#include "sdk/core/save/FileWrapper.h"

namespace Harbleck {
namespace {

Setting<std::string> primaryConfigHost{"config-host", ""};
Setting<std::string> secondaryConfigHost{"config-host-2", ""};
Setting<std::string> productionConfigService{"config-service", ""};
Setting<std::string> developmentConfigService{"config-service-dev", ""};

// Returns for example "lang=de&cl=de-DE&version_id=42" if `idName` is "version_id".
std::string LanguageAndVersion(const std::string& idName) {
    // The URLs are built once, in `Init`. An id of "0" leaves its parameter out.
    const std::string& id = AppConfig::ProductionAppId();
    return "lang=" + SystemUtils::GetSystemLanguageISOCode() + "&cl=" + SystemUtils::GetSystemLanguageBCPCode() +
           (id == "0" ? "" : "&" + idName + "=" + id);
}

constexpr size_t LARGEST_CONFIG = 200'000;  // in bytes; a much larger one would take seconds to read

// Whether the text is a configuration, and not for example the error message of a server.
bool IsConfig(const std::string& text) {
    // Tested before parsing, so that an oversized text costs no time.
    if (text.size() > LARGEST_CONFIG) return false;
    bool hasInfo = false;
    try {
        ReadJson(text, "", [&](const Json& json, FieldReader&) {
            // `{"info": {}}` passes, while `{"error": "busy"}` and `{"info": 1}` don't.
            JsonValue::EachMember(json, [&](const std::string& name, const Json& value) {
                hasInfo |= name == "info" && JsonValue::IsObject(value);
            });
        });
    } catch (const JsonError&) {
        return false;
    }
    return hasInfo;
}

std::optional<std::string> ReadCachedConfig() {
    try {
        return Files::Read(Files::DataFolder() / AppConfigLoadStrategyBase::CONFIG_FILE_NAME_JSON);
    } catch (const FileError& error) {
        VemraLogger::LogWarning(error.what());
        return std::nullopt;
    }
}

std::optional<std::string> ReadEmbeddedConfig() {
    // On Android this is "data/app_config.android.json".
    const std::string file = "data/" + AppConfigLoadStrategyBase::GetEmbeddedConfigFileName() + ".json";
    return Assets::Exists(file) ? std::optional(Assets::ReadText(file)) : std::nullopt;
}

// `ReadCachedConfig` reads the JSON file back when no download succeeds. The XML file holds
// nothing but the production app id.
void WriteConfigToFile(const std::string& data) {
    using Strategy = AppConfigLoadStrategyBase;
    FileWrapper::WriteFileAsync(Files::DataFolder() / Strategy::CONFIG_FILE_NAME_JSON, data);
    FileWrapper::WriteFileAsync(Files::DataFolder() / Strategy::CONFIG_FILE_NAME_XML,
                                Strategy::GenerateAppConfigXML(data));
}

}  // namespace

// --- Loading

void AppConfigLoadStrategyBase::Init(IAppConfigDataReceiver& receiver) {
    this->receiver = &receiver;
    configUrls = BuildConfigUrls();
    urlIndex = 0;
    // Set once and not at each request, so the reported loading time covers all attempts.
    loadConfigStartTime = Clock::RealTime();
    StartLoading();
}

void AppConfigLoadStrategyBase::Update(float deltaTime) {
    switch (phase) {
        case Phase::Idle:
            return;
        case Phase::Request:
            // Without URLs the fallback runs here and not in `StartLoading`, so no configuration
            // is applied while `Init` is still running.
            return configUrls.empty() ? FallBack() : WatchRequest(deltaTime);
        case Phase::Apply:
            return ApplyPendingData();
        case Phase::RetryWait:
            if ((retryTimeout -= deltaTime) <= 0) StartLoading();
    }
}

void AppConfigLoadStrategyBase::StartLoading() {
    receiver->SetLoading();
    // Each URL gets the full timeout.
    loadTime = 0;
    phase = Phase::Request;
    if (configUrls.empty()) return;
    VemraLogger::Log("Loading config: " + configUrls[urlIndex]);
    configLoader = Http::Send(HttpRequest::Get(configUrls[urlIndex]));
}

void AppConfigLoadStrategyBase::WatchRequest(float deltaTime) {
    loadTime += deltaTime;
    if (!configLoader.IsDone()) {
        // Timeout and lost network matter only while the request is running. An answer that has
        // already arrived is still used.
        if (loadTime >= CONFIG_LOAD_TIMEOUT || Device::This().Network() == NetworkKind::None) FailedToLoad();
        return;
    }
    if (configLoader.HasFailed() || !configLoader.Result().IsSuccess()) return FailedToLoad();
    pendingData = configLoader.Result().text;
    // Set before the attempt, because `ApplyPendingData` may find the receiver busy. `Update` then
    // repeats the attempt without a new download.
    phase = Phase::Apply;
    ApplyPendingData();
}

void AppConfigLoadStrategyBase::ApplyPendingData() {
    if (receiver->IsBusy()) return;
    // A text that is refused counts as a failed download, so the next URL gets its turn.
    if (!TryApply(pendingData, configUrls[urlIndex])) return FailedToLoad();
    // Cache the downloaded text only after it was accepted, so that an incomplete download doesn't replace a good
    // cached file.
    WriteConfigToFile(pendingData);
}

void AppConfigLoadStrategyBase::FailedToLoad() {
    VemraLogger::Log("Config failed to load");
    // With two URLs, the first failure moves the index to 1 and starts the second request. The
    // next one moves it to 2, and the fallback begins.
    if (++urlIndex < configUrls.size()) return StartLoading();
    FallBack();
}

void AppConfigLoadStrategyBase::FallBack() {
    // The order matters: the cached file comes from an accepted download, so it is preferred to
    // the embedded one. If either is accepted, the phase becomes idle and no further download is
    // tried in this session.
    if (TryApply(ReadCachedConfig(), SOURCE_CACHED) || TryApply(ReadEmbeddedConfig(), SOURCE_EMBEDDED)) return;
    receiver->SetFailed();
    retryTimeout = RETRY_TIMEOUT;
    // The index is past the last URL by now, so the next round has to begin at the first again.
    urlIndex = 0;
    phase = Phase::RetryWait;
}

bool AppConfigLoadStrategyBase::TryApply(const std::optional<std::string>& data, std::string_view source) {
    if (!data) return false;
    // The embedded file skips this check, but the receiver still has to parse it.
    if (source != SOURCE_EMBEDDED && !IsConfig(*data)) {
        VemraLogger::Log("This isn't a configuration: " + std::string(source));
        return false;
    }
    if (!receiver->TryApplyConfig(*data, source)) return false;
    phase = Phase::Idle;
    VemraLogger::Log("Config loaded from: " + std::string(source));
    // The clock counts in seconds, so 2.5 is reported as 2500.
    VemraPulseListener::TrackConfigLoaded(source, int((Clock::RealTime() - loadConfigStartTime) * 1000));
    return true;
}

// --- Files

std::string AppConfigLoadStrategyBase::GetEmbeddedConfigFileName() {
    return std::string(AppConfig::CONFIG_FILE_NAME) + "." + AppConfig::PlatformName();
}

// Returns an empty text if the JSON can't be parsed.
std::string AppConfigLoadStrategyBase::GenerateAppConfigXML(std::string_view json) {
    try {
        return R"(<?xml version="1.0" encoding="utf-8"?><data><settings><production_app_id>)" +
               FromJson<AppConfigData>(json).info.production_app_id + "</production_app_id></settings></data>";
    } catch (const JsonError& error) {
        VemraLogger::Log(std::string("AppConfig: Failed to generate AppConfig with error: ") + error.what());
        return "";
    }
}

// --- URLs

std::vector<std::string> AppConfigLoadStrategyBase::UrlsOf(const std::vector<std::string>& hosts) const {
    std::vector<std::string> urls;
    // Keeps the order of the hosts, which is the order of the attempts. A host that isn't set is
    // left out, so the result can be empty.
    for (const std::string& host : hosts)
        if (!host.empty()) urls.push_back(GetConfigUrlWithParameters(Url::On(host, "")));
    return urls;
}

// Appends for example "com.pindrel.chess.android.json?lang=de&cl=de-DE&production_app_id=42".
std::string AppConfigLoadStrategyBase::GetConfigUrlWithParameters(const std::string& configUrl) const {
    return configUrl + SystemUtils::GetBundleID() + "." + AppConfig::PlatformName() + ".json?" +
           LanguageAndVersion("production_app_id");
}

std::vector<std::string> LegacyAppConfigLoadStrategy::BuildConfigUrls() const {
    return UrlsOf({primaryConfigHost, secondaryConfigHost});
}

// Here the bundle id and platform are parameters instead of a file name, and the platform is sent
// as a number.
std::string NewBackendAppConfigLoadStrategy::GetConfigUrlWithParameters(const std::string& configUrl) const {
    return configUrl + std::string(API_PATH) + "?bundle_id=" + SystemUtils::GetBundleID() +
           "&platform_id=" + std::to_string(GetPlatformId(AppConfig::PlatformName())) + "&" +
           LanguageAndVersion("version_id");
}

int NewBackendAppConfigLoadStrategy::GetPlatformId(std::string_view platformName) {
    if (platformName == AppConfig::PLATFORM_NAME_IOS) return PLATFORM_ID_IOS;
    if (platformName == AppConfig::PLATFORM_NAME_ANDROID) return PLATFORM_ID_ANDROID;
    if (platformName == AppConfig::PLATFORM_NAME_AMAZON) return PLATFORM_ID_AMAZON;
    // Reached for example by Steam and Huawei.
    return PLATFORM_ID_UNSUPPORTED;
}

std::shared_ptr<IAppConfigLoadStrategy> AppConfigLoadStrategySelector::Create(std::string_view version) {
    // An override wins over both the version and the platform.
    if (const auto& [strategy, name] = *strategyOverride; strategy) {
        VemraLogger::Log("AppConfig: using overridden load strategy: " + std::string(name));
        return strategy;
    }
    // `reason` is put directly before "using", so it must be empty or end with a comma and a
    // space.
    const auto legacy = [](const std::string& reason) {
        VemraLogger::Log("AppConfig: " + reason + "using legacy load strategy");
        return std::make_shared<LegacyAppConfigLoadStrategy>();
    };
    if (version == GENERATOR_VERSION_OLD) return legacy("");
    if (version != GENERATOR_VERSION_DEV && version != GENERATOR_VERSION_PROD)
        return legacy("unknown generator version `" + std::string(version) + "`, ");
    // Even a version meant for the new backend uses the legacy strategy on a platform that the
    // backend doesn't serve.
    if (!NewBackendAppConfigLoadStrategy::IsPlatformSupported(AppConfig::PlatformName()))
        return legacy("platform `" + AppConfig::PlatformName() + "` is not served by new backend, ");

    VemraLogger::Log("AppConfig: using new backend load strategy (" + std::string(version) + ")");
    const std::string service = version == GENERATOR_VERSION_DEV ? developmentConfigService : productionConfigService;
    return std::make_shared<NewBackendAppConfigLoadStrategy>(std::vector{service});
}

}  // namespace Harbleck
