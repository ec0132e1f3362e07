/*
 * Adds up play time, days, and the coins and seconds of each scene, and reports through
 * AnalyticsTracker. In each frame GameplayTimeTracker adds the frame's time to its counters; when
 * the active scene changes, it moves the scene's time and CoinTracker's coins into the shared
 * totals. The total play time is saved separately, in whole seconds, when the game pauses or quits
 * or when the total is requested.
 */
#include "game/core/services/Trackers.h"

#include <algorithm>

#include "engine/system/Clock.h"
#include "engine/system/Preferences.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/core/utility/MathHelper.h"
#include "sdk/core/save/SavedKey.h"

namespace {
// Keys of values that are saved in the preferences.
constexpr const char* SAVE_KEYWORD_TIME = "PlayTime";
constexpr const char* SAVE_KEYWORD_TRACK = "TimeTrackIndex";
constexpr const char* SESSION_SAVE_KEY = "ABSession";

constexpr SavedKey<int> DAY_INDEX_KEY{"CurrentDayIndex_v8"};
constexpr SavedKey<std::string> ACTIVE_DAY_KEY{"ActiveDayDate"};

constexpr double TIME_TRACK_THRESHOLD = 300;

PerRun<std::map<Scenes, GameplayTimeTracker::SceneTotals>> timeSpentCoinGatheredInScenes;
}  // namespace

void CoinTracker::Add(int count) {
    coinsCount = MathHelper::AddToCount(coinsCount, count);
}

const std::map<Scenes, GameplayTimeTracker::SceneTotals>& GameplayTimeTracker::GetCPM() {
    return *timeSpentCoinGatheredInScenes;
}

void GameplayTimeTracker::OnCreate() {
    MonoSingleton::OnCreate();
    if (!IsInstance()) return;
    // A negative saved value counts as 0. From here `updatedTime` grows by frame times on its own
    // and is never written back.
    updatedTime = std::max(Preferences::GetInt(SAVE_KEYWORD_TIME), 0);
    timeTrackIndex = std::max(Preferences::GetInt(SAVE_KEYWORD_TRACK), 0);
    Object()->Survive();
}

void GameplayTimeTracker::OnStart() {
    RegisterNewDay();
    AnalyticsTracker::TrackCoinsPerMinuteEachMap();
}

void GameplayTimeTracker::OnUpdate() {
    // The old scene is closed before the frame's time is added, so this frame already counts for
    // the new scene.
    if (Scene::ActiveNumber() != currentScene) CloseSceneTotals();
    for (double* time : {&*sessionTime, &sceneTime, &updatedTime}) *time += Clock::DeltaTime();

    // Index 0 is reported as soon as the time is above 0, index 1 after 300 seconds as "5
    // minutes". At most one step is reported per frame.
    if (updatedTime <= timeTrackIndex * TIME_TRACK_THRESHOLD) return;
    AnalyticsTracker::TrackCustom("Drop rate by time", std::to_string(timeTrackIndex * 5) + " minutes");
    Preferences::SetInt(SAVE_KEYWORD_TRACK, ++timeTrackIndex);
}

void GameplayTimeTracker::OnQuit() {
    AnalyticsTracker::TrackEachSceneTimeCountWithMinigames();
    CountGameplaySeconds();
    CloseSceneTotals();
}

// Adds the play time since the last call to the saved total, in whole seconds, and returns the total. The remaining
// fraction of a second counts in the next call. Otherwise calls in every frame would never add anything.
int GameplayTimeTracker::CountGameplaySeconds() {
    const int seconds = int(Clock::Time() - alreadyAdded);
    *alreadyAdded += seconds;
    const int total = MathHelper::AddToCount(Preferences::GetInt(SAVE_KEYWORD_TIME), seconds);
    Preferences::SetInt(SAVE_KEYWORD_TIME, total);
    return total;
}

void GameplayTimeTracker::RegisterNewDay() {
    const DateTime now = Clock::Now();
    const DateTime counted = DateTime::FromGeneral(ACTIVE_DAY_KEY()).value_or(DateTime());
    // Only dates are compared, so a second start on the same day, or a clock that was set back,
    // adds no day.
    if (counted.Date() >= now.Date()) return;
    const int dayIndex = MathHelper::AddToCount(DAY_INDEX_KEY(), 1);
    ACTIVE_DAY_KEY.Set(now.General());
    DAY_INDEX_KEY.Set(dayIndex);
    AnalyticsTracker::TrackDailyActiveCustomer(dayIndex);
}

void GameplayTimeTracker::CloseSceneTotals() {
    // `currentScene` still names the scene that was left, so it may change only after the totals
    // are added. A first visit creates an entry with zeros.
    SceneTotals& totals = (*timeSpentCoinGatheredInScenes)[Scenes(currentScene)];
    totals.seconds += int(sceneTime);
    totals.coins = MathHelper::AddToCount(totals.coins, CoinTracker::Count());
    sceneTime = 0;
    CoinTracker::Reset();
    currentScene = Scene::ActiveNumber();
}

void SceneTimeTracker::OnStart() {
    startTime = Clock::Time();
}

void SceneTimeTracker::OnDestroy() {
    // Registers nothing if the component is destroyed before it has started, or if the active
    // scene number is negative.
    if (!startTime || Scene::ActiveNumber() < 0) return;
    AnalyticsTracker::RegisterTimeSpentInScene(Scenes(Scene::ActiveNumber()), int(Clock::Time() - *startTime));
}

void ABSessionTracker::OnCreate() {
    Preferences::SetInt(SESSION_SAVE_KEY, std::max(Preferences::GetInt(SESSION_SAVE_KEY), SavedData::SessionNum()));
}
