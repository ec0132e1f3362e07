// The game's statistics: each event has four fields and is passed to the SDK. The saved game contains the counters, and
// which one-time events have already been reported.
#pragma once

#include <functional>
#include <limits>
#include <string>
#include <string_view>

#include "engine/scene/Event.h"
#include "engine/system/PerRun.h"
#include "game/core/flow/Scenes.h"
#include "game/core/save/PetTypes.h"
#include "game/core/save/WorldTypes.h"

class AnalyticsTracker {
public:
    using Words = std::string_view;  // a text in an event; may be empty
    static constexpr int NO_VALUE = std::numeric_limits<int>::min();

    // --- Any event
    static void Track(Words category, Words action = {}, Words label = {}, int value = NO_VALUE);
    static void TrackCustom(Words category, Words action = {}, Words label = {}, int value = NO_VALUE);
    // Reports the current scene if `sceneName` is empty.
    static void TrackSceneVisit(Words sceneName = {});
    // Reports the event only once per player and key.
    static void TrackEventOnce(Words key, Words category, Words action = {}, Words label = {}, int value = NO_VALUE);
    static void TrackEventFirstTimeCustomCategory(Words key, Words category, Words action = {}, Words label = {},
                                                  int value = NO_VALUE);
    static void TrackEventFirstTime(Words key, Words action = {}, Words label = {}, int value = NO_VALUE);

    // --- Adverts
    static void TrackAdInterstitial(Words action);
    static void TrackAdRewarded(Words action, Words label = {});
    static void TrackAdRewardedContinueToPlay(Words scene = {}, int level = NO_VALUE);
    static void TrackAvarageAdCountPerMinigameLevel(Words minigameName, int level, int adCount);

    // --- What the player has got
    static void TrackCoinsEarned(Words action, int value);  // `action` is the source of the coins
    static void TrackToy(Words action);
    static void TrackGameUnlockOnce(Words minigame);
    static void TrackPetUnlockTime(UnicornTypes type);
    static void TrackHatchedZumble(UnicornTypes type);
    static void TrackActivityBoxesUnlock(Words boxType);
    static void TrackActivityBoxOpen(Words boxType);
    static void TrackArcadeRoomUnlockedToy(ToyType toy, int count);

    // --- What the player does
    static void TrackGameSession();
    static void TrackDailyActiveCustomer(int dayIndex);
    static void TrackCustomHairColoring(Words action, Words label = {}, int value = NO_VALUE);
    static void TrackNamingVisit();
    static void TrackNamingChoose(Words chosenObject, Words rejectedObjectOne, Words rejectedObjectTwo);
    static void TrackArcadeEntranceInteraction(bool isEntrance, bool byDrag);
    static void TrackSnowGlobeUsed();
    static void TrackChristmasClothesMachine(int timesUsed);

    // --- Events that the game passes on but that aren't reported
    static void TrackMinigameLevelStarted(Words /*minigame*/, int /*level*/) {}
    static void TrackMinigameLevelCompleted(Words /*minigame*/, int /*level*/) {}
    static void TrackPlatformAnalytics(Words /*category*/, Words /*eventData*/) {}
    static void TrackCoinsConsumed(Scenes, Words /*source*/, int /*count*/) {}
    static void TrackSnowGlobeFilled() {}
    static void TrackPrevSessionAvgSnowGlobeUse() {}

    // --- Coins and seconds of each scene: added when the scene ends, reported when the game ends and at its next start
    static void RegisterCPM(Scenes scene, int coinCount);
    static void RegisterTimeSpentInScene(Scenes scene, int secondsPlayed);
    static void TrackEachSceneTimeCountWithMinigames();
    static void TrackCoinsPerMinuteEachMap();  // also resets the counters

    // Returns the number of unlocked minigames. The game sets this function when it starts, because this class doesn't
    // know the minigames.
    static inline PerRun<std::function<int()>> unlockedMinigamesCount{nullptr};

    // --- For tests: all reported events
    struct Tracked {
        std::string category, action, label;
        int value = NO_VALUE;
        bool operator==(const Tracked&) const = default;
    };
    inline static PerRun<Event<const Tracked&>> OnTracked;
    inline static PerRun<Event<Words>> OnSceneVisit;
};
