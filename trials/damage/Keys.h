// What the trial knows about the keys of saved values: which scenes read a value, and which other values may change
// when it is damaged.
#pragma once

#include <vector>

#include "trials/damage/Save.h"
#include "trials/damage/Tour.h"

namespace Damage {

// Returns a common name for similar keys, for example "Egg#" for "Egg1", "Egg2" and so on.
std::string FamilyOf(const std::string& key);

// The names of the earlier saved games that the journey keeps (see Keepsakes.cpp), such as "egg" for one in which the
// player has an egg.
std::vector<std::string> Moments();
// Whether this saved value should be tested with the saved game `moment`. For "egg", these are the values of the pets
// that are still eggs.
bool IsAliveAt(const std::string& moment, const std::string& key, const Values& saved);

// Returns a tour through all scenes that read the saved value `key`.
Tour TourFor(const std::string& key, const Values& saved);
// Whether the saved value with this key affects a minigame.
bool SteersPlay(const std::string& key);

// Fails if the damaged game has lost or changed any saved value except `damagedKey`. `before` are the values from
// before the test, and `undamaged` those that the game saves in the same test without damage. Each value in `after` may
// match either. Changes that are normal after a start or after this damage are ignored.
void CheckNothingElseIsLost(const Values& before, const Values& undamaged, const Values& after,
                            const std::string& damagedKey = "");

}  // namespace Damage
