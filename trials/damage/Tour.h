// The child's way through a damaged game: into the main room, to some scenes, and back from each.
#pragma once

#include <algorithm>
#include <vector>

#include "trials/Doors.h"

namespace Damage {

struct Tour {
    std::vector<Scenes> scenes{};
    UnicornTypes pet = UnicornTypes::None;  // accompanies the child
    bool fetchesPet = false;                // calls the pet into the room, which doesn't have space for all at once
    bool opensPopups = false;               // opens the shop, the purse and the games menu
    bool mayBeShut = false;                 // skips scenes that can't be entered
    bool raisesYoung = false;               // feeds newborns until they are grown, if it also plays games
    // Otherwise the child wins and buys nothing, so that all its possessions must stay the same.
    bool playsGames = false;

    static Tour Everywhere();
    bool NeedsPicture() const { return std::ranges::count(scenes, Scenes::Drawing); }

    // The whole tour, or only its part up to the main room or after it.
    void Play(Child& child) const;
    static void Enter(Child& child);
    void PlayOn(Child& child) const;

    auto operator<=>(const Tour&) const = default;

private:
    void Visit(Child& child, Scenes scene) const;
};

}  // namespace Damage
