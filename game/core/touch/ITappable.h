// Base class of objects in a room that react to a tap: presents, machines, lamps, the lift. A swipe over such an object
// scrolls the room. The object then moves along with the finger, so the pointer events alone would count the swipe as a
// click.
#pragma once

#include "engine/ui/PointerEvents.h"
#include "game/core/touch/InputManager.h"

// Returns whether a finger has tapped. A finger that has scrolled the room has not, even if it was lifted where it was
// pressed.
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
