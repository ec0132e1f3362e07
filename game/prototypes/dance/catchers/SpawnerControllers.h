// Determines when items are launched: every few seconds, one of the spawners launches an item, or a wave of two items
// that cross each other. The higher the level, the shorter the intervals.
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
    // Returns false if the level must not start.
    virtual bool PrepareSpawners() { return true; }
    virtual Flight PickWave() const { return {}; }

    int currentLevel = 1;
    bool isSpawning = false;  // true after the first `Begin` in this scene

private:
    Sequence Spawning();

    SequenceHandle spawning;
};

// Launches waves of items that move at the same speed in every level.
class DancingV4SpawnerController : public SpawnerController {
public:
    AUTHORED(SpawnerController)

protected:
    Flight PickWave() const override;
};

// Creates a row of spawners at the height of this object: one spawner in level 1, two in level 2, and so on.
class DancingV5SpawnerController : public SpawnerController {
public:
    Needed<DancingV3Spawner> spawnerPrefab;
    Needed<SceneObject> leftSpawnPadding, rightSpawnPadding;  // the row of spawners is between these objects
    float waveMoveSpeedLevelMultiplier = 0.5f;
    Curve waveSizeMinMax = Curve::Line(1, 2);  // size of a wave: the value of one of the curve's keys, picked at random
    AUTHORED(SpawnerController, spawnerPrefab, leftSpawnPadding, rightSpawnPadding, waveMoveSpeedLevelMultiplier,
             waveSizeMinMax)

protected:
    bool PrepareSpawners() override;
    Flight PickWave() const override;
};

}  // namespace Catchers
