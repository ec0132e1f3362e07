// The toddler's trial: random touches in every scene, mixed with pressing the back key, resizing and minimising the
// window, changing the clock, and killing the process. The game must not crash or log an error, no pet or coin may be
// lost, and the main room must work afterwards.
//
//     toddler                                 # short: every scene with a new player and with one who owns everything
//     toddler --hours 20 --seed 7 --jobs 3    # long: 20 simulated hours, three rounds in parallel
//     toddler --hours 20 --seed 7 --round 12  # repeats one round, prints its actions and takes screenshots
#pragma once

#include <span>
#include <string>

namespace Toddler {

bool Try(std::span<const std::string> words);

}  // namespace Toddler
