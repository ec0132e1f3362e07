// A slide whose clip carries the pet down into a pool of balls, where it continues to play.
#pragma once

#include "game/world/toys/BallPool.h"

class ToyBallPitSlide : public BallPool {
public:
    Needed<SceneObject> poolSnapPos;  // the centre of the pool
    Needed<SceneObject> ballSpawnPos;
    Needed<SceneObject> toySnapPivot;  // an animation moves it down the slide, together with the pet
    float slideFor = 1;
    float wadingDepth = 0;  // how far the pet's feet are below the centre of the pool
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
