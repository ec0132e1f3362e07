/*
 * Settles the result when the ride starts, then picks the machine's clip, the sound and the pet's
 * animation to match it. The end of the machine's clip releases the pet, so that clip sets the
 * length of the ride. A win adds particles and a dance.
 */
#include "game/world/arcade/toys/HammerToy.h"

#include "engine/system/Random.h"
#include "game/core/save/TempDataManager.h"
#include "game/pets/BaseAnimalBehaviour.h"

void HammerToy::PlayIdle() {
    animController->PlayAnimation(HammerToyAnimation::Idle, true, SHOW_TRACK);
}

void HammerToy::StartShow() {
    // The exchange reads the flag and clears it in one step, so the sure win is used up by this
    // ride, even if the random draw would have won anyway.
    const bool isFirst = std::exchange(TempDataManager::Data().FirstTimeUsingHammerToy, false);
    const bool wins = Random::Shared().Chance(0.5f) || isFirst;
    animController->PlayAnimation(wins ? HammerToyAnimation::Win : HammerToyAnimation::Lose, SHOW_TRACK,
                                  [this] { ReleaseInPlace(); });
    PlaySfx(wins ? winSfx : loseSfx);
    Act(wins ? Animations::HammerToyWin : Animations::HammerToyLose, false, Direction::Left);
    if (!wins) return;
    particleFx->PlayEffects();
    Rider()->PlayAnimation(Animations::Dance, true, Direction::Left, true);
}

// Called when a ride is interrupted. Stops the confetti, which continues to fall after a complete ride.
void HammerToy::BeginRemove() {
    // The state must be read before ReleaseInPlace, because that call ends the ride.
    if (State() == ToyState::Equipped) particleFx->StopEffects();
    ReleaseInPlace();
}

void HammerToy::SetLocked() {
    ArcadeMachine::SetLocked();
    animController->PlayAnimation(HammerToyAnimation::Lock01, false, LOCK_TRACK);
}

void HammerToy::Unlock(bool animate) {
    ArcadeMachine::Unlock(animate);
    if (animate)
        animController->PlayAnimation(HammerToyAnimation::Unlock01, false, LOCK_TRACK);
    else
        animController->SetAnimationStateComplete(HammerToyAnimation::Unlock01, LOCK_TRACK);
}
