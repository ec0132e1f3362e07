/*
 * Runs four rides on top of ToyBase's steps: EndEquip starts the motion and EquippedUpdate
 * advances it each frame. The swing, the slide and the trampoline override EquippedUpdate and end
 * the ride themselves, so timeInToy has no effect on them; the skate keeps the base timer. Rider()
 * becomes null in ToyBase::EndRemove, so cleanup that needs the pet comes before that call.
 */
#include "game/world/toys/Rides.h"

#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"
#include "engine/system/Random.h"
#include "game/core/sound/SoundController.h"
#include "game/pets/BaseAnimalBehaviour.h"

static constexpr float QUARTER = Maths::PI / 2;

// --- Swing. A ride ends at a forward peak, after whole swings.

void ToySwing::BeginEquip() {
    timer = 0;
    const int swings = Random::Shared().Int(minTimes, maxTimes);
    // The timer is a phase in radians, and its sine peaks at a quarter turn plus whole turns. With
    // timeToReachPeak 1 and 2 swings, this is 9 quarters, about 14.14, reached after 9 seconds.
    swingTime = QUARTER + QUARTER * timeToReachPeak * 4 * float(swings);
    ToyBase::BeginEquip();
    reachedPeek = false;
}

void ToySwing::EndEquip() {
    ToyBase::EndEquip();
    Rider()->PlayAnimation(Animations::Idle, true, Direction::Right, false, true);
}

void ToySwing::EquippedUpdate() {
    if (timer < swingTime) {
        timer += QUARTER * Clock::DeltaTime() / timeToReachPeak;
        Swing();
    }
    SeatHolder();
    if (timer >= swingTime) BeginRemove();
}

void ToySwing::Swing() {
    const float angle = std::sin(timer) * maxAngles;
    // Frames rarely hit a peak exactly, so whole degrees are compared: with maxAngles 30, an angle
    // of 29.5 already counts. reachedPeek then keeps the following frames from reacting to the
    // same peak again.
    const auto isAt = [angle](float peak) { return Maths::RoundHalfToEven(angle) == Maths::RoundHalfToEven(peak); };
    if (!reachedPeek && isAt(maxAngles)) {
        reachedPeek = true;
        Rider()->PlayAnimation(Animations::ClickEmotions, false, Direction::Right);
        Rider()->PlayAnimation(Animations::Idle, true, Direction::Right, true, true);
    } else if (reachedPeek && isAt(-maxAngles)) {
        reachedPeek = false;
        SoundController::PlaySound(swingSounds, true, Object()->Position().x);
    }
    swingPivot->SetLocalTurn(angle);
}

void ToySwing::BeginRemove() {
    ToyBase::BeginRemove();
    swingPivot->SetLocalTurn(0);
}

// --- Slide

void ToySlide::OnEnable() {
    startPlace = toySnapPivot->LocalPosition();
    startAngles = toySnapPivot->LocalAngles();
}

void ToySlide::BeginEquip() {
    timer = 0;
    // The last ride may have left the pivot down the slide, so it returns to its rest pose before
    // the rider jumps in.
    toySnapPivot->SetLocalPosition(startPlace);
    toySnapPivot->SetLocalAngles(startAngles);
    ToyBase::BeginEquip();
}

void ToySlide::EndEquip() {
    ToyBase::EndEquip();
    Rider()->PlayAnimation(Animations::Slide, true);
    Rider()->PlayAnimation(Animations::Idle, false, Direction::Neutral, true);
    if (animator) animator->Play("toy_slide_slideDown");
    SoundController::PlaySound(Sounds::SlideDown, 0.7f);
}

void ToySlide::EquippedUpdate() {
    // BeginRemove clears the holder here, and SeatHolder would then use a null pointer, so the
    // method must return.
    if (timer >= slideFor) return BeginRemove();
    timer += Clock::DeltaTime();
    SeatHolder();
}

// --- Skate

void ToySkate::OnCreate() {
    startPlace = skateboard->LocalPosition();
    startRotation = skateboard->LocalRotation();
}

void ToySkate::EndEquip() {
    ToyBase::EndEquip();
    Rider()->sphereCollider->SetOn(false);
    if (animator) animator->Play("SkateboardAnim");
    skateSound = SoundController::PlaySound(Sounds::SkateboardRide);
    Rider()->PlayAnimation(Animations::Skate, false, Direction::Right);
    Rider()->PlayAnimation(Animations::Idle, true, Direction::Right);
}

void ToySkate::BeginRemove() {
    ToyBase::BeginRemove();
    if (animator) animator->Play("Empty");
    skateSound.Stop();
    skateboard->SetLocalPosition(startPlace);
    skateboard->SetLocalRotation(startRotation);
}

void ToySkate::EndRemove() {
    // Undoes the switch in EndEquip. Rider() is null if EndRemove runs a second time.
    if (Rider()) Rider()->sphereCollider->SetOn(true);
    ToyBase::EndRemove();
}

