// What the child does with a damaged game: it goes into the main room, looks into the shop, the purse and the games
// menu, visits some scenes and comes home from each. It wins and buys nothing, so all that it owns must stay as it is.
#pragma once

#include <vector>

#include "trials/Doors.h"

namespace Damage {

struct Tour {
    static constexpr Scenes EVERYWHERE[] = {
        Scenes::Jumper,     Scenes::Drawing,    Scenes::Basketball,   Scenes::Dancing, Scenes::DressUp,  Scenes::Portal,
        Scenes::DanceFloor, Scenes::ArcadeRoom, Scenes::HairColoring, Scenes::Naming,  Scenes::BodyPaint};

    std::vector<Scenes> scenes{};
    UnicornTypes pet = UnicornTypes::None;  // comes along
    bool mayBeShut = false;                 // then a scene whose way is shut is left out

    // All of it; and its halves, up to the main room and from there.
    void Play(Child& child) const;
    static void Enter(Child& child);
    void PlayOn(Child& child) const;

    auto operator<=>(const Tour&) const = default;
};

}  // namespace Damage
