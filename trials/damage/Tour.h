// The child's way through a damaged game: into the main room, to some scenes, and back from each.
#pragma once

#include <algorithm>
#include <vector>

#include "trials/Doors.h"

namespace Damage {

struct Tour {
    std::vector<Scenes> scenes{};
    UnicornTypes pet = UnicornTypes::None;  // the pet that the child takes into the scenes
    bool fetchesPet = false;   // brings the pet into the main room, which doesn't have space for all pets at once
    bool opensPopups = false;  // opens the shop, the purse and the games menu
    bool mayBeShut = false;    // skips scenes that can't be entered
    bool raisesYoung = false;  // feeds newborns until they are grown; has no effect without `playsGames`
    // Whether the child plays the games. If not, it wins and buys nothing, so all its possessions must stay the same.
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
