// Milestones of play time that are reported once for each player. The entry object starts both trackers.
#pragma once

#include <string_view>

namespace Harbleck {

// Tells the analytics services when the very first run has lasted half an hour.
class FirstSessionTracker {
public:
    static constexpr int THIRTY_MINUTES_IN_SECONDS = 1800;
    static void Init();
};

// Says how many adverts a player has seen after half an hour, one, two and five hours of play in all. Only players who
// were counted from their first run on take part.
class AdsPerMinuteTracker {
public:
    static constexpr std::string_view ADS_OVER_TIME_SAVEDATA_KEY = "AdsPerMinute";

    static void Init();
    static void Update();
    static void OnApplicationQuit() { SaveData(); }

    static bool IsEnabled();
    static void SaveData();
    static void TrySendAdsWatchedEventUnique(int minutes);
};

}  // namespace Harbleck
