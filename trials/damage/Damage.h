// Tests the game with damaged data. It takes the saved game of a journey, which is a whole simulated playthrough (see
// Journey.h). It damages one value at a time, fills the disk while the game runs, and deletes files:
//
//     zumbles-trials damage JOURNEY_FOLDER [--short] [--only TEXT] [--save NAME] [--jobs 3] [--seed 1]
//
// All keys of the last saved game are tested. Of the earlier saved games, it tests the keys that were deleted later,
// and those of an egg, a sleeping pet and similar things while they exist. Keys that are read by the same code, such as
// one for each pet, form a family. `--short` tests one key of each family, chosen by the seed. `--only` tests the keys
// whose name or family contains the text, and skips the tests of disk and files. `--save` tests the saved games whose
// folder's name begins with the text: "player", "egg", "day-". The journey's folder itself is never changed.
#pragma once

#include <span>
#include <string>

namespace Damage {

bool Try(std::span<const std::string> words);

}  // namespace Damage
