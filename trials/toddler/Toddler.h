// The toddler's trial: random fingers in every scene, with the back key, the window, the clock and kills among them.
// Nothing may crash or log an error, no pet or coin may be lost, and home must be as ever afterwards.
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
