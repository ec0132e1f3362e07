// The flying game: clouds, coins, obstacles and power-ups scroll past a pet, faster and faster. The player wins when
// the time is over, and loses with the last life. In both cases, game time is stopped while the end panel is shown.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/draw/text/Label.h"
#include "engine/scene/Curve.h"
#include "game/core/flow/Singleton.h"
#include "game/pets/figures/UISkeletonController.h"
#include "game/prototypes/flying/FlyingUnicornController.h"

namespace Flying {

class TemporaryEffect;

// Moves an object from right to left. Used for everything that appears in the game.
class ScrollAcrossScript : public Component {
public:
    bool isCloud = false;
    AUTHORED(Component, isCloud)

    void Init(float multiplier, float timeUntilDestroy, std::shared_ptr<Artwork> sprite = {});

protected:
    void OnUpdate() override;

private:
    float multiplier = 1, timeUntilDestroy = 0;
    bool initialized = false;
};

struct PowerUp {
    Needed<ScrollAcrossScript> prefab;
    int weight = 1;
    RECORD(prefab, weight)
};

class FlyingGameManager : public Singleton<FlyingGameManager> {
public:
    static constexpr int PLAYER_LAYER = 8, OBSTACLE_LAYER = 9;

    Needed<FlyingUnicornController> flyer;
    Needed<ScrollAcrossScript> cloudPrefab, coinPrefab;
    Needed<SceneObject> temporaryPowerUp, coinEffect, powerUpEffect;
    std::vector<std::shared_ptr<Artwork>> cloudSprites;
    std::vector<Needed<ScrollAcrossScript>> obstacles;
    std::vector<PowerUp> powerUps;
    float spawnChance = 50;  // percentage of the planned power-ups that really appear
    // Units per second. This is calculated anew in each frame; the value in the scene file is only used to place the
    // first clouds.
    float scrollingSpeed = 1;
    float baseScrollingSpeedMultiplier = 1;
    std::vector<Needed<TouchBox>> bounds;  // the ceiling and the floor
    float spawningTimeStep = 2;            // distance between two clouds, despite its name
    Vector3 spawnOffset{0};                // position of new objects relative to the right edge of the screen
    Curve speedCurve;                      // scrolling speed over the course of the game; 1 means 10 units per second
    float maxGameTime = 60;
    int lives = 3;
    float shakeMagnitude = 0.2f, dampingSpeed = 2;
    Needed<Label> coinText, coinTextEnd;
    Needed<SceneObject> uiPanel, wonOrnament;
    Needed<UISkeletonController> portrait;
    std::vector<Needed<SceneObject>> hearts;
    AUTHORED(Singleton, flyer, cloudPrefab, coinPrefab, temporaryPowerUp, coinEffect, powerUpEffect, cloudSprites,
             obstacles, powerUps, spawnChance, scrollingSpeed, baseScrollingSpeedMultiplier, bounds, spawningTimeStep,
             spawnOffset, speedCurve, maxGameTime, lives, shakeMagnitude, dampingSpeed, coinText, coinTextEnd, uiPanel,
             wonOrnament, portrait, hearts)

    void CoinCollected(SceneObject* object);
    void PowerUpCollected(SceneObject* object);
    void HitObstacle();
    void AddLife();
    void RemoveLife();
    void TriggerShake(float duration) { shakeDuration = duration; }
    void GameWon();
    // The caller must initialise the effect with `Init` or `Keep`.
    TemporaryEffect* NewEffect();

    void GoBackPress();
    void TryAgainPress();
    OPERATIONS(GoBackPress, TryAgainPress)

    int CoinAmount() const { return coinAmount; }
    bool GameEnded() const { return gameEnded; }

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    void FitToScreen();
    bool IsDue(float& timer, float steps);
    float GetTimeToCrossTheScreen(float multiplier) const;
    void SpawnClouds(float shift = 0);
    SceneObject* Spawn(const Ref<ScrollAcrossScript>& prefab, float multiplier, float lifetime);
    void TrySpawnPowerUp();
    void Shake();
    void Protect(bool isProtected);
    void EndGame();
    void ShowUI(bool state, std::function<void()> onComplete = {});

    Rect screen;  // the visible area, ignoring the camera's shaking
    Vector3 initialPosition{0};
    // Distance scrolled since the last cloud, obstacle, coin and power-up.
    float cloudTimer = 0, obstacleTimer = 0, coinTimer = 0, powerUpTimer = 0;
    float gameTimer = 0, shakeDuration = 0;
    int coinAmount = 0;
    bool gameEnded = false;
};

}  // namespace Flying
