// What the child does with a damaged game: it goes into the main room, visits some scenes and comes home from each.
#pragma once

#include <algorithm>
#include <vector>

#include "trials/Doors.h"

namespace Damage {

struct Tour {
    std::vector<Scenes> scenes{};
    UnicornTypes pet = UnicornTypes::None;  // comes along
    bool fetchesPet = false;                // into the room, which has no place for all at once
    bool opensPopups = false;               // the shop, the purse and the games menu
    bool mayBeShut = false;                 // then a scene whose way is shut is left out
    bool raisesYoung = false;               // until they are grown, if it plays games
    bool playsGames = false;                // else it wins and buys nothing, and all that it owns must stay as it is

    static Tour Everywhere();
    bool NeedsPicture() const { return std::ranges::count(scenes, Scenes::Drawing); }

    // All of it; and its halves, up to the main room and from there.
    void Play(Child& child) const;
    static void Enter(Child& child);
    void PlayOn(Child& child) const;

    auto operator<=>(const Tour&) const = default;

private:
    void Visit(Child& child, Scenes scene) const;
};

}  // namespace Damage
