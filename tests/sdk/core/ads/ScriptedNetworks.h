// For advert tests: starts the SDK with two ad networks, 7 and 17, that behave as the test tells them.
#pragma once

#include "engine/audio/Audio.h"
#include "sdk/core/Harbleck.h"
#include "sdk/core/ads/AdServices.h"
#include "sdk/core/ads/InGameAdUnit.h"
#include "tests/sdk/core/SdkRuns.h"

namespace Harbleck {

// Imitates an ad network whose start, loading and showing each follow a Does value that a test can
// change at any time, while it records load times and some of the SDK's calls. AdRuns registers
// two of them in a new run, builds the configuration from the texts of At and Ad, and gathers the
// outcomes of Show in results. Run has to come before Configure and before any use of `seven` or
// `seventeen`, since it creates both.
struct ScriptedNetwork : AdService {
    enum class Does { Well, Refuses, Throws, Fails, KeepsSilent };
    using AdService::AdService;

    void Init() override {
        inits++;
        if (starting == Does::Throws) throw std::runtime_error("no library");
        state = STATE_ENABLED;
    }
    bool LoadAd(AdData& ad, const AdPreferences&) override {
        // The time is noted before the outcome is chosen, so refused and throwing loads count too;
        // the second load that throws says "broken load 2".
        loads.push_back(Clock::RealTime());
        if (loading == Does::Throws) throw std::runtime_error("broken load " + std::to_string(loads.size()));
        if (loading == Does::Refuses) return false;
        // From here on the load counts as started. Well and Fails answer within this same call,
        // while KeepsSilent returns true and leaves the advert waiting.
        ad.SetStartedLoading();
        if (loading == Does::Well) SetAdLoaded(ad.key, ad.type);
        if (loading == Does::Fails) SetAdFailedToLoad(ad.key, ad.type);
        return true;
    }
    bool ShowAd(AdData& ad) override {
        // The base call comes first, so its effects remain even when the show then throws or is
        // refused.
        AdService::ShowAd(ad);
        if (showing == Does::Throws) throw std::runtime_error("broken show");
        if (showing == Does::Refuses) return false;
        // Panels and in-game adverts leave the network's state as it is; other types mark it as
        // busy showing.
        if (ad.type != AdData::TYPE_PANEL && ad.type != AdData::TYPE_IN_GAME) state = STATE_SHOWING_AD;
        return true;
    }
    bool ShowInGameAd(AdData& ad, const AdShowParameters& parameters) override {
        parameters.in_game_ad_unit->SetShowing(*this);
        return AdService::ShowInGameAd(ad, parameters);
    }
    void Update() override {
        if (showing != Does::KeepsSilent) AdService::Update();
    }
    void Close(bool completed) {
        // The result is reported before the advert is emptied. ad_showing is read after
        // AdCompleted, so it must still point to the advert then.
        AdCompleted(completed);
        SetAdEmpty(ad_showing->key, ad_showing->type);
    }
    void OnApplicationPause(bool paused) override { heard.push_back(paused ? "pause" : "resume"); }
    void HidePanelAd(bool animated) override { heard.push_back(animated ? "slide away" : "hide"); }
    void OnAddInGameAdUnit(InGameAdUnit&) override { heard.push_back("unit"); }
    void OnRemoveInGameAdUnit(InGameAdUnit&) override { heard.push_back("no unit"); }

    Does starting = Does::Well, loading = Does::Well, showing = Does::Well;
    int inits = 0;
    std::vector<double> loads;
    std::vector<std::string> heard;
};

class AdRuns : public SdkRuns {
protected:
    using Does = ScriptedNetwork::Does;
    static constexpr AdLocationKeyword COINS = AdLocation::KEYWORD_REWARD_COINS;

    // Starts a new run of the SDK. `script` is called first, to prepare the ad networks.
    void Run(const Prepare& script = {}) {
        NextRun([&] {
            NoLoading();
            Clock::SetNow(*DateTime::Of(2024, 6, 1));
            // The test and the SDK share the same object. Each run gets new networks, so their
            // lists and counters start empty.
            AdServices::Register(seven = std::make_shared<ScriptedNetwork>(7));
            AdServices::Register(seventeen = std::make_shared<ScriptedNetwork>(17));
            // Called after both registrations, so a script can already set fields of `seven` and
            // `seventeen`.
            if (script) script();
        });
        results.clear();
    }
    static std::string Ad(int network, const std::string& type, int priority = 0) {
        return R"({"enabled": true, "ad_network_id": )" + std::to_string(network) + R"(, "type": ")" + type +
               R"(", "priority": )" + std::to_string(priority) + "}";
    }
    static std::string At(const std::string& keyword, const std::string& ads) {
        // Several adverts for one place are passed as one text, joined by commas: Ad(7, "video") +
        // "," + Ad(17, "video").
        return R"({"keyword": ")" + keyword + R"(", "ad": [)" + ads + "]}";
    }
    // Applies a configuration with two ad networks, 7 and 17, and loads their adverts. `ofSeven` adds settings of
    // network 7.
    static void Configure(const std::string& locations, const std::string& settings = "",
                          const std::string& ofSeven = "") {
        // `settings` and `ofSeven` are pasted behind existing members, so a text that isn't empty
        // must begin with a comma.
        Apply(R"({"info": {"country": "LT"}, "ads": [)" + locations + R"(],
                  "settings": {"ads_enabled": true, "rewarded_ads_enabled": true, "interstitial_ads_enabled": true)" +
              settings + R"(},
                  "ad_networks": [{"ad_network_id": 7, "title": "Seven", "settings": {"enabled": true)" +
              ofSeven + R"(}},
                                  {"ad_network_id": 17, "title": "Seventeen", "settings": {"enabled": true, "allow_no_comp": true}}]})");
        Advance(2 / 60.0);
    }
    bool Show(AdLocationKeyword location = COINS) {
        // The returned value tells only whether the show began; the outcome is added to results
        // when the callback comes.
        return AdServices::ShowAd(location, [this](bool completed) { results.push_back(completed); });
    }
    static bool IsCovered() { return Harbleck::Instance()->Object()->Child("AdOverlay")->IsShown(); }

    std::shared_ptr<ScriptedNetwork> seven, seventeen;
    std::vector<bool> results;
};

}  // namespace Harbleck
