// Base class of things in a room that react to a tap: presents, machines, lamps, the lift. A moving finger scrolls the
// room instead. Since the thing then moves along with the finger, the pointer events alone would count that as a click.
#pragma once

#include "engine/ui/PointerEvents.h"
#include "game/core/touch/InputManager.h"

// Doesn't count a finger that has scrolled the room and returned to its start.
inline bool IsTap(const PointerEvent& finger) {
    return IsTap(finger.startPosition, finger.farthest);
}

class ITappable : public IScrollsRoom, public IPointerClickHandler {
public:
    void OnPointerClick(const PointerEvent& finger) final {
        if (InputManager::IsInputEnabled() && IsTap(finger)) OnTap();
    }

protected:
    virtual void OnTap() = 0;
};
