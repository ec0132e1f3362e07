// The toddler's trial: random touches in every scene, mixed with the back key, changes of the window, changes of the
// clock, and kills. The game must not crash or log an error, no pet or coin may be lost, and the main room must work
// afterwards.
//
//     toddler                               # short: each scene once from a fresh and once from a full game
//     toddler --hours 20 --seed 7 --jobs 3  # long; without --jobs on all cores
//     toddler --hours 20 --seed 7 --round 12  # one of its rounds again: it tells what it does, and takes pictures
#pragma once

#include <span>
#include <string>

namespace Toddler {

bool Try(std::span<const std::string> words);

}  // namespace Toddler
