// Copies of the saved game, as it was on the way. At the journey's end every egg has hatched and every toy is unpacked,
// and the game has deleted some of what it once wrote: who wants to damage those values needs an earlier save.
#pragma once

#include <map>
#include <string>

#include "engine/system/Files.h"

namespace Journey {

class Keepsakes {
public:
    // Each becomes a player's folder in this one.
    explicit Keepsakes(Path folder) : folder(std::move(folder)) {}

    // After each frame. Keeps the first "egg", "newborn", "sleeper", "toy-box" and "tune-hunt" of a small family.
    void Look();
    void Keep(const Path& player, const std::string& name) const;

private:
    Path folder;
    std::map<std::string, double> since;  // when each moment began; never, once it is kept
};

}  // namespace Journey
