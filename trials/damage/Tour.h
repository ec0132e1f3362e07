// The simulated player's tour through a game whose saved data was damaged: into the main room, to some scenes and back.
#pragma once

#include <algorithm>
#include <vector>

#include "trials/Doors.h"

namespace Damage {

struct Tour {
    std::vector<Scenes> scenes{};
    UnicornTypes pet = UnicornTypes::None;  // the pet that the simulated player takes into the scenes
    bool fetchesPet = false;                // first brings `pet` into the main room
    bool opensPopups = false;               // opens the shop, the purse and the games menu
    bool mayBeShut = false;                 // if true, locked scenes are skipped; otherwise they make the test fail
    bool raisesYoung = false;               // feeds newborns until they are grown, but only if `playsGames` is set
    // Whether the simulated player plays in the scenes or only looks at them. If it only looks, it wins and buys
    // nothing, so its possessions must stay the same.
    bool playsGames = false;

    static Tour Everywhere();
    bool NeedsPicture() const { return std::ranges::count(scenes, Scenes::Drawing); }

    // `Play` is the whole tour: `Enter` goes into the main room, and `PlayOn` does all the rest.
    void Play(Child& child) const;
    static void Enter(Child& child);
    void PlayOn(Child& child) const;

    auto operator<=>(const Tour&) const = default;

private:
    void Visit(Child& child, Scenes scene) const;
};

}  // namespace Damage
