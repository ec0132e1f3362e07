// Actions that all trials need: entering the main room and scrolling it.
#pragma once

#include "trials/Child.h"

namespace Ways {

// From the splash or welcome screen, including the daily bonus if it is due, until the room is open.
void IntoTheRoom(Child& child);

// Whether the scene's curtain is open.
bool IsOpen();

// Swipes until the position is in the centre of the screen, or as near as the walls allow. Returns false if the room
// doesn't scroll.
bool ScrollTo(Child& child, float x);

}  // namespace Ways
