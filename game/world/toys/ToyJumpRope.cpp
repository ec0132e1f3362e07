/*
 * Lets a pet hop on the spot a random number of times while the rope swings. BeginToyAnimation
 * queues the swing for the first hop, and each landing then queues another, so the hops set the
 * pace of the rope. Land also counts the hops down and begins the removal at zero.
 */
#include "game/world/toys/ToyJumpRope.h"

#include "engine/system/Random.h"
#include "game/core/sound/SoundController.h"

void ToyJumpRope::OnCreate() {
    animList->Skeleton()->OnReached.Add(this, [this](TrackEntry&, const std::string& event) {
        if (event == "ropeUp") SoundController::PlaySound(ropeUpSound, {.x = Object()->Position().x});
        if (event == "ropeDown") SoundController::PlaySound(ropeDownSound, {.x = Object()->Position().x});
    });
    StopToyAnimation();
}

void ToyJumpRope::EndEquip() {
    ToyBase::EndEquip();
    KeepRiderStill();
    // The upper bound is exclusive, so the 1 is needed to make maxJumps possible: 3 and 5 give 3,
    // 4 or 5 hops.
    jumpCount = Random::Shared().Int(minJumps, maxJumps + 1);
    BeginToyAnimation();
}

void ToyJumpRope::BeginToyAnimation() {
    animList->PlayAnimation(ToyAnimation::IdleEnd, false);
    QueueSwing();
}

void ToyJumpRope::QueueSwing() {
    animList->AddToPlaySequence(animList->GetAnimation(ToyAnimation::Active), false);
}

void ToyJumpRope::EquippedUpdate() {
    // Start and target are the same point, so the pet goes straight up and down.
    Holder()->PerformJumpUpdate(toySnapPosition->Position(), toySnapPosition->Position(), [this] { Land(); });
}

void ToyJumpRope::Land() {
    KeepRiderStill();
    if (--jumpCount <= 0) BeginRemove();
    QueueSwing();
}

void ToyJumpRope::EndRemove() {
    ToyBase::EndRemove();
    StopToyAnimation();
}

void ToyJumpRope::StopToyAnimation() {
    animList->PlayAnimation(ToyAnimation::ActiveEnd, false);
    animList->AddToPlaySequence(animList->GetAnimation(ToyAnimation::Idle), true);
}
