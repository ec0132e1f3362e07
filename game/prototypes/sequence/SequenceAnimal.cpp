/*
 * Makes a pet jump and fall, and places the round button below it. Jump goes through DropFrom,
 * which zeroes the velocity and sets isInTheAir, and only then sets the upward velocity; OnUpdate
 * moves the pet until it is back at y = 0. The controller polls IsInTheAir to time its steps. A
 * timer of 5 to 10 seconds starts random animations.
 */
#include "game/prototypes/sequence/SequenceAnimal.h"

#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"
#include "game/core/sound/SoundController.h"
#include "game/core/utility/RandomHelper.h"
#include "game/prototypes/sequence/SequenceController.h"

namespace SequenceGame {

static float TimeToNextFidget() {
    return Random::Shared().Float(5, 10);
}

void SequenceAnimal::OnCreate() {
    randomAnimTimer = TimeToNextFidget();
    Idle();
}

void SequenceAnimal::Jump() {
    DropFrom(Object()->Position().y);
    // With the default values, a jump from the ground peaks at 5 * 5 / (2 * 19.62), about 0.64,
    // and lasts about 0.51 seconds.
    velocity = jumpVelocity;
    SoundController::PlaySoundCustomPitch(Sounds::AnimalNote, {.pitch = pitch});
}

void SequenceAnimal::DropFrom(float height) {
    Object()->SetY(height);
    velocity = 0;
    isInTheAir = true;
    figure->Play("InTheAir");
}

void SequenceAnimal::Walk(float speed) {
    isWalking = true;
    figure->Play("WalkLeft", true)->speed = speed;
}

void SequenceAnimal::Idle() {
    isWalking = false;
    idle = figure->Play("Idle", true);
}

void SequenceAnimal::OnUpdate() {
    if ((randomAnimTimer -= Clock::DeltaTime()) <= 0) Fidget();
    if (!isInTheAir) return;

    // Move with the average speed of the frame, so that the jump has the same height at any frame rate.
    const float before = std::exchange(velocity, velocity + gravity * Clock::DeltaTime());
    const float height = Object()->Position().y + (before + velocity) / 2 * Clock::DeltaTime();
    Object()->SetY(std::max(height, 0.f));
    isInTheAir = height > 0;
    if (!isInTheAir && !isWalking) Idle();
}

void SequenceAnimal::Fidget() {
    randomAnimTimer = TimeToNextFidget();
    // Only a pet whose idle loop is current may fidget, so a jump or walk is not interrupted. The
    // loop queued below becomes the new entry to compare with.
    if (figure->Tracks().Current(0) != idle || animalAnimations.empty()) return;
    figure->Play(RandomHelper::GetRandom(animalAnimations));
    idle = figure->Tracks().Queue(0, "Idle", true);
}

void SequenceButton::OnLateUpdate() {
    if (isAnimal) return;
    const SequenceController& game = *SequenceController::Instance();
    const bool isShown = game.State() == SequenceState::WaitingForInput;
    Object()->SetPosition({animal->Position().x, -1.5f, 0});
    // The size swings between 0.8 and 1.2, once every two seconds.
    Object()->SetLocalScale(1 + 0.2f * float(std::sin(Maths::PI * Clock::Time())));
    rend->SetOn(isShown);
    pressedRend->SetOn(isShown && game.PressedIndex() == index);
}

}  // namespace SequenceGame
