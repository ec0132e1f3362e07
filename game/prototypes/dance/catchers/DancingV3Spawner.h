// Launches items when its controller says so, and tells what came of them. A flying one bobs up and down between its
// launches, so that they come at all heights.
#pragma once

#include "game/prototypes/dance/catchers/DancingV4Crowd.h"
#include "game/prototypes/dance/catchers/Items.h"

namespace Catchers {

enum class SpawnerType { Static, Flying };
enum class SpawnerState { Idle, Aiming, Spawning };

struct Spawnables {
    int probability = 1;  // a weight
    Needed<DancingV3Spawnable> spawnable;
    RECORD(probability, spawnable)
};

class DancingV3Spawner : public Component {
public:
    SpawnerType type = SpawnerType::Static;
    Ref<SceneObject> ceiling, ground;  // of a flying one
    float transformMovementSpeed = 1;
    std::vector<Spawnables> spawnables;
    float minSpawnableSpeed = 2, maxSpawnableSpeed = 3;
    bool canSpawnWaves = false;
    AUTHORED(Component, type, ceiling, ground, transformMovementSpeed, spawnables, minSpawnableSpeed, maxSpawnableSpeed,
             canSpawnWaves)

    // The pause is the time that an item takes to grow. Without a crowd, points vanish where they are caught.
    void Begin(float pauseTime, DancingV4Crowd* crowdRef, std::function<void()> pointEarnCallback,
               std::function<void(bool)> levelEndCallback);
    void Stop();
    void End(bool success);

    // Straight, at a speed of its own choice. Only with `continueMovement` does it move on after the pause.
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
    bool isEnded = false;  // for good: each level has a fresh scene
};

}  // namespace Catchers
