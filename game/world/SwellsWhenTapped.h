// Answers a tap on a door or wardrobe that only takes pets: it swells once, as under a pet that is held there. It
// stands beside the HoverFeedback, which doesn't hear taps itself: the wheel's gondolas would take those that turn the
// wheel.
#pragma once

#include "game/core/touch/ITappable.h"

class SwellsWhenTapped : public Component, public ITappable {
public:
    AUTHORED(Component)

protected:
    void OnTap() override;
};
