// The dispenser that moves along the top of the board, and the balls that grow below it and then fall.
#pragma once

#include "engine/draw/particles/Particles.h"
#include "engine/physics/Contact.h"
#include "game/core/save/PetTypes.h"

namespace Zumbles_temp {

class BouncyBall : public Component, public IContactHandler {
public:
    Ref<Particles> destroyParticles;
    // The ball bursts on the floor (`destroyLayer`) and on the pet (`animalLayer`).
    int destroyLayer = 0, animalLayer = 0;
    AUTHORED(Component, destroyParticles, destroyLayer, animalLayer)

    Event<> OnFail;

    void Drop();
    void OnTriggerEnter(const Contact& contact) override;

protected:
    void OnCreate() override;

private:
    bool isFalling = false, hasReachedDestination = false;
};

class BallSpawner : public Component {
public:
    Needed<BouncyBall> targetBall;
    Needed<SceneObject> ballSpawnPivot, leftBounds, RightBounds;
    int spawnCount = 20;
    float levelLengthSeconds = 50;
    float moveVelocity = 2;
    bool spawnOnMouseClick = false;
    AUTHORED(Component, targetBall, ballSpawnPivot, leftBounds, RightBounds, spawnCount, levelLengthSeconds,
             moveVelocity, spawnOnMouseClick)

    Event<> OnBallDestroy;  // raised when a ball has reached the floor

    void BeginSpawn();
    void StopSpawn();
    void SpawnBall();
    void DropSpawnedBall();

protected:
    void OnUpdate() override;

private:
    Sequence Releasing();

    Ref<BouncyBall> spawnedBall;
    SequenceHandle task;
    bool isMoving = false;
    Direction movingDir = Direction::Right;
};

}  // namespace Zumbles_temp
