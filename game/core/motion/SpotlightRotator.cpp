/*
 * Adds a sine wave to the starting angle: 90 degrees with a `rotationAmount` of 15 swings between
 * 75 and 105.
 */
#include "game/core/motion/SpotlightRotator.h"

#include "engine/scene/SceneObject.h"
#include "engine/system/Clock.h"

void SpotlightRotator::OnCreate() {
    startingRotation = Object()->Angles().z;
}

void SpotlightRotator::OnUpdate() {
    time += Clock::DeltaTime() * rotationSpeed;
    Object()->SetAngles({0, 0, startingRotation + std::sin(time) * rotationAmount});
}
