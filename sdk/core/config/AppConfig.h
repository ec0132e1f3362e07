// The remote configuration: settings that the makers can change after the game has been released. It is loaded once per
// session in the background (see AppConfigLoadStrategy.h), and the game never waits for it. Services that need it check
// the state or subscribe to the events.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/scene/Event.h"
#include "engine/system/PerRun.h"
#include "sdk/core/config/AppConfigData.h"

namespace Harbleck {

class AppConfig {
public:
    static constexpr int STATE_LOADING = 0, STATE_LOADED = 1, STATE_FAILED = 2, STATE_DISABLED = 3;
    static constexpr int ACCOUNT_HARBLECK = 0, ACCOUNT_PINDREL = 1, ACCOUNT_MERROWBY = 2, ACCOUNT_TOLVANE = 3;
    static constexpr std::string_view PLATFORM_NAME_ANDROID = "android", PLATFORM_NAME_IOS = "ios",
                                      PLATFORM_NAME_STEAM = "steam", PLATFORM_NAME_AMAZON = "amazon",
                                      PLATFORM_NAME_META_VR = "meta_vr", PLATFORM_NAME_HUAWEI = "huawei",
                                      PLATFORM_NAME_TPAY = "tpay";
    static constexpr std::string_view BUNDLE_ID_POSTFIX_FREE = ".free", BUNDLE_ID_POSTFIX_FULL = ".full";
    static constexpr std::string_view CONFIG_FILE_NAME = "app_config";

    // --- Contents. All values are defaults until a configuration is applied. Each further one replaces all values.
    static bool HasData();
    static const AppConfigInfo& Info() { return Data()->info; }
    static const AppConfigSettings& Settings() { return Data()->settings; }
    static const std::vector<AppConfigLocation>& Ads() { return Data()->ads; }
    static const std::vector<AppConfigAdNetwork>& AdNetworks() { return Data()->ad_networks; }
    // Hold this pointer while you keep a reference to a part of the data, since the next configuration replaces all of
    // it.
    static const std::shared_ptr<AppConfigData>& Data();

    static int State();
    static bool UsingEmbeddedConfig();
    static bool InitializingAppConfigData();
    inline static PerRun<Event<int>> OnStateChanged;
    // Raised each time a configuration has been applied, before `State` becomes `STATE_LOADED`.
    inline static PerRun<Event<>> OnConfigInitialized;

    // --- This application
    static const std::string& PlatformName();
    static int Account();
    static int GetCurrentAppAcount(std::string_view bundleId);
    // The last part of the bundle id, with its dot. In a paid edition it is ".full".
    static const std::string& BundleIdPostfix();
    static const std::string& ProductionAppId();
    static std::string_view AppId();

    // --- For the SDK's entry object
    static void Init();
    static void Update();

    // Applies a configuration. Returns false and changes nothing if the text isn't valid or while another one is being
    // applied.
    static bool InitData(std::string_view data);

private:
    class DataReceiver;
};

}  // namespace Harbleck
