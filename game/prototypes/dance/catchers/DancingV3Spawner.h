// Launches items when its controller requests it, and reports which of them were caught. A flying spawner moves up and
// down between launches, so that the items appear at different heights.
#pragma once

#include "game/prototypes/dance/catchers/DancingV4Crowd.h"
#include "game/prototypes/dance/catchers/Items.h"

namespace Catchers {

enum class SpawnerType { Static, Flying };
enum class SpawnerState { Idle, Aiming, Spawning };

struct Spawnables {
    int probability = 1;  // items with a higher number are launched more often
    Needed<DancingV3Spawnable> spawnable;
    RECORD(probability, spawnable)
};

class DancingV3Spawner : public Component {
public:
    SpawnerType type = SpawnerType::Static;
    Ref<SceneObject> ceiling, ground;  // highest and lowest position of a flying spawner
    float transformMovementSpeed = 1;
    std::vector<Spawnables> spawnables;
    float minSpawnableSpeed = 2, maxSpawnableSpeed = 3;
    bool canSpawnWaves = false;
    AUTHORED(Component, type, ceiling, ground, transformMovementSpeed, spawnables, minSpawnableSpeed, maxSpawnableSpeed,
             canSpawnWaves)

    // Starts the spawner. `pauseTime` is how long a new item grows before it flies away. A caught item flies to a pet
    // of the crowd, or disappears immediately if `crowdRef` is null.
    void Begin(float pauseTime, DancingV4Crowd* crowdRef, std::function<void()> pointEarnCallback,
               std::function<void(bool)> levelEndCallback);
    void Stop();
    void End(bool success);

    // Launches an item straight ahead with a random speed. The spawner then stops moving; with `continueMovement`, it
    // moves again after the `pauseTime` that was passed to `Begin`.
    void Spawn(bool continueMovement);
    void Spawn(Flight flight, bool continueMovement);
    void SpawnProjectileOneShot(Flight flight);

protected:
    void OnUpdate() override;

private:
    const Spawnables* PickSpawnable() const;
    void CatchProjectile(DancingV3Spawnable& item);

    Event<> OnPointEarned;
    Event<bool> OnLevelEnd;
    Ref<DancingV4Crowd> crowd;
    SpawnerState currentState = SpawnerState::Idle;
    SequenceHandle pause;
    float spawnPauseTime = 0, currentPassedTime = 0;
    bool isEnded = false;  // never reset, since each level loads the scene again
};

}  // namespace Catchers
