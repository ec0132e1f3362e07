/*
 * Holds the current configuration and the app's own identity, and applies new configuration texts.
 * `Init` finds the platform, the account and the ending of the bundle id, then creates a load
 * strategy, which `Update` keeps running. The strategy hands its texts to `DataReceiver`, which
 * passes them to `InitData`. That method parses the text, replaces the data, informs the services
 * that depend on it and raises the events.
 */
#include "sdk/core/config/AppConfig.h"

#include "engine/system/Device.h"
#include "engine/system/JsonText.h"
#include "engine/system/PerRun.h"
#include "engine/system/Setting.h"
#include "engine/system/Text.h"
#include "sdk/core/BuildConstants.h"
#include "sdk/core/SystemUtils.h"
#include "sdk/core/TimeUtils.h"
#include "sdk/core/VemraLogger.h"
#include "sdk/core/config/ABTesting.h"
#include "sdk/core/config/AppConfigLoadStrategy.h"
#include "sdk/core/config/PrivacySettings.h"

namespace Harbleck {
namespace {

constexpr std::pair<std::string_view, int> ACCOUNTS_BY_PREFIX[] = {
    {"com.harbleck.app", AppConfig::ACCOUNT_HARBLECK},
    {"com.pindrel", AppConfig::ACCOUNT_PINDREL},
    {"com.merrowby", AppConfig::ACCOUNT_MERROWBY},
    {"games.tolvane", AppConfig::ACCOUNT_TOLVANE},
};
// Identifiers, separated by ";", of apps that belong to this publisher although they don't have its prefix.
Setting<std::string> tolvaneApps{"tolvane-apps", ""};

struct Configuration {
    std::string platformName;
    int account = 0;
    std::string bundleIdPostfix{AppConfig::BUNDLE_ID_POSTFIX_FREE};
    std::string productionAppId{GeneratorConstants::PRODUCTION_APP_ID};
    // Starts as an object with defaults and is only replaced by a parsed one, so `Info` and
    // `Settings` can use it without a null check.
    std::shared_ptr<AppConfigData> data = std::make_shared<AppConfigData>();
    bool hasData = false, isEmbedded = false, isApplying = false;
    int state = AppConfig::STATE_LOADING;
    std::shared_ptr<IAppConfigLoadStrategy> loadStrategy;
};
PerRun<Configuration> configuration;

// Raises the event only on a real change. When the strategy moves on to its next URL, it reports
// loading again, and subscribers hear nothing.
void SetConfigState(int state) {
    if (std::exchange(configuration->state, state) != state) AppConfig::OnStateChanged(state);
}

std::shared_ptr<AppConfigData> ParseConfig(std::string_view text) {
    // Turns away empty text and anything else that doesn't begin like a JSON object before the
    // parser sees it.
    if (!text.starts_with('{')) return nullptr;
    try {
        return std::make_shared<AppConfigData>(FromJson<AppConfigData>(text, AppConfig::CONFIG_FILE_NAME));
    } catch (const std::exception& error) {
        VemraLogger::Log(std::string("AppConfig: Failed to initialize AppConfig with error: ") + error.what());
        return nullptr;
    }
}

}  // namespace

class AppConfig::DataReceiver : public IAppConfigDataReceiver {
public:
    // While this is true `InitData` refuses every text, so the strategy holds on to its download
    // and asks again at its next update.
    bool IsBusy() const override { return configuration->isApplying; }
    void SetLoading() override { SetConfigState(STATE_LOADING); }
    void SetFailed() override { SetConfigState(STATE_FAILED); }

