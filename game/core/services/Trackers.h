// What counts for the statistics while the game runs: play time, days, sessions, and the coins and seconds of a scene.
#pragma once

#include <map>

#include "game/core/flow/Scenes.h"
#include "game/core/flow/Singleton.h"

// The coins that were earned in the present scene.
class CoinTracker {
public:
    static void Add(int count);
    static int Count() { return coinsCount; }
    static void Reset() { coinsCount = 0; }

private:
    static inline PerRun<int> coinsCount{0};
};

// How long the player has played, in this run and in all of them. It tells of each new day and of every five minutes.
// Stands in the first scene and survives it.
class GameplayTimeTracker : public MonoSingleton<GameplayTimeTracker> {
public:
    AUTHORED(MonoSingleton)

    static int TotalPlayTimeSeconds() { return CountGameplaySeconds(); }
    static int TotalPlayTimeMinutes() { return CountGameplaySeconds() / 60; }
    static double SessionTimeInSeconds() { return sessionTime; }

    struct SceneTotals {
        int seconds = 0, coins = 0;
    };
    // Of the scenes that were left in this run.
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

    static inline PerRun<double> alreadyAdded{0.0};  // the game time up to which play time is stored
    static inline PerRun<double> sessionTime{0.0};

    int currentScene = int(Scenes::Intro);
    double sceneTime = 0;
    double updatedTime = 0;  // in all runs
    int timeTrackIndex = 0;  // the next milestone
};

// For scenes whose leader does not register its time itself.
class SceneTimeTracker : public Component {
public:
    AUTHORED(Component)

protected:
    void OnStart() override;
    void OnDestroy() override;

private:
    std::optional<double> startTime;
};

// Keeps the highest session number there has been.
class ABSessionTracker : public Component {
public:
    AUTHORED(Component)

protected:
    void OnCreate() override;
};
