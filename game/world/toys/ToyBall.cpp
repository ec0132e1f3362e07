/*
 * Lets the player throw a ball that pets then kick. While held, the ball has a default surface and
 * no lift; OnLetGo limits the throw and restores both. interestTimer is set to 5 on touch and
 * counts down only after the release. The contact handlers ignore a held ball.
 */
#include "game/world/toys/ToyBall.h"

#include "engine/system/Clock.h"
#include "game/core/sound/SoundController.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/world/World.h"

void ToyBall::OnStart() {
    if (World* world = World::Instance()) world->ball = this;
    sphereCollider->surface = pMat;
}

void ToyBall::OnTouch(const TouchRef& touch) {
    PickUp(touch);
    sphereCollider->surface = {};
    interestTimer = 5;
    SetLift(0);
}

void ToyBall::OnLetGo() {
    const float speed = glm::length(rb->Velocity());
    // Scaling keeps the direction: a throw at 24 with a limit of 12 is halved.
    if (speed > maxThrowVelocity) rb->SetVelocity(rb->Velocity() * (maxThrowVelocity / speed));
    sphereCollider->surface = pMat;
    SetLift(offsetY);
}

// Puts the ball's image `height` above this object's position. The object itself moves the opposite way, so that the
// player doesn't see the ball jump.
void ToyBall::SetLift(float height) {
    if (!offset) return;
    // Lifting from 0 to 0.3 moves the object down by 0.3 and the image up by 0.3 within it. A
    // repeated call with the same height moves nothing.
    Object()->SetPosition(Object()->Position() + Object()->Up() * (sphereCollider->center.y - height));
    sphereCollider->center = {0, height, 0};
    pivotTransform->SetLocalPosition({0, height, 0});
}

void ToyBall::OnUpdate() {
    if (!IsDragged() && IsInteresting()) interestTimer -= Clock::DeltaTime();
    LooseToy::OnUpdate();
}

void ToyBall::OnFixedUpdate() {
    constexpr float NEAREST = -6, DEEPEST = 1;
    LooseToy::OnFixedUpdate();
    if (!IsDragged()) Object()->SetZ(std::clamp(Object()->Position().z, NEAREST, DEEPEST));
    // OnContactStay puts the ball back at this depth after physics has moved it.
    lastZ = Object()->Position().z;
}

void ToyBall::OnContactBegin(const Contact& contact) {
    if (IsDragged()) return;
    SoundController::PlaySound(Sounds::BallHit, {.volume = contact.speed / 15, .x = Object()->Position().x});
    OnContactStay(contact);
    auto* pet = contact.other.Object()->Get<BaseAnimalBehaviour>();
    if (!pet) return;
    pet->AnimalCollision();
    // With impulse 2 and the normal (1, 0, 0), the kick is (2, 1, 0), so the ball also hops.
    if (pet->InterestedInBall) rb->AddImpulse(impulse * (contact.normal + Vector3(0, 0.5f, 0)));
}

// Prevents the ball from rolling forwards on the sloped floor.
void ToyBall::OnContactStay(const Contact& contact) {
    if (IsDragged() || !contact.other.Object()->HasTag("Bottom")) return;
    rb->SetVelocity(Vector3(Vector2(rb->Velocity()), 0));
    Object()->SetZ(lastZ);
}
