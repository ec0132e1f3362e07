// A trampoline. A touch turns the next bounce into a flip and prolongs the ride.
#pragma once

#include "game/world/toys/ToyBase.h"

enum class BonusAction { Rotate360, Rotate720, RotateNegative360, Rotate180, None };

class ToyTrampoline : public ToyBase {
public:
    // The ride ends after this many bounces, counted anew from each flip.
    int jumpCount = 5;
    // The speed is in bounces per second: at 1.5, a bounce takes about 0.67 seconds.
    float trampolineJumpSpeed = 1.5f, trampolineJumpHeight = 1.5f, bonusJumpHeight = 1;
    std::string trampolineAnimation;
    AUTHORED(ToyBase, jumpCount, trampolineJumpSpeed, trampolineJumpHeight, bonusJumpHeight, trampolineAnimation)

    void OnTouch(const TouchRef& touch) override;
    void BeginRemove() override;
    void EndRemove() override;

protected:
    void BeginEquip() override;
    void EndEquip() override;
    void EquippedUpdate() override;

private:
    void StartBounce();

    // The flip stored for the next bounce, and the last one started, which shows whether the pet
    // is upside down.
    BonusAction bonusAction = BonusAction::None, prevBonusAction = BonusAction::None;
    // Rotations are in degrees. The phase runs from 0 to 1 during a bounce.
    float finalJumpHeight = 0, bonusRotation = 0, currentRotation = 0, jumpAnimPhase = 0;
    int jumpCounter = 0;
    bool rotate = false;
};
