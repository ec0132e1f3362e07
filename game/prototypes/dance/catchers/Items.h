// The items that fly towards a catcher. An item grows where it was launched, then moves until it is caught or far
// outside the screen.
#pragma once

#include "engine/draw/particles/Particles.h"
#include "game/core/sound/Sounds.h"
#include "game/core/touch/ColliderEvents.h"

namespace Catchers {

enum class SpawnableEffect { Point, Magnet, Death };
// With `Touch` or `CatchOrTouch`, the player can also catch the item by tapping it.
enum class SpawnableTriggerMethod { None, Catch, Touch, CatchOrTouch };
enum class SpawnableState { NotInitialized, Idle, Appearing, Flying, FlyingToCharacter };
enum class SpawnableTravel { Straight, Sin, Cos };

struct Flight {
    float velocity = 0;
    SpawnableTravel travel = SpawnableTravel::Straight;
    float waveSize = 1;  // amplitude of the item's path if the item flies in waves; larger waves advance more slowly
};

class DancingV3Spawnable : public Component {
public:
    Needed<ColliderEvents2D> colliderEvents;
    SpawnableEffect effect = SpawnableEffect::Point;
    SpawnableTriggerMethod triggerMethod = SpawnableTriggerMethod::Catch;
    AUTHORED(Component, colliderEvents, effect, triggerMethod)

    Event<DancingV3Spawnable&> OnCatch;  // raised only once

    void Initialize(Flight flight, float appearSeconds);
    void ChangeState(SpawnableState state);
    SpawnableState State() const { return currentState; }
    void HandleCatch();
    // Moves the item to `target`, while it shrinks. Then calls back and destroys the item.
    void FlyToCharacter(Vector3 target, std::function<void()> callback);

protected:
    void OnUpdate() override;

    virtual void PlayCatchEffects() {}
    virtual void PlayCatchParticles() {}
    virtual void MoveStep() { Travel(0, -20); }
    // Moves the item in the negative direction of an axis (0: x, 1: y), and destroys it at the coordinate `end`.
    void Travel(int axis, float end);

private:
    bool IsTapped() const;

    SpawnableState currentState = SpawnableState::NotInitialized;
    Flight flight;
    float appearDuration = 0;
    float phase = 0;  // phase of the sine wave along which the item moves, in radians
};

class DancingV3Magnet : public DancingV3Spawnable {
public:
    AUTHORED(DancingV3Spawnable)
};

// An item that bursts into particles when it is caught.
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
