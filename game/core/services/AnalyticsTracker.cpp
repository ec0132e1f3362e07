/*
 * Turns what happens in the game into statistics events. The methods choose texts and a number and
 * pass them to `Track`, while page views go through `TrackSceneVisit`. Events that may be sent
 * only once take the way through `TrackEventOnce`, which marks them in the saved data. Coins and
 * seconds are first added up per scene by the `Register` methods and reported later by the two
 * methods at the end. `TrackCoinsPerMinuteEachMap` deletes both counters, so
 * `TrackEachSceneTimeCountWithMinigames` must run before it to report the same seconds.
 */
#include "game/core/services/AnalyticsTracker.h"

#include <algorithm>

#include "engine/scene/Scene.h"
#include "engine/system/Clock.h"
#include "engine/system/Log.h"
#include "engine/system/Names.h"
#include "game/core/MainConfig.h"
#include "game/core/services/Trackers.h"
#include "game/core/utility/MathHelper.h"
#include "sdk/core/analytics/GoogleAnalytics.h"
#include "sdk/core/save/SavedKey.h"

namespace {
constexpr const char* CATEGORY_AD_INTERSTITIAL = "Interstitial Ads";
constexpr const char* CATEGORY_AD_REWARDED = "Rewarded Ads";
constexpr const char* ACTION_AD_CONTINUE = "Continue to play";
constexpr const char* CATEGORY_GAME_UNLOCKED = "Minigame unlocked";
constexpr const char* CATEGORY_COINS_EARNED = "CoinsEarned";
constexpr const char* CATEGORY_GAME_SESSION = "Game Session";
constexpr const char* CAT_ARCADE_ENTRANCE = "Arcade Entrance Interaction";
constexpr const char* CAT_ACTIVITY_BOX = "Activity box";
constexpr const char* CAT_BALANCE = "Balance";
constexpr const char* CAT_SNOW_GLOBE = "Snow Globe";
constexpr const char* AVERAGE_SESSION = "Average session";
constexpr const char* AVERAGE_USE_COUNT = "Average use count";

constexpr SavedKey<int> COINS_COUNT_SAVE_KEY{"CoinsCount_*"};       // one key per scene
constexpr SavedKey<int> SECONDS_COUNT_SAVE_KEY{"SecondsPlayed_*"};  // one key per scene
constexpr SavedKey<int> NAMING_VISIT_KEY{"NamingVisitedNum"};
constexpr SavedKey<bool> KEY_SNOW_GLOBE_FILLED{"Snow Globe Filled"};
constexpr SavedKey<bool> TRACKED_KEY{"tracked *"};

std::string Joined(std::string_view first, std::string_view second) {
    return std::string(first).append(second);
}

// Converts to an integer and limits the result, since a damaged counter may exceed the range of int.
int AsValue(double number) {
    // The limits are applied while the number is still a double, because converting a double
    // outside the range of int is undefined. Negative numbers become 0.
    return int(std::clamp<double>(number, 0, std::numeric_limits<int>::max()));
}

// Returns the new sum, so that `TrackNamingVisit` can report it without reading the counter again.
int AddToCounter(const auto& counter, int amount) {
    const int sum = MathHelper::AddToCount(counter(), amount);
    counter.Set(sum);
    return sum;
}

std::vector<Scenes> AllScenes() {
    std::vector<Scenes> scenes;
    // Counts up from 0 until a number has no name. The numbers of `Scenes` must therefore have no
    // gap, else the scenes after it would be left out of the reports.
    for (int number = 0; !NameOf(Scenes(number)).empty(); number++) scenes.push_back(Scenes(number));
    return scenes;
}
}  // namespace

// --- Any event

void AnalyticsTracker::Track(Words category, Words action, Words label, int value) {
    if (!MainConfig::TRACKING_ENABLED) return;
    Harbleck::GoogleAnalytics::TrackEvent(category, action, label, value);
    // `Tracked` gets its own copies of the texts, since callers often pass temporary strings such
    // as "Day 3" that are gone after the call.
    OnTracked(Tracked{std::string(category), std::string(action), std::string(label), value});
}

void AnalyticsTracker::TrackCustom(Words category, Words action, Words label, int value) {
    Track(category, action, label, value);
}

void AnalyticsTracker::TrackSceneVisit(Words sceneName) {
    if (!MainConfig::TRACKING_ENABLED) return;
    // Without a name, the visit counts for the scene that is active now.
    if (sceneName.empty()) sceneName = Scene::ActiveName();
    Harbleck::GoogleAnalytics::TrackPageview(sceneName);
    OnSceneVisit(sceneName);
}