    bool TryApplyConfig(std::string_view data, std::string_view source) override {
        if (!InitData(data)) return false;
        if (source != AppConfigLoadStrategyBase::SOURCE_EMBEDDED) return true;
        // Mark the player's country as unknown. Do so only after `InitData`, which needs the country in the embedded
        // configuration to choose the player's A/B test.
        configuration->data->info.country = "XX";
        configuration->isEmbedded = true;
        return true;
    }
};

void AppConfig::Init() {
    // The platform must be known before the strategy is created, since both the choice of strategy
    // and its URLs depend on it.
    configuration->platformName = Device::This().platform;
    const std::string bundleId = SystemUtils::GetBundleID();
    configuration->account = GetCurrentAppAcount(bundleId);
    // For example, "com.pindrel.chess.full" gives ".full". An id without a dot keeps the default,
    // ".free".
    if (const size_t dot = bundleId.rfind('.'); dot != bundleId.npos) {
        configuration->bundleIdPostfix = bundleId.substr(dot);
        VemraLogger::Log("Bundle ID postfix: " + BundleIdPostfix());
    }
    // Static, because the strategy keeps a pointer to the receiver after `Init` has returned.
    static DataReceiver receiver;
    configuration->loadStrategy = AppConfigLoadStrategySelector::Create();
    configuration->loadStrategy->Init(receiver);
}

void AppConfig::Update() {
    if (configuration->loadStrategy) configuration->loadStrategy->Update(TimeUtils::CappedUnscaledDeltaTime());
}

bool AppConfig::InitData(std::string_view data) {
    // Also stops a subscriber to the events below from applying another configuration in the
    // middle of this one.
    if (configuration->isApplying) return false;
    std::shared_ptr<AppConfigData> parsed = ParseConfig(data);
    if (!parsed) return false;

    configuration->isApplying = true;
    // The data is replaced before the calls below, because they read it through `Info` and
    // `Settings`. `AssignTest`, for example, needs the new list of tests and the country.
    configuration->data = std::move(parsed);
    configuration->hasData = true;
    configuration->productionAppId = Info().production_app_id;
    TimeUtils::SetUnscaledDeltaTimeCap(Settings().unscaled_delta_time_cap);
    ABTesting::AssignTest();
    PrivacySettings::Init();
    // Subscribers can already read the new data here, but `State` isn't `STATE_LOADED` yet.
    OnConfigInitialized();
    VemraLogger::Log("Config loaded: " + Info().bundle_id);
    VemraLogger::Log("App config rewarded_ads_enabled: " + Text::Of(Settings().rewarded_ads_enabled));
    VemraLogger::Log("App config interstitial_ads_enabled: " + Text::Of(Settings().interstitial_ads_enabled));
    SetConfigState(STATE_LOADED);
    configuration->isApplying = false;
    return true;
}

// The list of single apps is searched first, so it overrides the prefixes. "com.merrowby.chess"
// gives `ACCOUNT_MERROWBY` unless it is listed there, and an id that matches nothing gives
// `ACCOUNT_HARBLECK`.
int AppConfig::GetCurrentAppAcount(std::string_view bundleId) {
    if (!bundleId.empty() && Text::Lists(std::string(tolvaneApps), ';', bundleId)) return ACCOUNT_TOLVANE;
    for (const auto& [prefix, account] : ACCOUNTS_BY_PREFIX)
        if (bundleId.starts_with(prefix)) return account;
    return ACCOUNT_HARBLECK;
}

bool AppConfig::HasData() {
    return configuration->hasData;
}
const std::shared_ptr<AppConfigData>& AppConfig::Data() {
    return configuration->data;
}
int AppConfig::State() {
    return configuration->state;
}
bool AppConfig::UsingEmbeddedConfig() {
    return configuration->isEmbedded;
}
bool AppConfig::InitializingAppConfigData() {
    return configuration->isApplying;
}
const std::string& AppConfig::PlatformName() {
    return configuration->platformName;
}
int AppConfig::Account() {
    return configuration->account;
}
const std::string& AppConfig::BundleIdPostfix() {
    return configuration->bundleIdPostfix;
}
const std::string& AppConfig::ProductionAppId() {
    return configuration->productionAppId;
}
std::string_view AppConfig::AppId() {
    return GeneratorConstants::APP_ID;
}

}  // namespace Harbleck
