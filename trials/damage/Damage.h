// Damages what a journey has saved, one value at a time, fills the disk under it, and deletes files:
//
//     zumbles-trials damage JOURNEY_FOLDER [--short] [--only TEXT] [--save NAME] [--jobs 3] [--seed 1]
//
// It takes every key of the last saved game; and of the earlier ones the keys that have been deleted since, and those
// of an egg, a sleeper and the like while there is one.
// `--short` takes one key of each family, chosen by the seed. `--only` takes the keys with this text in their name or
// family, and leaves disk and files alone. `--save` takes the saved games whose folder's name begins so: "player",
// "egg", "day-". The journey's folder itself is never changed.
#pragma once

#include <span>
#include <string>

namespace Damage {

bool Try(std::span<const std::string> words);

}  // namespace Damage
