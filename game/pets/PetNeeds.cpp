// How a pet gets hungry, eats, leaves droppings and litter, and shows affection.
#include "engine/system/Clock.h"
#include "engine/system/Random.h"
#include "game/core/sound/SoundController.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/pets/Surroundings.h"

using Pet = BaseAnimalBehaviour;

// --- Hunger. It grows all the time, but the pet asks for food only while it walks or waits.

void Pet::UpdateHunger() {
    adultHungerTimer += Clock::DeltaTime();
    if (adultHungerTimer < adultHungerTime || !IsAtLeisure() || !isGrounded) return;
    Random& chance = Random::Shared();
    const int displayTime = chance.Int(5, 10);
    adultHungerTime = chance.Float(minAdultEatTime, maxAdultEatTime);
    adultHungerTimer = 0;
    if (chance.Float(0, 1) > 0.4f && Surroundings::BoomboxAtHand())
        return mindBubble->Show(MindBubbleState::Boombox, float(displayTime));
    mindBubble->Show(MindBubbleState::AdultEat, float(displayTime));
    hungryWaitTimer = 5 + float(displayTime);
    SetState(AnimalState::WaitingForFood);
}

void Pet::EnterWaitingForFood() {
    PlayAnimation(Animations::Idle, true);
    PlayAnimation(Animations::Neutral, true);
    SetKinematic(true);
}

void Pet::UpdateWaitingForFood() {
    hungryWaitTimer -= Clock::DeltaTime();
    if (hungryWaitTimer <= 0) SetState(AnimalState::Walking);
}

void Pet::LeaveWaitingForFood() {
    mindBubble->Hide();
    hungryWaitTimer = 0;
    SetKinematic(false);
}

void Pet::EnterStopForFood() {
    timer = 0;
    PlayAnimation(Animations::Idle, true);
    PlayAnimation(Animations::Empty, true);
    SetKinematic(true);
}

void Pet::UpdateStopForFood() {
    timer += Clock::DeltaTime();
    if (timer >= waitTime) SetState(AnimalState::Walking);
}

// --- Meals

void UnicornBehaviour::Eat(FoodType food) {
    SetState(AnimalState::Eating);
    PlaySound(food == FoodType::Default ? Sounds::AnimalChewing : Sounds::AnimalEatingCookie);
    static constexpr Animations MEALS[] = {Animations::Eat, Animations::EatCookieHuman, Animations::EatCookieStar};
    mealEntry = PlayAnimation(MEALS[int(food)], false);
}

void Pet::EnterEating() {
    adultHungerTimer = 0;
    mindBubble->Show(MindBubbleState::Happy);
    animController->ResetTrack(AnimationTrack::Face);
    animController->ResetTrack(AnimationTrack::Body);
    SetKinematic(true);
}

void Pet::UpdateEating() {
    if (!mealEntry || !mealEntry->IsComplete()) return;
    animController->ResetTrack(AnimationTrack::Eat);
    mealEntry = nullptr;
    SetState(AnimalState::Walking);
}

// Called when the pet stops eating. A meal that was interrupted counts as eaten, too.
void Pet::LeaveEating() {
    if (mealEntry) {
        StopSound();
        animController->ResetTrack(AnimationTrack::Eat);
        mealEntry = nullptr;
    }
    SetKinematic(false);
    trashFeedTimes++;
}

// --- Droppings and litter

void Pet::EnterPooping() {
    timer = 0;
    trashTimer = Random::Shared().Float(trashTimeMin, trashTimeMax);
    animController->ResetTrack(AnimationTrack::Face);
    animController->ResetTrack(AnimationTrack::Body);
    animController->ResetTrack(AnimationTrack::Eat);
    PlayAnimation(Animations::Idle, false);
    PlayAnimation(Animations::Surprise, false);
    Surroundings::LeavePoop(Position());
}

void Pet::UpdatePooping() {
    timer += Clock::DeltaTime();
    if (timer >= 2) SetState(AnimalState::Walking);
}

void Pet::DropTrashIfDue() {
    if (trashTimer > 0) return;
    trashTimer = Random::Shared().Float(trashTimeMin, trashTimeMax);
    Surroundings::LeaveTrash(Position());
}

// --- Affection, when the pet enters a room for the first time

void Pet::EnterShowAffection() {
    timer = 0;
    PlayAnimation(Animations::InLove, false);
    mindBubble->Show(MindBubbleState::Heart, 1.5f);
    SetKinematic(true);
}

void Pet::UpdateShowAffection() {
    timer += Clock::DeltaTime();
    if (timer < affectionTime) return;
    SetState(AnimalState::Waiting);
    // Waiting pets may look sad, but a pet that has just appeared for the first time must look happy.
    animController->PlayAnimation(ZumbleAnimation::FaceHappy01, true);
}
