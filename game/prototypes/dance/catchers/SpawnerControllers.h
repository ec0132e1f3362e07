// The pace of a level: every few seconds one of the spawners launches an item, or a wave of two that cross. The higher
// the level, the sooner.
#pragma once

#include "engine/scene/Curve.h"
#include "game/prototypes/dance/catchers/DancingV3Spawner.h"

namespace Catchers {

class SpawnerController : public Component {
public:
    std::vector<Needed<DancingV3Spawner>> spawners;
    Ref<DancingV4Crowd> crowd;
    AUTHORED(Component, spawners, crowd)

    void Begin(int level, const std::function<void()>& pointCallback,
               const std::function<void(bool)>& suddenEndCallback);
    void Stop();

protected:
    // False if the level is not to begin.
    virtual bool PrepareSpawners() { return true; }
    virtual Flight PickWave() const { return {}; }

    int currentLevel = 1;
    bool isSpawning = false;  // it has begun once in this scene

private:
    Sequence Spawning();

    SequenceHandle spawning;
};

// For spawners that stand in the scene, at its right edge.
class DancingV4SpawnerController : public SpawnerController {
public:
    AUTHORED(SpawnerController)

protected:
    Flight PickWave() const override;
};

// Makes a row of spawners at its own height, as many as the level's number.
class DancingV5SpawnerController : public SpawnerController {
public:
    Needed<DancingV3Spawner> spawnerPrefab;
    Needed<SceneObject> leftSpawnPadding, rightSpawnPadding;  // the ends of the row
    float waveMoveSpeedLevelMultiplier = 0.5f;
    Curve waveSizeMinMax = Curve::Line(1, 2);  // the values of its keys are the sizes to choose from
    AUTHORED(SpawnerController, spawnerPrefab, leftSpawnPadding, rightSpawnPadding, waveMoveSpeedLevelMultiplier,
             waveSizeMinMax)

protected:
    bool PrepareSpawners() override;
    Flight PickWave() const override;
};

}  // namespace Catchers
