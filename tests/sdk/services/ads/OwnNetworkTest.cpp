/*
 * Checks the adapter to the game's own ad network at three levels: the adapter that serves the
 * game, the functions of `VemraAds`, and the page in the debug console. Most of the tests use a
 * fake library that records calls and settings and stays silent until `Say` raises an event for a
 * format. After `BeginScripted`, `Serve` starts the library and requests the adverts, and `Say`
 * has to report them as loaded before `Show` can succeed. The console test keeps the simulated
 * library instead, and the last test feeds event names from iOS to the listeners.
 */
#include "sdk/services/ads/own/LocalAdLibrary.h"
#include "sdk/services/ads/own/OtherPlatforms.h"
#include "sdk/services/ads/own/VemraAds.h"
#include "sdk/services/ads/own/VemraAdsWrapper.h"
#include "tests/sdk/services/ads/NetworkRuns.h"

namespace Harbleck::Ads {
namespace {

using enum AdEvent;

// A fake ad library that raises only the events that the test sends.
struct ScriptedLibrary : LocalAdLibrary {
    using LocalAdLibrary::Tell;
    void Init() override { starts++; }
    // Keeps the latest value of each setting, so the size of the map is the number of different
    // settings.
    void Set(AdSetting setting, const AdSettingValue& value) override { settings[setting] = value; }
    void Load(AdFormat format) override { Note("load", format); }
    void Show(AdFormat format) override { Note("show", format); }
    void ShowCached(AdFormat format) override { Note("cached", format); }
    void ShowPanel(bool, AdOffset offset) override { calls.push_back("panel " + std::to_string(offset.x)); }
    void SetConversionModelListener(std::function<void()> listener) override { onConversion = listener; }
    std::string GetConversionModelJson() override { return model; }
    void Note(const std::string& call, AdFormat format) {
        // Throws before recording, so a broken call leaves no trace in `calls`.
        if (isBroken) throw std::runtime_error("broken");
        calls.push_back(call + " " + std::string(NameOf(format)));
    }

    int starts = 0;
    bool isBroken = false;
    std::map<AdSetting, AdSettingValue> settings;
    std::vector<std::string> calls;
    std::function<void()> onConversion;
    std::string model;
};

class OwnNetworkTest : public NetworkRuns {
protected:
    void BeginScripted() {
        // The bridge owns the library. The pointer is valid until the next run replaces it.
        Begin([&] { NativeAdBridge::Use(std::unique_ptr<NativeAdBridge>(library = new ScriptedLibrary)); });
    }
    void Say(AdFormat format, AdEvent event, const std::string& error = "") {
        library->Tell(format, event, error);
        // The adapter handles events in later frames, so a check right after `Tell` would come too
        // early.
        Pass(0.05);
    }

