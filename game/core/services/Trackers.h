// Counters for the statistics: play time, days, sessions, and the coins and seconds of each scene.
#pragma once

#include <map>

#include "game/core/flow/Scenes.h"
#include "game/core/flow/Singleton.h"

// Counts the coins that are earned in the current scene.
class CoinTracker {
public:
    static void Add(int count);
    static int Count() { return coinsCount; }
    static void Reset() { coinsCount = 0; }

private:
    static inline PerRun<int> coinsCount{0};
};

// Measures the play time of this session and in total, and counts the days on which the game is played. Its object
// belongs to the first scene and survives scene changes.
class GameplayTimeTracker : public MonoSingleton<GameplayTimeTracker> {
public:
    AUTHORED(MonoSingleton)

    static int TotalPlayTimeSeconds() { return CountGameplaySeconds(); }
    static int TotalPlayTimeMinutes() { return CountGameplaySeconds() / 60; }
    static double SessionTimeInSeconds() { return sessionTime; }

    struct SceneTotals {
        int seconds = 0, coins = 0;
    };
    // The play time and the earned coins of each scene in this session. A visit is added when the player leaves the
    // scene.
    static const std::map<Scenes, SceneTotals>& GetCPM();

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnUpdate() override;
    void OnPause(bool) override { CountGameplaySeconds(); }
    void OnQuit() override;

private:
    static int CountGameplaySeconds();
    static void RegisterNewDay();
    void CloseSceneTotals();

    static inline PerRun<double> alreadyAdded{0.0};  // seconds of game time already added to the saved play time
    static inline PerRun<double> sessionTime{0.0};

    int currentScene = int(Scenes::Intro);
    double sceneTime = 0;
    double updatedTime = 0;  // total play time, in seconds
    int timeTrackIndex = 0;  // number of five-minute steps of play time that have been reported
};

// Measures how long the player stays in a scene, for scenes whose controller doesn't measure that.
class SceneTimeTracker : public Component {
public:
    AUTHORED(Component)

protected:
    void OnStart() override;
    void OnDestroy() override;

private:
    std::optional<double> startTime;
};

// Saves the session number, unless a higher one is already saved.
class ABSessionTracker : public Component {
public:
    AUTHORED(Component)

protected:
    void OnCreate() override;
};