void AnalyticsTracker::TrackEventOnce(Words key, Words category, Words action, Words label, int value) {
    const auto tracked = TRACKED_KEY[key];
    // Only the existence of the key counts, not its value. With tracking disabled nothing is
    // marked, so the event can still be sent once tracking is enabled.
    if (!MainConfig::TRACKING_ENABLED || tracked.Exists()) return;
    Track(category, action, label, value);
    tracked.Set(true);
}

void AnalyticsTracker::TrackEventFirstTimeCustomCategory(Words key, Words category, Words action, Words label,
                                                         int value) {
    TrackEventOnce(key, category, action, label, value);
}

void AnalyticsTracker::TrackEventFirstTime(Words key, Words action, Words label, int value) {
    TrackEventOnce(key, "First Time", action, label, value);
}

// --- Adverts

void AnalyticsTracker::TrackAdInterstitial(Words action) {
    Track(CATEGORY_AD_INTERSTITIAL, action);
}

void AnalyticsTracker::TrackAdRewarded(Words action, Words label) {
    // The value is the number of the session and not a count of adverts.
    Track(CATEGORY_AD_REWARDED, action, label, SavedData::SessionNum());
}

void AnalyticsTracker::TrackAdRewardedContinueToPlay(Words scene, int level) {
    Track(CATEGORY_AD_REWARDED, ACTION_AD_CONTINUE, scene, level);
}

void AnalyticsTracker::TrackAvarageAdCountPerMinigameLevel(Words minigameName, int level, int adCount) {
    Track("AverageAdsPerLevel", minigameName, "Level " + std::to_string(level), adCount);
}

// --- What the player has got

void AnalyticsTracker::TrackCoinsEarned(Words action, int value) {
    Track(CATEGORY_COINS_EARNED, action, "Average", value);
}

void AnalyticsTracker::TrackToy(Words action) {
    Track("Got Toy", action, AVERAGE_SESSION, SavedData::SessionNum());
}

void AnalyticsTracker::TrackGameUnlockOnce(Words minigame) {
    // The prefix keeps this mark apart from those of other events about the same name, because
    // `TrackEventOnce` shares one set of keys among all its callers.
    TrackEventOnce(Joined("Unlocked", minigame), CATEGORY_GAME_UNLOCKED, minigame, AVERAGE_SESSION,
                   SavedData::SessionNum());
}

void AnalyticsTracker::TrackPetUnlockTime(UnicornTypes type) {
    TrackEventOnce(Joined(NameOf(type), "boughtFirstTime"), CAT_BALANCE, "PetUnlockTime", NameOf(type),
                   AsValue(SavedData::TotalPlayTime()));
}

void AnalyticsTracker::TrackHatchedZumble(UnicornTypes type) {
    constexpr Words CATEGORY = "Hatched zUMBle";  // existing statistics use this spelling
    const Words name = NameOf(type);
    // The two events need different keys. With the same key, the first would mark it and the
    // second would never be sent.
    TrackEventOnce(Joined(name, "avg_s"), CATEGORY, name, AVERAGE_SESSION, SavedData::SessionNum());
    TrackEventOnce(Joined(name, "avg_t"), CATEGORY, name, "Average time", GameplayTimeTracker::TotalPlayTimeMinutes());
}

void AnalyticsTracker::TrackActivityBoxesUnlock(Words boxType) {
    // The ending differs from the one in `TrackActivityBoxOpen`, so unlocking and opening a box
    // are each reported once.
    TrackEventOnce(Joined(boxType, "Unlocked"), CAT_ACTIVITY_BOX, boxType, "Unlocked");
}

void AnalyticsTracker::TrackActivityBoxOpen(Words boxType) {
    TrackEventOnce(Joined(boxType, "Opened"), CAT_ACTIVITY_BOX, boxType, "Opened");
}

void AnalyticsTracker::TrackArcadeRoomUnlockedToy(ToyType toy, int count) {
    Log::Info(Joined("Track unlocked toy ", NameOf(toy)) + " total unlocked toy count " + std::to_string(count));
    Track("Arcade Room unlock toy", NameOf(toy), "Session " + std::to_string(SavedData::SessionNum()), count);
}

// --- What the player does

void AnalyticsTracker::TrackGameSession() {
    Track(CATEGORY_GAME_SESSION, std::to_string(SavedData::SessionNum()));
}

