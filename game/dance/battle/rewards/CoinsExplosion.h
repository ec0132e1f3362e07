// The coins of a won level. They burst out and tumble onto the floor; one that is tapped flies to the purse at once,
// the others when they are called. Until they arrive they are saved as under way, so none is lost with the scene.
#pragma once

#include "engine/physics/Physics.h"
#include "game/core/sound/SoundController.h"

namespace DancingMinigameV2 {

class ClickableCoin : public Component {
public:
    Needed<Body> rb;
    Needed<BodySphere> coinCollider;
    int coinValue = 1;
    AUTHORED(Component, rb, coinCollider, coinValue)

    void Initialize(float speed, Vector3 moveScale, std::shared_ptr<SoundClip> coinsSound);
    // Sends it to the purse, if it isn't on its way.
    void Click();
    bool IsCollected() const { return state == State::Collected; }

protected:
    void OnUpdate() override;

private:
    enum class State { Lying, Moving, Collected };
    Vector3 CoinsBarPosition() const;
    void Arrive();

    State state = State::Collected;  // worth nothing until it is initialized
    float movementSpeed = 0;
    Vector3 moveScale{1};
    std::shared_ptr<SoundClip> coinsSound;
};

// One burst.
class CoinsExplosion : public Component {
public:
    std::vector<Ref<SceneObject>> positions;  // where coins begin; shared only when there are more coins
    Needed<ClickableCoin> coinPrefab;
    float expForce = 0, expRadius = 1;
    float coinsMoveSpeed = 10;
    Vector3 moveCoinsScale{1};  // in flight
    std::shared_ptr<SoundClip> coinsSound;
    AUTHORED(Component, positions, coinPrefab, expForce, expRadius, coinsMoveSpeed, moveCoinsScale, coinsSound)

    void Explosion(int coinsCount);
    void MoveCoinsToCoinBar();
    bool IsCollected() const;

private:
    std::vector<Ref<ClickableCoin>> coins;
};

class CoinsExplosionController : public Component {
public:
    Needed<CoinsExplosion> explosionPrefab;
    AUTHORED(Component, explosionPrefab)

    // As soon as the coins of a burst are won, and before it: each takes itself off that count when it arrives.
    void SaveAsUnderWay(int coinsCount) const;
    void Explosion(int coinsCount);
    void CoinsClicksAllowed(bool allowed);
    // Calls all that are left, and clears up when they have arrived.
    void MoveCoinsToCoinsBar();

protected:
    void OnUpdate() override;

private:
    bool HasExplosions() const;
    Vector3 GetNewExplosionPosition() const;
    Sequence Collecting();

    std::vector<Ref<CoinsExplosion>> spawnedExplosions;
    bool coinsClicksAllowed = false;
    SequenceHandle collecting;
};

}  // namespace DancingMinigameV2
