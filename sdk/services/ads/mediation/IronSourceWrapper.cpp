/*
 * Connects the SDK's core to the mediation client. `SetData` picks the keys that suit the player's
 * age, then `Init` passes on privacy values and user segment before it starts the client. Only
 * when the client reports success are the three advert units created and the service enabled. From
 * then on, load and show requests go to the unit for the advert's type, and the units report back
 * through this object.
 */
#include "sdk/services/ads/mediation/IronSourceWrapper.h"

#include "engine/system/Setting.h"
#include "sdk/core/MainThreadExecutor.h"
#include "sdk/core/SDKDebug.h"
#include "sdk/core/VemraLogger.h"
#include "sdk/core/ads/AdServices.h"
#include "sdk/core/config/PrivacySettings.h"
#include "sdk/core/save/SavedData.h"
#include "sdk/services/ads/mediation/IronsourcePrivacySettings.h"

namespace Harbleck {

using namespace IronSourceMediation;
using Utils::Debug::SDKDebug;

// The configuration has no field for the banner's key, so it can only be set by a command-line option.
static Setting<std::string> bannerAdUnitKey{"banner-unit", "localbanner00001"};
static PerRun<std::shared_ptr<IronSourceWrapper>> registeredMediation;

static bool IsInTestMode() {
    return SDKDebug::IsServiceInTestMode(SDKDebug::IronSourceMediation);
}

void IronSourceWrapper::RegisterAdService() {
    // A second call changes nothing, so the service can't be registered twice.
    if (Instance()) return;
    registeredMediation = std::make_shared<IronSourceWrapper>();
    AdServices::Register(*registeredMediation);
}

// Null until `RegisterAdService` has run, which the self-test relies on.
IronSourceWrapper* IronSourceWrapper::Instance() {
    return registeredMediation->get();
}

// --- Starting

void IronSourceWrapper::SetData(const AppConfigAdNetwork& network) {
    AdService::SetData(network);
    // The keys are copied here according to the player's age at this moment. If the age setting
    // changes later, they stay the same until `SetData` is called again.
    const bool isKid = !PrivacySettings::Current().age_over_kids_protection_limit;
    const AppConfigAdNetworkSettings& keys = network.settings;
    appKey = isKid ? keys.key1 : keys.key1_no_comp;
    interstitalAdUnitKey = isKid ? keys.key2 : keys.key2_no_comp;
    rewardedAdUnitKey = isKid ? keys.key3 : keys.key3_no_comp;
}

void IronSourceWrapper::Init() {
    SDKDebug::InitDebugService(SDKDebug::IronSourceMediation);
    // Without a key the client is never started, so no units are created and `LoadAd` refuses
    // every request. `SetData` must therefore have run before.
    if (appKey.empty()) return;
    LevelPlay& client = LevelPlay::Current();
    // The test suite has to be announced before the client starts, as with all metadata. It is
    // opened only after the start has succeeded.
    if (IsInTestMode()) {
        client.SetMetaData("is_test_suite", "enable");
        client.ValidateIntegration();
    }
    SetPrivacyMetaData();
    UpdateUserSegment();
    DebugLog("Initialized with app key: " + appKey);
    client.Init(
        appKey, [this] { MainThreadExecutor::Execute([this] { SdkInitializationCompletedEvent(); }); },
        [](std::string error) {
            MainThreadExecutor::Execute([error] { DebugLog("InitializationFailed: " + error); });
        });
}

void IronSourceWrapper::SetPrivacyMetaData() {
    using Settings = IronsourcePrivacySettings;
    const PrivacySettings::Values& player = PrivacySettings::Current();
    const bool isKid = !player.age_over_kids_protection_limit;
    // For example, a child whose stored consent is true still gets `consents` = false, and so is
    // opted out of the device ID. An older player with the same setting gets true and isn't opted
    // out.
    const bool consents = !isKid && player.consent_to_collect_data;  // a child can't give consent

    Settings::SetConsentToCollectData(consents);
    Settings::SetDoNotSell(true);
    Settings::SetIsChildDirected(isKid);
    Settings::SetDeviceIdOptout(!consents);
    Settings::SetAdMobFamilySelfCertifiedSDK(isKid);
    Settings::SetAdMobChildDirected(isKid);
    Settings::SetAdMobUnderAgeOfConsent(isKid);
    Settings::SetChartboostIsChildDirected(isKid);
    Settings::SetApplovinAgeRestricedUser(isKid);
    // Only children get a limit on the content rating. For other players no value is sent.
    if (isKid) Settings::SetAdmobContentRating(AdmobContentRating::ContentRating_G);
    Settings::SetEngineAdsCoppa(isKid);
    Settings::SetVungleCoppa(isKid);
    Settings::SetPangleCoppa(isKid);
    Settings::SetInmobiAgeRestricted(isKid);
    Settings::SetFacebookCoppa(isKid);
}

void IronSourceWrapper::UpdateUserSegment() {
    // The first launch serves as the user's creation date. Custom segment values are text, so yes
    // and no are sent as "1" and "0".
    LevelPlay::Current().SetSegment({int64_t(SavedData::FirstLaunchTimestamp()),
                                     {{"newUser", SavedData::FirstRun() ? "1" : "0"},
                                      {"under3SessionsUser", SavedData::SessionNum() < 4 ? "1" : "0"}}});
}

void IronSourceWrapper::SdkInitializationCompletedEvent() {
    DebugLog("Initialized");
    // The client can create adverts only after it has started. All units must exist before the
    // state changes, since `LoadAd` takes an enabled service as the sign that they do.
    interstitialAd = std::make_unique<FullScreenAd>(*this, interstitalAdUnitKey, AdData::TYPE_INTERSTITIAL);
    rewardedVideoAd = std::make_unique<FullScreenAd>(*this, rewardedAdUnitKey, AdData::TYPE_VIDEO);
    bannerAd = std::make_unique<BannerAd>(*this, bannerAdUnitKey);
    state = STATE_ENABLED;
    if (IsInTestMode()) LevelPlay::Current().LaunchTestSuite();
}

// --- Requests of the SDK's core

AdImplementation* IronSourceWrapper::UnitOf(const AdData& ad) const {
    if (ad.type == AdData::TYPE_INTERSTITIAL) return interstitialAd.get();
    if (ad.type == AdData::TYPE_VIDEO) return rewardedVideoAd.get();
    return ad.type == AdData::TYPE_BANNER ? bannerAd.get() : nullptr;
}

bool IronSourceWrapper::LoadAd(AdData& ad, const AdPreferences& preferences) {
    // An advert that is loading, loaded or failed isn't requested again. It has to be set to empty
    // first.
    if (state == STATE_DISABLED || ad.state != AdData::STATE_EMPTY) return false;
    try {
        if (AdImplementation* unit = UnitOf(ad)) return unit->LoadAd(ad, preferences);
        // Reached only for a type that has no unit here.
        ad.SetFailedToLoad();
    } catch (const std::exception& error) {
        VemraLogger::Log(std::string("IronSource LoadAd exception: ") + error.what());
    }
    return false;
}

bool IronSourceWrapper::ShowAd(AdData& ad) {
    // The base's result is ignored. What the core gets is the unit's answer, which is false for a
    // banner even if it is shown.
    AdService::ShowAd(ad);
    AdImplementation* unit = UnitOf(ad);
    return unit && unit->ShowAd(ad);
}

void IronSourceWrapper::HideBannerAd() {
    DebugLog("Hide banner ad");
    // Before the client has started there is no banner to hide, so the request does nothing.
    if (bannerAd) bannerAd->Hide();
}

}  // namespace Harbleck
