/*
 * Bounces the pet on a parabola that is computed from a phase, not by physics. EquippedUpdate
 * advances the phase from 0 to 1, and at 1 it calls StartBounce, which sets up the next bounce. A
 * touch only stores a flip, which StartBounce then uses up. BeginRemove is called from StartBounce
 * when enough bounces have passed without a flip.
 */
#include "game/world/toys/ToyTrampoline.h"

#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"
#include "engine/system/Random.h"
#include "game/core/sound/SoundController.h"
#include "game/pets/BaseAnimalBehaviour.h"

struct Flip {
    BonusAction action;
    float degrees;
};
static constexpr Flip FLIPS[] = {{BonusAction::Rotate180, 180},
                                 {BonusAction::Rotate360, 360},
                                 {BonusAction::RotateNegative360, -360},
                                 {BonusAction::Rotate720, 720}};

void ToyTrampoline::BeginEquip() {
    ToyBase::BeginEquip();
    jumpCounter = 0;
    bonusAction = prevBonusAction = BonusAction::None;
}

void ToyTrampoline::EndEquip() {
    ToyBase::EndEquip();
    if (toyCollider) Rider()->sphereCollider->Ignore(toyCollider);
    Rider()->sphereCollider->SetOn(true);
    for (const AnimationTrack track : {AnimationTrack::Body, AnimationTrack::Face})
        Rider()->animController->SetTrackSpeed(track, 2);
    RaiseBody();
    StartBounce();
}

void ToyTrampoline::StartBounce() {
    SoundController::PlaySound(Sounds::TrampolineHit, {.x = Object()->Position().x});
    rotate = false;
    currentRotation = 0;
    finalJumpHeight = trampolineJumpHeight;
    // A half flip takes two bounces: the first turns the pet from 0 to 180 degrees, the second
    // from -180 to 0. The second replaces any flip that a touch has chosen in the meantime.
    if (prevBonusAction == BonusAction::Rotate180) {  // the pet is upside down, so this bounce must turn it upright
        currentRotation = -180;
        bonusAction = BonusAction::Rotate180;
    }
    if (bonusAction != BonusAction::None) {
        bonusRotation = std::ranges::find(FLIPS, bonusAction, &Flip::action)->degrees;
        SoundController::PlaySound(Sounds::AnimalYaaYY, {.x = Rider()->Position().x});
        // After the second half flip this becomes None, otherwise the pet would go on making half
        // flips forever.
        prevBonusAction = prevBonusAction == BonusAction::Rotate180 ? BonusAction::None : bonusAction;
        Rider()->EnableRotation();
        bonusAction = BonusAction::None;
        rotate = true;
        finalJumpHeight += bonusJumpHeight;
        jumpCounter = 0;
    }
    if (animator && !trampolineAnimation.empty()) animator->Play(trampolineAnimation);
    Rider()->PlayAnimation(Animations::Squat, false);
    Rider()->PlayAnimation(Animations::InTheAir, true, Direction::Neutral, true);
    // With a jumpCount of 5, the sixth call in a row without a flip ends the ride. A flip has just
    // set the counter to 0, so the ride can't end while the pet is upside down, as long as
    // jumpCount is positive.
    if (jumpCounter++ >= jumpCount) BeginRemove();
}

void ToyTrampoline::EquippedUpdate() {
    jumpAnimPhase = std::min(1.f, jumpAnimPhase + Clock::DeltaTime() * trampolineJumpSpeed);
    // The arc is 0 at both ends and reaches finalJumpHeight at phase 0.5, since 4 * 0.5 * 0.5 = 1.
    const float arc = 4 * finalJumpHeight * jumpAnimPhase * (1 - jumpAnimPhase);
    Holder()->SetPosition(toySnapPosition->Position() + Vector3(0, arc + BODY_MIDDLE, 0));
    Rider()->rigidBody->SetVelocity(Vector3(0));
    if (rotate) Rider()->Object()->SetAngles({0, 0, jumpAnimPhase * bonusRotation + currentRotation});
    if (jumpAnimPhase < 1) return;
    jumpAnimPhase = 0;
    StartBounce();
    // StartBounce may have ended the ride, so the rider is checked again.
    if (Rider() && !rotate) Rider()->Object()->SetAngles(Vector3(0));
}

void ToyTrampoline::OnTouch(const TouchRef& touch) {
    ToyBase::OnTouch(touch);
    // The upper bound is exclusive, so the index is 0 to 3 and must match the size of FLIPS.
    // Another touch before the next bounce replaces the choice.
    bonusAction = FLIPS[Random::Shared().Int(0, 4)].action;
}

void ToyTrampoline::BeginRemove() {
    if (IsBodyRaised() && Rider()) {
        Rider()->DisableRotation();
        Rider()->animController->SetTrackSpeed(AnimationTrack::Face, 1);
    }
    jumpAnimPhase = 0;
    ToyBase::BeginRemove();
}

void ToyTrampoline::EndRemove() {
    // Restores the contact between the pet and the toy that EndEquip has switched off.
    if (Rider() && toyCollider) Rider()->sphereCollider->Ignore(toyCollider, false);
    ToyBase::EndRemove();
}
