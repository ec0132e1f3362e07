/*
 * Runs two seats on one beam as a cycle of tilting and throwing. In each frame OnUpdate picks one
 * step: Fly while a pet is in the air, Rock while both seats are taken, or SitDown once after a
 * partner has left. It then places both riders, since beam and flight may have moved them. Fly
 * ends by flipping side, which makes the other seat the active one.
 */
#include "game/world/toys/ToySeesaw.h"

#include "engine/system/Clock.h"
#include "game/core/sound/SoundController.h"
#include "game/core/utility/MathHelper.h"
#include "game/core/utility/RandomHelper.h"
#include "game/pets/BaseAnimalBehaviour.h"

void ToySeesaw::OnCreate() {
    rot = -rotationLimit;
    pivotTransform->SetLocalTurn(rot);
}

void ToySeesaw::OnUpdate() {
    if (midair)
        Fly();
    else if (IsFull())
        Rock();
    else if (std::exchange(isRocking, false))
        SitDown();  // the other pet has left, so this one sits and waits
    for (const auto& seat : seats) {
        // Only the active seat's pet flies. With a trick of 360 degrees, it has turned by 180
        // after half a second.
        const float flown = seat == &Active() ? jumpTimer : 0;
        seat->PlaceRider(MathHelper::ParabolaHelper(flown, jumpHeight), trickRotation * flown);
    }
}

void ToySeesaw::Rock() {
    // The flag is false at the start of each tilt, so these animations are started once and not in
    // every frame.
    if (!std::exchange(isRocking, true))
        for (const Animations animation : {Animations::InTheAir, Animations::ClickEmotions})
            Active().Rider()->PlayAnimation(animation, true, Active().Facing());
    pivotTransform->SetLocalTurn(rot);
    // With the default values, a full tilt from -15 to 15 degrees at 2 degrees per second takes 15
    // seconds.
    rot += Clock::DeltaTime() * speedMultiplier * float(side);
    if (std::abs(rot) <= rotationLimit) return;
    // The next tilt starts from here in the other direction. If the beam stayed at 15.05, a short
    // step back to 15.02 would still be past the limit and cause another throw at once.
    rot = rotationLimit * float(side);
    isRocking = false;
    midair = true;
    // Taking the queued trick also clears it, so it is used for one throw. A touch during the
    // flight counts for the next.
    trickRotation = std::exchange(queuedTrickRotation, 0);
    for (const Sounds sound : {Sounds::AnimalJump, Sounds::SeesawSwings})
        SoundController::PlaySound(sound, {.volume = 2, .x = Object()->Position().x});
}

// Ends the flight of the thrown pet after a second, or as soon as the pet is taken off the seesaw.
void ToySeesaw::Fly() {
    jumpTimer += Clock::DeltaTime();
    if (Active().IsTaken() && jumpTimer < 1) return;
    // Must come before side changes, because Active() picks the seat by side.
    SitDown();
    midair = false;
    jumpTimer = 0;
    side = -side;
}

void ToySeesaw::SitDown() {
    if (!Active().IsTaken()) return;
    for (const Animations animation : {Animations::Neutral, Animations::SwingDirectional})
        Active().Rider()->PlayAnimation(animation, true, Active().Facing());
}

void ToySeesaw::OnTouch(const TouchRef& touch) {
    for (const auto& seat : seats) seat->Prolong(touch);
    if (IsFull() && !trickRotations.empty()) queuedTrickRotation = RandomHelper::GetRandom(trickRotations);
}

// --- A seat

void ToySeesawBase::BeginEquip() {
    SeatForTwo::BeginEquip();
    Rider()->sphereCollider->SetOn(false);
}

void ToySeesawBase::EndEquip() {
    // Keeps another pet from being dropped on the taken seat until BeginRemove switches the shape
    // on again.
    colidableColl->SetOn(false);
    SeatForTwo::EndEquip();
    RaiseBody();
    Rider()->PlayAnimation(Animations::SwingDirectional, true, Facing(), false, true);
}

void ToySeesawBase::PlaceRider(float height, float turn) {
    if (!IsTaken()) return;
    Rider()->SetPosition(toySnapPosition->Position() + Vector3(0, BODY_MIDDLE + height, 0));
    Rider()->Object()->SetAngles({0, 0, turn});
}

void ToySeesawBase::EquippedUpdate() {
    // The timer only pauses while this seat is the active one; it isn't reset. The time goes on
    // when side flips to the other seat.
    if (seesaw->side == side) return;
    equipedTimer += Clock::DeltaTime();
    if (equipedTimer >= timeInToy) BeginRemove();
}

void ToySeesawBase::BeginRemove() {
    colidableColl->SetOn(true);
    SeatForTwo::BeginRemove();
}
