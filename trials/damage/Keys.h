// Knowledge about saved keys: where each is read, and which other values may change when it is lost.
#pragma once

#include <vector>

#include "trials/damage/Save.h"
#include "trials/damage/Tour.h"

namespace Damage {

// Keys that are saved once per pet, toy or seat form a family: "TallEmox" belongs to "<pet>x", "Egg12" to "Egg#".
std::string FamilyOf(const std::string& key);

// The names of the earlier saved games that a journey keeps, such as "egg". `IsAliveAt` returns whether a key should be
// tested with one of them.
std::vector<std::string> Moments();
bool IsAliveAt(const std::string& moment, const std::string& key, const Values& saved);

// The scenes that the child must visit so that the game reads this key, with the pet to which the key belongs. For an
// unknown key, all scenes.
Tour TourFor(const std::string& key, const Values& saved);
// Whether the value is also read during games, so that the child must play them instead of only entering their scenes.
bool SteersPlay(const std::string& key);

// Fails if any value other than the damaged one is missing, or differs both from its previous value and from that after
// the same tour of an undamaged game.
void CheckNothingElseIsLost(const Values& before, const Values& undamaged, const Values& after,
                            const std::string& damagedKey = "");

}  // namespace Damage
