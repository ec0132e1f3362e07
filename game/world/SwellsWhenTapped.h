// Feedback for a tap on a door or wardrobe that only takes pets: it swells once, as if a pet were held over it. This is
// separate from `HoverFeedback`, because the gondolas of the ferris wheel have that component, too, and must not
// receive the taps that turn the wheel.
#pragma once

#include "game/core/touch/ITappable.h"

class SwellsWhenTapped : public Component, public ITappable {
public:
    AUTHORED(Component)

protected:
    void OnTap() override;
};
