// One seat of a toy that has two seats, such as the seesaw. Each pet gets on and off separately. The parent toy
// animates both pets and receives the touches.
#pragma once

#include "game/world/toys/ToyBase.h"

class SeatForTwo : public ToyBase {
public:
    int side = 1;  // 1: the toy's right seat; -1: its left seat
    AUTHORED(ToyBase, side)

    bool IsTaken() const { return State() == ToyState::Equipped && Rider(); }
    // The direction towards the other seat.
    Direction Facing() const { return side > 0 ? Direction::Left : Direction::Right; }
    // Called when the player touches the toy: lets the pet stay longer.
    void Prolong(const TouchRef& touch);

    void OnTouch(const TouchRef& touch) override;
};
