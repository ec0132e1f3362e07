// Checks that the back key leads to the main room after any sequence of touches, and that everything there still works.
#pragma once

#include "trials/Child.h"

namespace Toddler {

// Goes to the main room, and checks time, camera, buttons, music and pets. Also scrolls the room, opens the shop and
// buys an egg if possible. Throws if something is wrong.
void LookAtHome(Child& child);

}  // namespace Toddler
