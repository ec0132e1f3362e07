// The obstacles of the flying game. The visible part of an obstacle, which the pet can hit, must be its child and have
// the tag "Obstacle".
#pragma once

#include "engine/scene/Curve.h"
#include "engine/scene/SceneObject.h"

namespace Flying {

// An obstacle with a random rotation.
class ObstacleInitialization : public Component {
public:
    Needed<SceneObject> child;
    AUTHORED(Component, child)

    virtual void Init();
};

class RotatingObstacleInitialization : public ObstacleInitialization {
public:
    AUTHORED(ObstacleInitialization)
    void Init() override;

protected:
    void OnUpdate() override;

private:
    float rotationSpeed = 0;  // degrees per second
};

// An obstacle that isn't rotated, but moves up and down.
class SlidingObstacle : public ObstacleInitialization {
public:
    Curve curve;
    AUTHORED(ObstacleInitialization, curve)
    void Init() override;

protected:
    void OnUpdate() override;

private:
    float slidingDistance = 0, slidingSpeed = 0, timer = 0;
};

// Moves the object up or down in one frame. Where the curve is 1, it moves upwards with `speed`, and where it is 0,
// downwards.
void Drift(SceneObject& object, const Curve& curve, float time, float speed);

}  // namespace Flying
