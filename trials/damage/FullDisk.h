// Tests the game while the disk is full from the start or becomes full during the game. The child must be able to go on
// playing, and the last successful save must stay complete. The operating system really refuses the writes, because it
// limits the size of the process's files.
#pragma once

#include "trials/damage/Bench.h"

namespace Damage {

// Lets the child visit some scenes while the disk has too little space. Returns the number of test cases, like the
// functions below.
int FillDisk(Bench& bench);
// Buys an egg on a full disk. At the next start the child must have either the egg or the coins for it, never both or
// neither. If the disk had space again before the end, the child must have the egg.
int BuyOnFullDisk(Bench& bench);
// Proves that the check works: runs a game that overwrites a file on the full disk on purpose. The check must report
// it.
int ProveChecksOfDisk(Bench& bench);

}  // namespace Damage
