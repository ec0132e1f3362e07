// The saved data is kept twice, in files of its own and among the preferences. The files are lost, the child plays a
// little, and then the preferences are lost: everything must still be there.
#pragma once

#include "trials/damage/Bench.h"

namespace Damage {

// Gives the number of cases.
int LoseFilesAndPreferences(Bench& bench);

}  // namespace Damage
