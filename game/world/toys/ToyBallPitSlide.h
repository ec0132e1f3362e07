// A slide whose clip carries the pet down into a pool of balls, where it plays on.
#pragma once

#include "game/world/toys/BallPool.h"

class ToyBallPitSlide : public BallPool {
public:
    Needed<SceneObject> poolSnapPos;  // the middle of the pool
    Needed<SceneObject> ballSpawnPos;
    Needed<SceneObject> toySnapPivot;  // moved by the clip
    float slideFor = 1;
    float wadingDepth = 0;  // of the pet's feet, below the middle
    AUTHORED(BallPool, poolSnapPos, ballSpawnPos, toySnapPivot, slideFor, wadingDepth)

protected:
    void OnStart() override;
    void BeginEquip() override;
    void EndEquip() override;
    void EquippedUpdate() override;

private:
    Vector3 startPlace{0}, startAngles{0};
    float slideTimer = 0;
};
