/*
 * Lets the pet on one seat stay longer, and passes the seat's own touches up to the parent toy.
 */
#include "game/world/toys/SeatForTwo.h"

#include "engine/system/Random.h"

void SeatForTwo::Prolong(const TouchRef& touch) {
    if (!IsTaken()) return;
    // Names the base class, since this class's OnTouch would send the touch back to the parent.
    ToyBase::OnTouch(touch);
    equipedTimer = Random::Shared().Float(0, 1);
}

void SeatForTwo::OnTouch(const TouchRef& touch) {
    Object()->Parent()->GetInParents<ITouchable>()->OnTouch(touch);
}
