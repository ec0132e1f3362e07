/*
 * Ties the water particles and the looping sound to the drag, and turns the shower after the base
 * class has moved the hose.
 */
#include "game/styling/salon/ShowerHose.h"

#include "engine/scene/SceneObject.h"
#include "game/core/sound/SoundController.h"

void ShowerHose::OnGrabbed() {
    waterParticles->Play();
    rushing = SoundController::PlayLoopSound(Sounds::Shower);
}

void ShowerHose::OnLetGo() {
    if (waterParticles) waterParticles->Stop();
    SoundController::StopLoopSound(rushing);
}

// Rotates the shower in the direction of the hose's last segment.
void ShowerHose::OnUpdate() {
    HoseHead::OnUpdate();
    const Vector2 along = Object()->Position() - positions[positions.size() - 2];
    // Hanging straight down, (0, -1) gives 0 degrees; (1, 0) gives 90.
    Object()->SetLocalTurn(along == Vector2(0) ? 0 : glm::degrees(std::atan2(along.x, -along.y)));
}
