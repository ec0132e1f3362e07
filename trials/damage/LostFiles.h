// The saved game is stored both in its own files and in the preferences. This trial deletes the files, lets the child
// play a little, and then deletes the preferences: everything must still be there.
#pragma once

#include "trials/damage/Bench.h"

namespace Damage {

// Returns the number of test cases.
int LoseFilesAndPreferences(Bench& bench);

}  // namespace Damage
