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

// Measures the play time of this session and in total. Reports the total every five minutes, and each new day on which
// the game is played. Its object belongs to the first scene and survives scene changes.
class GameplayTimeTracker : public MonoSingleton<GameplayTimeTracker> {
public:
    AUTHORED(MonoSingleton)

    static int TotalPlayTimeSeconds() { return CountGameplaySeconds(); }
    static int TotalPlayTimeMinutes() { return CountGameplaySeconds() / 60; }
    static double SessionTimeInSeconds() { return sessionTime; }

    struct SceneTotals {
        int seconds = 0, coins = 0;
    };
    // The totals of all scenes that the player has left since the start of the game.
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

    static inline PerRun<double> alreadyAdded{0.0};  // game time, in seconds, up to which the play time is saved
    static inline PerRun<double> sessionTime{0.0};

    int currentScene = int(Scenes::Intro);
    double sceneTime = 0;
    double updatedTime = 0;  // total play time, in seconds
    int timeTrackIndex = 0;  // number of five-minute steps that have been reported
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

// Saves the highest session number so far.
class ABSessionTracker : public Component {
public:
    AUTHORED(Component)

protected:
    void OnCreate() override;
};