    ScriptedLibrary* library = nullptr;
};

TEST_F(OwnNetworkTest, AdLibraryEventsDecideWhetherAnAdvertWasCompleted) {
    using enum AdFormat;
    // A video counts as watched only if it completes after it has opened, so the playable advert
    // that completes first gives false. A static advert needs no completion. An error ends the
    // advert with false, except a timeout: no result comes and the advert still counts as being
    // shown.
    const struct {
        const char* type;
        AdFormat format;
        std::vector<AdEvent> events;
        const char* error;
        std::vector<bool> results;
        Lines tracked;  // names of the reports that the analytics service must receive
    } cases[] = {
        {"video", Video, {Opened, Clicked, Completed, Closed}, "", {true}, {"show", "click", "finished"}},
        {"video", Video, {Opened, Closed}, "", {false}, {"show", "finished"}},
        {"playable", Playable, {Completed, Opened, Closed}, "", {false}, {"show", "finished"}},
        {"interstitial_video", VideoInterstitial, {Opened, Completed, Closed}, "", {true}, {"show", "finished"}},
        {"interstitial", Static, {Opened, Closed}, "", {true}, {"show", "finished"}},
        {"interstitial", Static, {Opened, Error}, "broken", {false}, {"show", "loaded"}},
        {"video", Video, {Opened, Error}, "a TIMEOUT_ERROR came", {}, {"show", "loaded"}},
        {"panel", Panel, {Opened, Clicked}, "", {false}, {"click"}},
    };
    for (const auto& [type, format, events, error, expected, tracked] : cases) {
        SCOPED_TRACE(testing::Message() << type << " " << testing::PrintToString(events));
        BeginScripted();
        Serve(Ad(17, type));
        // Requested but not yet loaded, so there is nothing to show and no result is added.
        EXPECT_FALSE(Show());
        Say(format, Loaded);
        // Empties `pulse` at the same time, so the comparison at the end starts with the advert
        // being shown.
        EXPECT_THAT(std::exchange(pulse, {}), ElementsAre(std::string("loaded Seventeen ") + type + " 1"));
        ASSERT_TRUE(Show());
        for (const AdEvent event : events) Say(format, event, error);
        EXPECT_EQ(results, expected);
        // Keeps only the first word, so "show video VemraAds 0.25" becomes "show". Each report has
        // to contain a space, since `resize` would throw without one.
        for (std::string& line : pulse) line.resize(line.find(' '));
        EXPECT_EQ(pulse, tracked);
        // An empty list of expected results stands for an advert that is still open.
        EXPECT_EQ(VemraAdsWrapper::Instance()->state == AdService::STATE_SHOWING_AD, expected.empty());
    }
}

TEST_F(OwnNetworkTest, LoadedVideoCanBeShownAsARewardedOrInterstitialAdvert) {
    BeginScripted();
    Serve(
        Ad(17, "video") + "," + Ad(17, "interstitial_video", 1) + "," + Ad(17, "banner", 2),
        R"(, "ad_rates_by_ad_network": [{"ad_service_id": 17, "rates_by_country": [{"country": "LT", "video": 0.25}]}])");
    // The banner isn't requested, as the library only gets calls for the two kinds of video.
    EXPECT_THAT(std::exchange(library->calls, {}), ElementsAre("load Video", "load VideoInterstitial"));
    Say(AdFormat::Video, NoFill);
    EXPECT_EQ(Advert(0).state, AdData::STATE_EMPTY);
    // The failure of one format must not end the wait for the other.
    EXPECT_EQ(Advert(1).state, AdData::STATE_LOADING);
    Say(AdFormat::Video, Loaded);
    Say(AdFormat::Video, Cached);
    // A video loaded in the rewarded format also fills the advert that asked for an interstitial
    // one.
    EXPECT_TRUE(Advert(1).state == AdData::STATE_LOADED && Advert(1).is_ad_cached);

    ASSERT_TRUE(Show());
    // Showing uses up the loaded advert.
    EXPECT_EQ(Advert(1).state, AdData::STATE_EMPTY);
    Say(AdFormat::Video, Opened);
    // The type is "video" although the advert was configured as an interstitial, and 0.25 is the
    // rate for videos in the configuration above.
    EXPECT_EQ(pulse.back(), "show video VemraAds 0.25");
    Say(AdFormat::Video, Closed);
    ASSERT_TRUE(Show());
    // The first advert is shown normally and both formats are requested again. No load has been
    // reported since then, so the second advert has to come from the cache.
    EXPECT_THAT(library->calls, ElementsAre("show Video", "load Video", "load VideoInterstitial", "cached Video"));
}

TEST_F(OwnNetworkTest, AdNetworkStaysEnabledIfAnAdvertCannotBeShown) {
    BeginScripted();
    Serve(Ad(17, "video"));
    Say(AdFormat::Video, Loaded);
    // Set only after loading, so the exception comes from showing. It has to be caught and
    // recorded, and the network must remain usable.
    library->isBroken = true;
    EXPECT_FALSE(Show());
    EXPECT_EQ(Count("VemraAds ShowAd exception: broken"), 1);
    EXPECT_EQ(VemraAdsWrapper::Instance()->state, AdService::STATE_ENABLED);
}

TEST_F(OwnNetworkTest, AdvertFiltersAddedBeforeInitAreKept) {
    BeginScripted();
    // Loading before `Init` has no effect, as the empty `calls` below shows, while the filter is
    // remembered.
    VemraAds::Load(AdFormat::Video);
    VemraAds::AddFilter("early");
    std::vector<Lines> answers;
    const auto ask = [&] { VemraAds::GetFilters([&](const Lines& filters) { answers.push_back(filters); }); };
    ask();
    Pass(0.1);
    VemraAds::Init();
    ask();
    Pass(0);
    // The question asked before `Init` gets an empty list, although a filter was already added.
    EXPECT_THAT(answers, ElementsAre(Lines{}, Lines{"early"}));
    EXPECT_THAT(library->calls, testing::IsEmpty());

    Serve(Ad(17, "video"), R"(, "vemra_ads_queue_limit": 4, "vemra_ads_get_vast_url": "here")");
    // `Init` was called directly and the configuration arrived later, but the library may start
    // only once.
    EXPECT_EQ(library->starts, 1);
    // Compared before the lookups below, because `[]` would add an entry for an absent setting and
    // change the size.
    EXPECT_EQ(library->settings.size(), 37u);
    EXPECT_EQ(library->settings[AdSetting::SetCachedAdsQueueLimit], AdSettingValue(4));
    EXPECT_EQ(library->settings[AdSetting::SetVastUrl], AdSettingValue("here"));
    EXPECT_EQ(library->settings[AdSetting::SetInstalledAppTracking], AdSettingValue(true));
}

TEST_F(OwnNetworkTest, FunctionsForAnAdFormatLoadAndShowOnlyThatAdFormat) {
    BeginScripted();
    VemraAds::Init();
    // The order is load, show and show cached for each format, and the expected calls repeat it. A
    // function wired to the wrong format would appear in its place. The panel has only its load
    // function here.
    for (const auto call :
         {&VemraAds::LoadInterstitial, &VemraAds::ShowInterstitial, &VemraAds::ShowCachedInterstitial,
          &VemraAds::LoadInterstitialVideo, &VemraAds::ShowInterstitialVideo, &VemraAds::ShowCachedInterstitialVideo,
          &VemraAds::LoadRewardedVideo, &VemraAds::ShowRewardedVideo, &VemraAds::ShowCachedRewardedVideo,
          &VemraAds::LoadPlayable, &VemraAds::ShowPlayable, &VemraAds::ShowCachedPlayable, &VemraAds::LoadPanel})
        call();
    EXPECT_THAT(library->calls,
                ElementsAre("load Static", "show Static", "cached Static", "load VideoInterstitial",
                            "show VideoInterstitial", "cached VideoInterstitial", "load Video", "show Video",
                            "cached Video", "load Playable", "show Playable", "cached Playable", "load Panel"));
}

TEST_F(OwnNetworkTest, GameIsNotifiedWhenTheAdvertConversionDataChanges) {
    BeginScripted();
    Serve(Ad(17, "video"));
    Lines links;
    VemraAdsWrapper::ConversionModelUpdatedEvent->Add(
        [&](const auto& model) { links.push_back(model ? model->levels.at(0).link : "none"); });
    // Text that can't be read and empty text still notify the game, but with no model, so it can
    // tell that the earlier data no longer applies.
    for (const char* json : {R"({"levels": [{"keyword": "a", "link": "there"}]})", "no JSON", ""}) {
        // Set before the listener is called, since the adapter fetches the text only after being
        // notified.
        library->model = json;
        library->onConversion();
        Pass(0);
    }
    EXPECT_THAT(links, ElementsAre("there", "none", "none"));
}

TEST_F(OwnNetworkTest, TesterCanFilterAndShowAdvertsInTheDebugConsole) {
    Begin();
    Serve(Ad(17, "video"),
          R"(, "vemra_ads_auto_cache_video_enabled": true, "vemra_ads_capping_game_capping_enabled": true)");
    Open("VemraAds");
    EXPECT_TRUE(Aim::Find("GameCapping")->Get<Toggle>()->IsChecked());
    EXPECT_EQ(Aim::Find("CachedInterstitialVideo")->Get<Image>()->GetColor(), GREEN);
    EXPECT_NE(Aim::Find("CachedPlayable")->Get<Image>()->GetColor(), GREEN);
    // The filter " cars" keeps its leading space, while one made only of spaces is refused and
    // adds nothing.
    for (const char* filter : {" cars", "   "}) {
        Enter(filter, "FilterField");
        Tap("AddFilter");
    }
    EXPECT_EQ(TextOf("Filters") + TextOf("Outcome"), " cars\nAd Filter cannot be empty.");
    Enter("12", "CampaignField");
    Tap("SetCampaign");
    EXPECT_EQ(TextOf("Campaign"), "12\n");
    Tap("ClearCampaign");
    EXPECT_EQ(TextOf("Campaign"), "\n");

    Tap("CachedRewardedVideo");
    Tap("Sheet");
    Tap("CloseAd");
    Pass(0.1);
    // An advert started from the console reports only its impression. No click or end is reported,
    // and the advert prepared for the game stays loaded.
    EXPECT_THAT(pulse, ElementsAre("show video"));
    EXPECT_EQ(Advert().state, AdData::STATE_LOADED);
}

TEST_F(OwnNetworkTest, IosListenerForVideoAdvertsReceivesOnlyVideoAdvertEvents) {
    struct Ear : IAdEventListener {
        void OnAdEvent(AdEvent event, const std::string& error) override {
            heard += std::string(NameOf(event)) + error;
        }
        std::string heard;
    } picture, film;
    // The bridge keeps pointers to both listeners, so they are declared before it and live longer.
    VemraAdsIOS bridge;
    bridge.SetAdListener(AdFormat::Static, &picture);
    bridge.SetAdListener(AdFormat::VideoInterstitial, &film);
    // The longer prefix has to win, or the error of the video would reach the static listener.
    // Static adverts have no completed event, the next two names aren't valid events, and the last
    // two belong to neither listener.
    for (const char* name : {"INTERSTITIAL_NOFILL", "INTERSTITIAL_VIDEO_ERROR", "INTERSTITIAL_COMPLETED",
                             "INTERSTITIAL_", "interstitial_loaded", "PANEL_SHOW", "MESSAGE_LOGGED"})
        IOSDelegateParser::DelegateEventHandler(name, "!");
    // Events wait for the next frame. The text "!" is then passed on only with the error, so
    // "NoFill" arrives without it.
    EXPECT_EQ(picture.heard, "");
    Pass(0);
    EXPECT_EQ(picture.heard + " " + film.heard, "NoFill Error!");
}

}  // namespace
}  // namespace Harbleck::Ads
