// Tests the game on a full disk. The player must be able to go on playing, and the last successful save must stay
// complete. Each function returns the number of test cases.
#pragma once

#include "trials/damage/Bench.h"

namespace Damage {

// Simulates a player who visits some scenes while the disk is full.
int FillDisk(Bench& bench);
// Buys an egg on a full disk. At the next start, the player must have either the egg or the coins that it costs.
int BuyOnFullDisk(Bench& bench);
// Damages a saved file on purpose, to find out whether the full-disk trial notices such damage.
int ProveChecksOfDisk(Bench& bench);

}  // namespace Damage
