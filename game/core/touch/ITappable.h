// Base class of objects in a room that react to a tap: presents, machines, lamps, the lift. A swipe that begins on such
// an object scrolls the room and doesn't count as a tap.
#pragma once

#include "engine/ui/PointerEvents.h"
#include "game/core/touch/InputManager.h"

// Returns whether the touch was a tap, not a swipe that has scrolled the room. The touched object moves along with such
// a swipe, so the finger is still on the object when it is lifted.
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
