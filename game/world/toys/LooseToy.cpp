/*
 * Carries a loose toy with the finger: PickUp turns gravity off, OnFixedUpdate steers the body,
 * and OnUpdate notices the release, restores gravity and calls OnLetGo.
 */
#include "game/world/toys/LooseToy.h"

#include "game/core/sound/SoundController.h"
#include "game/pets/Surroundings.h"

void LooseToy::PickUp(const TouchRef& finger) {
    touch = finger;
    rb->gravity = false;
    SoundController::PlaySound(Sounds::PickAnObject);
}

void LooseToy::OnUpdate() {
    if (!touch) return;
    Surroundings::ScrollAtEdges(touch->screenPos.x);
    if (!touch->HasEnded()) return;
    touch = nullptr;
    rb->gravity = true;
    OnLetGo();
}

void LooseToy::OnFixedUpdate() {
    // The speed grows with the distance: 0.1 away from the finger gives 2 per second, so the toy
    // slows down as it catches up.
    if (touch) rb->SetVelocity(20.f * Vector3(Vector2(touch->pos - Object()->Position()), 0));
}
