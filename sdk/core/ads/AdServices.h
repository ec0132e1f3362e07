// Mediates between the ad networks. It reads from the configuration which adverts belong to which location, keeps them
// loaded, chooses one when the game asks, mutes the game while the advert is shown, and reports the result exactly
// once.
//
// AdServices.cpp contains the states and the updates, AdServicesSetup.cpp reads the configuration, and
// AdServicesShow.cpp chooses the advert.
#pragma once

#include <functional>
#include <map>

#include "engine/scene/Event.h"
#include "engine/system/PerRun.h"
#include "sdk/core/ads/AdService.h"

class Camera;

namespace Harbleck {

// Delays reading the configuration while `ShouldBlock` returns true.
class IAdServiceInitBlocker {
public:
    virtual ~IAdServiceInitBlocker() = default;
    virtual bool ShouldBlock() = 0;
};

class AdServices {
public:
    static constexpr int STATE_DISABLED = 0, STATE_LOADING_CONFIG = 1, STATE_WAITING_FOR_PRIVACY_SETTINGS = 2,
                         STATE_ENABLED = 3, STATE_SHOWING_AD = 4;
    using OnAdFinished = std::function<void(bool completed)>;
    template <class T>
    using List = std::vector<std::shared_ptr<T>>;

    // --- For the game
    static int State() { return core->internalState; }
    // Sets the state of the whole ad system: one of the constants above, such as STATE_DISABLED. An advert that is
    // being shown is ended and counts as not completed.
    static void SetState(int state);
    inline static PerRun<Event<int>> OnStateChange;

    static bool CanShowAd(AdLocationKeyword location, bool skipNoFill = false);
    // Returns true if an advert was started. The callback is then called once, after the advert has ended, but never
    // for an advert that is drawn inside the scene.
    static bool ShowAd(AdLocationKeyword location, OnAdFinished onAdFinishedCallback = {},
                       const AdShowParameters& parameters = {});
    static bool CanShowForcedAd(std::string_view keyword);
    static bool RewardedAdsEnabled();
    static void HidePanelAd(bool showAnimation);
    static void HideBannerAd();

    static void AddInitBlocker(std::shared_ptr<IAdServiceInitBlocker> blocker) {
        core->initBlockers.push_back(std::move(blocker));
    }
    static void SetAdLoadPreferences(const AdPreferences& preferences) { core->ad_load_preferences = preferences; }
    static void SetPanelAdOffset(AdOffset offset) { core->panel_offset = offset; }
    static AdOffset GetPanelAdOffset() { return core->panel_offset; }

    // --- Pauses between adverts: forced adverts are allowed while the timeout is below 0. Each advert resets it.
    static inline PerRun<double> forced_ads_timeout{0.0};
    static inline PerRun<int> next_ad_delay{90};
    static void ResetForcedAdTimeout();

    // --- Adverts shown in this session
    struct Counts {
        int interstitials_shown, interstitial_videos_shown, rewarded_videos_shown;
        int total_shown;  // interstitials, interstitial videos and rewarded videos
        int playables_shown, in_game_ads_shown;
    };
    static inline PerRun<Counts> shown{};
    inline static PerRun<Event<>> OnAdImpression;
    static void InvokeImpressionEvent() { OnAdImpression(); }

    // --- Adverts that are drawn inside the scene
    static void AddInGameAdUnit(InGameAdUnit& unit);
    static void RemoveInGameAdUnit(InGameAdUnit& unit);
    static const std::vector<Ref<InGameAdUnit>>& GetInGameAdUnits() { return core->in_game_ad_units; }
    inline static PerRun<Event<InGameAdUnit&>> OnAddInGameAdUnit;
    inline static PerRun<Event<InGameAdUnit&>> OnRemoveInGameAdUnit;
    // The camera through which the player sees adverts inside the scene: the main camera, unless another one was set.
    static Camera* MainCamera();
    static void SetMainCamera(Camera* camera);
    inline static PerRun<Event<Camera*>> OnCameraChange;

    // --- For the ad services and the debug console
    // Must be called before the first scene is loaded.
    static void Register(std::shared_ptr<AdService> adapter);
    static bool AdServicesInitialized() { return core->ad_services_initialized; }
    static const List<AdService>& InitializedServices() { return core->ad_services; }
    static const List<AdLocation>& AdLocations() { return core->ad_locations; }
    static const List<AdData>& UniqueAds() { return core->unique_ads; }
    static const AdService* ActiveService() { return core->active_service; }
    static void SetActiveService(AdService& service) { core->active_service = &service; }
    static std::optional<AppConfigAdImpressionRate> GetAdImpressionRate(std::string_view country, int adServiceId);
    // Returns the adverts that are ready for this keyword, in the order in which to try them. If there are several, the
    // call may also remove the first advert's network from the configuration's list of preferred ones, so that the next
    // call prefers another network.
    static std::vector<AdLocation*> SelectLocations(AdLocationKeyword keyword);
    // Logs an error if the configuration has adverts for this location but none of them is enabled.
    static void CheckIfLocationIsCorrect(std::string_view keyword);
    static void DisplayError(std::string_view keyword);
    // From now on, loads only test adverts, one of each type. Other adverts that are already loaded can still be shown.
    static void SetupTestAds();

    // --- For the SDK's entry object
    static void Init();
    static void Update();
    static void OnApllicationPause(bool paused);
    // Calls the game's callback with the result of its last advert, unless that has already happened.
    static void InvokeAdFinishedCallback();
    // Mutes the game while an advert is shown.
    static void HandleAudio();

private:
    // in seconds; an advert that is still shown after this time counts as ended
    static constexpr float LONGEST_ADVERT = 60;

    struct Core {
        int internalState = STATE_DISABLED;
        bool ad_services_initialized = false;
        List<AdService> unintialized_ad_services;  // despite its name, all registered services, initialised or not
        List<AdService> ad_services;
        List<AdLocation> ad_locations;
        List<AdData> unique_ads;
        // For each type of advert, the ids of the ad networks, preferred ones first.
        std::map<std::string, std::shared_ptr<std::vector<int>>> ad_priorities;
        List<IAdServiceInitBlocker> initBlockers;
        AdPreferences ad_load_preferences;
        AdOffset panel_offset;
        std::vector<Ref<InGameAdUnit>> in_game_ad_units;

        AdService* active_service = nullptr;
        OnAdFinished onAdFinishedCallback;
        bool ad_completed = false;
        float adShowingStateTimer = 0;
    };
    static PerRun<Core> core;

    // --- Updates (AdServices.cpp)
    static bool MayReadAppConfig();
    static void LoadWhenDue(AdData& ad, float deltaTime);
    static bool IsActiveServiceShowing();
    static void WatchAdvert(float deltaTime);
    static void ReleaseActiveService();

    // --- Reading the configuration (AdServicesSetup.cpp)
    static void Introduce(const std::shared_ptr<AdService>& adapter);
    static void ReadAppConfig();
    static void ReadNetwork(const AppConfigAdNetwork& network);
    static void ReadLocations();
    static void BindAds();

    // --- Showing an advert (AdServicesShow.cpp)
    static bool TryShow(const AdLocation& candidate, const AdShowParameters& parameters);
};

}  // namespace Harbleck
