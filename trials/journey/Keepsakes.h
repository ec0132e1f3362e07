// Keeps copies of the saved game from earlier days of the journey. At the journey's end every egg has hatched and every
// toy is unpacked, so the last saved game doesn't contain their values any more. The trial with damaged data needs
// these values.
#pragma once

#include <map>
#include <string>

#include "engine/system/Files.h"

namespace Journey {

class Keepsakes {
public:
    // Each copy becomes a subfolder of `folder`, from which the game can be started.
    explicit Keepsakes(Path folder) : folder(std::move(folder)) {}

    // Called after each frame. Copies the first saved game that contains an egg, a newborn, a sleeping pet, a box with
    // a toy or tunes to collect, but not before the player has a few grown pets.
    void Look();
    void Keep(const Path& player, const std::string& name) const;

private:
    Path folder;
    std::map<std::string, double> since;  // when each situation began; infinity once its copy has been kept
};

}  // namespace Journey
