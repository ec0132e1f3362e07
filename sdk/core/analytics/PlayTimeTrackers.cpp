/*
 * Reports play time in two ways. `FirstSessionTracker` starts a task in the first run that waits
 * for thirty minutes of session time. `AdsPerMinuteTracker` sends the number of adverts shown when
 * the total play time reaches certain marks, and saves its state after each report. Its `Update`
 * calls `Init` until the saved data is available, and its counts combine saved totals with what
 * `AdServices::shown` has gained since loading.
 */
#include "sdk/core/analytics/PlayTimeTrackers.h"

#include "engine/system/Culture.h"
#include "engine/system/Text.h"
#include "sdk/core/Harbleck.h"
#include "sdk/core/TimeUtils.h"
#include "sdk/core/VemraLogger.h"
#include "sdk/core/ads/AdServices.h"
#include "sdk/core/analytics/AnalyticsClient.h"
#include "sdk/core/analytics/AnalyticsHelper.h"
#include "sdk/core/save/PerGame.h"
#include "sdk/core/save/SavedData.h"

namespace Harbleck {
namespace {

// Must stay in ascending order: `Update` sends the first mark that is due, and a mark at or below
// the last one sent is skipped.
constexpr int MINUTES_TO_TRACK[] = {30, 60, 120, 300};

struct AdsPerMinuteTrackerData {
    bool enabled = true;
    int lastMinuteTracked = 0;
    int totalInterstitials = 0, totalRewarded = 0, totalPlayable = 0;  // adverts shown in earlier sessions
    // adverts shown in this session before this saved game was loaded
    AdServices::Counts shownBefore = AdServices::shown;

    int CurrentIntersitials() const {
        return totalInterstitials + ShownSince(&AdServices::Counts::interstitials_shown) +
               ShownSince(&AdServices::Counts::interstitial_videos_shown);
    }
    int CurrentRewarded() const { return totalRewarded + ShownSince(&AdServices::Counts::rewarded_videos_shown); }
    int CurrentPlayables() const { return totalPlayable + ShownSince(&AdServices::Counts::playables_shown); }
    // Adverts from before loading are subtracted, because they don't belong to this saved game or
    // are already in its totals. With a saved total of 4, 3 adverts shown at loading and 5 now,
    // the count is 4 + 5 - 3 = 6.
    int ShownSince(int AdServices::Counts::*kind) const { return (*AdServices::shown).*kind - shownBefore.*kind; }

    // Whether tracking is enabled, the last reported minute, and the three counts of adverts: "1|60|4|2|0".
    std::string ToSavedDataString() const {
        std::string text = enabled ? "1" : "0";
        // Writes the current counts, not the loaded totals, so this session's adverts are included
        // the next time the text is read.
        for (const int number : {lastMinuteTracked, CurrentIntersitials(), CurrentRewarded(), CurrentPlayables()})
            text += "|" + std::to_string(number);
        return text;
    }

    static std::optional<AdsPerMinuteTrackerData> Read(std::string_view text) {
        constexpr int LARGEST = 1'000'000'000;
        std::vector<int> numbers;
        for (const std::string_view piece : Text::Split(text, '|')) {
            const std::optional<int> number = Culture::Invariant().ReadInt(piece);
            if (!number) return std::nullopt;
            // The limit leaves room to add this session's adverts without overflow: 2000000000
            // becomes 1000000000.
            numbers.push_back(std::clamp(*number, 0, LARGEST));
        }
        if (numbers.size() != 5) return std::nullopt;
        // `shownBefore` is left out on purpose of the list, so its initializer copies the
        // session's counts at this moment.
        return AdsPerMinuteTrackerData{numbers[0] == 1, numbers[1], numbers[2], numbers[3], numbers[4]};
    }
};

struct AdsOverTime {
    bool initialized = false;
    std::optional<AdsPerMinuteTrackerData> data;
};
PerGame<AdsOverTime> adsOverTime;

Sequence WaitForThirtyMinutes() {
    while (TimeUtils::SessionPlaytime() < FirstSessionTracker::THIRTY_MINUTES_IN_SECONDS) co_await NextFrame();
    AnalyticsHelper::TrackFirst30MinutesGameplay(AnalyticsHelper::ALL_TRACKERS);
}

}  // namespace

void FirstSessionTracker::Init() {
    if (SavedData::FirstRun()) Harbleck::Instance()->Start(WaitForThirtyMinutes());
}

void AdsPerMinuteTracker::Init() {
    // The order matters: while the saved data isn't ready, `initialized` stays false and `Update`
    // tries again. Once it is set, further calls do nothing.
    if (!SavedData::Initialized() || std::exchange(adsOverTime->initialized, true)) return;
    if (SavedData::FirstRun()) {
        VemraLogger::Log("User first run, AdsPerMinuteTracker will be enabled.");
        adsOverTime->data.emplace();
        return;
    }
    const std::string saved = SavedData::GetJSON(ADS_OVER_TIME_SAVEDATA_KEY);
    // Without a saved entry `data` stays empty, and tracking is off for this game.
    if (saved.empty()) return;
    adsOverTime->data = AdsPerMinuteTrackerData::Read(saved);
    // Unreadable text also turns tracking off. It isn't overwritten, because `SaveData` does
    // nothing without `data`.
    if (!adsOverTime->data)
        VemraLogger::LogWarning("AdsPerMinuteTracker: expected five numbers, found \"" + saved + "\"");
}

void AdsPerMinuteTracker::Update() {
    if (!adsOverTime->initialized) return Init();
    if (!IsEnabled()) return;
    // Sends at most one report per call. If 130 minutes have been played and none was reported,
    // three successive calls send the marks 30, 60 and 120.
    for (const int minutes : MINUTES_TO_TRACK)
        if (adsOverTime->data->lastMinuteTracked < minutes && SavedData::TotalPlayTime() / 60 >= minutes)
            return TrySendAdsWatchedEventUnique(minutes);
}

bool AdsPerMinuteTracker::IsEnabled() {
    return adsOverTime->data && adsOverTime->data->enabled;
}

void AdsPerMinuteTracker::SaveData() {
    if (adsOverTime->data) SavedData::SetJSON(ADS_OVER_TIME_SAVEDATA_KEY, adsOverTime->data->ToSavedDataString());
}

void AdsPerMinuteTracker::TrySendAdsWatchedEventUnique(int minutes) {
    if (!SavedData::Initialized() || !adsOverTime->data) return;
    AdsPerMinuteTrackerData& data = *adsOverTime->data;
    try {
        AnalyticsClient::Current().LogEvent("ads_in_" + std::to_string(minutes) + "_mins",
                                            {{"rewardedWatched", int64_t(data.CurrentRewarded())},
                                             {"interstitialWatched", int64_t(data.CurrentIntersitials())},
                                             {"playableWatched", int64_t(data.CurrentPlayables())}});
    } catch (const std::exception& error) {
        VemraLogger::Log(std::string("Could not send event:\n") + error.what());
    }
    // Marked as sent even after an exception, or `Update` would try the same report again on every
    // call.
    data.lastMinuteTracked = minutes;
    SaveData();
}

}  // namespace Harbleck
