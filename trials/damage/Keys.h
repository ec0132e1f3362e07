// What the trial knows of saved keys: where each is read, and what rightly changes when it is lost.
#pragma once

#include <vector>

#include "trials/damage/Save.h"
#include "trials/damage/Tour.h"

namespace Damage {

// What is saved once for each pet, toy or seat is one family: "TallEmox" is of "<pet>x", "Egg12" of "Egg#".
std::string FamilyOf(const std::string& key);

// The earlier saved games that the journey keeps for what is alive in them, and whether this key tells of that.
std::vector<std::string> Moments();
bool IsAliveAt(const std::string& moment, const std::string& key, const Values& saved);

// To where the key is read, with the pet that it belongs to. For a key that is not known here, to every scene.
Tour TourFor(const std::string& key, const Values& saved);
// Whether it is not enough to look at those scenes.
bool SteersPlay(const std::string& key);

// Fails if any other value than the damaged one is gone, or is neither as it was nor as the same tour leaves it in an
// undamaged game.
void CheckNothingElseIsLost(const Values& before, const Values& undamaged, const Values& after,
                            const std::string& damagedKey = "");

}  // namespace Damage