// --- Trampoline. A touch makes the next bounce a flip, and the ride longer.

struct Flip {
    BonusAction action;
    float degrees;
};
static constexpr Flip FLIPS[] = {{BonusAction::Rotate180, 180},
                                 {BonusAction::Rotate360, 360},
                                 {BonusAction::RotateNegative360, -360},
                                 {BonusAction::Rotate720, 720}};
static constexpr float BODY_MIDDLE = 0.6f;

void ToyTrampoline::EndEquip() {
    ToyBase::EndEquip();
    jumpCounter = 0;
    bonusAction = prevBonusAction = BonusAction::None;
    if (toyCollider) Rider()->sphereCollider->Ignore(toyCollider);
    Rider()->sphereCollider->SetOn(true);
    Rider()->animController->SetTrackSpeed(AnimationTrack::Body, 2);
    RaiseBody(BODY_MIDDLE);
    StartBounce();
}

// Flips turn about the middle of the body, not about its feet.
void ToyTrampoline::RaiseBody(float height) {
    SceneObject* figure = Rider()->animController->Object();
    Vector3 place = figure->LocalPosition();  // its depth keeps pets apart
    // The division undoes the pet's scale: at scale 0.5 and height 0.6, the local y of -1.2 is 0.6
    // in the world.
    place.y = -height / Rider()->Object()->Scale().y;
    figure->SetLocalPosition(place);
    isRaised = height != 0;
}

void ToyTrampoline::StartBounce() {
    SoundController::PlaySound(Sounds::TrampolineHit);
    rotate = false;
    currentRotation = 0;
    finalJumpHeight = trampolineJumpHeight;
    if (prevBonusAction == BonusAction::Rotate180) {  // upside down: this one turns it upright again
        // A half flip takes two bounces: from 0 to 180 degrees, then from -180 to 0. The second
        // replaces any flip chosen meanwhile and, like each flip, resets jumpCounter, so the ride
        // doesn't end while the pet is upside down.
        currentRotation = -180;
        bonusAction = BonusAction::Rotate180;
    }
    if (bonusAction != BonusAction::None) {
        bonusRotation = std::ranges::find(FLIPS, bonusAction, &Flip::action)->degrees;
        SoundController::PlaySound(Sounds::AnimalYaaYY, 1, true, Rider()->Position().x);
        prevBonusAction = prevBonusAction == BonusAction::Rotate180 ? BonusAction::None : bonusAction;
        bonusAction = BonusAction::None;
        rotate = true;
        finalJumpHeight += bonusJumpHeight;
        jumpCounter = 0;
    }
    if (animator && !trampolineAnimation.empty()) animator->Play(trampolineAnimation);
    Rider()->PlayAnimation(Animations::Squat, false);
    Rider()->PlayAnimation(Animations::InTheAir, true, Direction::Neutral, true);
    // With jumpCount 5, the counter reads 0 to 4 for five bounces, and the sixth call ends the
    // ride. A flip counts as the first of five new bounces.
    if (jumpCounter++ >= jumpCount) BeginRemove();
}

void ToyTrampoline::EquippedUpdate() {
    jumpAnimPhase = std::min(1.f, jumpAnimPhase + Clock::DeltaTime() * trampolineJumpSpeed);
    // A parabola: 0 at phases 0 and 1, and finalJumpHeight at 0.5. At speed 1.5, a bounce takes
    // about 0.67 seconds.
    const float arc = 4 * finalJumpHeight * jumpAnimPhase * (1 - jumpAnimPhase);
    Holder()->SetPosition(toySnapPosition->Position() + Vector3(0, arc + BODY_MIDDLE, 0));
    Rider()->rigidBody->SetVelocity(Vector3(0));
    if (rotate) Rider()->Object()->SetAngles({0, 0, jumpAnimPhase * bonusRotation + currentRotation});
    if (jumpAnimPhase < 1) return;
    jumpAnimPhase = 0;
    StartBounce();
    // A plain bounce doesn't set the angle above, so the turn left by the last flip is cleared
    // here.
    if (Rider() && !rotate) Rider()->Object()->SetAngles(Vector3(0));
}

void ToyTrampoline::OnTouch(const TouchRef& touch) {
    ToyBase::OnTouch(touch);
    // Takes effect at the next landing; another touch before then replaces it.
    bonusAction = FLIPS[Random::Shared().Int(0, 4)].action;
}

void ToyTrampoline::BeginRemove() {
    // Skipped if the ride ends during the jump in, or on a second call.
    if (isRaised && Rider()) {
        RaiseBody(0);
        Rider()->Object()->SetAngles(Vector3(0));
        Rider()->DisableRotation();
    }
    // EndEquip doesn't reset the phase, so without this the next ride could start in mid-bounce.
    jumpAnimPhase = 0;
    ToyBase::BeginRemove();
}

void ToyTrampoline::EndRemove() {
    if (Rider() && toyCollider) Rider()->sphereCollider->Ignore(toyCollider, false);
    ToyBase::EndRemove();
}
