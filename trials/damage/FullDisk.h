// Tests the game while the disk is full from the start or becomes full during the game. The child must be able to go on
// playing, and the last successful save must stay complete. The operating system really refuses the writes, because it
// limits the size of the process's files.
#pragma once

#include "trials/damage/Bench.h"

namespace Damage {

// All functions return the number of cases.
int FillDisk(Bench& bench);
// At the next start the child must have either the bought egg or its price, never both or neither. If there was space
// again, it must have the egg.
int BuyOnFullDisk(Bench& bench);
// Runs games that overwrite a file on the full disk on purpose. The checks must find each of them.
int ProveChecksOfDisk(Bench& bench);

}  // namespace Damage
