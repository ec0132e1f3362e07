#include "sdk/core/ads/AdServices.h"

#include "engine/audio/Audio.h"
#include "engine/draw/Camera.h"
#include "sdk/core/TimeUtils.h"
#include "sdk/core/VemraLogger.h"
#include "sdk/core/ads/InGameAdUnit.h"
#include "sdk/core/config/AppConfig.h"
#include "sdk/core/config/PrivacySettings.h"

namespace Harbleck {

PerRun<AdServices::Core> AdServices::core;
static PerRun<Ref<Camera>> adCamera;

void AdServices::Init() {
    forced_ads_timeout = 0;
    next_ad_delay = 90;
    if (State() != STATE_WAITING_FOR_PRIVACY_SETTINGS) SetState(STATE_LOADING_CONFIG);
}

void AdServices::SetState(int state) {
    if (state == State()) return;
    if (State() == STATE_SHOWING_AD) ReleaseActiveService();
    core->internalState = state;
    OnStateChange(state);
}

void AdServices::OnApllicationPause(bool paused) {
    for (const auto& service : core->ad_services) service->OnApplicationPause(paused);
}

// --- Updates

void AdServices::Update() {
    const float deltaTime = TimeUtils::CappedUnscaledDeltaTime();
    *forced_ads_timeout -= deltaTime;
    HandleAudio();
    if (State() != STATE_DISABLED && State() != STATE_LOADING_CONFIG)
        for (const auto& service : core->ad_services) service->Update();
    else if (IsActiveServiceShowing())
        // The debug console can show an advert even if the ad services are disabled. Without updates that advert would
        // never end, and the game would stay muted.
        core->active_service->Update();

    if (State() == STATE_SHOWING_AD) return WatchAdvert(deltaTime);
    InvokeAdFinishedCallback();  // does nothing unless `SetState` has ended an advert without calling its callback
    if (State() == STATE_ENABLED)
        for (const auto& ad : core->unique_ads) LoadWhenDue(*ad, deltaTime);
    else if (MayReadAppConfig())
        ReadAppConfig();
}

bool AdServices::MayReadAppConfig() {
    const PrivacySettings::Values& privacy = PrivacySettings::Current();
    const bool hasAnswers = privacy.is_privacy_settings_collected && !privacy.is_privacy_init_locked;
    const bool isWanted =
        State() == STATE_LOADING_CONFIG || (State() == STATE_WAITING_FOR_PRIVACY_SETTINGS && hasAnswers);
    return isWanted && AppConfig::State() == AppConfig::STATE_LOADED &&
           std::ranges::none_of(core->initBlockers,
                                [](const auto& blocker) { return blocker && blocker->ShouldBlock(); });
}

void AdServices::LoadWhenDue(AdData& ad, float deltaTime) {
    if (ad.state == AdData::STATE_LOADED || (ad.preload_timeout -= deltaTime) > 0) return;
    if (ad.state == AdData::STATE_LOADING) return ad.SetEmpty();
    if (!ad.CanLoadAd()) return;
    try {
        ad.ad_service->LoadAd(ad, core->ad_load_preferences);
    } catch (const std::exception& error) {
        // Loading is tried again in every frame, so only the first failure is logged.
        if (std::exchange(ad.isFailureLogged, true)) return;
        VemraLogger::Log("Failed to load ad from ad service ID: " + ad.ad_service->title +
                         " with error: " + error.what());
    }
}

// --- The end of an advert

bool AdServices::IsActiveServiceShowing() {
    return core->active_service && core->active_service->state == AdService::STATE_SHOWING_AD;
}

void AdServices::WatchAdvert(float deltaTime) {
    if (IsActiveServiceShowing() && (core->adShowingStateTimer -= deltaTime) > 0) return;
    ReleaseActiveService();
    InvokeAdFinishedCallback();
    // The callback may have disabled the ad services, so don't enable them again.
    if (State() == STATE_SHOWING_AD) SetState(STATE_ENABLED);
}

// Called whenever an advert ends, for whatever reason.
void AdServices::ReleaseActiveService() {
    if (!core->active_service) return;
    core->ad_completed = !IsActiveServiceShowing() && core->active_service->ad_completed;
    core->active_service = nullptr;
    ResetForcedAdTimeout();
    HandleAudio();
}

void AdServices::InvokeAdFinishedCallback() {
    if (!core->onAdFinishedCallback) return;
    try {
        std::exchange(core->onAdFinishedCallback, nullptr)(core->ad_completed);
    } catch (const std::exception& error) {
        VemraLogger::LogException(error);
    }
}

void AdServices::ResetForcedAdTimeout() {
    forced_ads_timeout = std::max<double>(*forced_ads_timeout, *next_ad_delay);
}

void AdServices::HandleAudio() {
    Audio::SetListenerVolume(IsActiveServiceShowing() ? 0 : 1);
}

// --- Adverts that are drawn inside the scene

void AdServices::AddInGameAdUnit(InGameAdUnit& unit) {
    if (std::ranges::count(core->in_game_ad_units, &unit, &Ref<InGameAdUnit>::Get)) return;
    core->in_game_ad_units.emplace_back(&unit);
    OnAddInGameAdUnit(unit);
}

void AdServices::RemoveInGameAdUnit(InGameAdUnit& unit) {
    if (std::erase(core->in_game_ad_units, &unit)) OnRemoveInGameAdUnit(unit);
}

Camera* AdServices::MainCamera() {
    return *adCamera ? adCamera->Get() : Camera::Main();
}

void AdServices::SetMainCamera(Camera* camera) {
    adCamera = camera;
    OnCameraChange(camera);
}

}  // namespace Harbleck
