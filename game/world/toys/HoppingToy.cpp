/*
 * Lets the rider jump to the targets in `hops` one after another, with `Land` removing each target
 * reached, and then waits for the end of its stay. Time also counts during the hops, but removal
 * waits until none are left.
 */
#include "game/world/toys/HoppingToy.h"

#include "engine/system/Clock.h"
#include "game/pets/BaseAnimalBehaviour.h"

void HoppingToy::EndEquip() {
    ToyBase::EndEquip();
    KeepRiderStill();
    BeginToyAnimation();
}

void HoppingToy::EquippedUpdate() {
    equipedTimer += Clock::DeltaTime();
    if (!hops.empty())
        Rider()->PerformJumpUpdate(Rider()->Position(), hops.front()->Position(), [this] { Land(); });
    else if (equipedTimer >= timeInToy)
        BeginRemove();
}

void HoppingToy::Land() {
    KeepRiderStill();
    // Must come before `pop_front`, which removes the entry passed here.
    OnLanded(*hops.front());
    hops.pop_front();
    if (hops.empty()) Rider()->PlayAnimation(Animations::Idle, true, Direction::Neutral, true);
}

void HoppingToy::EndRemove() {
    // Drops targets not reached, so that the next rider doesn't inherit them.
    hops.clear();
    ToyBase::EndRemove();
    StopToyAnimation();
}
