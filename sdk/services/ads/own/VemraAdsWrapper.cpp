/*
 * Starts the ad library, gives it the settings and listeners, and translates between it and the
 * SDK's core. `Init` does the starting in a fixed order. Afterwards `LoadAd` and `ShowAd` look up
 * the `AdImplementation` for the advert's type and leave the work to it, while log messages and
 * conversion updates come back through the listener functions. Exceptions from an implementation
 * end here as a logged line and a `false`.
 */
#include "sdk/services/ads/own/VemraAdsWrapper.h"

#include "engine/scene/Template.h"
#include "sdk/core/SDKDebug.h"
#include "sdk/core/VemraLogger.h"
#include "sdk/core/ads/AdServices.h"
#include "sdk/core/config/AppConfig.h"
#include "sdk/debug/console/DebugConsole.h"
#include "sdk/services/ads/own/VemraAds.h"

namespace Harbleck::Ads {

using Utils::Debug::SDKDebug;

// Holds the wrapper and is empty until `RegisterAdService` has run, which is why `Instance` can
// return null.
static PerRun<std::shared_ptr<VemraAdsWrapper>> registeredWrapper;

void VemraAdsWrapper::RegisterAdService() {
    // A second call must not replace the wrapper, since the library keeps pointers into the first
    // one after `Init`.
    if (Instance()) return;
    registeredWrapper = std::make_shared<VemraAdsWrapper>();
    AdServices::Register(*registeredWrapper);
}

VemraAdsWrapper* VemraAdsWrapper::Instance() {
    // The arrow reaches through `PerRun` to the shared pointer, so `get()` yields null while that
    // is empty.
    return registeredWrapper->get();
}

// --- Starting

void VemraAdsWrapper::Init() {
    SDKDebug::InitDebugService(SDKDebug::VemraAds);
    VemraAds::InitNativeBridge();
    // Set before `VemraAds::Init`, so that messages logged during the start can already reach
    // `OnLog`.
    VemraAds::SetLoggerListener(this);
    if (!shared_data_name->empty()) VemraAds::InitSharedData(*shared_data_name);
    VemraAds::Init();
    PushSettings();
    // The library gets the addresses of elements of `implementations`, so this object must neither
    // move nor be destroyed while events can arrive.
    for (AdImplementation& each : implementations) VemraAds::SetAdListener(each.format, &each);
    VemraAds::SetConversionModelUpdateListener(this);
    // Reported only in the first run of the game. The Android bridge ignores the call.
    if (SavedData::FirstRun()) VemraAds::TrackInstall();
    DebugLog("Initialization sucessful");
    StartTask(AddDebugConsoleTab(5));
    state = STATE_ENABLED;
}

// Sends the whole configuration to the library, from top to bottom of the table. The values are
// those at the time of the call, and only `Init` calls this, so a later change of the
// configuration doesn't reach the library.
void VemraAdsWrapper::PushSettings() {
    using enum AdSetting;
    const VemraAdsSettings& config = AppConfig::Settings();
    // Debug mode is on if either the SDK's test mode for this service or the configuration asks
    // for it. The other entries come from the configuration alone.
    const std::pair<AdSetting, AdSettingValue> settings[] = {
        {SetDebugMode, SDKDebug::IsServiceInTestMode(SDKDebug::VemraAds) || config.vemra_ads_debug_enabled},
        {SetCacheIdleTimeout, config.vemra_ads_cache_idle_timeout},
        {SetCacheFailedTimeout, config.vemra_ads_cache_failed_timeout},
        {SetCacheHandleTimeout, config.vemra_ads_cache_handle_timeout},
        {SetConnectionTimeout, config.vemra_ads_connection_timeout},
        {SetVastUrl, config.vemra_ads_get_vast_url},
        {SetCacheStaticLimit, config.vemra_ads_cache_static_limit},
        {SetCacheVideoLimit, config.vemra_ads_cache_video_limit},
        {SetCachePanelLimit, config.vemra_ads_cache_panel_limit},
        {SetCachedAdsQueueLimit, config.vemra_ads_queue_limit},
        {SetAutoCacheStaticState, config.vemra_ads_auto_cache_static_enabled},
        {SetAutoCacheVideoState, config.vemra_ads_auto_cache_video_enabled},
        {SetAutoCachePanelState, config.vemra_ads_auto_cache_panel_enabled},
        {SetCachedAdsQueueState, config.vemra_ads_queue_enabled},
        {SetInstallTrackingUrl, config.vemra_ads_install_tracking_url},
        {SetCloseableVideo, config.vemra_ads_closable_video_enabled},
        {InterstitialVideoDuration, config.vemra_ads_video_interstitial_duration},
        {SetSingularEnabled, config.vemra_ads_singular_enabled},
        {SetCampaignCappingState, config.vemra_ads_capping_campaign_capping_enabled},
        {SetCreativeCappingState, config.vemra_ads_capping_creative_capping_enabled},
        {SetGameCappingState, config.vemra_ads_capping_game_capping_enabled},
        {SetCampaignInRowCappingState, config.vemra_ads_campaigns_in_a_row_capping_enabled},
        {SetCreativeInRowCappingState, config.vemra_ads_capping_creative_in_a_row_capping_enabled},
        {SetGameInRowCappingState, config.vemra_ads_capping_game_in_a_row_capping_enabled},
        {SetCampaignMaxLoadsCappingState, config.vemra_ads_capping_max_campaigns_per_session_capping_enabled},
        {SetCreativeMaxLoadsCappingState, config.vemra_ads_capping_max_creatives_per_session_capping_enabled},
        {SetGameMaxLoadsCappingState, config.vemra_ads_capping_max_game_per_session_capping_enabled},
        {SetCampaignsCappedByAdType, config.vemra_ads_capping_campaigns_capped_by_ad_type},
        {SetCreativeCappedByAdType, config.vemra_ads_capping_creatives_capped_by_ad_type},
        {SetGamesCappedByAdType, config.vemra_ads_capping_games_by_ad_type},
        {SetCampaignsInRowLimit, config.vemra_ads_capping_limit_campaigns_in_a_row},
        {SetCreativeInRowLimit, config.vemra_ads_capping_limit_creatives_in_a_row},
        {SetGameInRowLimit, config.vemra_ads_capping_limit_games_in_row},
        {SetCappingPerCampaign, config.vemra_ads_capping_by_campaign_limit},
        {SetCappingPerCreative, config.vemra_ads_capping_by_creative_limit},
        {SetCappingPerGame, config.vemra_ads_capping_by_game_limit},
        {SetInstalledAppTracking, config.vemra_ads_installed_apps_tracking_enabled},
    };
    for (const auto& [setting, value] : settings) VemraAds::Set(setting, value);
}

// Waits for the debug console, which may not exist yet, and gives up quietly if it doesn't appear.
// With `attempts` = 5 it looks five times with four pauses of 1.0 between them, because the fifth
// failure lowers the counter to 0 and ends the sequence.
Sequence VemraAdsWrapper::AddDebugConsoleTab(int attempts) {
    using Utils::Debug::Console::DebugConsole;
    while (!DebugConsole::Instance()) {
        if (--attempts <= 0) co_return;
        co_await 1.0;
    }
    const SceneObject* tab = Template::Find("Prefabs/DebugConsole_ContentVemraAds");
    if (!tab) co_return;
    // Removing a tab of the same name first keeps a repeated start from adding a second one.
    DebugConsole::RemoveTab("VemraAds");
    DebugConsole::AddTab("VemraAds", *tab);
}

// --- Requests of the SDK's core

AdImplementation* VemraAdsWrapper::ImplementationOf(const AdData& ad) {
    // Compares `ad.type` with the type of each implementation. The result points into the array
    // and is null for a type that isn't in it, so callers have to check it.
    const auto found = std::ranges::find(implementations, ad.type, &AdImplementation::type);
    return found == implementations.end() ? nullptr : &*found;
}

// `false` can mean an unknown type, a load that the implementation refused, or an exception. The
// caller can tell them apart only by the log, where just the exception leaves a line from here.
bool VemraAdsWrapper::LoadAd(AdData& ad, const AdPreferences&) {
    try {
        AdImplementation* implementation = ImplementationOf(ad);
        return implementation && implementation->LoadAd(ad);
    } catch (const std::exception& error) {
        VemraLogger::Log(std::string("VemraAds LoadAd exception: ") + error.what());
        return false;
    }
}

// `true` means that an implementation exists for the type and threw nothing. It doesn't prove that
// the advert became visible, since the result of showing it isn't examined here.
bool VemraAdsWrapper::ShowAd(AdData& ad) {
    AdService::ShowAd(ad);
    // Read after the base class's `ShowAd`, so that restoring it undoes only what the
    // implementation changed.
    const int stateBefore = state;
    try {
        AdImplementation* implementation = ImplementationOf(ad);
        if (implementation) implementation->ShowAd(ad);
        return implementation != nullptr;
    } catch (const std::exception& error) {
        VemraLogger::Log(std::string("VemraAds ShowAd exception: ") + error.what());
        // otherwise `AdService::Update` would later report a reward for an advert that was never shown
        state = stateBefore;
        return false;
    }
}

void VemraAdsWrapper::HidePanelAd(bool showAnimation) {
    DebugLog("Hide panel ad");
    // Has no effect before the library has started, because `VemraAds` drops the call.
    VemraAds::HidePanel(showAnimation);
}

std::optional<ImpressionData> VemraAdsWrapper::GetImpressionData(std::string_view adType) const {
    // Only a missing rate gives no result. A rate of 0.0 counts as known and returns data with the
    // value 0.0.
    const std::optional<double> rate = TryGetImpressionRate(adType);
    if (!rate) return std::nullopt;
    ImpressionData data;
    data.ad_format = adType;
    data.ad_platform = "VemraAds";
    data.currency = "USD";
    data.value = *rate;
    return data;
}

// --- The log

void VemraAdsWrapper::DebugLog(const std::string& message) {
    SDKDebug::Log(SDKDebug::VemraAds, "VemraAds: " + message);
}

// The "(native)" in the prefix separates the library's own messages from those of this class,
// which use `DebugLog`.
void VemraAdsWrapper::OnLog(const std::string& message) {
    SDKDebug::Log(SDKDebug::VemraAds, "VemraAds (native): " + message);
}

void VemraAdsWrapper::OnConversionUpdate() {
    DebugLog("Conversion model updated");
    // The model is fetched and parsed only if somebody listens. Handlers must accept an empty
    // optional, since the bridge may have no model to return.
    if (ConversionModelUpdatedEvent->HasHandlers()) (*ConversionModelUpdatedEvent)(VemraAds::GetConversionModel());
}

}  // namespace Harbleck::Ads
