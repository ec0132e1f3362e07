// Tests how the game handles damaged data. Damages one value at a time in copies of the saved games of a simulated
// playthrough (see Journey.h). Also fills the disk while the game runs, and deletes files:
//
//     zumbles-trials damage JOURNEY_FOLDER [--short] [--only TEXT] [--save NAME] [--jobs 3] [--seed 1]
//
// `--short` damages only one of several similar values, such as the positions of all pets.
// `--only` damages only the values whose key contains the text or has this form, such as "Egg#" for "Egg1" and "Egg2".
// The tests of disk and files are then skipped.
// `--save` uses only the saved games whose folder's name begins with the text, such as "player", "egg" or "day-".
//
// In the last saved game, all values are damaged. The earlier saved games are only used for values that are missing in
// the last one, and for values that matter at that moment, such as those of an egg. The journey's folder itself is
// never changed.
#pragma once

#include <span>
#include <string>

namespace Damage {

bool Try(std::span<const std::string> words);

}  // namespace Damage
