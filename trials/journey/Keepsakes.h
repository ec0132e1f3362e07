// Copies the saved game several times during a simulated playthrough, for example while the player has an egg. The
// tests of damaged data need these copies, since the last saved game contains no eggs or packed toys any more.
#pragma once

#include <map>
#include <string>

#include "engine/system/Files.h"

namespace Journey {

class Keepsakes {
public:
    explicit Keepsakes(Path folder) : folder(std::move(folder)) {}

    // Copies the saved game at certain moments, for example when the player has an egg. Must be called after each
    // frame.
    void Look();
    void Keep(const Path& player, const std::string& name) const;

private:
    Path folder;
    // Since when the player has had an "egg", a "newborn" and so on.
    std::map<std::string, double> since;
};

}  // namespace Journey
