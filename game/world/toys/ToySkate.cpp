/*
 * Plays the ride of a skateboard, with its sound and the rider's animations, and puts the board
 * back afterwards. OnCreate must have stored the board's pose before StopToyAnimation restores it,
 * which happens as soon as the removal begins.
 */
#include "game/world/toys/ToySkate.h"

#include "game/core/sound/SoundController.h"
#include "game/pets/BaseAnimalBehaviour.h"

void ToySkate::OnCreate() {
    startPlace = skateboard->LocalPosition();
    startRotation = skateboard->LocalRotation();
}

void ToySkate::EndEquip() {
    ToyBase::EndEquip();
    BeginToyAnimation();
    // The board rolls even without a pet; only the lines below need one.
    if (!Rider()) return;
    Rider()->sphereCollider->SetOn(false);
    Rider()->PlayAnimation(Animations::Skate, false, Direction::Right);
    Rider()->PlayAnimation(Animations::Idle, true, Direction::Right);
}

void ToySkate::BeginRemove() {
    ToyBase::BeginRemove();
    StopToyAnimation();
}

void ToySkate::BeginToyAnimation() {
    if (animator) animator->Play("SkateboardAnim");
    skateSound = SoundController::PlaySound(Sounds::SkateboardRide, {.x = Object()->Position().x});
}

void ToySkate::StopToyAnimation() {
    if (animator) animator->Play("Empty");
    skateSound.Stop();
    skateboard->SetLocalPosition(startPlace);
    skateboard->SetLocalRotation(startRotation);
}