void AnalyticsTracker::TrackDailyActiveCustomer(int dayIndex) {
    Track(CAT_BALANCE, "ActiveCustomer", "Day " + std::to_string(dayIndex));
}

void AnalyticsTracker::TrackCustomHairColoring(Words action, Words label, int value) {
    Track("Hair Coloring", action, label, value);
}

void AnalyticsTracker::TrackNamingVisit() {
    // The visit is counted before `Track` checks whether tracking is enabled, so the counter also
    // grows while no events are sent.
    const int visits = AddToCounter(NAMING_VISIT_KEY, 1);
    Track("Naming", AVERAGE_USE_COUNT, std::to_string(visits) + " times", visits);
}

void AnalyticsTracker::TrackNamingChoose(Words chosenObject, Words rejectedObjectOne, Words rejectedObjectTwo) {
    constexpr Words CATEGORY = "Naming Popularity";
    // The chosen object gets the value 1 and the rejected ones 0, so the average value is the
    // share of offers in which an object was chosen: one choice in four offers gives 0.25.
    Track(CATEGORY, chosenObject, "1", 1);
    for (const Words rejected : {rejectedObjectOne, rejectedObjectTwo}) Track(CATEGORY, rejected, "0", 0);
}

void AnalyticsTracker::TrackArcadeEntranceInteraction(bool isEntrance, bool byDrag) {
    Track(CAT_ARCADE_ENTRANCE, isEntrance ? "Entrance" : "Exit", byDrag ? "Dragged" : "Clicked");
}

// Only older versions set `KEY_SNOW_GLOBE_FILLED`, so new games never report this event.
void AnalyticsTracker::TrackSnowGlobeUsed() {
    if (!KEY_SNOW_GLOBE_FILLED()) return;
    Track(CAT_SNOW_GLOBE, "Used");
    // Cleared after the report, so that the next call sends nothing.
    KEY_SNOW_GLOBE_FILLED.Set(false);
}

void AnalyticsTracker::TrackChristmasClothesMachine(int timesUsed) {
    Track("Used Christmas clothes machine", "Used " + std::to_string(timesUsed) + " times", AVERAGE_USE_COUNT,
          timesUsed);
}

// --- Coins and seconds of each scene

void AnalyticsTracker::RegisterCPM(Scenes scene, int coinCount) {
    AddToCounter(COINS_COUNT_SAVE_KEY[scene], coinCount);
}

void AnalyticsTracker::RegisterTimeSpentInScene(Scenes scene, int secondsPlayed) {
    AddToCounter(SECONDS_COUNT_SAVE_KEY[scene], secondsPlayed);
}

void AnalyticsTracker::TrackEachSceneTimeCountWithMinigames() {
    // The time is the divisor below, so nothing can be reported while it is 0.
    if (Clock::Time() <= 0) return;
    // The function that counts the minigames may not be set; the events then say "TimeSpent 0".
    const int minigames = *unlockedMinigamesCount ? (*unlockedMinigamesCount)() : 0;
    for (const Scenes scene : AllScenes()) {
        const int seconds = SECONDS_COUNT_SAVE_KEY[scene]();
        if (seconds <= 0) continue;
        // For example, 150 seconds in a scene at a clock time of 600 give 25 percent. `AsValue`
        // doesn't limit the result to 100.
        const int percent = AsValue(seconds / Clock::Time() * 100);
        Track(CAT_BALANCE, "TimeSpent " + std::to_string(minigames), NameOf(scene), percent);
    }
}

void AnalyticsTracker::TrackCoinsPerMinuteEachMap() {
    for (const Scenes scene : AllScenes()) {
        const auto savedCoins = COINS_COUNT_SAVE_KEY[scene], savedSeconds = SECONDS_COUNT_SAVE_KEY[scene];
        const float coins = float(savedCoins()), seconds = float(savedSeconds());
        // Both must be positive: the seconds are a divisor, and a scene without coins would only
        // report 0. For example, 30 coins in 90 seconds are 20 coins per minute, reported as 2000.
        if (coins > 0 && seconds > 0)
            // The value of an event is an integer, so report hundredths of coins.
            Track(CAT_BALANCE, "CoinsPerMinute", NameOf(scene), AsValue(coins / (seconds / 60) * 100));
        // Both counters are deleted together, even if nothing was reported, so that coins and
        // seconds cover the same period from now on.
        savedCoins.Delete();
        savedSeconds.Delete();
    }
}
