/*
 * Pushes the pet to the right and turns a held pointer into a jump or dive force until a crash
 * ends the run. Each fixed step saves the velocity before it adds forces; contacts are judged and
 * the bubble is turned by that saved value. After a crash, a press with no object under it reloads
 * the scene.
 */
#include "game/prototypes/hills/PlayerController.h"

#include "engine/scene/Scene.h"
#include "engine/system/Clock.h"
#include "engine/ui/PointerEvents.h"
#include "engine/ui/Touches.h"
#include "game/core/sound/SoundController.h"

namespace HillRunner {

constexpr float RADIUS = 0.9f;
// The runner crashes when it hits the ground faster than CRASH_SPEED and nearly head-on (exactly head-on would be -1).
constexpr float CRASH_SPEED = 20, HEAD_ON = -0.8f;

bool PlayerController::TouchesGround() const {
    const Vector2 center = Vector2(Object()->Position()) - Vector2(0, 0.01f);
    return !TouchShape::FindInCircle(center, RADIUS, {.layers = LayerBit(groundLayer)}).empty();
}

void PlayerController::OnFixedUpdate() {
    if (gameOver) return;
    lastVel = body->Velocity();
    body->AddForce({runForce, 0, 0});

    // isJumping stays true for each step in which the pointer is held on the ground, so the old
    // value is needed to play the sound only once per jump.
    const bool wasJumping = std::exchange(isJumping, Touches::PointerHeld() && TouchesGround());
    if (Touches::PointerHeld()) body->AddForce(Vector3(isJumping ? jumpForce : diveForce, 0));
    if (isJumping && !wasJumping) SoundController::PlaySound(Sounds::AnimalJump);
}

void PlayerController::OnUpdate() {
    if (gameOver) {
        if (Touches::PointerPressed() && Pointers::ObjectsAt(Touches::PointerPosition()).empty()) Scene::Reload();
        return;
    }
    bubble->SetLocalTurn(bubble->LocalAngles().z - glm::degrees(lastVel.x * Clock::DeltaTime() / RADIUS) / 2);
    MoveCamera();
}

void PlayerController::MoveCamera() {
    const Vector3 place = Object()->Position();
    // Unless the minimum of 5 applies, the lower edge of the view stays at 1.25 * camOffset: with
    // camOffset 10 and y = 26, half height 10 and centre 22.5 show 12.5 to 32.5.
    cam->halfHeight = std::max(place.y - camOffset, 5.f) / 1.6f;
    cam->Object()->SetPosition({place.x + cam->halfHeight * cam->Aspect() * 0.8f, (place.y + camOffset) / 1.6f, -10});
    backdrop->SetLocalScale({cam->halfHeight, cam->halfHeight, 1});
}

void PlayerController::OnContactBegin(const Contact& contact) {
    // The speed test comes first, so a zero velocity never reaches normalize.
    if (gameOver || glm::length(lastVel) < CRASH_SPEED) return;
    if (glm::dot(glm::normalize(lastVel), contact.normal) >= HEAD_ON) return;

    gameOver = true;
    body->SetKinematic(true);
    bubble->Hide();
    crashEffect->CopyAt(Object()->Position());
    pet->Play("dizzy", true);
    SoundController::PlaySound(Sounds::BubbleMachinePop);
    SoundController::PlaySound(Sounds::AnimalOuch);
    againHint->Show();
    MoveCamera();
}

}  // namespace HillRunner
