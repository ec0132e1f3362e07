// Makes a door, wardrobe or machine swell when the player taps it. `HoverFeedback` can't handle taps itself, because it
// is also on the gondolas of the ferris wheel, where a tap must turn the wheel.
#pragma once

#include "game/core/touch/ITappable.h"

class SwellsWhenTapped : public Component, public ITappable {
public:
    AUTHORED(Component)

protected:
    void OnTap() override;
};
