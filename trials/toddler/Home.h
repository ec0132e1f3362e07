// Whatever the toddler has done: the back key leads home, and there all is as ever.
#pragma once

#include "trials/Child.h"

namespace Toddler {

// Goes there, lets what is under way come to its end, and then looks at time, camera, buttons, music and pets, scrolls
// the room and opens the shop; it buys an egg if it can. The arcade room gets the same look if the way leads through
// it. Throws what is wrong.
void LookAtHome(Child& child);

}  // namespace Toddler
