// Damages a saved game, one value at a time, and fills the disk under it:
//
//     zumbles-trials damage PLAYER_FOLDER [--short] [--only TEXT] [--jobs 3] [--seed 1]
//
// `--short` takes one key of each family, chosen by the seed. `--only` takes the keys with this text in their name or
// family, and leaves the disk alone. The player's folder itself is never changed.
#pragma once

#include <span>
#include <string>

namespace Damage {

bool Try(std::span<const std::string> words);

}  // namespace Damage
