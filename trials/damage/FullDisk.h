// The disk is full from the start, or fills up in mid-play: the child plays on, and the last good save stays whole.
// Writes really fail, half done, since the system lets no file of the game's process grow beyond a size.
#pragma once

#include "trials/damage/Bench.h"

namespace Damage {

// All give the number of cases.
int FillDisk(Bench& bench);
// The next start has the egg or its price, never neither and never both; the egg, if there was room again.
int BuyOnFullDisk(Bench& bench);
// Games that write straight over a file on the full disk, on purpose: each must be found out.
int ProveChecksOfDisk(Bench& bench);

}  // namespace Damage
