// Reads and damages a player's saved data without the game's own code, which would repair damaged data.
#pragma once

#include <map>
#include <string>

#include "engine/system/Files.h"

namespace Damage {

using Values = std::map<std::string, std::string>;

struct Save {
    Values data;  // the values in the saved game's main file
    Values preferences;

    // Fails unless both the saved file and the preferences are complete.
    static Save Read(const Path& player);
    // Replaces the value in the saved file and in the preferences, so that the game can't restore the valid one.
    static void Replace(const Path& player, const std::string& key, const std::string& value);
    static Path MainFile(const Path& player);

    // All values in `data`, and those in `preferences` that `data` lacks.
    Values All() const;
};

}  // namespace Damage
