// Replaces one saved value by an invalid one. The simulated player must still be able to go everywhere, and no other
// value may be lost.
#pragma once

#include "trials/damage/Bench.h"

namespace Damage {

// Tests the game with several invalid values for this key. Returns the number of tested values.
int DamageKey(Bench& bench, const std::string& key, bool isShort);

// Tests whether lost values, errors and crashes are noticed, by causing them on purpose. Returns the number of test
// cases.
int ProveChecksOfValues(Bench& bench);

}  // namespace Damage
