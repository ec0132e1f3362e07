/*
 * Plays the pet's reactions as a small state machine. `SetAnimalState` starts the animations of a
 * state, and when the clip given to `PlayThen` ends, it calls `SetAnimalState` again:
 * `CompletedNaming` leads to `Happy`, and `Happy` and `LookAround` lead back to `Idle`. Body, face
 * and wings run on separate tracks, so a state leaves a track as it is unless it replaces the
 * animation there. Blinking is timed by `OnUpdate`, only in `Idle`.
 */
#include "game/naming/NamingAnimalController.h"

#include "engine/system/Clock.h"
#include "engine/system/Random.h"
#include "game/core/sound/SoundController.h"
#include "game/core/utility/RandomHelper.h"

namespace PetNaming {

static const std::vector HAPPY_BODY_ANIMS{ZumbleAnimation::BodyIdle01, ZumbleAnimation::BodyIdle02,
                                          ZumbleAnimation::BodyIdle03};
static const std::vector HAPPY_FACE_ANIMS{ZumbleAnimation::FaceHappy01, ZumbleAnimation::FaceHappy02,
                                          ZumbleAnimation::FaceHappy03, ZumbleAnimation::FaceSelectScreen01,
                                          ZumbleAnimation::FaceSelectScreen03};

void NamingAnimalController::SetAnimalState(NamingAnimalState state) {
    using State = NamingAnimalState;
    if (!currentAnimations) return;
    // Looking around neither restarts itself nor interrupts the final dance. Once the dance has
    // moved on to `Happy`, it is allowed again.
    if (state == State::LookAround && (currentState == state || currentState == State::CompletedNaming)) return;
    if (state == State::Happy && currentState == state) return;

    if (state == State::Idle) BeIdle();
    if (state == State::LookAround) LookAround();
    if (state == State::Happy) BeHappy();
    if (state == State::CompletedNaming) Celebrate();
    currentState = state;
}

void NamingAnimalController::Land() {
    PlayAnimation(ZumbleAnimation::BodySquat, [this] { SetAnimalState(NamingAnimalState::Idle); });
}

void NamingAnimalController::BeIdle() {
    Play(ZumbleAnimation::BodyIdle01, AnimationTrack::Body, true);
    AwaitBlink();
    MoveWings(true);
}

void NamingAnimalController::LookAround() {
    using enum ZumbleAnimation;
    RestFace();
    // Exactly one track per reaction leads back to `Idle`, so the state changes once. Where a
    // second track loops, it doesn't end by itself, and `BeIdle` replaces it: the body for 2, the
    // face from 3 on.
    const int reaction = Random::Shared().Int(0, 4);
    if (reaction < 2) {
        PlayThen(reaction == 0 ? BodyLookAround : BodyDressUp03, AnimationTrack::Body, NamingAnimalState::Idle);
    } else if (reaction == 2) {
        Play(BodySelectScreen01, AnimationTrack::Body, true);
        PlayThen(FaceSelectScreen01, AnimationTrack::Face, NamingAnimalState::Idle);
    } else {
        PlayThen(BodySelectScreen02, AnimationTrack::Body, NamingAnimalState::Idle);
        Play(FaceSelectScreen02, AnimationTrack::Face, true);
    }
    MoveWings(reaction < 2);
}

void NamingAnimalController::BeHappy() {
    RestFace();
    PlayThen(RandomHelper::GetRandom(HAPPY_BODY_ANIMS), AnimationTrack::Body, NamingAnimalState::Idle);
    const ZumbleAnimation face = RandomHelper::GetRandom(HAPPY_FACE_ANIMS);
    Play(face, AnimationTrack::Face, false);
    if (face == ZumbleAnimation::FaceHappy02) return;  // for this quiet smile, no sound is played
    // Cuts off a sound that is still playing, such as the one from `Celebrate`, so that the two
    // don't overlap.
    audioSource.Stop();
    audioSource = SoundController::PlaySound(Sounds::AnimalHappy, {.x = Position().x});
}

void NamingAnimalController::Celebrate() {
    RestFace();
    const ZumbleAnimWithSfx& feast = RandomHelper::GetRandom(finalAnims);
    PlayThen(feast.anim, AnimationTrack::Body, NamingAnimalState::Happy);
    audioSource.Stop();
    audioSource = SoundController::PlaySound(feast.sfx, {.x = Position().x});
}

void NamingAnimalController::OnUpdate() {
    // The timer stays at or below 0 while the blink plays, which keeps this from starting it again
    // every frame. `AwaitBlink` sets the next wait when the blink ends.
    if (currentState != NamingAnimalState::Idle || blinkTimer <= 0) return;
    blinkTimer -= Clock::DeltaTime();
    if (blinkTimer > 0) return;
    currentAnimations->PlayAnimation(ZumbleAnimation::FaceNeutral, int(AnimationTrack::Face), [this] { AwaitBlink(); });
}

void NamingAnimalController::AwaitBlink() {
    blinkTimer = float(Random::Shared().Int(2, 10));
    RestFace();
}

void NamingAnimalController::MoveWings(bool beating) {
    // Wings that already beat aren't started again, so the loop runs on when `Idle` follows
    // `LookAround` with reaction 0 or 1.
    if (unicornCategory != UnicornCategory::Flying || (beating && isWingIdle)) return;
    isWingIdle = beating;
    Play(beating ? ZumbleAnimation::WingIdle : ZumbleAnimation::WingDown, AnimationTrack::Wings, true);
}

void NamingAnimalController::Play(ZumbleAnimation anim, AnimationTrack track, bool loop) {
    currentAnimations->PlayAnimation(anim, loop, int(track));
}

void NamingAnimalController::PlayThen(ZumbleAnimation anim, AnimationTrack track, NamingAnimalState next) {
    currentAnimations->PlayAnimation(anim, int(track), [this, next] { SetAnimalState(next); });
}

}  // namespace PetNaming
