// What lies in a player's folder. It is read and changed from outside, with none of the game's own repairs.
#pragma once

#include <map>
#include <string>

#include "engine/system/Files.h"

namespace Damage {

using Values = std::map<std::string, std::string>;

struct Save {
    Values data;  // of the main file
    Values preferences;

    // Fails unless both are whole.
    static Save Read(const Path& player);
    // Wherever the key is kept, so that the game finds no sound copy of it.
    static void Replace(const Path& player, const std::string& key, const std::string& value);
    static Path MainFile(const Path& player);

    // As the game sees them: the preferences fill in what the file lacks.
    Values All() const;
};

}  // namespace Damage
