/*
 * Gives obstacles a random angle or random speeds in Init, which must come first as the speeds
 * start at zero, and then moves them in each frame.
 */
#include "game/prototypes/flying/Obstacles.h"

#include "engine/system/Clock.h"
#include "engine/system/Random.h"

namespace Flying {

void Drift(SceneObject& object, const Curve& curve, float time, float speed) {
    // The curve's 0 to 1 becomes -1 to 1: with speed 2, a value of 0.75 moves the object up by 1
    // unit per second.
    object.SetY(object.Position().y + speed * Clock::DeltaTime() * 2 * (curve.At(time) - 0.5f));
}

void ObstacleInitialization::Init() {
    child->SetLocalTurn(Random::Shared().Float(0, 180));
}

void RotatingObstacleInitialization::Init() {
    ObstacleInitialization::Init();
    rotationSpeed = Random::Shared().Float(10, 30);
}

void RotatingObstacleInitialization::OnUpdate() {
    child->SetLocalTurn(child->LocalAngles().z + rotationSpeed * Clock::DeltaTime());
}

void SlidingObstacle::Init() {
    slidingSpeed = Random::Shared().Float(0.2f, 1);
    slidingDistance = Random::Shared().Float(0.5f, 3);
}

void SlidingObstacle::OnUpdate() {
    timer += Clock::DeltaTime() * slidingSpeed;
    Drift(*Object(), curve, timer, slidingDistance);
}

}  // namespace Flying
