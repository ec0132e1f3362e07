// One saved value is replaced by a bad one: the child still gets everywhere, and nothing else is lost.
#pragma once

#include "trials/damage/Bench.h"

namespace Damage {

// With each bad value in turn; gives their number. A short round plays whole games with the first few only.
int DamageKey(Bench& bench, const std::string& key, bool isShort);

// Games that lose a second value, log an error, crash or hang on purpose: each must be found out. Gives their number.
int ProveChecksOfValues(Bench& bench);

}  // namespace Damage
