// What the flying pet must keep away from. An obstacle's child is what is seen and hit; it carries the tag "Obstacle".
#pragma once

#include "engine/scene/Curve.h"
#include "engine/scene/SceneObject.h"

namespace Flying {

// Lies askew.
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
    float rotationSpeed = 0;  // degrees a second
};

// Stays upright, and slides up and down.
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

// One frame's way up or down: `speed` upwards where the curve is 1, as fast downwards where it is 0.
void Drift(SceneObject& object, const Curve& curve, float time, float speed);

}  // namespace Flying
