/*
 * Moves the object along x and turns it at the limits. New random speeds are chosen only while it
 * is out of view, so that the player doesn't see the sudden change.
 */
#include "game/world/scenery/ShipMover.h"

#include "engine/scene/SceneObject.h"
#include "engine/system/Clock.h"
#include "game/core/utility/RandomHelper.h"

void ShipMover::OnUpdate() {
    // The time also runs while the ship is visible; a change that falls due then waits until it is
    // out of view.
    if (timeUntilSwitch > 0) timeUntilSwitch -= Clock::DeltaTime();
    if (timeUntilSwitch <= 0 && canSwapDirection) {
        if (!switchSpeedAfterTime.empty()) timeUntilSwitch = RandomHelper::GetRandom(switchSpeedAfterTime);
        SetSpeed(speeds.empty() ? currentSpeed : RandomHelper::GetRandom(speeds));
    }
    const Vector3 position = Object()->LocalPosition();
    // The direction is checked too, because a ship still beyond the limit would otherwise turn
    // again in every frame.
    if ((position.x >= maxX && currentSpeed > 0) || (position.x <= minX && currentSpeed < 0)) SetSpeed(-currentSpeed);
    Object()->SetLocalPosition(position + Vector3(currentSpeed * 60 * Clock::DeltaTime(), 0, 0));
}

void ShipMover::SetSpeed(float speed) {
    currentSpeed = speed;
    const Vector3 scale = Object()->LocalScale();
    // The signs are equal when the sprite faces away from its movement: speed 0.02 with scale 1
    // flips the scale to -1. Speed 0 keeps the current side.
    if (speed * scale.x > 0) Object()->SetLocalScale({-scale.x, scale.y, scale.z});
}
