// The coins that the player gets for winning a level. They burst out of the star and fall to the floor. A tapped coin
// flies to the coins bar immediately; the other coins follow after a few seconds. Coins that haven't arrived yet are
// saved, so that the player also gets them if the scene ends early.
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
    // Sends the coin to the coins bar, unless it is already flying there.
    void Click();
    bool IsCollected() const { return state == State::Collected; }

protected:
    void OnUpdate() override;

private:
    enum class State { Lying, Moving, Collected };
    Vector3 CoinsBarPosition() const;
    void Arrive();

    State state = State::Collected;  // `Collected` at first, so that the coin can't be tapped before `Initialize`
    float movementSpeed = 0;
    Vector3 moveScale{1};
    std::shared_ptr<SoundClip> coinsSound;
};

// The coins of one explosion.
class CoinsExplosion : public Component {
public:
    // Positions where the coins appear. Coins only share a position if there are more coins than positions.
    std::vector<Ref<SceneObject>> positions;
    Needed<ClickableCoin> coinPrefab;
    float expForce = 0, expRadius = 1;
    float coinsMoveSpeed = 10;
    Vector3 moveCoinsScale{1};  // scale of a flying coin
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

    // Saves the number of won coins before they appear, so that no coin is lost if the scene ends early. Each coin is
    // subtracted from this number when it reaches the coins bar.
    void SaveAsUnderWay(int coinsCount) const;
    void Explosion(int coinsCount);
    void CoinsClicksAllowed(bool allowed);
    // Sends all remaining coins to the coins bar. When the last coin has arrived, the explosion objects are destroyed.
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
