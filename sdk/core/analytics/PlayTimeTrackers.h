// Analytics events that are sent once per player when a certain play time is reached.
#pragma once

#include <string_view>

namespace Harbleck {

// Notifies the analytics services when the player's first session has lasted half an hour.
class FirstSessionTracker {
public:
    static constexpr int THIRTY_MINUTES_IN_SECONDS = 1800;
    static void Init();
};

// Reports how many adverts the player has seen after half an hour, one, two and five hours of total play time. Leaves
// out players who installed the game before this tracker existed.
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
