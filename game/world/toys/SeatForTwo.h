// A seat of a toy for two pets. Pets get on and off separately. The parent toy animates both pets and receives the
// touches.
#pragma once

#include "game/world/toys/ToyBase.h"

class SeatForTwo : public ToyBase {
public:
    int side = 1;  // 1: right; -1: left
    AUTHORED(ToyBase, side)

    bool IsTaken() const { return State() == ToyState::Equipped && Rider(); }
    // The direction towards the other seat.
    Direction Facing() const { return side > 0 ? Direction::Left : Direction::Right; }
    // Called when the player touches the toy: the pet may then stay nearly as long as in a new ride.
    void Prolong(const TouchRef& touch);

    void OnTouch(const TouchRef& touch) override;
};
