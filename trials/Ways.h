// Actions that all trials need: entering the main room and scrolling it.
#pragma once

#include "trials/Child.h"

namespace Ways {

// Goes from the splash or welcome screen into the main room, and takes the daily bonus if it is due.
void IntoTheRoom(Child& child);

// Whether the scene can be seen: the curtain, which covers the screen during scene changes, is open.
bool IsOpen();

// Scrolls the room until `x` is in the centre of the screen, or as near to it as the walls allow. Returns false if the
// room doesn't scroll.
bool ScrollTo(Child& child, float x);

}  // namespace Ways
