// Replaces one saved value by an invalid one. The child must still be able to go everywhere, and no other value may be
// lost.
#pragma once

#include "trials/damage/Bench.h"

namespace Damage {

// Tests all invalid values for this key and returns the number of cases. A short trial plays minigames only with the
// first few values.
int DamageKey(Bench& bench, const std::string& key, bool isShort);

// Proves that the checks work: runs games that lose another value, log an error, crash or hang on purpose. The checks
// must report each of them. Returns the number of cases.
int ProveChecksOfValues(Bench& bench);

}  // namespace Damage
