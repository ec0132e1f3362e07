// The ways that every child goes, whatever its trial: into the room, and along it.
#pragma once

#include "trials/Child.h"

namespace Ways {

// From the splash or the welcome screen, with the daily bonus if there is one, until the room's curtain is open.
void IntoTheRoom(Child& child);

// No curtain is before the scene.
bool IsOpen();

// Swipes until the middle of the screen is there, or as near as the walls allow. False if the room doesn't follow.
bool ScrollTo(Child& child, float x);

}  // namespace Ways
