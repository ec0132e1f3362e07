/*
 * Moves a box through a cycle: loose on the floor, hopping up, sitting on a pet, hopping down,
 * loose again. OnContactBegin starts the cycle, and OnLateUpdate then calls Ride while onTimer is
 * positive and HopDown after that. Both use Hop, which shares startPos and jumpTime between them,
 * so these two must be set before a new hop begins.
 */
#include "game/world/toys/ToyBox.h"

#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"
#include "engine/system/Random.h"
#include "game/core/sound/SoundController.h"
#include "game/core/utility/MathHelper.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/world/BaseRoomController.h"
#include "game/world/RoomRestrictions.h"

void ToyBox::OnTouch(const TouchRef& touch) {
    if (!onAnimal) return PickUp(touch);
    if (!animal) return;
    // A factor of 2 doubles the force and plays the body animation at 2.4 times its speed.
    const float speedFactor = Random::Shared().Float(1.5f, 2.5f);
    animal->SetRunForce(speedFactor * animal->moveForce);
    animal->animController->SetTrackSpeed(AnimationTrack::Body, speedFactor * 1.2f);
    SoundController::PlaySound(Sounds::BoxRattle);
}

void ToyBox::OnContactBegin(const Contact& contact) {
    // seconds for which a pet carries the box, and until it can carry the box again
    constexpr float RIDE = 5, COOL_DOWN = 60;
    auto* pet = contact.other.Object()->Get<BaseAnimalBehaviour>();
    // The test of onAnimal keeps a second pet from taking a box that is already being carried or
    // is still hopping.
    if (IsDragged() || onAnimal || !pet || !pet->CanUseObject(Object()) || pet->State() != AnimalState::Walking) return;
    animal = pet;
    onTimer = RIDE;
    startPos = Object()->Position();
    SetLoose(false);
    // The cool-down starts at the contact, not at the end of the ride, so about 55 of its 60
    // seconds are left when onTimer runs out.
    pet->coolDownTimer->StartTimer(Object(), COOL_DOWN);
}

// While the box is carried, its position is set by code in each frame, so physics, gravity and the
// collider are switched off together.
void ToyBox::SetLoose(bool loose) {
    onAnimal = !loose;
    rb->SetKinematic(!loose);
    rb->gravity = loose;
    toyBoxCollider->SetOn(loose);
}

void ToyBox::OnLateUpdate() {
    const ToyBoxAnimation clip = onAnimal || IsDragged() ? ToyBoxAnimation::OnAnimal : ToyBoxAnimation::Idle;
    if (animList->TryHandleLoopAnimation(true, clip, 0)) animList->PlayAnimation(clip, true);
    if (onAnimal) onTimer > 0 ? Ride() : HopDown();
}

void ToyBox::Ride() {
    // If the pet no longer exists, the ride ends at once and the box hops down from where it is.
    onTimer = animal ? onTimer - Clock::DeltaTime() : 0;
    if (onTimer <= 0) {
        startPos = Object()->Position();
        // The hop up may have been cut short, and the hop down has to start from the beginning of
        // its curve.
        jumpTime = 0;
    } else if (snap) {
        Object()->SetPosition(animal->Position() + offset);
        Object()->SetAngles({0, 0, 180});
    } else {
        // The target is computed anew in each frame because the pet keeps moving during the hop.
        snap = Hop(animal->Position() + offset, 180);
    }
}

// Lets the box hop from the pet's head to the floor, in front of the furniture.
void ToyBox::HopDown() {
    Vector3 floor = BaseRoomController::ApplyPosRestrictions(startPos);
    floor.y = RoomRestrictions::GetYFromZ(floor.z);
    if (!Hop(floor, 0)) return;
    snap = false;
    // The smoothed rotation may stop just short of 0, so the exact angle is set on landing.
    Object()->SetAngles(Vector3(0));
    SetLoose(true);
}

// jumpTime goes from 0 to 1 at 1.5 per second, so a hop takes about 0.67 seconds. The cap at 1
// makes the last step end exactly on the target, even after a long frame.
bool ToyBox::Hop(Vector3 target, float angle) {
    jumpTime = std::min(1.f, jumpTime + 1.5f * Clock::DeltaTime());
    Object()->SetPosition(MathHelper::Parabola(startPos, target, jumpHeight, jumpTime));
    Object()->SetAngles(
        {0, 0,
         Maths::SmoothDampAngle(Object()->Angles().z, angle, smoothAngleVelocity, smoothTime, Clock::DeltaTime())});
    if (jumpTime < 1) return false;
    jumpTime = 0;
    return true;
}
