// What flies at a catcher. An item grows where it was launched, then travels until it is caught or far off the screen.
// What a catch is worth stands in its template, whatever its class.
#pragma once

#include "engine/draw/particles/Particles.h"
#include "game/core/sound/Sounds.h"
#include "game/core/touch/ColliderEvents.h"

namespace Catchers {

enum class SpawnableEffect { Point, Magnet, Death };
// The catcher takes every item that it meets; the last two may be tapped as well.
enum class SpawnableTriggerMethod { None, Catch, Touch, CatchOrTouch };
enum class SpawnableState { NotInitialized, Idle, Appearing, Flying, FlyingToCharacter };
enum class SpawnableTravel { Straight, Sin, Cos };

struct Flight {
    float velocity = 0;
    SpawnableTravel travel = SpawnableTravel::Straight;
    float waveSize = 1;  // how far a wave swings around the middle of the world; wider ones advance more slowly
};

class DancingV3Spawnable : public Component {
public:
    Needed<ColliderEvents2D> colliderEvents;
    SpawnableEffect effect = SpawnableEffect::Point;
    SpawnableTriggerMethod triggerMethod = SpawnableTriggerMethod::Catch;
    AUTHORED(Component, colliderEvents, effect, triggerMethod)

    Event<DancingV3Spawnable&> OnCatch;  // once

    void Initialize(Flight flight, float appearSeconds);
    void ChangeState(SpawnableState state);
    SpawnableState State() const { return currentState; }
    void HandleCatch();
    // It shrinks on the way, and is gone after the callback.
    void FlyToCharacter(Vector3 target, std::function<void()> callback);

protected:
    void OnUpdate() override;

    virtual void PlayCatchEffects() {}
    virtual void PlayCatchParticles() {}
    virtual void MoveStep() { Travel(0, -20); }
    // Down an axis (0 is x) to its end; waves swing along the other one.
    void Travel(int axis, float end);

private:
    bool IsTapped() const;

    SpawnableState currentState = SpawnableState::NotInitialized;
    Flight flight;
    float appearDuration = 0;
    float phase = 0;  // of its wave
};

class DancingV3Magnet : public DancingV3Spawnable {
public:
    AUTHORED(DancingV3Spawnable)
};

// Bursts where it is caught, and again where it reaches the crowd.
class BurstingSpawnable : public DancingV3Spawnable {
public:
    Needed<Particles> deathParticles;
    Sounds catchSound = Sounds::MusicTunePickUp;
    AUTHORED(DancingV3Spawnable, deathParticles, catchSound)

protected:
    void PlayCatchEffects() override;
    void PlayCatchParticles() override;
};

class DancingV3Star : public BurstingSpawnable {
public:
    AUTHORED(BurstingSpawnable)
};

class DancingV3Death : public BurstingSpawnable {
public:
    AUTHORED(BurstingSpawnable)
};

class DancingV5SpawnableVertical : public BurstingSpawnable {
public:
    AUTHORED(BurstingSpawnable)

protected:
    void MoveStep() override { Travel(1, -10); }
};

}  // namespace Catchers
