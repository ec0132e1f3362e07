// Checks that the back key leads to the main room after any sequence of touches, and that everything there still works.
#pragma once

#include "trials/Child.h"

namespace Toddler {

// Goes to the main room, waits until everything that is still running has ended, and checks time, camera, buttons,
// music and pets. It scrolls the room, opens the shop and buys an egg if possible. If the back key leads to the arcade
// room first, that room is checked as well. Throws if something is wrong.
void LookAtHome(Child& child);

}  // namespace Toddler
