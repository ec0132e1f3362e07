// One of the two seats of a toy for two. Pets get on and off each by itself; the toy above it plays with both, and
// takes the touches.
#pragma once

#include "game/world/toys/ToyBase.h"

class SeatForTwo : public ToyBase {
public:
    int side = 1;  // 1: the right one, -1: the left one
    AUTHORED(ToyBase, side)

    bool IsTaken() const { return State() == ToyState::Equipped && Rider(); }
    // Towards the other seat.
    Direction Facing() const { return side > 0 ? Direction::Left : Direction::Right; }
    // The toy was touched: the rider's time begins almost anew.
    void Prolong(const TouchRef& touch);

    void OnTouch(const TouchRef& touch) override;
};
