// Things in a room that answer a tap: presents, machines, lamps, the lift. A finger that moves on scrolls the room
// instead, and the thing goes along under it, so that the finger is still on it when it is lifted: for the pointer
// events alone that would be a click.
#pragma once

#include "engine/ui/PointerEvents.h"
#include "game/core/touch/InputManager.h"

// False also for a finger that has scrolled the room and come back to where it began.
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
