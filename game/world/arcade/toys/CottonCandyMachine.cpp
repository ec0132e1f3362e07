/*
 * Runs a ride as two clips in a row: the machine makes the candy, then the pet eats it, and the
 * end of the second clip releases the pet. The flavour is drawn once per ride and kept in
 * candyType, so that both clips show the same candy. Lock clips use their own track and leave the
 * ride's track alone.
 */
#include "game/world/arcade/toys/CottonCandyMachine.h"

#include "engine/system/Random.h"

// Turns a clip for blueberry into the same clip for `flavour`. The enumeration lists the clips in the order of the
// flavours, beginning with blueberry.
static CottonCandyMachineAnimation InFlavour(CottonCandyMachineAnimation ofBlueberry, CottonCandy flavour) {
    // For Pear (3) and Blueberry (1), the result lies two entries after the blueberry clip.
    return CottonCandyMachineAnimation(int(ofBlueberry) + int(flavour) - int(CottonCandy::Blueberry));
}

void CottonCandyMachine::PlayIdle() {
    animController->PlayAnimation(CottonCandyMachineAnimation::Idle, true, SHOW_TRACK);
}

void CottonCandyMachine::StartShow() {
    // The upper bound is exclusive, so the draw yields 1 to 4 and never None.
    candyType = CottonCandy(Random::Shared().Int(int(CottonCandy::Blueberry), int(CottonCandy::Strawberry) + 1));
    animController->PlayAnimation(InFlavour(CottonCandyMachineAnimation::MakingBlueberry, candyType), SHOW_TRACK,
                                  [this] { StartEatingCandy(); });
    PlaySfx(makingSfx);
    Act(Animations::CottonCandyMaking, false, Direction::Right);
}

void CottonCandyMachine::StartEatingCandy() {
    // Act needs a rider, and the pet may have left before the first clip ended.
    if (!Rider()) return;
    animController->PlayAnimation(InFlavour(CottonCandyMachineAnimation::EatingBlueberry, candyType), SHOW_TRACK,
                                  [this] { BeginRemove(); });
    PlaySfx(eatingSfx, 0.5f);
    Act(Animations::CottonCandyEating, false, Direction::Right);
}

void CottonCandyMachine::SetLocked() {
    ArcadeMachine::SetLocked();
    animController->PlayAnimation(CottonCandyMachineAnimation::Lock01, false, LOCK_TRACK);
}

void CottonCandyMachine::Unlock(bool animate) {
    ArcadeMachine::Unlock(animate);
    if (animate)
        animController->PlayAnimation(CottonCandyMachineAnimation::Unlock01, false, LOCK_TRACK);
    else
        animController->ResetTrack(LOCK_TRACK);
}
