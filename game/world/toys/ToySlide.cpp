/*
 * Times a ride whose clip moves the pivot: the pivot's pose is stored on enable and restored
 * before each ride, since the last ride may have left it at the bottom, and once the timer reaches
 * slideFor, the update ends the ride instead of moving the rider.
 */
#include "game/world/toys/ToySlide.h"

#include "engine/system/Clock.h"
#include "game/core/sound/SoundController.h"
#include "game/pets/BaseAnimalBehaviour.h"

void ToySlide::OnEnable() {
    startPlace = toySnapPivot->LocalPosition();
    startAngles = toySnapPivot->LocalAngles();
}

void ToySlide::BeginEquip() {
    timer = 0;
    toySnapPivot->SetLocalPosition(startPlace);
    toySnapPivot->SetLocalAngles(startAngles);
    ToyBase::BeginEquip();
}

void ToySlide::EndEquip() {
    ToyBase::EndEquip();
    if (animator) animator->Play("toy_slide_slideDown");
    SoundController::PlaySound(Sounds::SlideDown, {.volume = 0.7f, .x = Object()->Position().x});
    if (!Rider()) return;
    Rider()->PlayAnimation(Animations::Slide, true);
    Rider()->PlayAnimation(Animations::Idle, false, Direction::Neutral, true);
}

void ToySlide::EquippedUpdate() {
    if (timer >= slideFor) return BeginRemove();
    timer += Clock::DeltaTime();
    SeatHolder();
}
