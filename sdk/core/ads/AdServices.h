// Mediates between the ad networks: reads from the configuration which advert may stand where, keeps each of them
// loaded, chooses one when a game asks, silences the game meanwhile and tells the result exactly once.
//
// AdServices.cpp has the states and the frame, AdServicesSetup.cpp the reading, AdServicesShow.cpp the choice.
#pragma once

#include <functional>
#include <map>

#include "engine/scene/Event.h"
#include "engine/system/PerRun.h"
#include "sdk/core/ads/AdService.h"

class Camera;

namespace Harbleck {

// Keeps the configuration from being read while it says so.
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

    // --- For a game
    static int State() { return core->internalState; }
    // Any state is taken. An advert that is cut off by it has not been completed.
    static void SetState(int state);
    inline static PerRun<Event<int>> OnStateChange;

    static bool CanShowAd(AdLocationKeyword location, bool skipNoFill = false);
    // True if one has begun. Only then, and not for one in the scene, the callback comes: once, in a later frame.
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

    // --- Pacing: a forced advert may come only while the time-out is below zero. Any advert puts it off.
    static inline PerRun<double> forced_ads_timeout{0.0};
    static inline PerRun<int> next_ad_delay{90};
    static void ResetForcedAdTimeout();

    // --- What was shown in this run
    struct Counts {
        int interstitials_shown, interstitial_videos_shown, rewarded_videos_shown;
        int total_shown;  // of these three
        int playables_shown, in_game_ads_shown;
    };
    static inline PerRun<Counts> shown{};
    inline static PerRun<Event<>> OnAdImpression;
    static void InvokeImpressionEvent() { OnAdImpression(); }

    // --- Adverts in the scene
    static void AddInGameAdUnit(InGameAdUnit& unit);
    static void RemoveInGameAdUnit(InGameAdUnit& unit);
    static const std::vector<Ref<InGameAdUnit>>& GetInGameAdUnits() { return core->in_game_ad_units; }
    inline static PerRun<Event<InGameAdUnit&>> OnAddInGameAdUnit;
    inline static PerRun<Event<InGameAdUnit&>> OnRemoveInGameAdUnit;
    // The scene's main one, unless another was set.
    static Camera* MainCamera();
    static void SetMainCamera(Camera* camera);
    inline static PerRun<Event<Camera*>> OnCameraChange;

    // --- For the networks and the console
    // Before the first scene.
    static void Register(std::shared_ptr<AdService> adapter);
    static bool AdServicesInitialized() { return core->ad_services_initialized; }
    static const List<AdService>& InitializedServices() { return core->ad_services; }
    static const List<AdLocation>& AdLocations() { return core->ad_locations; }
    static const List<AdData>& UniqueAds() { return core->unique_ads; }
    static const AdService* ActiveService() { return core->active_service; }
    static void SetActiveService(AdService& service) { core->active_service = &service; }
    static std::optional<AppConfigAdImpressionRate> GetAdImpressionRate(std::string_view country, int adServiceId);
    // Those that are ready, in the order in which they are tried. Choosing among several uses up a preference.
    static std::vector<AdLocation*> SelectLocations(AdLocationKeyword keyword);
    // Reports a location for which the configuration has adverts, but none that is enabled.
    static void CheckIfLocationIsCorrect(std::string_view keyword);
    static void DisplayError(std::string_view keyword);
    // Lets the test network serve one advert of each type. The state stays as it is.
    static void SetupTestAds();

    // --- For the entry object
    static void Init();
    static void Update();
    static void OnApllicationPause(bool paused);
    // Tells the game how its last advert ended, unless it knows.
    static void InvokeAdFinishedCallback();
    // The game is silent while an advert is on the screen.
    static void HandleAudio();

private:
    static constexpr float LONGEST_ADVERT = 60;  // seconds in which frames run

    struct Core {
        int internalState = STATE_DISABLED;
        bool ad_services_initialized = false;
        List<AdService> unintialized_ad_services;  // all that have registered, in use or not
        List<AdService> ad_services;
        List<AdLocation> ad_locations;
        List<AdData> unique_ads;
        std::map<std::string, std::shared_ptr<std::vector<int>>> ad_priorities;  // the configuration's own lists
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

    // The frame
    static bool MayReadAppConfig();
    static void LoadWhenDue(AdData& ad, float deltaTime);
    static bool IsActiveServiceShowing();
    static void WatchAdvert(float deltaTime);
    static void ReleaseActiveService();

    // The reading
    static void Introduce(const std::shared_ptr<AdService>& adapter);
    static void ReadAppConfig();
    static void ReadNetwork(const AppConfigAdNetwork& network);
    static void ReadLocations();
    static void BindAds();

    // The choice
    static bool TryShow(const AdLocation& candidate, const AdShowParameters& parameters);
};

}  // namespace Harbleck
