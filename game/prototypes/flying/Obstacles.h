// The obstacles of the flying game. The visible part of an obstacle, which the pet can hit, must be its child and have
// the tag "Obstacle".
#pragma once

#include "engine/scene/Curve.h"
#include "engine/scene/SceneObject.h"

namespace Flying {

// Turns a new obstacle by a random angle.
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

// An obstacle that moves up and down, and isn't turned.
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

// Called in each frame. Moves the object up with `speed` if the curve's value is 1, and down if it is 0.
void Drift(SceneObject& object, const Curve& curve, float time, float speed);

}  // namespace Flying
